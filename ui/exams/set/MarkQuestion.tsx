import type { CSSProperties } from 'react'
import type { OpenHabit } from '../../editor/reading/paper'

/** A trait such as "text colour #ff0000" as the teacher sees it in the exam. */
function sampleOf(trait: string): { text: string; style?: CSSProperties } {
  const [, look, value] = /^(?:letter|text) (\S+) (.*)$/.exec(trait) ?? []
  if (look === 'colour') return { text: 'có màu này', style: { color: value } }
  return { text: `có dấu “${trait.replace(/^\S+ /, '')}”` }
}

interface MarkQuestionProps {
  ask: OpenHabit
  onAnswer: (marks: ReadonlyMap<number, string>) => void
}

const turned = (marks: string) => [...marks].map((mark) => (mark === 'Đ' ? 'S' : 'Đ')).join('')

/** Nothing in the exam says which statements are the true ones: one answer holds for all of them. */
export function MarkQuestion({ ask: { trait, marks }, onAnswer }: MarkQuestionProps) {
  const { text, style } = sampleOf(trait)
  return (
    <p className="mark-question">
      <span>
        Ở phần Đúng – Sai, những ý <b style={style}>{text}</b> là ý đúng hay ý sai?
      </span>
      <button type="button" onClick={() => onAnswer(marks)}>
        Ý đúng
      </button>
      <button type="button" onClick={() => onAnswer(new Map([...marks].map(([i, own]) => [i, turned(own)])))}>
        Ý sai
      </button>
    </p>
  )
}
