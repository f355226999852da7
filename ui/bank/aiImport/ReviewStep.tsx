import { useMemo, useState } from 'react'
import { formatNumber } from '../../common/numbers'
import { type AiImportContext, type AiReviewItem, itemIn } from '../ai/aiQuestions'
import { useBank, useBankState } from '../screen/bankScreen'
import { typesText } from '../screen/quickPaper'
import { topicsOfProgramme, topicsOfSet } from '../screen/topicChoices'
import { nameOf, useAiImport } from './aiImport'
import { FigureCropDialog } from './FigureCropDialog'
import { ReviewCard } from './ReviewCard'
import { OpenFiles } from './SourceFiles'

/** Everything that was read, to be corrected before it comes into the bank. */
export function ReviewStep({ context }: { context: AiImportContext }) {
  const bank = useBank()
  const { items: read, sources } = useAiImport((state) => state)
  const items = useMemo(() => read.map((item) => itemIn(item, context)), [read, context])
  const name = useAiImport(nameOf)
  const stored = useBankState(({ questions }) => questions)
  const [onlyIssues, setOnlyIssues] = useState(false)
  const [cropped, setCropped] = useState<AiReviewItem | null>(null)
  const known = useMemo(() => new Set(stored.map(({ id }) => id)), [stored])
  const topics = useMemo(
    () => (context.set ? topicsOfSet(context.set) : topicsOfProgramme(bank.subjects)),
    [context.set, bank],
  )
  const issues = items.filter((item) => item.issues.length).length
  const attached = items.filter(({ figure, picture }) => figure && picture).length
  const missing = items.filter(({ figure, picture }) => figure && !picture).length
  const shown = onlyIssues ? items.filter((item) => item.issues.length) : items
  return (
    <div className="review-step">
      <div className="bar">
        <span>
          <b>{formatNumber(items.length)}</b> câu ({typesText(items)})
          {issues > 0 && ` · ${formatNumber(issues)} câu cần xem lại`}
          {missing > 0 && ` · ${formatNumber(missing)} câu cần gắn hình`}
        </span>
        <label className="check">
          <input
            type="checkbox"
            checked={onlyIssues}
            onChange={(event) => setOnlyIssues(event.target.checked)}
          />
          Chỉ hiện câu cần xem lại
        </label>
        {missing > 0 && <OpenFiles label={sources.length ? 'Thêm file đề' : 'Chọn file đề để cắt hình'} />}
        <span className="target" title={name}>
          Lưu thành <b>{name}</b>
          {context.set && ` · bộ ${context.set.name}`}
        </span>
      </div>
      {attached > 0 && (
        <p className="hint" role="status">
          Đã cắt {formatNumber(attached)} hình từ file đề. Hình nào lệch, thầy/cô bấm “Đổi hình”.
        </p>
      )}
      {shown.map((item) => (
        <ReviewCard
          key={item.key}
          item={item}
          context={context}
          name={name}
          known={known}
          topics={topics}
          onCrop={setCropped}
        />
      ))}
      {!shown.length && <p className="hint">Không còn câu nào cần xem lại.</p>}
      {cropped && <FigureCropDialog item={cropped} onClose={() => setCropped(null)} />}
    </div>
  )
}
