import { type MailService, mailService } from '../../shell/testing/mailService'
import type { StandIn } from './standIn'

/** Adds the post office. */
export function addMail(standIn: StandIn, suffix?: string): MailService {
  const service = mailService(suffix)
  Object.assign(standIn.actions, service.actions)
  return service
}
