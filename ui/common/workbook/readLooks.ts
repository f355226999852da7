/*
 * Gathers from an .xlsx archive what the values don't tell: looks of cells, column widths, frozen
 * rows and colour rules. Theme and styles are read first and become lists whose positions are the
 * numbers that sheets use; each sheet then looks its numbers up there. Styles are parsed into
 * trees, while a sheet's text is searched with patterns and only its colour rules are parsed.
 * Places count from 0 in the results but from 1 in the file.
 */
import type { Archive } from '../archive'
import { parseXml, type XmlElement } from '../xml'
import type { CellLook, ColourRule } from './look'

/** What a sheet of an .xlsx file tells beside its values. */
export interface SheetLooks {
  /** By row and column, counted from 0; empty cells too. */
  cells: (CellLook | undefined)[][]
  /** In characters, by column from 0. */
  widths: (number | undefined)[]
  /** Rows that stay in view. */
  frozen: number
  /** The last row with a value. */
  lastRow: number
  rules: ColourRule[]
}

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const DRAWING = 'http://schemas.openxmlformats.org/drawingml/2006/main'
const RELATIONSHIPS = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const PACKAGE = 'http://schemas.openxmlformats.org/package/2006/relationships'
/**
 * The lookups below name elements with these short prefixes, as in "x:fonts" or "a:clrScheme".
 */
const PREFIXES = { [MAIN]: 'x', [DRAWING]: 'a', [RELATIONSHIPS]: 'r', [PACKAGE]: 'p' }

/** Formats that files name only by their number, where what they show differs from the number itself. */
const BUILT_IN: Record<number, string> = {
  1: '0',
  2: '0.00',
  3: '#,##0',
  4: '#,##0.00',
  9: '0%',
  10: '0.00%',
  14: 'dd/mm/yyyy',
  15: 'd-mmm-yy',
  16: 'd-mmm',
  17: 'mmm-yy',
  22: 'dd/mm/yyyy h:mm',
  37: '#,##0',
  38: '#,##0',
  39: '#,##0.00',
  40: '#,##0.00',
  49: '@',
}

/**
 * Passes undefined on, so a chain of lookups through a missing element ends in undefined instead
 * of throwing.
 */
const child = (element: XmlElement | undefined, name: string) =>
  element?.children.find((each) => each.name === name)
const childrenOf = (element: XmlElement | undefined, name: string) => child(element, name)?.children ?? []
/**
 * Being there is enough: <b/> is bold, <b val="0"/> isn't. "none" is for underlines.
 */
const isOn = (element: XmlElement | undefined) =>
  !!element && !/^(0|false|none)$/.test(element.attributes.val ?? '')

/** The looks of all sheets, in the order of the workbook; a part that can't be read leaves its looks out. */
export async function readLooks(archive: Archive, rows: number, columns: number): Promise<SheetLooks[]> {
  const text = async (path: string) =>
    new TextDecoder().decode((await archive.bytes(path)) ?? new Uint8Array())
  const xml = async (path: string) => parseXml(await text(path), PREFIXES) ?? undefined

  // Sheets are found by relationship id. "worksheets/sheet1.xml" and "/xl/worksheets/sheet1.xml"
  // both become "xl/worksheets/sheet1.xml".
  const targets = new Map(
    ((await xml('xl/_rels/workbook.xml.rels'))?.children ?? []).map(({ attributes }) => [
      attributes.Id,
      (attributes.Target ?? '').replace(/^\/?(xl\/)?/, 'xl/'),
    ]),
  )
  const [styles, theme] = [await xml('xl/styles.xml'), themeColors(await xml('xl/theme/theme1.xml'))]
  const looks = cellLooks(styles, theme)
  // A change keeps its fill colour in bgColor, unlike the fill of a cell, which has it in fgColor.
  const changes = childrenOf(styles, 'x:dxfs').map((change) => ({
    color: colorOf(child(child(change, 'x:font'), 'x:color'), theme),
    fill: colorOf(child(child(child(change, 'x:fill'), 'x:patternFill'), 'x:bgColor'), theme),
  }))
  const sheets: SheetLooks[] = []
  // The order matters: readWorkbook pairs these looks with its sheets by position.
  for (const { attributes } of childrenOf(await xml('xl/workbook.xml'), 'x:sheets')) {
    const sheet = await text(targets.get(attributes['r:id']) ?? '')
    sheets.push({ ...readSheet(sheet, looks, rows, columns), rules: readRules(sheet, changes) })
  }
  return sheets
}

