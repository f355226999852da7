import { breather } from '../breathe'
import { escapeXml } from '../html'
import { zipFiles } from '../zip'
import type { CellLook, ColourRule } from './look'
import { StyleSheet } from './styleSheet'

/** A cell that is more than its value. */
export interface FullCell {
  /** Without its equals sign, with the English names and commas that files have; `value` is what it gives now. */
  formula?: string
  /** It reckons with whole ranges. */
  isArray?: boolean
  /** The value is a failure, such as "#N/A". */
  isError?: boolean
  value?: string | number | boolean | null
  look?: CellLook
}

/** Nothing leaves the cell out. */
export type Cell = string | number | null | undefined | FullCell

export interface Sheet {
  name: string
  rows: readonly (readonly Cell[])[]
  /** In characters; without them each column fits its longest text. */
  widths?: readonly number[]
  /** In points, by row from 0, where a row is higher than one line. */
  heights?: readonly (number | undefined)[]
  /** The row with the columns' titles, from 1: bold on blue, and it stays in view. 0 for none. */
  head?: number
  /** Ranges such as "A1:J1". */
  merges?: readonly string[]
  /** Gives the titles buttons to filter by. */
  hasFilter?: boolean
  rules?: readonly ColourRule[]
  /** Rows that stay in view, where they aren't those down to `head`. */
  frozen?: number
}

const DECLARATION = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>'
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006'
const CONTENT = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

const HEAD: CellLook = { bold: true, fill: '#dbeafe' }

/** A, B … Z, AA, AB …, counted from 1. */
export const columnName = (column: number): string =>
  column > 26
    ? columnName(Math.floor((column - 1) / 26)) + columnName(((column - 1) % 26) + 1)
    : String.fromCharCode(64 + column)

const isFull = (cell: Cell): cell is FullCell => typeof cell === 'object' && cell !== null

const contentOf = (cell: Cell) => (isFull(cell) ? cell.value : cell) ?? ''

function cellXml(cell: Cell, place: string, styles: StyleSheet, rowLook?: CellLook): string {
  const value = contentOf(cell)
  const formula = isFull(cell) ? cell.formula : undefined
  const look = (isFull(cell) && cell.look) || rowLook
  const start = `<c r="${place}"${look ? ` s="${styles.numberOf(look)}"` : ''}`
  if (formula === undefined && value === '') return isFull(cell) && cell.look ? `${start}/>` : ''
  const array = isFull(cell) && cell.isArray ? ` t="array" ref="${place}"` : ''
  const computed = formula === undefined ? '' : `<f${array}>${escapeXml(formula)}</f>`
  if (isFull(cell) && cell.isError) return `${start} t="e">${computed}<v>${escapeXml(String(value))}</v></c>`
  if (typeof value === 'boolean') return `${start} t="b">${computed}<v>${Number(value)}</v></c>`
  if (typeof value === 'number' && Number.isFinite(value)) return `${start}>${computed}<v>${value}</v></c>`
  const text = escapeXml(String(value))
  return computed
    ? `${start} t="str">${computed}<v>${text}</v></c>`
    : `${start} t="inlineStr"><is><t xml:space="preserve">${text}</t></is></c>`
}

/** The first number counts most in a file. */
const rulesXml = (rules: readonly ColourRule[], styles: StyleSheet): string =>
  rules
    .map(
      (rule, i) =>
        `<conditionalFormatting sqref="${rule.range}"><cfRule type="${rule.type}" dxfId="${styles.numberOfChange(rule)}" priority="${rules.length - i}">` +
        `${rule.formula ? `<formula>${escapeXml(rule.formula)}</formula>` : ''}</cfRule></conditionalFormatting>`,
    )
    .join('')

/** Of letters. */
const PORTRAIT_WIDTH = 95

