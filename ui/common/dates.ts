const two = (value: number) => String(value).padStart(2, '0')

/** Days are kept as "2025-03-07" and shown as "07/03/2025". */
export const isoDay = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

export const todayIso = (): string => isoDay(new Date())

export const isDay = (text: string): boolean => /^\d{4}-\d\d-\d\d$/.test(text)

/** "2025-03-07" as "07/03/2025"; what is no day stays as it is. */
export const formatDateVn = (date = ''): string => date.replace(/^(\d{4})-(\d\d)-(\d\d).*$/, '$3/$2/$1')

/** The day of a moment, as Vietnamese writes it: "7/3/2025". */
export const formatDay = (time: number): string => new Date(time).toLocaleDateString('vi-VN')

/** "14:05 12/10". */
export function formatMoment(time: number): string {
  const moment = new Date(time)
  return `${two(moment.getHours())}:${two(moment.getMinutes())} ${two(moment.getDate())}/${two(moment.getMonth() + 1)}`
}

/** "15/3/2010" and "15032010" as "2010-03-15"; what is no day stays as it is. */
export function readDay(text: string): string {
  const [, day, month, year] =
    /^\s*(\d\d?)\s*[/.-]\s*(\d\d?)\s*[/.-]\s*(\d{4}|\d\d)\s*$/.exec(text) ??
    /^\s*([0-3]\d)([01]\d)((?:19|20)\d\d)\s*$/.exec(text) ??
    []
  if (!year) return text.trim()
  const century = Number(year) > new Date().getFullYear() % 100 ? '19' : '20'
  return `${year.length === 2 ? century : ''}${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`
}
