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

const DAY_FIRST = /^\s*(\d\d?)\s*[/.-]\s*(\d\d?)\s*[/.-]\s*(\d{4}|\d\d)\s*$/
const YEAR_FIRST = /^\s*(\d{4})-(\d\d?)-(\d\d?)\s*$/
const RUN_TOGETHER = /^\s*([0-3]\d)([01]\d)((?:19|20)\d\d)\s*$/

const toIso = (year: string, month: string, day: string) =>
  `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`

/** A day that someone typed where a number or a text may stand too: "15/3/2010", "1.2.2024", "2024-3-5". Null for anything else, 31/02 too. */
export function parseDay(text: string): string | null {
  const [, day, month, year] = DAY_FIRST.exec(text) ?? []
  const [, otherYear, otherMonth, otherDay] = YEAR_FIRST.exec(text) ?? []
  const iso =
    year?.length === 4 ? toIso(year, month, day) : otherYear && toIso(otherYear, otherMonth, otherDay)
  return iso && dayOfSerial(serialOfDay(iso)) === iso ? iso : null
}

/** A day out of a list, where nothing else can be meant: "15/3/10" and "15032010" as well. What is no day stays as it is. */
export function readDay(text: string): string {
  const [, day, month, year] = DAY_FIRST.exec(text) ?? RUN_TOGETHER.exec(text) ?? []
  if (!year) return text.trim()
  const century = Number(year) > new Date().getFullYear() % 100 ? '19' : '20'
  return toIso((year.length === 2 ? century : '') + year, month, day)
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
