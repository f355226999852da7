import { VList } from 'virtua'
import { Icon } from '../../../common/Icon'
import { money } from '../../../common/money'
import { formatNumber } from '../../../common/numbers'
import type { AcctReport, ReportCell, ReportColumn, ReportRow } from '../../reports/report'

const shownCell = (cell: ReportCell, { kind }: ReportColumn) =>
  typeof cell === 'number' ? (kind === 'qty' ? formatNumber(cell, 2) : money(cell)) : cell

/** Texts take what amounts leave. */
const gridOf = (cols: readonly ReportColumn[]): string =>
  cols
    .map(({ w, kind }) => (kind ? 'minmax(96px, 1fr)' : `minmax(${(w ?? 12) * 5}px, ${w ?? 12}fr)`))
    .join(' ')

interface ReportViewProps {
  report: AcctReport
  onRow?: (voucher: string) => void
}

/** Any book or statement on the screen; a click on a line opens its voucher. */
export function ReportView({ report, onRow }: ReportViewProps) {
  const { title, form, sub, cols, rows, note, isWarning } = report
  const style = { gridTemplateColumns: gridOf(cols) }
  const cells = (row: ReportRow) =>
    cols.map((column, i) => {
      const cell = row.c[i]
      const isBelow = typeof cell === 'number' && cell < 0
      return (
        <span key={i} className={`${column.kind ? 'number' : ''} ${isBelow ? 'below' : ''}`}>
          {shownCell(cell, column)}
        </span>
      )
    })
  return (
    <div className="acct-report">
      <p>
        <b>{title}</b> {form && <small>{form}</small>} <span className="hint">{sub}</span>
      </p>
      <div className="report-row head" style={style}>
        {cols.map(({ h, kind }, i) => (
          <span key={i} className={kind ? 'number' : ''}>
            {h}
          </span>
        ))}
      </div>
      <VList className="report-rows" data={rows as ReportRow[]} tabIndex={0}>
        {(row) => {
          const look = `report-row ${row.b ? 'bold' : ''} ind${row.ind ?? 0}`
          const { vid } = row
          return vid && onRow ? (
            <button type="button" className={`plain ${look}`} style={style} onClick={() => onRow(vid)}>
              {cells(row)}
            </button>
          ) : (
            <div className={look} style={style}>
              {cells(row)}
            </div>
          )
        }}
      </VList>
      {rows.length <= 1 && <p className="hint">Chưa có số liệu trong kỳ này.</p>}
      {note && (
        <p className={isWarning ? 'acct-warning' : 'hint'}>
          {isWarning && <Icon name="warning" size={18} />} {note}
        </p>
      )}
    </div>
  )
}
