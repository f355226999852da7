import { randomLetters } from '../../common/newId'
import { timeOf } from '../../common/times'
import {
  colorOf,
  type FixedMeeting,
  MEETING_MINUTES,
  minutesOf,
  type TeachClass,
  type TeachFrame,
  type TeachWeek,
} from './week'

const EVENING = { start: '17:00', end: '18:30' }

/** The days on which a class with fixed hours usually comes so many times. */
const USUAL_DAYS = [[], [0], [0, 3], [0, 2, 4], [0, 2, 4, 6], [0, 1, 2, 3, 4], [0, 1, 2, 3, 4, 5]]

export const meetingsOn = (days: readonly number[], like: FixedMeeting | undefined): FixedMeeting[] =>
  days.map((day) => ({ day, start: like?.start ?? EVENING.start, end: like?.end ?? EVENING.end }))

const LAST_MINUTE = 24 * 60 - 1

/** The end moves along; one that isn't later than its start would be no lesson, and hold no place free. */
export function movedTo(meeting: FixedMeeting, start: string): FixedMeeting {
  const length = minutesOf(meeting.end) - minutesOf(meeting.start)
  const end = minutesOf(start) + (length > 0 ? length : MEETING_MINUTES)
  return { ...meeting, start, end: timeOf(Math.min(LAST_MINUTE, end)) }
}

/** Like the last one, two days later, or on the first day without one. */
export function oneMeetingMore(meetings: readonly FixedMeeting[]): FixedMeeting[] {
  const last = meetings.at(-1)
  const isFree = (day: number) => !meetings.some((meeting) => meeting.day === day)
  const wish = last ? last.day + 2 : 0
  const day = [wish, 0, 1, 2, 3, 4, 5, 6].find((one) => one <= 6 && isFree(one)) ?? 6
  return [...meetings, ...meetingsOn([day], last)]
}

const nameKey = (name: string) => name.trim().toLowerCase()

export const hasClass = ({ classes }: TeachWeek, name: string): boolean =>
  classes.some((cls) => nameKey(cls.name) === nameKey(name))

/** The first name of the grade that no class has: 10A1, 10A2 … */
export function freeName(week: TeachWeek, grade: number): string {
  let number = 1
  while (hasClass(week, `${grade}A${number}`)) number++
  return `${grade}A${number}`
}

export const newTeachClass = (
  week: TeachWeek,
  name: string,
  kind: TeachClass['kind'],
  meetings: number,
): TeachClass => ({
  id: randomLetters(6),
  name,
  kind,
  color: colorOf(week.classes.length),
  busy: [],
  fixed: kind === 'fixed' ? meetingsOn(USUAL_DAYS[meetings] ?? [0], undefined) : [],
  sessions: kind === 'flex' ? meetings : 0,
})

/** What the other kind needs is there; what belonged to the first stays. */
export const asKind = (cls: TeachClass, kind: TeachClass['kind']): TeachClass => ({
  ...cls,
  kind,
  fixed: kind === 'fixed' && !cls.fixed.length ? meetingsOn([0], undefined) : cls.fixed,
  sessions: kind === 'flex' ? cls.sessions || 2 : cls.sessions,
})

const LATEST = 22 * 60

export function addFrame(week: TeachWeek): TeachWeek {
  const last = Math.max(...week.frames.map(({ start }) => minutesOf(start)))
  const start = week.frames.length ? timeOf(Math.min(LATEST, last + 90)) : EVENING.start
  const frame: TeachFrame = { id: randomLetters(6), start, days: [0, 1, 2, 3, 4, 5] }
  return { ...week, frames: [...week.frames, frame] }
}

/** Without the frame, and without the busy hours that lay in it. */
export const removeFrame = (week: TeachWeek, id: string): TeachWeek => ({
  ...week,
  frames: week.frames.filter((frame) => frame.id !== id),
  classes: week.classes.map((cls) => ({ ...cls, busy: cls.busy.filter((key) => !key.endsWith(`|${id}`)) })),
})

export const toggled = <T>(list: readonly T[], item: T): T[] =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item]
