import { unreadableReply } from '../common/serviceReply'
import { platformApi } from '../shell/platformApi'
import type { ServiceActions } from './actions'
import { REPLIES } from './replies'

export type ServiceReply<Action extends keyof ServiceActions> =
  ({ ok: true } & ServiceActions[Action]['reply']) | { ok: false; error: string; offline?: boolean }

/** Asks the maker's web service; what fails is a reply too. Nothing of it is believed before its types are read. */
export async function callExamApi<Action extends keyof ServiceActions>(
  action: Action,
  body: ServiceActions[Action]['body'],
): Promise<ServiceReply<Action>> {
  const { ok, error, offline, ...reply } = await platformApi.examApi(action, body as Record<string, unknown>)
  if (!ok) return { ok: false, error: String(error ?? ''), ...(offline === true && { offline }) }
  try {
    return { ok: true, ...REPLIES[action](reply) }
  } catch {
    return { ok: false, error: unreadableReply(200).error ?? '' }
  }
}
