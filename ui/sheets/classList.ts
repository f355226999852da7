import { readJsonSetting, writeJsonSetting, writeSetting } from '../shell/settings'

/** A pupil by the candidate number on the sheet. */
export interface OmrClassEntry {
  sbd: string
  name: string
  /** Tells the pupil from a namesake, such as the birthday. */
  mark?: string
  /** Such as "12A1". */
  cls?: string
  /** Of a pupil in the class book. */
  code?: string
}

export const fullName = ({ name, mark }: OmrClassEntry): string => (mark ? `${name} (${mark})` : name)

export interface OmrClassList {
  name: string
  rows: OmrClassEntry[]
}

const KEY = 'qor.omr.class'

const isEntry = (value: unknown): value is OmrClassEntry => {
  const entry = value as Partial<OmrClassEntry> | null
  return typeof entry?.sbd === 'string' && typeof entry.name === 'string'
}

export const loadClass = (): OmrClassList | null =>
  readJsonSetting(KEY, (stored) => {
    const list = stored as Partial<OmrClassList> | null
    if (!Array.isArray(list?.rows)) return null
    return { name: String(list.name ?? ''), rows: list.rows.filter(isEntry) }
  })

export const saveClass = (list: OmrClassList | null): boolean =>
  list ? writeJsonSetting(KEY, list) : writeSetting(KEY, null)

const PRINTED = 'qor.omr.printed'

/** By class and pupil: the candidate numbers that sheets were printed with. */
type PrintedNumbers = Record<string, Record<string, string>>

const printedNumbers = (): PrintedNumbers =>
  readJsonSetting(PRINTED, (stored) => (stored ?? {}) as PrintedNumbers)

const keyOf = (pupil: OmrClassEntry): string => pupil.code || fullName(pupil)

export function keepPrintedNumbers({ name, rows }: OmrClassList): void {
  // A pasted list has numbers of its own.
  if (rows.every(({ code }) => code === undefined)) return
  const numbers = Object.fromEntries(rows.map((pupil) => [keyOf(pupil), pupil.sbd]))
  writeJsonSetting(PRINTED, { ...printedNumbers(), [name]: numbers })
}

/** A class of the class book, in which nobody's number changes once it is printed, whoever comes and goes. */
export function withPrintedNumbers(list: OmrClassList): OmrClassList {
  const printed = printedNumbers()[list.name] ?? {}
  if (!list.rows.some((pupil) => printed[keyOf(pupil)])) return list
  let last = Math.max(...Object.values(printed).map(Number))
  const numberOf = (pupil: OmrClassEntry) =>
    printed[keyOf(pupil)] ?? String(++last).padStart(pupil.sbd.length, '0')
  return { ...list, rows: list.rows.map((pupil) => ({ ...pupil, sbd: numberOf(pupil) })) }
}

const NAME = /[a-zA-Z\u00c0-\u1ef9]{2}\s+[a-zA-Z\u00c0-\u1ef9]/u
const CLASS = /^\d{1,2}[a-z]\d*$/i

/** Reads a pasted class list, a pupil a line; lines without a candidate number are passed over. */
export function parseClassText(text: string): OmrClassEntry[] {
  return text
    .replaceAll('\r', '')
    .split('\n')
    .flatMap((line) => {
      const fields = line
        // A decimal comma separates nothing.
        .split(/[\t;]|,(?=\D)|(?<!\d),(?=.)/)
        .map((field) => field.trim())
        .filter(Boolean)
      const sbd = fields.find((field) => /^\d{1,8}$/.test(field))
      if (!sbd) return []
      const words = fields.filter((field) => !/^\d+$/.test(field))
      const name = words.find((field) => NAME.test(field)) ?? words[0] ?? ''
      const cls = words.find((field) => field !== name && CLASS.test(field))
      return [{ sbd, name, ...(cls && { cls }) }]
    })
}
