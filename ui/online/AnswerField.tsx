import { AnswerInput } from '../bank/AnswerInput'
import { answerFault, type OnlineQuestion } from './onlineQuestions'

interface AnswerFieldProps {
  question: Pick<OnlineQuestion, 'type' | 'answer' | 'count'>
  onChange: (answer: string) => void
}

/** An answer with as many choices or statements as the question has, and what is wrong with it. */
export function AnswerField({ question, onChange }: AnswerFieldProps) {
  const { type, answer, count } = question
  if (type === 'tl') return <span className="hint">Tự luận – không chấm tự động</span>
  const fault = answerFault(question)
  return (
    <span
      className="answer-field"
      title={type === 'tln' ? 'Nhiều đáp án chấp nhận: ngăn bằng dấu | (vd 0,5|1/2)' : undefined}
    >
      <AnswerInput compact type={type} value={answer} count={count} onChange={onChange} />
      {fault && <small className="fault">{fault}</small>}
    </span>
  )
}
