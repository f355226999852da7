import { platformApi } from '../shell/platformApi'
import type { ServiceActions } from './actions'

export type ServiceReply<Action extends keyof ServiceActions> =
  ({ ok: true } & ServiceActions[Action]['reply']) | { ok: false; error: string; offline?: boolean }

/** Asks the maker's web service; what fails is a reply too. */
export async function callExamApi<Action extends keyof ServiceActions>(
  action: Action,
  body: ServiceActions[Action]['body'],
): Promise<ServiceReply<Action>> {
  const reply = await platformApi.examApi(action, body as Record<string, unknown>)
  return (reply.ok ? reply : { ...reply, error: reply.error ?? '' }) as ServiceReply<Action>
}
