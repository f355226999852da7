/** The marks of an axis are whole numbers of steps, so that there are few whatever the values. */
export interface Axis {
  first: number
  last: number
  /** A step is 1, 2 or 5 times ten to this power. */
  factor: number
  exponent: number
  /** Marks are written without this power of ten, which stands beside the name. */
  power: number
}

export const stepOf = ({ factor, exponent }: Axis, power = 0): number =>
  Number(`${factor}e${exponent - power}`)

export const marksOf = ({ first, last }: Axis): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i)

/** An axis for some values. Most begin at zero; years, with `mayLeaveZero`, where they begin. */
export function axisOf(values: readonly number[], mayLeaveZero: boolean): Axis {
  const [low, high] = [Math.min(...values), Math.max(...values)]
  const from = mayLeaveZero && low > 0.8 * high ? low : Math.min(0, low)
  const to = Math.max(0, high)
  const rough = (to - from || 1) / 5
  const order = Math.floor(Math.log10(rough))
  const lead = rough / 10 ** order
  const axis = {
    factor: lead < 1.5 || lead >= 7 ? 1 : lead < 3 ? 2 : 5,
    exponent: lead < 7 ? order : order + 1,
    first: 0,
    last: 0,
    power: 0,
  }
  const step = stepOf(axis)
  const largest = Math.floor(Math.log10(Math.max(-from, to, step)) + 1e-9)
  const first = Math.floor(from / step + 1e-9)
  return {
    ...axis,
    first,
    last: Math.max(Math.ceil(to / step - 1e-9), first + 1),
    power: largest < -3 || largest > 5 ? largest : 0,
  }
}

/** "10⁻¹⁹" */
export const powerOfTen = (exponent: number): string =>
  `10${[...String(exponent)].map((sign) => '⁻⁰¹²³⁴⁵⁶⁷⁸⁹'['-0123456789'.indexOf(sign)]).join('')}`

/** "q (C)" is "q (10⁻¹⁹ C)" where the marks are written without that power. */
export function axisName(name: string, { power }: Axis): string {
  if (!power) return name
  const factor = powerOfTen(power)
  return /\([^()]+\)$/.test(name) ? name.replace(/\(([^()]+)\)$/, `(${factor} $1)`) : `${name} (${factor})`
}
