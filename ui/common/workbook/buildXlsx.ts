import { escapeXml } from '../html'
import { zipFiles } from '../zip'

/** Nothing leaves the cell out. A formula carries the value that it has now. */
export type Cell = string | number | null | undefined | { formula: string; value?: string | number }

export interface Sheet {
  name: string
  rows: readonly (readonly Cell[])[]
  /** In characters; without them each column fits its longest text. */
  widths?: readonly number[]
  /** The row with the columns' titles, from 1: bold on blue, and it stays in view. 0 for none. */
  head?: number
  /** Ranges such as "A1:J1". */
  merges?: readonly string[]
  /** Gives the titles buttons to filter by. */
  hasFilter?: boolean
}

const DECLARATION = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>'
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006'
const CONTENT = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

const STYLES = `<styleSheet xmlns="${MAIN}"><fonts count="2"><font><sz val="11"/><name val="Calibri"/></font><font><b/><sz val="11"/><name val="Calibri"/></font></fonts><fills count="3"><fill><patternFill patternType="none"/></fill><fill><patternFill patternType="gray125"/></fill><fill><patternFill patternType="solid"><fgColor rgb="FFDBEAFE"/></patternFill></fill></fills><borders count="1"><border/></borders><cellStyleXfs count="1"><xf numFmtId="0" fontId="0" fillId="0" borderId="0"/></cellStyleXfs><cellXfs count="2"><xf numFmtId="0" fontId="0" fillId="0" borderId="0" xfId="0"/><xf numFmtId="0" fontId="1" fillId="2" borderId="0" xfId="0" applyFont="1" applyFill="1"/></cellXfs><cellStyles count="1"><cellStyle name="Normal" xfId="0" builtinId="0"/></cellStyles></styleSheet>`

/** A, B … Z, AA, AB …, counted from 1. */
export const columnName = (column: number): string =>
  column > 26
    ? columnName(Math.floor((column - 1) / 26)) + columnName(((column - 1) % 26) + 1)
    : String.fromCharCode(64 + column)

const contentOf = (cell: Cell) => (typeof cell === 'object' && cell ? cell.value : cell) ?? ''

function cellXml(cell: Cell, place: string, style: string): string {
  const value = contentOf(cell)
  if (typeof cell === 'object' && cell) {
    const type = typeof value === 'string' ? ' t="str"' : ''
    return `<c r="${place}"${style}${type}><f>${escapeXml(cell.formula)}</f><v>${escapeXml(String(value))}</v></c>`
  }
  if (value === '') return ''
  if (typeof value === 'number' && Number.isFinite(value))
    return `<c r="${place}"${style}><v>${value}</v></c>`
  const text = escapeXml(String(value))
  return `<c r="${place}" t="inlineStr"${style}><is><t xml:space="preserve">${text}</t></is></c>`
}

/** Of letters. */
const PORTRAIT_WIDTH = 95

function sheetXml({ rows, widths, head = 1, merges = [], hasFilter }: Sheet): string {
  const columns = rows[Math.max(head - 1, 0)]?.length ?? 0
  const longest = Array<number>(columns).fill(0)
  if (!widths)
    for (const row of rows)
      for (let i = 0; i < columns; i++) longest[i] = Math.max(longest[i], String(contentOf(row[i])).length)
  const all = widths ?? longest.map((length) => Math.min(48, Math.max(8, length + 2)))

  const pane = head
    ? `<pane ySplit="${head}" topLeftCell="A${head + 1}" activePane="bottomLeft" state="frozen"/>`
    : ''
  const cols = all
    .map((width, i) => `<col min="${i + 1}" max="${i + 1}" width="${width}" customWidth="1"/>`)
    .join('')
  const data = rows.map((row, i) => {
    const style = i + 1 === head ? ' s="1"' : ''
    return `<row r="${i + 1}">${row.map((cell, j) => cellXml(cell, columnName(j + 1) + (i + 1), style)).join('')}</row>`
  })
  const filter = hasFilter ? `<autoFilter ref="A${head}:${columnName(columns)}${rows.length}"/>` : ''
  const merged = merges.map((range) => `<mergeCell ref="${range}"/>`).join('')
  // Printed on A4, as wide as the page.
  const isWide = all.reduce((sum, width) => sum + width, 0) > PORTRAIT_WIDTH
  const page = `<pageSetup paperSize="9" orientation="${isWide ? 'landscape' : 'portrait'}" fitToHeight="0"/>`
  return (
    `<worksheet xmlns="${MAIN}"><sheetPr><pageSetUpPr fitToPage="1"/></sheetPr><sheetViews><sheetView workbookViewId="0">${pane}</sheetView></sheetViews>` +
    `${cols && `<cols>${cols}</cols>`}<sheetData>${data.join('')}</sheetData>${filter}` +
    `${merged && `<mergeCells count="${merges.length}">${merged}</mergeCells>`}${page}</worksheet>`
  )
}

/** Names as spreadsheet programs take them: without some signs, at most 31 characters, each once. */
export function sheetNames(names: readonly string[]): string[] {
  const taken = new Set<string>()
  return names.map((wish) => {
    const clean =
      wish
        .replace(/[\\/?*[\]:]/g, ' ')
        .slice(0, 31)
        .trim() || 'Lop'
    let name = clean
    for (let i = 2; taken.has(name.toLowerCase()); i++) name = `${clean.slice(0, 28)} ${i}`
    taken.add(name.toLowerCase())
    return name
  })
}

/** An Excel workbook of these sheets. */
export function buildXlsx(sheets: readonly Sheet[]): Promise<Uint8Array<ArrayBuffer>> {
  const names = sheetNames(sheets.map(({ name }) => name))
  const parts: Record<string, string> = {
    '[Content_Types].xml': `<Types xmlns="${PACKAGE}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/xl/workbook.xml" ContentType="${CONTENT}.sheet.main+xml"/><Override PartName="/xl/styles.xml" ContentType="${CONTENT}.styles+xml"/>${names.map((_, i) => `<Override PartName="/xl/worksheets/sheet${i + 1}.xml" ContentType="${CONTENT}.worksheet+xml"/>`).join('')}</Types>`,
    '_rels/.rels': `<Relationships xmlns="${PACKAGE}/relationships"><Relationship Id="rId1" Type="${RELATIONSHIPS}/officeDocument" Target="xl/workbook.xml"/></Relationships>`,
    'xl/workbook.xml': `<workbook xmlns="${MAIN}" xmlns:r="${RELATIONSHIPS}"><sheets>${names.map((name, i) => `<sheet name="${escapeXml(name)}" sheetId="${i + 1}" r:id="rId${i + 1}"/>`).join('')}</sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': `<Relationships xmlns="${PACKAGE}/relationships">${names.map((_, i) => `<Relationship Id="rId${i + 1}" Type="${RELATIONSHIPS}/worksheet" Target="worksheets/sheet${i + 1}.xml"/>`).join('')}<Relationship Id="rId${names.length + 1}" Type="${RELATIONSHIPS}/styles" Target="styles.xml"/></Relationships>`,
    'xl/styles.xml': STYLES,
  }
  sheets.forEach((sheet, i) => {
    parts[`xl/worksheets/sheet${i + 1}.xml`] = sheetXml(sheet)
  })
  const encoder = new TextEncoder()
  return zipFiles(
    Object.fromEntries(Object.entries(parts).map(([path, xml]) => [path, encoder.encode(DECLARATION + xml)])),
  )
}