async function sheetXml(
  { rows, widths, heights, head = 1, frozen = head, merges = [], hasFilter, rules = [] }: Sheet,
  styles: StyleSheet,
): Promise<string> {
  const columns = rows[Math.max(head - 1, 0)]?.length ?? 0
  const longest = Array<number>(columns).fill(0)
  if (!widths)
    for (const row of rows)
      for (let i = 0; i < columns; i++)
        longest[i] = Math.max(longest[i] ?? 0, String(contentOf(row[i])).length)
  const all = widths ?? longest.map((length) => Math.min(48, Math.max(8, length + 2)))

  const pane = frozen
    ? `<pane ySplit="${frozen}" topLeftCell="A${frozen + 1}" activePane="bottomLeft" state="frozen"/>`
    : ''
  const cols = all
    .map((width, i) => `<col min="${i + 1}" max="${i + 1}" width="${width}" customWidth="1"/>`)
    .join('')
  const breathe = breather()
  const letters: string[] = []
  const data: string[] = []
  for (const [i, row] of rows.entries()) {
    const look = i + 1 === head ? HEAD : undefined
    let cells = ''
    row.forEach((cell, j) => {
      letters[j] ??= columnName(j + 1)
      cells += cellXml(cell, letters[j] + (i + 1), styles, look)
    })
    const height = heights?.[i] ? ` ht="${heights[i]}" customHeight="1"` : ''
    data.push(`<row r="${i + 1}"${height}>${cells}</row>`)
    await breathe()
  }
  const filter = hasFilter ? `<autoFilter ref="A${head}:${columnName(columns)}${rows.length}"/>` : ''
  const merged = merges.map((range) => `<mergeCell ref="${range}"/>`).join('')
  // Printed on A4, as wide as the page.
  const isWide = all.reduce((sum, width) => sum + width, 0) > PORTRAIT_WIDTH
  const page = `<pageSetup paperSize="9" orientation="${isWide ? 'landscape' : 'portrait'}" fitToHeight="0"/>`
  return (
    `<worksheet xmlns="${MAIN}"><sheetPr><pageSetUpPr fitToPage="1"/></sheetPr><sheetViews><sheetView workbookViewId="0">${pane}</sheetView></sheetViews><sheetFormatPr defaultRowHeight="15"/>` +
    `${cols && `<cols>${cols}</cols>`}<sheetData>${data.join('')}</sheetData>${filter}` +
    `${merged && `<mergeCells count="${merges.length}">${merged}</mergeCells>`}${rulesXml(rules, styles)}${page}</worksheet>`
  )
}

/** Names as spreadsheet programs take them: without some signs, at most 31 characters, each once. */
export function sheetNames(names: readonly string[]): string[] {
  const taken = new Set<string>()
  return names.map((wish) => {
    const clean =
      wish
        .replace(/[\\/?*[\]:\x00-\x1f]/g, ' ')
        .slice(0, 31)
        .replace(/^[\s']+|[\s']+$/g, '') || 'Lop'
    let name = clean
    for (let i = 2; taken.has(name.toLowerCase()); i++) name = `${clean.slice(0, 30 - String(i).length)} ${i}`
    taken.add(name.toLowerCase())
    return name
  })
}

/** An Excel workbook of these sheets. */
export async function buildXlsx(sheets: readonly Sheet[]): Promise<Uint8Array<ArrayBuffer>> {
  const names = sheetNames(sheets.map(({ name }) => name))
  const parts: Record<string, string> = {
    '[Content_Types].xml': `<Types xmlns="${PACKAGE}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/xl/workbook.xml" ContentType="${CONTENT}.sheet.main+xml"/><Override PartName="/xl/styles.xml" ContentType="${CONTENT}.styles+xml"/>${names.map((_, i) => `<Override PartName="/xl/worksheets/sheet${i + 1}.xml" ContentType="${CONTENT}.worksheet+xml"/>`).join('')}</Types>`,
    '_rels/.rels': `<Relationships xmlns="${PACKAGE}/relationships"><Relationship Id="rId1" Type="${RELATIONSHIPS}/officeDocument" Target="xl/workbook.xml"/></Relationships>`,
    'xl/workbook.xml': `<workbook xmlns="${MAIN}" xmlns:r="${RELATIONSHIPS}"><sheets>${names.map((name, i) => `<sheet name="${escapeXml(name)}" sheetId="${i + 1}" r:id="rId${i + 1}"/>`).join('')}</sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': `<Relationships xmlns="${PACKAGE}/relationships">${names.map((_, i) => `<Relationship Id="rId${i + 1}" Type="${RELATIONSHIPS}/worksheet" Target="worksheets/sheet${i + 1}.xml"/>`).join('')}<Relationship Id="rId${names.length + 1}" Type="${RELATIONSHIPS}/styles" Target="styles.xml"/></Relationships>`,
  }
  const styles = new StyleSheet()
  for (const [i, sheet] of sheets.entries())
    parts[`xl/worksheets/sheet${i + 1}.xml`] = await sheetXml(sheet, styles)
  parts['xl/styles.xml'] = styles.xml()
  const encoder = new TextEncoder()
  return zipFiles(
    Object.fromEntries(Object.entries(parts).map(([path, xml]) => [path, encoder.encode(DECLARATION + xml)])),
  )
}
