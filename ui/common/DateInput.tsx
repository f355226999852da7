import { useState } from 'react'
import { Calendar } from './Calendar'
import { Dropdown } from './Dropdown'
import { formatDateVn, typedDay, typedMonth } from './dates'
import { type FieldProps, TypedInput } from './TypedInput'
import { shownTime, typedMoment } from './times'
import './dateInput.css'

interface Kind {
  read: (text: string, yearsAhead: number) => string | null
  write: (value: string) => string
  fault: string
}

const KINDS = {
  /** "2027-01-05" */
  day: { read: typedDay, write: formatDateVn, fault: 'Chưa rõ ngày nào, vd 05/01/2027.' },
  /** "2027-01" */
  month: {
    read: typedMonth,
    write: (month) => month.split('-').toReversed().join('/'),
    fault: 'Chưa rõ tháng nào, vd 01/2027.',
  },
  /** "2027-01-05T07:30" */
  moment: {
    read: typedMoment,
    write: (moment) => `${shownTime(moment.slice(11))} ${formatDateVn(moment)}`,
    fault: 'Thầy/cô ghi cả giờ và ngày, vd 7h30 05/01/2027.',
  },
} as const satisfies Record<string, Kind>

/** Whoever types "27" means 2027, also next year. */
const YEARS_AHEAD = 20

/** "5/1/20" may go on. */
const WITH_WHOLE_YEAR = /\D\d{4}\s*$|^\s*\d{8}\s*$/

interface DateInputProps extends FieldProps<string> {
  kind?: keyof typeof KINDS
}

/** A day, as it is typed or taken from the calendar; a month or a moment too. */
export function DateInput({ kind = 'day', ...field }: DateInputProps) {
  const { read, write, fault } = KINDS[kind]
  const { value, onChange, disabled } = field
  const [picks, setPicks] = useState(0)
  return (
    <span className={`date-input ${kind}`}>
      <TypedInput
        // What was typed goes, though the same day is picked that stood there before.
        key={picks}
        {...field}
        read={(text, isLeft) => {
          const value = isLeft || WITH_WHOLE_YEAR.test(text) ? read(text, YEARS_AHEAD) : null
          return value ? { value } : { fault }
        }}
        write={write}
      />
      <Dropdown button={null} title={kind === 'month' ? 'Chọn tháng' : 'Chọn ngày'} disabled={disabled}>
        {(close) => (
          <Calendar
            ofMonths={kind === 'month'}
            value={value.slice(0, 10)}
            onPick={(day) => {
              onChange(kind === 'moment' ? `${day}T${value.slice(11) || '07:00'}` : day)
              setPicks(picks + 1)
              close()
            }}
          />
        )}
      </Dropdown>
    </span>
  )
}