/** In the order in which cells name them: light and dark change places. */
function themeColors(theme: XmlElement | undefined): string[] {
  // A system colour has a mere name in `val` and its last known digits in `lastClr`, so that one
  // is asked first.
  const scheme = childrenOf(child(theme, 'a:themeElements'), 'a:clrScheme').map(({ children: [color] }) =>
    (color?.attributes.lastClr ?? color?.attributes.val ?? '').toLowerCase(),
  )
  // The first four places are swapped in pairs, the others stay: place 0 takes scheme[1], place 4
  // takes scheme[4]. The list gets four places more than the scheme has, and those hold empty
  // texts, which colorOf turns into undefined.
  return [1, 0, 3, 2, ...scheme.keys()].map((place, i) => scheme[i < 4 ? place : i] ?? '')
}

/** Towards white above 0, towards black below. */
const tinted = (color: string, tint: number): string =>
  (color.match(/../g) ?? [])
    .map((pair) => {
      const part = Number.parseInt(pair, 16)
      // With "808080", a tint of 0.5 gives 128 + 127 × 0.5, rounded to 192, so "c0c0c0"; -0.5
      // gives "404040".
      const changed = tint < 0 ? part * (1 + tint) : part + (255 - part) * tint
      return Math.round(changed).toString(16).padStart(2, '0')
    })
    .join('')

/** The oldest way to name a colour, by its place in a list: those that files really hold. */
const INDEXED: Record<string, string> = {
  8: '000000',
  9: 'ffffff',
  10: 'ff0000',
  11: '00ff00',
  12: '0000ff',
  13: 'ffff00',
  14: 'ff00ff',
  15: '00ffff',
  22: 'c0c0c0',
  23: '808080',
}

function colorOf(element: XmlElement | undefined, theme: readonly string[]): string | undefined {
  const { rgb, theme: place, tint, indexed } = element?.attributes ?? {}
  // Eight digits begin with the opacity, so the last six are the colour. Without a theme place, -1
  // finds nothing and the old list is asked.
  const color = rgb ? rgb.slice(-6).toLowerCase() : (theme[Number(place ?? -1)] ?? INDEXED[indexed ?? ''])
  return color && /^[\da-f]{6}$/.test(color) ? `#${tint ? tinted(color, Number(tint)) : color}` : undefined
}

/** By the numbers with which cells name them. */
function cellLooks(styles: XmlElement | undefined, theme: readonly string[]): (CellLook | undefined)[] {
  const formats = new Map(
    childrenOf(styles, 'x:numFmts').map(({ attributes }) => [attributes.numFmtId, attributes.formatCode]),
  )
  // Cells name fonts, fills and borders by position, so an entry without any look must keep its
  // place.
  const fonts = childrenOf(styles, 'x:fonts').map((font): CellLook => {
    const color = colorOf(child(font, 'x:color'), theme)
    // Black is left out, being what text has anyway.
    return {
      ...(isOn(child(font, 'x:b')) && { bold: true }),
      ...(isOn(child(font, 'x:i')) && { italic: true }),
      ...(isOn(child(font, 'x:u')) && { underline: true }),
      ...(color && color !== '#000000' && { color }),
    }
  })
  const fills = childrenOf(styles, 'x:fills').map((fill) => {
    const pattern = child(fill, 'x:patternFill')
    const isFilled = !['none', 'gray125', undefined].includes(pattern?.attributes.patternType)
    return isFilled ? colorOf(child(pattern, 'x:fgColor'), theme) : undefined
  })
  // CellLook knows only a border all round, so a cell with fewer sides styled gets none.
  const borders = childrenOf(styles, 'x:borders').map((border) =>
    ['left', 'right', 'top', 'bottom'].every((side) => child(border, `x:${side}`)?.attributes.style),
  )
  return childrenOf(styles, 'x:cellXfs').map((cell) => {
    // A missing number becomes 0 through Number(''), which means the first font, fill or border.
    const { fontId = '', fillId = '', borderId = '', numFmtId = '' } = cell.attributes
    const { horizontal, wrapText } = child(cell, 'x:alignment')?.attributes ?? {}
    // The file's own formats come before the built-in ones.
    const format = formats.get(numFmtId) ?? BUILT_IN[Number(numFmtId)]
    const fill = fills[Number(fillId)]
    const look: CellLook = {
      ...fonts[Number(fontId)],
      ...(fill && { fill }),
      ...(borders[Number(borderId)] && { border: true }),
      ...(/^(left|center|right)$/.test(horizontal ?? '') && { align: horizontal as CellLook['align'] }),
      ...(/^(1|true)$/.test(wrapText ?? '') && { wrap: true }),
      ...(format && format !== 'General' && { format }),
    }
    // Undefined lets readSheet skip cells that look like any other.
    return Object.keys(look).length ? look : undefined
  })
}

