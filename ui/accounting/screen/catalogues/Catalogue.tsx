import { type ReactNode, useMemo, useState } from 'react'
import { IconButton } from '../../../common/IconButton'
import { phrasePattern } from '../../../common/vietnamese'

interface CatalogueProps<Kept> {
  /** What can be sought, in the words of the field. */
  hint: string
  titles: readonly string[]
  /** How many of the last columns hold numbers. */
  numbers?: number
  records: readonly Kept[]
  keyOf: (record: Kept) => string
  /** All that a search may mean. */
  textOf: (record: Kept) => string
  cells: (record: Kept) => ReactNode
  lookOf?: (record: Kept) => string
  /** What stands there while there is nothing. */
  empty?: string
  onEdit?: (record: Kept) => void
  onRemove?: (record: Kept) => void
  /** The buttons beside the search. */
  children: ReactNode
}

/** A list that vouchers refer to, with its search. */
export function Catalogue<Kept>(props: CatalogueProps<Kept>) {
  const {
    hint,
    titles,
    numbers = 0,
    records,
    keyOf,
    textOf,
    cells,
    lookOf,
    empty,
    onEdit,
    onRemove,
    children,
  } = props
  const [search, setSearch] = useState('')
  const shown = useMemo(() => {
    const sought = phrasePattern(search)
    return records.filter((record) => sought.test(textOf(record).normalize()))
  }, [records, search, textOf])
  return (
    <>
      <div className="acct-tools">
        <input
          type="search"
          placeholder={hint}
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
        {children}
      </div>
      <div className="acct-table">
        <table>
          <thead>
            <tr>
              {titles.map((title, i) => (
                <th key={title} className={i >= titles.length - numbers ? 'number' : ''}>
                  {title}
                </th>
              ))}
              {onEdit && <th />}
            </tr>
          </thead>
          <tbody>
            {shown.map((record) => (
              <tr key={keyOf(record)} className={lookOf?.(record)} onDoubleClick={() => onEdit?.(record)}>
                {cells(record)}
                {onEdit && (
                  <td className="actions">
                    <IconButton icon="edit" title="Sửa" onClick={() => onEdit(record)} />
                    <IconButton icon="trash" title="Xóa" onClick={() => onRemove?.(record)} />
                  </td>
                )}
              </tr>
            ))}
          </tbody>
        </table>
        {!shown.length && <p className="hint">{records.length ? 'Không có mục nào khớp.' : empty}</p>}
      </div>
    </>
  )
}
