import { isRecord } from './stored'

/**
 * Reads a value that came from elsewhere as its type. What is written in another way is still read, as "7.5" for a
 * number; what is none of it throws `Unsound`, or is left out where it may be.
 */
export type Read<T> = (value: unknown) => T

export class Unsound extends Error {}

const refuse = (): never => {
  throw new Unsound()
}

/** Long texts are cut: names stand in narrow columns. */
export const text =
  (longest = 200): Read<string> =>
  (value) =>
    typeof value === 'string' ? value.slice(0, longest) : typeof value === 'number' ? String(value) : refuse()

export const number: Read<number> = (value) => {
  const found = typeof value === 'string' && value.trim() ? Number(value.trim().replace(',', '.')) : value
  return typeof found === 'number' && Number.isFinite(found) ? found : refuse()
}

export const flag: Read<boolean> = (value) => /^(true|1)$/.test(String(value))

export const oneOf =
  <T>(...values: readonly T[]): Read<T> =>
  (value) =>
    values.find((one) => String(one) === String(value)) ?? refuse()

/** What may be missing or make no sense: then it is this. */
export const or =
  <T, Other>(read: Read<T>, other: Other): Read<T | Other> =>
  (value) => {
    if (value === undefined || value === null) return other
    try {
      return read(value)
    } catch {
      return other
    }
  }

export const maybe = <T>(read: Read<T>): Read<T | undefined> => or(read, undefined)

/** Reads what is sound of several; each of the others costs only itself. */
function soundOf<In, Out>(values: readonly In[], read: (value: In) => Out): Out[] {
  const found: Out[] = []
  for (const value of values)
    try {
      found.push(read(value))
    } catch {}
  return found
}

export const list =
  <T>(read: Read<T>, most = 1000): Read<T[]> =>
  (value) =>
    Array.isArray(value) ? soundOf(value.slice(0, most), read) : refuse()

/** A list in which places count: what makes no sense there is `other`. */
export const places =
  <T>(read: Read<T>, other: T, most = 100): Read<T[]> =>
  (value) =>
    Array.isArray(value) ? value.slice(0, most).map(or(read, other)) : refuse()

/** An empty record comes as an empty list from some servers. */
export const record =
  <T>(read: Read<T>, most = 1000): Read<Record<string, T>> =>
  (value) => {
    if (Array.isArray(value) && !value.length) return {}
    if (!isRecord(value)) return refuse()
    return Object.fromEntries(
      soundOf(Object.entries(value).slice(0, most), ([key, one]): [string, T] => [key, read(one)]),
    )
  }

export const fields =
  <T extends object>(readers: { [Key in keyof T]-?: Read<T[Key]> }): Read<T> =>
  (value) => {
    if (!isRecord(value)) return refuse()
    const entries = Object.entries(readers) as [string, Read<unknown>][]
    return Object.fromEntries(
      entries.flatMap(([key, read]) => {
        const found = read(value[key])
        return found === undefined ? [] : [[key, found]]
      }),
    ) as T
  }
