import { notify } from '../../common/notice'
import { fields, flag, list, number, oneOf, or, type Read, text } from '../../common/readValue'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import {
  EMPTY_WEEK,
  type FixedMeeting,
  type TeachClass,
  type TeachFrame,
  type TeachWeek,
  WEEK_DAYS,
} from './week'

const WEEK = 'qor.schedule.v1'

const day: Read<number> = oneOf(...WEEK_DAYS)
const listed = <T>(read: Read<T>) => or(list(read), [])

/** A class that can't be read costs itself alone. */
const week = fields<TeachWeek>({
  teacher: or(text(), EMPTY_WEEK.teacher),
  subject: or(text(), EMPTY_WEEK.subject),
  frames: or(list(fields<TeachFrame>({ id: text(), start: text(), days: listed(day) })), EMPTY_WEEK.frames),
  classes: list(
    fields<TeachClass>({
      ...{ id: text(), name: or(text(), ''), kind: oneOf('fixed', 'flex'), color: or(text(), '') },
      ...{ sessions: or(number, 1), busy: listed(text()) },
      fixed: listed(fields<FixedMeeting>({ day, start: text(), end: text() })),
    }),
  ),
  oneADay: or(flag, EMPTY_WEEK.oneADay),
  spread: or(flag, EMPTY_WEEK.spread),
  maxPerDay: or(number, EMPTY_WEEK.maxPerDay),
})

export const readWeek = (): TeachWeek => readJsonSetting(WEEK, or(week, EMPTY_WEEK))

export function saveWeek(week: TeachWeek): void {
  if (!writeJsonSetting(WEEK, week)) notify('Chưa lưu được lịch dạy: bộ nhớ của phần mềm đã đầy.')
}
