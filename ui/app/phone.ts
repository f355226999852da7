import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { readSetting } from '../shell/settings'
import { PAIRING, whenPhoneOpens } from '../stage/phone/opening'
import type { App } from './app'
import { openCoTeacher } from './commands/live'

/** The phone that was paired once begins lessons from wherever the teacher is. */
export function answerPhone(app: App): void {
  let count = 0
  whenPhoneOpens((id) => {
    openCoTeacher(app, { id, n: ++count }).catch((error) =>
      notify(reasonOf(error, 'Chưa mở được bài giảng từ điện thoại.')),
    )
  })
  if (readSetting(PAIRING))
    import('../stage/phone/remote').then(({ startRemote }) => startRemote(), console.error)
}
