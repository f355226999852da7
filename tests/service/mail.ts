import { type MailService, mailService } from '../../shell/testing/mailService'
import type { StandIn } from './standIn'

/** Adds the post office. */
export function addMail(standIn: StandIn): MailService {
  const service = mailService()
  Object.assign(standIn.actions, service.actions)
  return service
}
