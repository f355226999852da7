import { formatDateVn, formatMomentDay, isDay } from '../../common/dates'
import { notify } from '../../common/notice'
import { editBook } from '../book/classBook'
import { feeMark, isRecentPayment, monthOfColumn, paidAtKey } from '../book/fees'
import { changePupil } from '../book/pupils'
import type { BookStudent } from '../book/types'
import { TextCell } from '../grid/TextCell'
import { fillCell, type RosterColumn } from './columns'

interface PupilCellProps {
  pupil: BookStudent
  column: RosterColumn
  /** Another pupil has the same code. */
  isDouble: boolean
  onNameLeft: () => void
}

async function copyCode(code: string): Promise<void> {
  await navigator.clipboard.writeText(code)
  notify(`Đã sao chép mã ${code}`)
}

export function PupilCell({ pupil, column, isDouble, onNameLeft }: PupilCellProps) {
  const { id, code, name, dob, gender } = pupil
  const { key, title } = column
  const label = `${title} của ${name}`
  const change = (text: string) =>
    editBook((book) => changePupil(book, id, (now) => fillCell(now, column, text)))
  if (column.isOwn) return <OwnCell pupil={pupil} column={column} label={label} onChange={change} />
  switch (key) {
    case 'code':
      return (
        <td className={isDouble ? 'code double' : 'code'}>
          <TextCell
            keepsTyping
            data-noime
            value={code}
            placeholder="tự cấp"
            aria-label={label}
            title={isDouble ? 'Mã bị trùng!' : 'Mã dùng để vào thi online – bấm đúp để sao chép'}
            onChange={change}
            onDoubleClick={() => code && copyCode(code)}
          />
        </td>
      )
    case 'name':
      return (
        <td className="name">
          <TextCell
            value={name}
            placeholder="Họ và tên"
            aria-label="Họ và tên"
            title={name}
            onChange={change}
            onBlur={onNameLeft}
          />
        </td>
      )
    case 'dob': {
      const isUnclear = dob && !isDay(dob)
      return (
        <td className={isUnclear ? 'unclear' : ''}>
          <TextCell
            keepsTyping
            value={formatDateVn(dob)}
            title={`${isUnclear ? 'Chưa rõ ngày nào. ' : ''}Ngày/tháng/năm, ví dụ 15/3/2011`}
            aria-label={label}
            onChange={change}
          />
        </td>
      )
    }
    case 'gender':
      return (
        <td>
          <select
            aria-label={label}
            value={gender}
            // Who types "nu" would be left with the first word that begins with N.
            onKeyDown={(event) => event.key.toLowerCase() === 'u' && change('Nữ')}
            onChange={(event) => change(event.target.value)}
          >
            <option value="" />
            <option>Nam</option>
            <option>Nữ</option>
          </select>
        </td>
      )
    default: {
      const field = key as 'parent' | 'phone' | 'address' | 'note'
      return (
        <td>
          <TextCell value={pupil[field]} title={pupil[field]} aria-label={label} onChange={change} />
        </td>
      )
    }
  }
}

interface OwnCellProps extends Pick<PupilCellProps, 'pupil' | 'column'> {
  label: string
  onChange: (text: string) => void
}

function OwnCell({ pupil, column, label, onChange }: OwnCellProps) {
  const { key, title } = column
  const value = pupil.extra[key] ?? ''
  const isMonth = monthOfColumn(title) > 0
  const isNew = isMonth && isRecentPayment(pupil.extra, key)
  const paidAt = formatMomentDay(Number(pupil.extra[paidAtKey(key)]))
  const isFee = isMonth || /^[RX]$/.test(feeMark(value))
  return (
    <td className={isFee ? feeLook(value, isNew) : ''}>
      <TextCell
        value={value}
        aria-label={label}
        title={isNew ? `Mới đánh R ngày ${paidAt} – kiểm tra lại; sau 7 ngày tự chuyển xanh` : value}
        onChange={onChange}
      />
    </td>
  )
}

/** The class that colours a fee mark. */
export function feeLook(value: string, isNew: boolean): string {
  const mark = feeMark(value)
  if (mark === 'X') return 'fee unpaid'
  if (mark !== 'R') return 'fee'
  return isNew ? 'fee new' : 'fee paid'
}
