import type { XmlElement } from '../../common/xml'
import { HEAD_FILL } from '../program'
import type { LeftOut } from './context'
import { child, contentOf, val } from './names'
import { drawsLine, isColoured, isDrawn, type Style } from './styles'

/** Whether a table shows its lines; one without is there for the layout, like the head of an exam. */
export function isRuled(styles: Map<string, Style>, table: XmlElement): boolean {
  const properties = child(table, 'w:tblPr')
  const own = child(properties, 'w:tblBorders')
  const style = val(properties, 'w:tblStyle')
  const byDefault = own ? drawsLine(own) : style !== undefined && styles.get(style)?.drawsLines !== false

  let ruled = 0
  let cells = 0
  for (const row of contentOf(table)) {
    for (const cell of contentOf(row)) {
      if (cell.name !== 'w:tc') continue
      cells++
      const borders = child(child(cell, 'w:tcPr'), 'w:tcBorders')
      // A cell may add lines, or take all four away.
      if (borders && drawsLine(borders)) ruled++
      else if (byDefault && (borders?.children.length ?? 0) < 4) ruled++
    }
  }
  return ruled * 2 >= cells
}

const SIDES = ['w:top', 'w:left', 'w:bottom', 'w:right']

/** Whether only some of the lines are drawn around or between cells. */
function areSingle(borders: XmlElement | undefined, sides: readonly string[]): boolean {
  const drawn = sides.filter((side) =>
    isDrawn(child(borders, side) ?? child(borders, side.replace('left', 'start').replace('right', 'end'))),
  )
  return drawn.length > 0 && drawn.length < sides.length
}

/** What a table's cells show that documents don't know: colours, and lines on single sides. */
export function leftOutOf(table: XmlElement): LeftOut[] {
  const cells = contentOf(table)
    .flatMap((row) => contentOf(row))
    .filter(({ name }) => name === 'w:tc')
    .map((cell) => child(cell, 'w:tcPr'))
  const isShaded = cells.some((cell) => isColoured(child(cell, 'w:shd')))
  const own = child(child(table, 'w:tblPr'), 'w:tblBorders')
  const hasSingle =
    areSingle(own, [...SIDES, 'w:insideH', 'w:insideV']) ||
    cells.some((cell) => {
      const borders = child(cell, 'w:tcBorders')
      return borders !== undefined && borders.children.length > 3 && areSingle(borders, SIDES)
    })
  return [...(isShaded ? (['shading'] as const) : []), ...(hasSingle ? (['singleLines'] as const) : [])]
}

/** What sets the tables of this program apart from others of its own: answer choices, variation tables, narrow columns. */
export function ownKind(table: XmlElement, columns: number): string {
  const properties = child(table, 'w:tblPr')
  const borders = child(properties, 'w:tblBorders')
  if (!child(borders, 'w:insideV')) return ' class="bbt"'
  const rows = contentOf(table).filter(({ name }) => name === 'w:tr')
  // Other rows are kept whole too: those of tables with lines, and in another form those of small layouts.
  const isChoice = (row: XmlElement) => {
    const kept = child(child(row, 'w:trPr'), 'w:cantSplit')
    return kept !== undefined && kept.attributes['w:val'] === undefined
  }
  const areChoices = val(borders, 'w:insideV') === 'none' && rows.every(isChoice)
  return areChoices ? ` class="plain" data-cols="${columns}"` : ''
}

export const isOwnHead = (cell: XmlElement): boolean =>
  child(child(cell, 'w:tcPr'), 'w:shd')?.attributes['w:fill'] === HEAD_FILL
