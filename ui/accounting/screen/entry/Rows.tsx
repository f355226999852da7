import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { Icon } from '../../../common/Icon'
import { IconButton } from '../../../common/IconButton'

interface RowsProps<Row> {
  /** Over the columns; a column that isn't there has none. */
  titles: readonly (string | false)[]
  rows: readonly Row[]
  /** What a new line begins with. */
  fresh: Row
  cells: (row: Row, set: (patch: Partial<Row>) => void) => ReactNode
  onChange: (rows: Row[]) => void
  /** Stands beside the button for a new line. */
  children?: ReactNode
}

/** The lines of a voucher as they are typed. */
export function Rows<Row>({ titles, rows, fresh, cells, onChange, children }: RowsProps<Row>) {
  const table = useRef<HTMLTableElement>(null)
  const count = useRef(rows.length)
  // Whoever adds a line goes on in it.
  useLayoutEffect(() => {
    if (rows.length > count.current)
      table.current?.querySelector<HTMLElement>('tr:last-child select')?.focus()
    count.current = rows.length
  }, [rows.length])
  return (
    <div className="acct-items">
      <table ref={table}>
        <thead>
          <tr>{[...titles, ''].map((title) => title !== false && <th key={title}>{title}</th>)}</tr>
        </thead>
        <tbody>
          {rows.map((row, i) => (
            <tr key={i}>
              {cells(row, (patch) => onChange(rows.with(i, { ...row, ...patch })))}
              <td>
                <IconButton icon="close" title="Bỏ dòng này" onClick={() => onChange(rows.toSpliced(i, 1))} />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
      <p>
        <button type="button" data-autofocus onClick={() => onChange([...rows, fresh])}>
          <Icon name="plus" /> Thêm dòng
        </button>
        {children}
      </p>
    </div>
  )
}
