const two = (value: number) => String(value).padStart(2, '0')

/** Days are kept as "2025-03-07" and shown as "07/03/2025". */
export const isoDay = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

export const todayIso = (): string => isoDay(new Date())

export const isDay = (text: string): boolean => /^\d{4}-\d\d-\d\d$/.test(text)

/** "2025-03-07" as "07/03/2025"; what is no day stays as it is. */
export const formatDateVn = (date = ''): string => date.replace(/^(\d{4})-(\d\d)-(\d\d).*$/, '$3/$2/$1')

/** "2026-2027": a school year begins in August. */
export function schoolYearOf(day = new Date()): string {
  const first = day.getFullYear() - (day.getMonth() < 7 ? 1 : 0)
  return `${first}-${first + 1}`
}

/** In which a school year begins, whether "2026-2027" or only "2026" was typed; NaN for anything else. */
export const firstYearOf = (schoolYear: string): number => Number(/\d{4}/.exec(schoolYear)?.[0])

/** The day of a moment, as Vietnamese writes it: "7/3/2025". */
export const formatMomentDay = (time: number): string => new Date(time).toLocaleDateString('vi-VN')

/** "14:05 12/10". */
export function formatMoment(time: number): string {
  const moment = new Date(time)
  return `${two(moment.getHours())}:${two(moment.getMinutes())} ${two(moment.getDate())}/${two(moment.getMonth() + 1)}`
}

const DAY_FIRST = /^\s*(\d\d?)\s*[/.-]\s*(\d\d?)\s*[/.-]\s*(\d{4})\s*$/
const YEAR_FIRST = /^\s*(\d{4})-(\d\d?)-(\d\d?)\s*$/
const SAID =
  /^\s*(?:ngày)?\s*(\d\d?)(?:\s*[/.,-]\s*|\s+|\s*tháng\s*)(\d\d?)(?:\s*[/.,-]\s*|\s+|\s*năm\s*)((?:19|20|21)?\d\d)\s*$/iu
const RUN_TOGETHER = /^\s*([0-3]\d)([01]\d)((?:19|20)?\d\d)\s*$/

/** Null for a day that no calendar has. */
function dayOf(year: string, month = '', day = ''): string | null {
  const iso = `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`
  return dayOfSerial(serialOfDay(iso)) === iso ? iso : null
}

/** A day that someone typed where a number or a text may stand too: "15/3/2010", "1.2.2024", "2024-3-5". Null for anything else, 31/02 too. */
export function parseDay(text: string): string | null {
  const [, day, month, year] = DAY_FIRST.exec(text) ?? []
  if (year) return dayOf(year, month, day)
  const [, otherYear, otherMonth, otherDay] = YEAR_FIRST.exec(text) ?? []
  return otherYear ? dayOf(otherYear, otherMonth, otherDay) : null
}

/** "27" as "2027" or "1927", whichever is the latest that lies no further ahead. */
function wholeYear(year: string, yearsAhead: number): string {
  const latest = new Date().getFullYear() + yearsAhead
  return year.length === 4 ? year : String(latest - ((latest - Number(year)) % 100))
}

/** A day where nothing else can be meant: "15/3/10", "15032010" and "15 tháng 3 năm 2010" as well. Null for what is none. */
export function typedDay(text: string, yearsAhead = 0): string | null {
  const [, day, month, year] = SAID.exec(text.normalize()) ?? RUN_TOGETHER.exec(text) ?? []
  if (year) return dayOf(wholeYear(year, yearsAhead), month, day)
  return YEAR_FIRST.test(text) ? parseDay(text) : null
}

/** A pupil's birthday, never to come. What is no day stays as it is. */
export const readDay = (text: string): string => typedDay(text) ?? text.trim()

/** "1/2027", "tháng 1 năm 2027", "012027" and "2027-01" as "2027-01"; null for anything else. */
export function typedMonth(text: string, yearsAhead = 0): string | null {
  const month = text
    .normalize()
    .trim()
    .replace(/^tháng\s*/iu, '')
  // A year in front has its four digits.
  const iso = /^\d{4}-/.test(month) ? `${month}-01` : ''
  const days = [`1/${month}`, `01${month}`, iso].map((day) => typedDay(day, yearsAhead))
  return days.find((day) => day)?.slice(0, 7) ?? null
}

const DAY_MS = 86_400_000
/** 1 January 1970 in a workbook, which counts its days from 30 December 1899. */
const EPOCH = 25569

/** A day as workbooks hold it. */
export const serialOfDay = (day: string): number => Date.parse(`${day}T00:00Z`) / DAY_MS + EPOCH

/** The day of a workbook's number, whatever its time; null where no calendar reaches. */
export function dayOfSerial(serial: number): string | null {
  const day = new Date(Math.floor(serial - EPOCH) * DAY_MS)
  return Number.isNaN(day.getTime()) ? null : day.toISOString().slice(0, -14)
}
