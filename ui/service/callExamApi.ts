import { unreadableReply } from '../common/serviceReply'
import { platformApi } from '../shell/platformApi'
import type { ExamSubmission, ServiceActions } from './actions'

export type ServiceReply<Action extends keyof ServiceActions> =
  ({ ok: true } & ServiceActions[Action]['reply']) | { ok: false; error: string; offline?: boolean }

/** Without these a reply can't be shown. */
const NEEDED: Partial<Record<keyof ServiceActions, readonly string[]>> = {
  'exam-create': ['code', 'token', 'url'],
  'games-list': ['games'],
  'exam-stats': ['exam', 'subs'],
  'thi-board': ['top'],
  'thi-snaps': ['snaps'],
}

/** Of who is still writing the service may leave out what there isn't yet. */
const whole = (sub: ExamSubmission): ExamSubmission => ({
  ...sub,
  name: sub.name ?? '',
  cls: sub.cls ?? '',
  scode: sub.scode ?? '',
  score: sub.score ?? 0,
  max: sub.max ?? 0,
  answers: sub.answers ?? {},
  detail: sub.detail ?? {},
})

/** Asks the maker's web service; what fails is a reply too. */
export async function callExamApi<Action extends keyof ServiceActions>(
  action: Action,
  body: ServiceActions[Action]['body'],
): Promise<ServiceReply<Action>> {
  const reply = await platformApi.examApi(action, body as Record<string, unknown>)
  const isPart = reply.ok && NEEDED[action]?.some((field) => !reply[field])
  const sound = isPart ? unreadableReply(200) : reply
  if (!sound.ok) return { ...sound, error: sound.error ?? '' } as ServiceReply<Action>
  const subs = action === 'exam-stats' && { subs: (sound.subs as ExamSubmission[]).map(whole) }
  return { ...sound, ...subs } as ServiceReply<Action>
}
