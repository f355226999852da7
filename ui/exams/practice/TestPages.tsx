import { type KeyboardEvent, type RefObject, useRef } from 'react'
import { PARTS, partsOf } from './parts'
import { Question } from './Question'
import type { PracticeQuestion } from './question'
import { type Answers, isAnswered, type Points } from './score'

interface TestPagesProps {
  questions: readonly PracticeQuestion[]
  answers: Answers
  /** By the question's place; only of a test that was handed in. */
  points?: readonly Points[]
  onAnswer?: (id: string, answer: string) => void
  /** Enter in the last question. */
  onEnd?: () => void
  children?: React.ReactNode
}

const lookOf = (answer: string | undefined, points?: Points): string => {
  if (!points) return isAnswered(answer) ? 'done' : ''
  return points.got === points.max ? 'right' : points.got ? 'partly' : 'wrong'
}

/** Brings a question into view, with the keys in it. */
export function goToQuestion(pages: RefObject<HTMLElement | null>, id: string): void {
  const question = pages.current?.querySelector(`[data-question="${CSS.escape(id)}"]`)
  question?.scrollIntoView({ block: 'start' })
  const field = question?.querySelector<HTMLElement>('input:checked, input')
  field?.focus({ preventScroll: true })
}

/** All questions in their parts, and the map that leads to each. */
export function TestPages({ questions, answers, points, onAnswer, onEnd, children }: TestPagesProps) {
  const pages = useRef<HTMLDivElement>(null)
  const parts = partsOf(questions)

  const keyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return
    event.preventDefault()
    const id = event.target.closest<HTMLElement>('[data-question]')?.dataset.question
    const next = questions[questions.findIndex((question) => question.id === id) + 1]
    if (next) goToQuestion(pages, next.id)
    else onEnd?.()
  }

  return (
    <>
      <nav className="question-map" aria-label="Các câu hỏi">
        {parts.map(({ type, label, questions: own }) => (
          <div key={type}>
            <h3>{PARTS[type].name}</h3>
            {own.map(({ question: { id }, place }, i) => (
              <button
                key={id}
                type="button"
                className={lookOf(answers[id], points?.[place])}
                title={`${label}, câu ${i + 1}`}
                onClick={() => goToQuestion(pages, id)}
              >
                {i + 1}
              </button>
            ))}
          </div>
        ))}
      </nav>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: Enter leads to the next question */}
      <div className="test-pages" ref={pages} onKeyDown={keyDown}>
        {children}
        {parts.map(({ type, label, questions: own }) => (
          <div key={type} className="part">
            <h3>
              {label}. {PARTS[type].title}
            </h3>
            {!points && <p className="hint">{PARTS[type].how}</p>}
            {own.map(({ question, place }, i) => (
              <Question
                key={question.id}
                question={question}
                number={i + 1}
                answer={answers[question.id]}
                points={points?.[place]}
                onAnswer={onAnswer}
              />
            ))}
          </div>
        ))}
      </div>
    </>
  )
}
