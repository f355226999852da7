import { compareNames, foldText, foldVietnamese, spelling } from '../../common/vietnamese'

/** For classes: 10 A1 and 10a1 are one. */
export const foldClassName = (name: string): string => foldText(name).replaceAll(' ', '')

/** Of columns: who types one again means the one that is there. */
export const isSameTitle = (a: string, b: string): boolean =>
  a.trim().toLowerCase() === b.trim().toLowerCase()

const isPlain = (name: string) => foldVietnamese(name) === name.toLowerCase()

/** Hà is not Hạ, but both may have been typed as Ha. */
export const isSameName = (a: string, b: string): boolean =>
  spelling(a) === spelling(b) || ((isPlain(a) || isPlain(b)) && foldText(a) === foldText(b))

/** Notes such as "(lớp phó)" may stand behind a name. */
export const givenName = (name: string): string =>
  name
    .replace(/\([^()]*\)\s*$/, '')
    .trim()
    .split(/\s+/)
    .at(-1) ?? ''

/** As class lists are ordered: by the given name first. */
export function compareByGivenName(a: { name: string }, b: { name: string }): number {
  return compareNames(givenName(a.name), givenName(b.name)) || compareNames(a.name.trim(), b.name.trim())
}

/** 6 to 12, or 0 when the class's name tells none. */
export const gradeOfClassName = (name: string): number =>
  Number(/(?<!\d)(?:[6-9]|1[0-2])(?!\d)/.exec(name)?.[0] ?? 0)

/** A cell that holds a number loses the first 0. */
export const readPhone = (text: string): string => (/^[1-9]\d{8}$/.test(text) ? `0${text}` : text)
