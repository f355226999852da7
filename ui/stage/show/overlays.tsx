import { type CSSProperties, useEffect, useState } from 'react'
import { MathText } from '../../editor/math/MathText'
import type { LessonScript } from '../script/types'
import type { Show } from './playback'

interface CoverProps {
  lesson: LessonScript
  grade: string
  name: string
}

export const Cover = ({ lesson: { title, qs }, grade, name }: CoverProps) => (
  <div className="stage-cover">
    <h1>{title}</h1>
    <p>
      Toán {grade} · {qs.length} câu · cùng {name}
    </p>
    <p>
      Bấm <kbd>Space</kbd> để bắt đầu
    </p>
  </div>
)

const MOST_TITLES = 6

interface WaitingProps extends Omit<CoverProps, 'grade'> {
  /** Those of the exam, for the questions that the lesson was made for. */
  numbers: readonly number[]
  begins: number | null
}

/** While pupils are still coming in. */
export function WaitingRoom({ lesson: { title, qs }, numbers, name, begins }: WaitingProps) {
  const [now, setNow] = useState(() => performance.now())
  useEffect(() => {
    const timer = setInterval(() => setNow(performance.now()), 250)
    return () => clearInterval(timer)
  }, [])
  const left = Math.max(0, Math.round(((begins ?? now) - now) / 1000))
  const clock = [Math.floor(left / 60), left % 60].map((part) => String(part).padStart(2, '0')).join(':')
  return (
    <div className="stage-cover">
      <p>🔴 Buổi dạy bắt đầu sau</p>
      <output>{clock}</output>
      <h1>{title}</h1>
      <ul>
        <li>
          💬 Bình luận <strong>tên + lớp + trường</strong> để {name} chào nhé
        </li>
        <li>📝 Chuẩn bị giấy, bút, máy tính cầm tay</li>
        <li>📢 Chia sẻ buổi dạy cho bạn cùng lớp</li>
      </ul>
      {qs.length > 0 && (
        <p className="stage-today">
          Hôm nay:{' '}
          {qs
            .slice(0, MOST_TITLES)
            .map(({ q, title }) => title || `Câu ${numbers[q - 1] ?? q}`)
            .join(' · ')}
        </p>
      )}
    </div>
  )
}

export const AskOverlay = ({ text, sec, left }: NonNullable<Show['countdown']>) => (
  <div className="stage-ask">
    <div>
      <div className="stage-ring" style={{ '--left': left / sec } as CSSProperties}>
        <output>{left}</output>
      </div>
      <p>
        <MathText text={text} />
      </p>
      <small>⌨️ Bình luận ngay đáp án của em!</small>
    </div>
  </div>
)

const COLOURS = ['#facc15', '#22c55e', '#38bdf8', '#ec4899', '#f97316']

/** Letters of a long answer are smaller, so that it stays on the screen and beside the teacher. */
const answerSize = (answer: string): number => {
  const letters = answer.replace(/\\[a-z]+/gi, 'x').replace(/[{}$^_\s]/g, '').length
  return Math.max(0.22, Math.min(1, 7 / Math.max(1, letters)))
}

export const AnswerOverlay = ({ answer, isShort }: { answer: string; isShort: boolean }) => (
  <div
    className="stage-answer"
    data-short={isShort || undefined}
    style={{ '--answer': answerSize(answer) } as CSSProperties}
  >
    <p>ĐÁP ÁN</p>
    <strong>
      <MathText text={answer} />
    </strong>
    {Array.from({ length: 26 }, (_, i) => (
      <i
        key={i}
        style={{
          left: `${(37 * i) % 100}%`,
          animationDelay: `${(i % 7) * 0.08}s`,
          background: COLOURS[i % COLOURS.length],
        }}
      />
    ))}
  </div>
)

export const EndOverlay = () => (
  <div className="stage-end">
    <h1>🎉 Hết bài rồi cả nhà ơi!</h1>
    <p>Bấm Space để dạy lại · Esc để thoát</p>
  </div>
)
