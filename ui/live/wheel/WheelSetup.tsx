import { useEffect, useRef, useState } from 'react'
import { openBook } from '../../classes/book/classBook'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { ClassSource, useClassSource } from './ClassSource'
import { readLibrary } from './library'
import { QuestionSource, type QuestionSourceProps, useQuestionSource } from './QuestionSource'
import type { QuestionSet, WheelQuestion } from './questionSet'
import './wheel.css'

export interface Game {
  names: readonly string[]
  questions: readonly WheelQuestion[]
  vars: QuestionSet['vars']
  /** Whoever was called stays off the wheel until all were. */
  isOnce: boolean
}

interface WheelSetupProps extends QuestionSourceProps {
  onStart: (game: Game) => void
  onClose: () => void
}

/** Which questions, and which class. */
export function WheelSetup({ onStart, onClose, ...given }: WheelSetupProps) {
  const asked = useQuestionSource(given)
  const pupils = useClassSource()
  const [isOnce, setOnce] = useState(true)
  const { questions, vars } = asked
  const { names } = pupils

  useEffect(() => {
    // Without them there are still the document and typed names.
    openBook().catch(() => {})
    readLibrary().catch(() => {})
  }, [])

  const missing =
    names.length < 2
      ? 'Cần ít nhất 2 học sinh trong danh sách.'
      : questions.length
        ? ''
        : given.own.length
          ? 'Chưa chọn câu nào để dò.'
          : 'Bài đang soạn chưa có câu hỏi (dòng bắt đầu bằng “Câu 1.”, “Bài 1.”, “Ví dụ 1”…).'

  const leave = () => {
    pupils.remember()
    onClose()
  }

  // The class comes from a store, a moment after the dialog.
  const main = useRef<HTMLButtonElement>(null)
  const isReady = missing === '' && pupils.list !== undefined
  useEffect(() => {
    if (isReady) main.current!.focus()
  }, [isReady])

  return (
    <Dialog
      title="Dò bài: vòng quay học sinh"
      width={980}
      className="wheel-setup"
      onClose={leave}
      footer={
        <>
          <span className={missing ? 'hint' : ''}>
            {missing || `${names.length} học sinh · ${questions.length} câu hỏi`}
          </span>
          <span className="spacer" />
          <button type="button" onClick={leave}>
            Đóng
          </button>
          <button
            type="button"
            className="primary"
            ref={main}
            disabled={missing !== ''}
            onClick={() => {
              pupils.remember()
              onStart({ names, questions, vars, isOnce })
            }}
          >
            <Icon name="wheel" size={18} /> Bắt đầu dò bài
          </button>
        </>
      }
    >
      <div className="wheel-columns">
        <QuestionSource source={asked} {...given} />
        <ClassSource source={pupils} isOnce={isOnce} onOnce={setOnce} />
      </div>
    </Dialog>
  )
}
