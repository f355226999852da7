import { Dialog } from '../../common/Dialog'
import SolutionEditor from '../../editor/math/SolutionEditor'
import type { BankQuestionMeta } from '../record'
import { isEnglish, useBank, useBankState } from './bankScreen'
import { QuestionHtml } from './QuestionHtml'
import { useWhole } from './wholeQuestions'
import './bankDialogs.css'

interface SolutionDialogProps {
  question: BankQuestionMeta
  onClose: () => void
}

/** The question above, its solution below. */
export function SolutionDialog({ question, onClose }: SolutionDialogProps) {
  const bank = useBank()
  const english = useBankState(({ sets }) => isEnglish(question, sets))
  const whole = useWhole(question)

  async function save(solution?: string) {
    const solTyped = solution ? (true as const) : undefined
    if (!(await bank.save([question.id], () => ({ solution, solTyped })))) return
    if (solution) bank.unfold(question.id, true)
    onClose()
  }

  return (
    <Dialog
      className="bank-dialog solution-dialog"
      title={english ? 'Explanation' : 'Lời giải của câu'}
      width={980}
    >
      {whole ? (
        <>
          <div className="asked">
            <QuestionHtml html={whole.html} />
          </div>
          <SolutionEditor html={whole.solution ?? ''} en={english} onSave={save} onCancel={onClose} />
        </>
      ) : (
        <p className="hint">Đang tải…</p>
      )}
    </Dialog>
  )
}
