import { groupBy } from '../../common/groupBy'
import { Icon } from '../../common/Icon'
import { beyondSheet, missingAnswers } from '../grading/grade'
import { nameOfSet, tellCodes, valueDoubt } from '../keySets'
import type { OmrKeySet } from '../score'
import type { KeySets } from './keys'

interface GradingKeyProps {
  keys: KeySets
  /** Other answers, which most sheets fit better. */
  fitting: OmrKeySet | null
  onEdit: () => void
}

/** The answers by which the photos are graded, and what speaks against them. */
export function GradingKey({ keys: { sets, current, choose }, fitting, onEdit }: GradingKeyProps) {
  const left = [...new Set(current?.codes.flatMap(beyondSheet))]
  const doubt = current && valueDoubt(current)
  return (
    <>
      <div className="key-line">
        <label>
          Đáp án:{' '}
          <select value={current?.id ?? ''} onChange={(event) => choose(event.target.value)}>
            {!current && <option value="">— chưa có —</option>}
            {sets.map((set) => (
              <option key={set.id} value={set.id}>
                {nameOfSet(set, sets)} · {set.codes.length} mã ({tellCodes(set.codes.map(({ code }) => code))}
                )
              </option>
            ))}
          </select>
        </label>
        <button type="button" onClick={onEdit}>
          {current ? 'Sửa / thêm đáp án' : 'Nhập đáp án'}
        </button>
        {!current && <span className="hint">Chưa có phiếu cho học sinh tô thì in ở bước ① trước.</span>}
      </div>
      {current && <MissingAnswers set={current} onFill={onEdit} />}
      {left.length > 0 && (
        <p className="doubt missing-answers">
          <Icon name="warning" size={18} /> {left.join('; ')}: các câu sau không được chấm.
        </p>
      )}
      {doubt && (
        <p className="doubt missing-answers">
          <Icon name="warning" size={18} /> {doubt}
        </p>
      )}
      {fitting && (
        <p className="doubt missing-answers">
          <Icon name="warning" size={18} /> Phần lớn phiếu khớp với đáp án khác: “{nameOfSet(fitting, sets)}”.
          <button type="button" onClick={() => choose(fitting.id)}>
            Chấm theo đáp án đó
          </button>
        </p>
      )}
    </>
  )
}

function MissingAnswers({ set, onFill }: { set: OmrKeySet; onFill: () => void }) {
  const incomplete = groupBy(set.codes.filter(missingAnswers), missingAnswers)
  const gaps = [...incomplete].map(
    ([missing, codes]) => `mã ${tellCodes(codes.map(({ code }) => code))} thiếu ${missing} câu`,
  )
  if (!gaps.length) return null
  return (
    <p className="doubt missing-answers">
      <Icon name="warning" size={18} /> Đáp án còn thiếu: {gaps.join('; ')} – câu thiếu đáp án sẽ không ai
      được điểm.
      <button type="button" onClick={onFill}>
        Bổ sung
      </button>
    </p>
  )
}
