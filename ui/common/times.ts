import { typedDay } from './dates'
import { foldText } from './vietnamese'

const two = (value: number) => String(value).padStart(2, '0')

export const timeOf = (minutes: number): string => `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`

/** "17:00" as teachers write it: 17h00. */
export const shownTime = (time: string | number): string =>
  (typeof time === 'number' ? timeOf(time) : time).replace(':', 'h')

const TIME = /^(\d\d?)(?: ?(?:h|g|gio|[:.]) ?(\d\d?)?(?: ?(?:p|ph|phut|['’′]))?|(\d\d))?$/

/** "17h30", "7g30", "19h", "1730", "9.30" or "17" as a time of the day; null for what is none. */
export function typedTime(text: string): string | null {
  const [, hours, minutes, run] = TIME.exec(foldText(text)) ?? []
  const [hour, minute] = [Number(hours), Number(minutes ?? run ?? 0)]
  return hour < 24 && minute < 60 ? timeOf(hour * 60 + minute) : null
}

/** A time and its day, whichever comes first: "7h30 5/1/2027" as "2027-01-05T07:30". */
export function typedMoment(text: string, yearsAhead = 0): string | null {
  for (const { index } of text.trim().matchAll(/\s/g)) {
    const first = text.trim().slice(0, index).replace(/,$/, '')
    const second = text.trim().slice(index).trim().replace(/,$/, '')
    for (const [day, time] of [
      [first, second],
      [second, first],
    ] as const) {
      const [read, at] = [typedDay(day, yearsAhead), typedTime(time)]
      if (read && at) return `${read}T${at}`
    }
  }
  return null
}

const MINUTES = /^(?:(\d+) ?(?:h|g|gio|tieng|:))? ?(?:(\d+) ?(?:p|ph|phut|['’′])?)?$/

/** How long something takes, in minutes: "90", "45'", "1h30", "1 giờ 30 phút"; null for anything else. */
export function typedMinutes(text: string): number | null {
  const [, hours, minutes] = MINUTES.exec(foldText(text)) ?? []
  if (!hours && !minutes) return null
  return Number(hours ?? 0) * 60 + Number(minutes ?? 0)
}
