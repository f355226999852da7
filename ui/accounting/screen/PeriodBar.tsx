import { DateInput } from '../../common/DateInput'
import { formatDateVn } from '../../common/dates'
import type { Period, PeriodChoice } from '../books/period'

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
    <DateInput
      title={title}
      value={own[end]}
      onChange={(day) => onChange({ ...choice, own: { ...own, [end]: day } })}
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
          <DateInput
            kind="month"
            title="Tháng; quý và năm là của tháng này"
            value={month}
            onChange={(month) => onChange({ ...choice, month })}
          />
          <small>
            {formatDateVn(period.from)} – {formatDateVn(period.to)}
          </small>
        </>
      )}
    </span>
  )
}
