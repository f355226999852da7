import { memo } from 'react'
import type { FormulaEngine } from '../formula/engine'
import { FormulaError } from '../formula/errors'
import type { Box } from '../values/addresses'
import type { CellStyle, SheetCell, SheetRow } from '../values/sheet'
import type { conditionalColour } from './colours'
import { frameOf, NUMBERS_WIDTH, type Tracks } from './geometry'

/** Left and right of a text together. */
const PADDING = 10

interface GridRowProps {
  row: number
  cells: SheetRow | undefined
  engine: FormulaEngine
  /** Those in view. */
  columns: readonly number[]
  rowTracks: Tracks
  columnTracks: Tracks
  /** That begin in this row or cover it. */
  merges: readonly Box[]
  colourOf: ReturnType<typeof conditionalColour>
  isFrozen: boolean
  /** Counts what was computed: another number draws the row again. */
  computed: number
}

/** How far a long text may go on over the empty cells beside it. */
function roomFor(
  cells: SheetRow,
  column: number,
  align: CellStyle['al'],
  tracks: Tracks,
  merges: readonly Box[],
): number {
  const isFree = (place: number) =>
    place >= 0 &&
    place < tracks.length - 1 &&
    !cells[place]?.v &&
    !merges.some(({ c0, c1 }) => place >= c0 && place <= c1)
  let [first, last] = [column, column]
  if (align !== 'right') while (isFree(last + 1)) last++
  if (align === 'right' || align === 'center') while (isFree(first - 1)) first--
  const [left, right] = [tracks[column] - tracks[first], tracks[last + 1] - tracks[column + 1]]
  const width = tracks[column + 1] - tracks[column]
  return width + (align === 'center' ? 2 * Math.min(left, right) : left + right)
}

const hintOf = ({ v, last }: SheetCell): string =>
  last === undefined
    ? v
    : `${v}\n\nĐứng yên: giữ kết quả trong file Excel, không tự tính lại khi số liệu đổi.`

/** One row of the sheet, as it is known so far. */
export const GridRow = memo(function GridRow({
  row,
  cells,
  engine,
  columns,
  rowTracks,
  columnTracks,
  merges,
  colourOf,
  isFrozen,
}: GridRowProps) {
  const top = rowTracks[row]
  return (
    <div
      className={isFrozen ? 'sheet-row frozen' : 'sheet-row'}
      style={{ top, height: rowTracks[row + 1] - top }}
    >
      <b className="sheet-number">{row + 1}</b>
      {columns.map((column) => {
        const merge = merges.find(({ c0, c1 }) => column >= c0 && column <= c1)
        if (merge && (merge.r0 !== row || merge.c0 !== column)) return null
        const { left, width, height } = frameOf(
          merge ?? { r0: row, c0: column, r1: row, c1: column },
          rowTracks,
          columnTracks,
        )
        const cell = cells?.[column]
        const value = cell?.v ? engine.known(row, column) : null
        const text = cell?.v ? engine.knownText(row, column) : ''
        const style = cell?.s
        const colour = colourOf(row, column, text)
        const isNumber = typeof value === 'number' && style?.fmt !== 'text'
        const room =
          typeof value === 'string' && cells && !merge && !style?.wrap
            ? roomFor(cells, column, style?.al, columnTracks, merges)
            : width
        const classes = [
          'sheet-cell',
          merge && 'merged',
          style?.b && 'bold',
          style?.i && 'italic',
          style?.u && 'underlined',
          style?.bd && 'bordered',
          style?.wrap && 'wrapping',
          value instanceof FormulaError && 'failed',
          cell?.last !== undefined && 'still',
          room > width && `spilling ${style?.al ?? ''}`,
        ]
        return (
          <div
            key={column}
            className={classes.filter(Boolean).join(' ')}
            title={cell?.v[0] === '=' ? hintOf(cell) : undefined}
            style={{
              left: left + NUMBERS_WIDTH,
              width: width + (style?.bd ? 1 : 0),
              height: height + (style?.bd ? 1 : 0),
              textAlign: style?.al ?? (merge ? 'center' : isNumber ? 'right' : undefined),
              background: colour?.bg ?? style?.bg,
              color: colour?.c ?? style?.c,
            }}
          >
            {text && <span style={room > width ? { maxWidth: room - PADDING } : undefined}>{text}</span>}
          </div>
        )
      })}
    </div>
  )
})
