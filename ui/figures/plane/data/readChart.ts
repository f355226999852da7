import { foldVietnamese } from '../../../common/vietnamese'
import type { FigureModel } from '../../types'

export type ChartType = 'column' | 'bar' | 'line' | 'pie' | 'histogram'

export interface ChartModel extends FigureModel {
  kind: 'chart'
  type: ChartType
  /** The bounds of the groups in a histogram, one more than there are values. */
  labels: string[]
  series: { name?: string; values: number[] }[]
  title?: string
  /** The numbers are percentages; a pie shows them anyway unless this is false. */
  isPercent?: boolean
}

const TYPES: [ChartType, RegExp][] = [
  ['pie', /quat|hinh tron|bieu do tron/],
  ['line', /doan thang|duong gap khuc|bieu do duong/],
  ['bar', /cot ngang|thanh ngang|nam ngang/],
]

const NUMBER = String.raw`-?\d+(?:[.,]\d+)?`
const numberOf = (text: string): number => Number(text.replace(',', '.'))

type Data = Pick<ChartModel, 'labels' | 'series' | 'title'>

/** "[0;5): 3; [5;10): 7" */
function readGroups(text: string): Data | null {
  const groups = [
    ...text.matchAll(
      new RegExp(`\\[\\s*(${NUMBER})\\s*[;,]\\s*(${NUMBER})\\s*[)\\]]\\s*[:=]?\\s*(\\d+)`, 'g'),
    ),
  ]
  if (!groups.length) return null
  return {
    labels: [groups[0][1], ...groups.map(([, , to]) => to)],
    series: [{ values: groups.map(([, , , count]) => numberOf(count)) }],
  }
}

/** Rows of the same length: the first one names the columns, each other one is a series. */
function readRows(text: string): Data | null {
  const rows = text.split('\n').map((line) => /^([^:|]*)[:|](.*)$/.exec(line.replace(/^\s*\||\|\s*$/g, '')))
  const cells = rows.map((row) => row?.[2].split(/[;|]|,\s+/).map((cell) => cell.trim()) ?? [])
  const [labels, ...values] = cells
  const isTable =
    labels.length > 1 &&
    values.length > 0 &&
    values.every((row) => row.length === labels.length && row.every((cell) => /^-?\d/.test(cell)))
  if (!isTable) return null
  const series = values.map((row, i) => ({ name: rows[i + 1]![1].trim(), values: row.map(numberOf) }))
  return { labels, series }
}

/** What only says which chart it is. */
const CHART_WORDS =
  /^biểu đồ\s*(?:hình\s+)?(?:cột ngang|thanh ngang|cột|quạt tròn|quạt|tròn|đoạn thẳng|đường)?\s*/i

/** "Táo 30%; Cam: 25%; Chuối = 45%", after a title that ends in a colon. */
function readEntries(text: string): Data | null {
  const [lead = '', name = ''] = /^([^:;\n]*):\s*(?=\p{L}|\d+\p{L})/u.exec(text.trim()) ?? []
  const list = text.trim().slice(lead.length)
  const entries = list
    .split(/[;\n]/.test(list) ? /[;\n]/ : /,\s+/)
    .map((entry) =>
      new RegExp(`^(.+?)[\\s:=–-]+(${NUMBER})\\s*(?:%|\\p{L}[\\p{L}\\s]*)?[.]?$`, 'u').exec(entry.trim()),
    )
    .filter((entry) => entry !== null)
  if (entries.length < 2) return null
  const title = name.replace(CHART_WORDS, '')
  return {
    labels: entries.map(([, label]) => label.trim()),
    series: [{ values: entries.map(([, , value]) => numberOf(value)) }],
    ...(title && { title: title[0].toUpperCase() + title.slice(1) }),
  }
}

/** The chart of typed data; columns unless the text asks for another kind. */
export function readChart(text: string, widthMm: number): ChartModel | null {
  const plain = text.normalize('NFC').replaceAll('$', '').replace(/\\%/g, '%')
  const groups = readGroups(plain)
  const data = groups ?? readRows(plain) ?? readEntries(plain)
  if (!data) return null
  const wanted = TYPES.find(([, words]) => words.test(foldVietnamese(plain)))?.[0]
  const type = groups ? 'histogram' : (wanted ?? 'column')
  return { kind: 'chart', widthMm, type, ...data, ...(plain.includes('%') && { isPercent: true }) }
}
