import { notify } from '../../common/notice'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { EMPTY_WEEK, type TeachWeek } from './week'

const WEEK = 'qor.schedule.v1'

export const readWeek = (): TeachWeek =>
  readJsonSetting(WEEK, (stored) => {
    const week = stored as Partial<TeachWeek> | null
    return Array.isArray(week?.classes) ? { ...EMPTY_WEEK, ...week } : EMPTY_WEEK
  })

export function saveWeek(week: TeachWeek): void {
  if (!writeJsonSetting(WEEK, week)) notify('Chưa lưu được lịch dạy: bộ nhớ của phần mềm đã đầy.')
}
