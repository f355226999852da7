import { useEffect, useMemo, useState } from 'react'
import { tell } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { platformApi } from '../../shell/platformApi'
import { useBank, useBankState } from '../screen/bankScreen'
import { AskStep } from './AskStep'
import { contextOf, storeQuestions, useAiImport } from './aiImport'
import { documentAsker } from './askAi'
import { DocumentStep } from './DocumentStep'
import { readDraft } from './draft'
import { ReviewStep } from './ReviewStep'
import './aiImport.css'

const STEPS = ['Tài liệu', 'Hỏi AI', 'Xem lại và lưu']

/** A PDF file or photographed pages become questions of the bank: an AI copies them, the teacher looks at them. */
export default function AiImportDialog({ onClose }: { onClose: () => void }) {
  const bank = useBank()
  const sets = useBankState((state) => state.sets)
  const count = useAiImport(({ items }) => items.length)
  const [step, setStep] = useState(count ? 2 : 0)
  const [isSaving, setSaving] = useState(false)
  useEffect(() => {
    // A draft that can't be read is one that isn't there.
    readDraft().then(
      (isFound) => isFound && setStep(2),
      () => {},
    )
  }, [])
  const { name, set, grades, subjects, pairFiles, sources } = useAiImport((state) => state)
  const context = useMemo(
    () => contextOf({ name, set, grades, subjects, pairFiles, sources }, sets),
    [name, set, grades, subjects, pairFiles, sources, sets],
  )
  const isReady = (place: number) => place <= step || place === 1 || count > 0

  async function save() {
    setSaving(true)
    documentAsker.stop()
    try {
      const stored = await storeQuestions(context)
      notify(`Đã lưu ${formatNumber(stored.count)} câu vào Kho đề.`)
      await bank.load()
      bank.filter({ origin: 'ai', source: stored.name })
      onClose()
    } catch (error) {
      await tell('Chưa lưu được vào Kho đề', reasonOf(error, 'Thầy/cô thử lại.'))
      setSaving(false)
    }
  }

  return (
    <Dialog
      className="ai-import"
      isFull
      title="Nhập đề từ PDF, ảnh"
      onClose={onClose}
      tools={
        <nav aria-label="Các bước">
          {STEPS.map((title, i) => (
            <button
              key={title}
              type="button"
              className="plain"
              aria-current={i === step ? 'step' : undefined}
              disabled={!isReady(i)}
              onClick={() => setStep(i)}
            >
              <span className="number">{i < step ? <Icon name="check" size={14} /> : i + 1}</span> {title}
            </button>
          ))}
        </nav>
      }
      footer={
        <>
          {step > 0 && (
            <button type="button" onClick={() => setStep(step - 1)}>
              <Icon name="backward" size={17} /> Quay lại
            </button>
          )}
          <span className="spacer" />
          {step === 0 && (
            <button type="button" className={sources.length ? 'primary' : ''} onClick={() => setStep(1)}>
              Tiếp: Hỏi AI
            </button>
          )}
          {step === 1 && (
            <button
              type="button"
              className={count || !platformApi.aiText ? 'primary' : ''}
              disabled={!count}
              onClick={() => setStep(2)}
            >
              Xem lại {formatNumber(count)} câu
            </button>
          )}
          {step === 2 && (
            <button type="button" className="primary" disabled={!count || isSaving} onClick={save}>
              {isSaving ? 'Đang lưu…' : `Lưu ${formatNumber(count)} câu vào Kho đề`}
            </button>
          )}
        </>
      }
    >
      {step === 0 && <DocumentStep />}
      {step === 1 && <AskStep context={context} />}
      {step === 2 && <ReviewStep context={context} />}
    </Dialog>
  )
}
