import { type KeyboardEvent, type RefObject, useEffect, useRef, useState } from 'react'
import { PARTS, partsOf } from './parts'
import { QuestionView } from './QuestionView'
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
function goToQuestion(pages: RefObject<HTMLElement | null>, id: string): void {
  const question = pages.current?.querySelector(`[data-question="${CSS.escape(id)}"]`)
  question?.scrollIntoView({ block: 'start' })
  const field = question?.querySelector<HTMLElement>('input:checked, input')
  field?.focus({ preventScroll: true })
}

/** The question that has the keys, else the one that is being read in the upper half. */
function currentIn(pages: HTMLElement): string | undefined {
  const { top, height } = pages.getBoundingClientRect()
  const isWithin = (question: Element, from: number, to: number) => {
    const own = question.getBoundingClientRect()
    return own.bottom > top + from * height && own.top < top + to * height
  }
  const questions = [...pages.querySelectorAll<HTMLElement>('[data-question]')]
  const focused = questions.find((question) => question.contains(document.activeElement))
  const current =
    focused && isWithin(focused, 0, 1) ? focused : questions.find((own) => isWithin(own, 0.2, 0.4))
  return current?.dataset.question
}

const SIGNS = {
  answering: [
    ['done', 'Đã làm'],
    ['', 'Chưa làm'],
    ['current', 'Đang xem'],
  ],
  marked: [
    ['right', 'Đúng'],
    ['partly', 'Một phần'],
    ['wrong', 'Sai'],
  ],
}

/** All questions in their parts, and the map that leads to each. */
export function TestPages({ questions, answers, points, onAnswer, onEnd, children }: TestPagesProps) {
  const pages = useRef<HTMLDivElement>(null)
  const parts = partsOf(questions)
  const [current, setCurrent] = useState<string>()
  const look = () => pages.current && setCurrent(currentIn(pages.current))
  // biome-ignore lint/correctness/useExhaustiveDependencies: other questions stand elsewhere
  useEffect(() => void look(), [questions])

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
                className={`${lookOf(answers[id], points?.[place])} ${id === current ? 'current' : ''}`}
                aria-current={id === current || undefined}
                title={`${label}, câu ${i + 1}`}
                onClick={() => goToQuestion(pages, id)}
              >
                {i + 1}
                {type === 'tn' && answers[id] && <sup>{answers[id]}</sup>}
              </button>
            ))}
          </div>
        ))}
        <ul>
          {SIGNS[points ? 'marked' : 'answering'].map(([look, name]) => (
            <li key={name}>
              <i className={look} /> {name}
            </li>
          ))}
        </ul>
      </nav>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: Enter leads to the next question */}
      <div className="test-pages" ref={pages} onKeyDown={keyDown} onScroll={look} onFocus={look}>
        {children}
        {parts.map(({ type, label, questions: own }) => (
          <div key={type} className="part">
            <h3>
              {label}. {PARTS[type].title}
            </h3>
            {!points && <p className="hint">{PARTS[type].how}</p>}
            {own.map(({ question, place }, i) => (
              <QuestionView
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