/**
 * The space before the name keeps "s" from matching the end of a longer name. The name goes into
 * the pattern unescaped.
 */
const attribute = (tag: string, name: string) => new RegExp(`\\s${name}="([^"]*)"`).exec(tag)?.[1]

/** The rules that colour cells, the one that counts most last. */
function readRules(sheet: string, changes: readonly Pick<ColourRule, 'color' | 'fill'>[]): ColourRule[] {
  const found =
    sheet.match(/<(?:\w+:)?conditionalFormatting\b[\s\S]*?<\/(?:\w+:)?conditionalFormatting>/g) ?? []
  // Priority 1 counts most in a file, but the last rule does in a ColourRule list: 1, 3, 2 come
  // out as 3, 2, 1.
  return found
    .flatMap((xml) => {
      // The piece is cut off from the root that declares its prefixes, so they are removed from
      // its tags.
      const parsed = parseXml(xml.replace(/(<\/?)\w+:/g, '$1'), {})
      // One rule may cover several ranges: "A1:A9 C1:C9" gives two entries.
      return (parsed?.children ?? []).flatMap((rule) =>
        (parsed?.attributes.sqref ?? '').split(' ').map((range) => ({ range, rule })),
      )
    })
    .toSorted((a, b) => Number(b.rule.attributes.priority) - Number(a.rule.attributes.priority))
    .map(({ range, rule: { attributes, children } }) => ({
      ...changes[Number(attributes.dxfId ?? -1)],
      range,
      type: attributes.type ?? '',
      formula: children.find(({ name }) => name === 'formula')?.text,
      operator: attributes.operator,
      text: attributes.text,
    }))
}

/** The sheet's text is read as it stands: a tree of all its cells would take longer than their values. */
function readSheet(
  text: string,
  looks: readonly (CellLook | undefined)[],
  rows: number,
  columns: number,
): Omit<SheetLooks, 'rules'> {
  const start = text.search(/<(\w+:)?sheetData\b/)
  // Widths and pane stand before the cells; without sheetData this is empty and neither is found.
  const head = text.slice(0, Math.max(0, start))
  const widths: SheetLooks['widths'] = []
  for (const [tag] of head.matchAll(/<(?:\w+:)?col\s[^>]*>/g)) {
    const last = Math.min(Number(attribute(tag, 'max')), columns)
    const width = Number(attribute(tag, 'width'))
    // One tag can serve many columns: min 2, max 4 fills widths[1] to widths[3]. A missing `min`
    // is NaN, which ends the loop at once.
    for (let i = Number(attribute(tag, 'min')); i >= 1 && i <= last; i++) if (width > 0) widths[i - 1] = width
  }
  const pane = /<(?:\w+:)?pane\s[^>]*>/.exec(head)?.[0] ?? ''
  // Only in a frozen pane does ySplit count rows; in one that is merely split it is a distance.
  const frozen = /frozen/.test(attribute(pane, 'state') ?? '') ? Number(attribute(pane, 'ySplit') ?? 0) : 0

  const cells: SheetLooks['cells'] = []
  // Only cells with a style number match, empty ones included. The place is caught only where `r`
  // is the first attribute.
  for (const [, place, style] of text.matchAll(/<(?:\w+:)?c\s(?:r="([A-Z]+\d+)")?[^>]*?\ss="(\d+)"[^>]*>/g)) {
    const look = looks[Number(style)]
    if (!place || !look) continue
    const letters = place.search(/\d/)
    const row = Number(place.slice(letters)) - 1
    let column = 0
    // Letters are digits to the base 26, with A as 1: "AB12" gives 1 × 26 + 2 = 28, and row 11.
    for (let i = 0; i < letters; i++) column = column * 26 + place.charCodeAt(i) - 64
    // The row already counts from 0 and the column still from 1, hence the two different
    // comparisons.
    if (row >= rows || column > columns) continue
    cells[row] ??= []
    cells[row][column - 1] = look
  }
  // Searched from the end, so no other cell has to be looked at; 0 when nothing is found. This row
  // counts from 1.
  const last = text.lastIndexOf('<v>')
  const lastRow = Number(
    /^<c [^>]*?r="[A-Z]+(\d+)"/.exec(text.slice(text.lastIndexOf('<c ', last), last))?.[1] ?? 0,
  )
  return { cells, widths, frozen, lastRow }
}
