import { foldVietnamese } from '../../common/vietnamese'

/** The form in which names, classes and titles of columns are compared. */
export const foldText = (text: string): string => foldVietnamese(text).replace(/\s+/g, ' ').trim()

/** For classes: 10 A1 and 10a1 are one. */
export const foldClassName = (name: string): string => foldText(name).replaceAll(' ', '')

/** "Hoà" and "Hòa" are one word written in two ways: the tone goes behind the letters. */
const spelling = (name: string): string =>
  name
    .normalize('NFD')
    .toLowerCase()
    .split(/\s+/)
    .map(
      (word) =>
        word.replace(/[\u0300\u0301\u0303\u0309\u0323]/g, '') +
        (/[\u0300\u0301\u0303\u0309\u0323]/.exec(word)?.[0] ?? ''),
    )
    .join(' ')
    .trim()

const isPlain = (name: string) => foldVietnamese(name) === name.toLowerCase()

/** Hà is not Hạ, but both may have been typed as Ha. */
export const isSameName = (a: string, b: string): boolean =>
  spelling(a) === spelling(b) || ((isPlain(a) || isPlain(b)) && foldText(a) === foldText(b))

export const givenName = (name: string): string => name.trim().split(/\s+/).at(-1) ?? ''

const { compare } = new Intl.Collator('vi', { numeric: true })

/** In the order of the alphabet, 10A2 before 10A10. */
export const compareNames = compare

/** As class lists are ordered: by the given name first. */
export function compareByGivenName(a: { name: string }, b: { name: string }): number {
  return compare(givenName(a.name), givenName(b.name)) || compare(a.name.trim(), b.name.trim())
}

/** 6 to 12, or 0 when the class's name tells none. */
export const gradeOfClassName = (name: string): number =>
  Number(/(?<!\d)(?:[6-9]|1[0-2])(?!\d)/.exec(name)?.[0] ?? 0)

export const newRecordId = (): string =>
  Date.now().toString(36) +
  Array.from(crypto.getRandomValues(new Uint8Array(5)), (byte) => (byte % 36).toString(36)).join('')

export function isoDay(date: Date): string {
  const two = (value: number) => String(value).padStart(2, '0')
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}

export const todayIso = (): string => isoDay(new Date())

export const isDay = (text: string): boolean => /^\d{4}-\d\d-\d\d$/.test(text)

/** "2025-03-07" as "07/03/2025"; what is no day stays as it is. */
export const formatDateVn = (date = ''): string =>
  date.length < 10 ? date : `${date.slice(8, 10)}/${date.slice(5, 7)}/${date.slice(0, 4)}`

const MOMENT = { hour: '2-digit', minute: '2-digit', day: '2-digit', month: '2-digit' } as const

/** "14:05 12/10". */
export const formatMoment = (time: number): string => new Date(time).toLocaleString('vi-VN', MOMENT)

/** "15/3/2010" as "2010-03-15"; what is no day stays as it is. */
export function readDay(text: string): string {
  const [, day, month, year] = /^\s*(\d\d?)\s*[/.-]\s*(\d\d?)\s*[/.-]\s*(\d{4}|\d\d)\s*$/.exec(text) ?? []
  if (!year) return text.trim()
  const century = Number(year) > new Date().getFullYear() % 100 ? '19' : '20'
  return `${year.length === 2 ? century : ''}${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`
}

/** A school year begins in August. */
export function currentSchoolYear(today = new Date()): string {
  const first = today.getFullYear() - (today.getMonth() < 7 ? 1 : 0)
  return `${first}-${first + 1}`
}
