import { useId } from 'react'
import { NumberInput } from '../../common/NumberInput'
import { type HeaderFields, TERMS } from './header'

interface HeaderFormProps {
  header: HeaderFields
  onChange: (header: HeaderFields) => void
  /** The test's term is chosen elsewhere. */
  isTermGiven?: boolean
}

/** The fields of what stands over matrix and specification. */
export function HeaderForm({ header, onChange, isTermGiven }: HeaderFormProps) {
  const terms = useId()
  return (
    <>
      <label className="field school">
        Trường / tổ
        <input
          value={header.school}
          placeholder="Ví dụ: Trường THPT … – Tổ …"
          onChange={(event) => onChange({ ...header, school: event.target.value })}
        />
      </label>
      {!isTermGiven && (
        <label className="field">
          Kì kiểm tra
          <input
            list={terms}
            value={header.term}
            onChange={(event) => onChange({ ...header, term: event.target.value })}
          />
          <datalist id={terms}>
            {TERMS.map((term) => (
              <option key={term} value={term} />
            ))}
          </datalist>
        </label>
      )}
      <label className="field short">
        Năm học
        <input value={header.year} onChange={(event) => onChange({ ...header, year: event.target.value })} />
      </label>
      <label className="field shorter">
        Số phút
        <NumberInput
          least={5}
          unit="phút"
          value={header.minutes}
          onChange={(minutes) => onChange({ ...header, minutes })}
        />
      </label>
    </>
  )
}
