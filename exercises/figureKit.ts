type Place = readonly [x: number, y: number]

/** A plane figure, its places as in mathematics: y grows upwards. Points are told by their names, "AB" or "A'B". */
export interface GeoSpec {
  points: Record<string, Place>
  circles?: { c: string; r?: number; through?: string }[]
  /** Shaded areas. */
  fill?: { pts: string }[]
  segments?: string[]
  dashed?: string[]
  /** From the first point through the second. */
  rays?: string[]
  /** Through both points. */
  lines?: string[]
  /** The corner in the middle, as in arcs. */
  rightAngles?: string[]
  arcs?: { a: string; n?: number; label?: string }[]
  /** How many marks a segment bears: equal ones bear as many. */
  ticks?: Record<string, number>
  texts?: ({ seg: string; s: string } | { at: Place; s: string })[]
  hide?: string[]
  /** In pixels of a page, as in every figure. */
  width?: number
}

export interface NumberLineSpec {
  min: number
  max: number
  step?: number
  width?: number
  /** The names of numbers, by the number as it is written. */
  marks?: Record<string, string>
}

interface ChartSpec {
  labels: string[]
  width?: number
  title?: string
}

export interface BarChartSpec extends ChartSpec {
  series: { name?: string; values: number[] }[]
  unit?: string
}

export interface LineChartSpec extends ChartSpec {
  values: number[]
  unit?: string
}

export interface PieChartSpec extends ChartSpec {
  values: number[]
  /** False shows the values themselves. */
  percent?: boolean
}

export interface GraphSpec {
  xmin: number
  xmax: number
  ymin: number
  ymax: number
  width?: number
  fns?: { f(x: number): number; label?: string; labelX?: number }[]
  lines?: [Place, Place][]
  points?: { p: Place; s?: string; proj?: boolean }[]
}

export type SolidKind = 'box' | 'cube' | 'prism3' | 'pyramid4' | 'pyramid3' | 'cylinder' | 'cone' | 'sphere'

export interface SolidSpec {
  labels?: string
  /** False leaves out the height of a pyramid. */
  height?: boolean
  /** Lengths to be written: the sides, the height, the radius, the slant height. */
  a?: string
  b?: string
  h?: string
  r?: string
  l?: string
}

/** The drawings of the exercise library: each answers HTML that holds one figure. */
export interface FigureKit {
  geo(spec: GeoSpec): string
  numberLine(spec: NumberLineSpec): string
  barChart(spec: BarChartSpec): string
  lineChart(spec: LineChartSpec): string
  pieChart(spec: PieChartSpec): string
  graph(spec: GraphSpec): string
  solid(kind: SolidKind, spec?: SolidSpec): string
  /** The first row and the first column are its head. */
  table(rows: (string | number)[][]): string
  wrap(content: string, width: number, height: number, shownWidth?: number): string
}
