import { useLayoutEffect, useRef } from 'react'
import { VList, type VListHandle } from 'virtua'
import { formatDateVn } from '../../common/dates'
import { IconButton } from '../../common/IconButton'
import { money } from '../../common/money'
import { CASH_SLIPS } from '../../office/forms/cashSlips'
import { CASH_TYPES, type CashEntry, type CashRow, type CashStatement } from './cashBook'

interface EntryListProps {
  statement: CashStatement
  /** Those that the search leaves. */
  rows: readonly CashRow[]
  /** The entry in the form. */
  editedId?: string
  /** The entry that was just written: it comes into view. */
  writtenId?: string
  onPrint: (entry: CashEntry) => void
  onEdit: (entry: CashEntry) => void
  onRemove: (entry: CashEntry) => void
}

const TITLES = ['Ngày', 'Số CT', 'Nội dung', 'Danh mục', 'Thu', 'Chi', 'Tồn', '']

/** The day book; only the rows in view exist. */
export function EntryList({ statement, rows, editedId, writtenId, ...actions }: EntryListProps) {
  const { label, opening } = statement
  const list = useRef<VListHandle>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when something was written, not when one searches
  useLayoutEffect(() => {
    const place = rows.findIndex(({ entry }) => entry.id === writtenId)
    if (place >= 0) list.current?.scrollToIndex(place, { align: 'nearest' })
  }, [writtenId])

  return (
    <div className="cash-list">
      <div className="cash-row cash-head">
        {TITLES.map((title) => (
          <span key={title}>{title}</span>
        ))}
      </div>
      <div className="cash-row cash-opening">
        <span>Tồn đầu kỳ ({label})</span>
        <span>{money(opening)}</span>
      </div>
      <VList ref={list} className="cash-rows" data={rows as CashRow[]} tabIndex={0}>
        {({ entry, balance }) => {
          const { id, date, doc, desc, person, cat, type, amount } = entry
          const { side } = CASH_TYPES[type]
          return (
            <div key={id} className={`cash-row ${id === editedId ? 'is-edited' : ''}`}>
              <span>{formatDateVn(date)}</span>
              <span title={doc}>{doc}</span>
              <span title={person ? `${desc} · ${person}` : desc}>
                <b>{desc}</b>
                {person && <small>{person}</small>}
              </span>
              <small title={cat}>{cat}</small>
              <span className="received">{side === 'received' && money(amount)}</span>
              <span className="paid">{side === 'paid' && money(amount)}</span>
              <span className={balance < 0 ? 'below' : ''}>{money(balance)}</span>
              <span>
                <IconButton
                  icon="print"
                  title={`Mở ${CASH_SLIPS[type].name.toLowerCase()} để in`}
                  onClick={() => actions.onPrint(entry)}
                />
                <IconButton icon="edit" title="Sửa" onClick={() => actions.onEdit(entry)} />
                <IconButton icon="trash" title="Xóa" onClick={() => actions.onRemove(entry)} />
              </span>
            </div>
          )
        }}
      </VList>
      {rows.length === 0 && (
        <p className="cash-none">
          {statement.rows.length
            ? 'Không có khoản nào khớp.'
            : `Chưa có khoản thu/chi nào trong ${label}. Ghi khoản đầu tiên ở khung bên phải.`}
        </p>
      )}
    </div>
  )
}
