import { notify } from '../../common/notice'
import { fields, flag, list, number, oneOf, or, type Read, text } from '../../common/readValue'
import { readJsonSetting, readSetting, writeJsonSetting } from '../../shell/settings'
import {
  EMPTY_WEEK,
  type FixedMeeting,
  isPlannedAlike,
  type PlacedMeeting,
  type Plan,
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
      id: text(),
      name: or(text(), ''),
      kind: oneOf('fixed', 'flex'),
      color: or(text(), ''),
      sessions: or(number, 1),
      busy: listed(text()),
      fixed: listed(fields<FixedMeeting>({ day, start: text(), end: text() })),
    }),
  ),
  oneADay: or(flag, EMPTY_WEEK.oneADay),
  spread: or(flag, EMPTY_WEEK.spread),
  maxPerDay: or(number, EMPTY_WEEK.maxPerDay),
  plan: or(
    fields<Plan>({
      seed: number,
      placed: list(fields<PlacedMeeting>({ cls: text(), day, frame: text() })),
    }),
    null,
  ),
})

/** As this tab has read or written it. */
let known: string | null = null

export function readWeek(): TeachWeek {
  known = readSetting(WEEK)
  return readJsonSetting(WEEK, or(week, EMPTY_WEEK))
}

const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)

/** What was changed here, on what another tab has stored meanwhile. */
function merged<Item extends { id: string }>(
  stored: readonly Item[],
  before: readonly Item[],
  next: readonly Item[],
): Item[] {
  const find = (items: readonly Item[], id: string) => items.find((item) => item.id === id)
  const kept = next.flatMap((item) =>
    isSame(item, find(before, item.id)) ? (find(stored, item.id) ?? []) : [item],
  )
  return [...kept, ...stored.filter(({ id }) => !find(before, id) && !find(next, id))]
}

function withOtherTabs(before: TeachWeek, next: TeachWeek): TeachWeek {
  const stored = readWeek()
  const changed = Object.entries(next).filter(([name, value]) => value !== before[name as keyof TeachWeek])
  return {
    ...stored,
    ...Object.fromEntries(changed),
    frames: merged(stored.frames, before.frames, next.frames),
    classes: merged(stored.classes, before.classes, next.classes),
  }
}

/**
 * Stores a week that was changed, and answers what it is with the changes of other tabs. Its plan goes with what it
 * was made for.
 */
export function saveWeek(before: TeachWeek, next: TeachWeek): TeachWeek {
  const whole = readSetting(WEEK) === known ? next : withOtherTabs(before, next)
  const planned = next.plan === before.plan ? before : next
  const week = isPlannedAlike(planned, whole) ? whole : { ...whole, plan: null }
  if (writeJsonSetting(WEEK, week)) known = readSetting(WEEK)
  else notify('Chưa lưu được lịch dạy: bộ nhớ của phần mềm đã đầy.')
  return week
}
