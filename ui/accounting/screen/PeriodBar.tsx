import { formatDateVn, todayIso } from '../../common/dates'
import { type Period, type PeriodMode, periodOf } from '../books/period'

export interface PeriodChoice {
  mode: PeriodMode | 'tuy'
  month: string
  own: Period
}

export const thisMonth = (): PeriodChoice => {
  const today = todayIso()
  return { mode: 'thang', month: today.slice(0, 7), own: { from: `${today.slice(0, 4)}-01-01`, to: today } }
}

export const periodChosen = ({ mode, month, own }: PeriodChoice): Period =>
  mode === 'tuy' ? own : periodOf(mode, month)

const MODES = { thang: 'Tháng', quy: 'Quý', nam: 'Năm', tuy: 'Tùy chọn' } as const

interface PeriodBarProps {
  choice: PeriodChoice
  period: Period
  onChange: (choice: PeriodChoice) => void
}

/** Which days the books show. */
export function PeriodBar({ choice, period, onChange }: PeriodBarProps) {
  const { mode, month, own } = choice
  const day = (end: keyof Period, title: string) => (
    <input
      type="date"
      lang="vi"
      title={title}
      value={own[end]}
      onChange={({ target }) => target.value && onChange({ ...choice, own: { ...own, [end]: target.value } })}
    />
  )
  return (
    <span className="acct-period">
      <select
        title="Kỳ xem số liệu"
        value={mode}
        onChange={({ target }) => onChange({ ...choice, mode: target.value as PeriodChoice['mode'] })}
      >
        {Object.entries(MODES).map(([id, name]) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </select>
      {mode === 'tuy' ? (
        <>
          {day('from', 'Từ ngày')}
          {day('to', 'Đến ngày')}
        </>
      ) : (
        <>
          <input
            type="month"
            lang="vi"
            title="Tháng; quý và năm là của tháng này"
            value={month}
            onChange={({ target }) => target.value && onChange({ ...choice, month: target.value })}
          />
          <small>
            {formatDateVn(period.from)} – {formatDateVn(period.to)}
          </small>
        </>
      )}
    </span>
  )
}
