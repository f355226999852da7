/** What a teacher can change in a simulation. */
export type Values = Record<string, number | string | boolean | null>

type KeyOf<V, T> = { [K in keyof V]: V[K] extends T ? K : never }[keyof V] & string

export interface Press<V> {
  label: string
  isOn?: boolean
  set: Partial<V>
}

/** A line of the column beside the picture. In its texts *0,5* is bold, and the N of R_{N} stands below the line. */
export type SideItem<V> =
  | { slider: KeyOf<V, number>; label: string; min: number; max: number; step?: number; unit?: string }
  | { check: string; isOn: boolean; set: Partial<V> }
  | { text: KeyOf<V, string>; label: string }
  /** Two parents, from the same list. */
  | { crossed: readonly [KeyOf<V, string>, KeyOf<V, string>]; options: readonly string[] }
  | { buttons: readonly Press<V>[] }
  | { title: string }
  | { tells: string }
  | { hint: string }
  | { colours: readonly (readonly [colour: string, name: string])[] }

/**
 * A picture that moves and the column that changes it. It is told as plain functions of its values and its clock, so
 * that a paused one stands still and still follows each change.
 */
export interface Simulation<V extends Values = Values> {
  start: V
  side(values: V, clock: number): SideItem<V>[]
  draw(ctx: CanvasRenderingContext2D, w: number, h: number, values: V, clock: number): void
  /**
   * How far the clock goes in a second; 1 when absent, 0 when nothing moves. An oscillation counts its phase, so that
   * a change of its period makes nothing jump.
   */
  pace?(values: V): number
  /** The clock runs round between these. */
  span?(values: V): readonly [from: number, to: number]
  /** The column is told anew whenever this changes with the clock. */
  chapter?(clock: number): number
}

/** Lets TypeScript find out about the values. */
export const simulation = <V extends Values>(own: Simulation<V>): Simulation => own as unknown as Simulation

export const choice = <V, K extends keyof V & string>(
  values: V,
  key: K,
  options: readonly (readonly [value: V[K], label: string])[],
): SideItem<V> => ({
  buttons: options.map(([value, label]) => ({
    label,
    isOn: values[key] === value,
    set: { [key]: value } as unknown as Partial<V>,
  })),
})

const spanOf = <V extends Values>(sim: Simulation<V>, values: V) =>
  sim.span?.(values) ?? ([0, Number.POSITIVE_INFINITY] as const)

/** Where the clock stands after some seconds. */
export function passed<V extends Values>(
  sim: Simulation<V>,
  values: V,
  clock: number,
  seconds: number,
): number {
  const next = clock + seconds * (sim.pace?.(values) ?? 1)
  const [from, to] = spanOf(sim, values)
  return next >= from && next < to ? next : from
}

/** Where it stands after a change of the values. What is paused shows at once how a new span comes out. */
export function moved<V extends Values>(sim: Simulation<V>, values: V, clock: number, run: boolean): number {
  const [from, to] = spanOf(sim, values)
  if (clock >= from && clock < to) return clock
  return run ? from : to - 1e-6
}
