import type { MainApi } from '../../bridge/main'
import { CHANGES } from '../../bridge/settings'
import { storeChanges } from '../common/closing'
import { onSettingChange, readSetting, writeSetting } from './settings'

const UNSTORED =
  'Chưa ghi được đáp án chấm phiếu, danh sách bài thi online và các lựa chọn của thầy/cô. Thầy/cô dọn bớt ổ đĩa rồi thử lại.'

/** Has the shell keep a copy of all settings. */
export function keepSettings(keep: MainApi['keepSettings']): void {
  const changes = () => Number(readSetting(CHANGES) ?? 0)
  let kept = changes()
  storeChanges(
    { subscribe: onSettingChange },
    {
      isWaiting: () => changes() !== kept,
      async store() {
        const now = changes()
        if (!(await keep({ ...localStorage }))) throw new Error(UNSTORED)
        kept = now
      },
    },
  )
  // Those of an older version have no copy yet.
  if (!kept && localStorage.length) writeSetting(CHANGES, '1')
}
