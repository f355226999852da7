import { DateInput } from '../../common/DateInput'
import { setLetterOptions, usualPeriods } from './options'

interface PeriodFieldsProps {
  from: string
  to: string
  schoolYear: string
}

/** The time that the letters are about. */
export const PeriodFields = ({ from, to, schoolYear }: PeriodFieldsProps) => (
  <fieldset className="period">
    <legend>Thời gian</legend>
    <div className="chips">
      {usualPeriods(schoolYear).map(({ name, ...period }) => (
        <button
          key={name}
          type="button"
          aria-pressed={period.from === from && period.to === to}
          onClick={() => setLetterOptions(period)}
        >
          {name}
        </button>
      ))}
    </div>
    <label className="field">
      Từ ngày
      <DateInput empty="" value={from} onChange={(from) => setLetterOptions({ from })} />
    </label>
    <label className="field">
      Đến ngày
      <DateInput empty="" value={to} onChange={(to) => setLetterOptions({ to })} />
    </label>
  </fieldset>
)

interface WordingProps {
  label: string
  hint: string
  value: string
  /** Ready sentences. */
  ready: readonly string[]
  onChange(text: string): void
  onReady(sentence: string): void
}

/** A text of the teacher's, with sentences that are often needed. */
export const Wording = ({ label, hint, value, ready, onChange, onReady }: WordingProps) => (
  <div className="wording">
    <label className="field">
      {label}
      <textarea
        rows={2}
        placeholder={hint}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </label>
    <div className="chips">
      {ready.map((sentence) => (
        <button key={sentence} type="button" title={sentence} onClick={() => onReady(sentence)}>
          <span>{sentence}</span>
        </button>
      ))}
    </div>
  </div>
)

/** The title and who signs. */
export const LetterFrame = ({
  title,
  signer,
  teacher,
}: {
  title: string
  signer: string
  teacher: string
}) => (
  <>
    <label className="field">
      Tiêu đề
      <input
        type="text"
        value={title}
        onChange={(event) => setLetterOptions({ title: event.target.value })}
      />
    </label>
    <label className="field">
      Giáo viên ký
      <input
        type="text"
        placeholder={teacher || 'Họ tên giáo viên'}
        value={signer}
        onChange={(event) => setLetterOptions({ signer: event.target.value })}
      />
    </label>
  </>
)
