import { Dialog } from './Dialog'
import { createStore, useStore } from './store'

export interface Question {
  title: string
  text: string
  /** The first is the main one; the last is also the answer of Escape. */
  buttons: readonly string[]
  /** Only a button closes it. */
  mustAnswer?: boolean
}

interface Waiting extends Question {
  answer: (button: number) => void
}

const questions = createStore<{ waiting: readonly Waiting[] }>({ waiting: [] })

/** Asks the user and answers with the number of the button. */
export const ask = (question: Question): Promise<number> =>
  new Promise((resolve) => {
    const waiting: Waiting = {
      ...question,
      answer(button) {
        questions.set({ waiting: questions.get().waiting.filter((other) => other !== waiting) })
        resolve(button)
      },
    }
    questions.set({ waiting: [...questions.get().waiting, waiting] })
  })

export const tell = (title: string, text: string): Promise<number> =>
  ask({ title, text, buttons: ['Đã hiểu'] })

export function Questions() {
  const question = useStore(questions, (state) => state.waiting[0])
  if (!question) return null
  const { title, text, buttons, mustAnswer, answer } = question
  const last = buttons.length - 1
  const keyOf = (button: number) =>
    button === 0 ? ' (Enter)' : button === last && !mustAnswer ? ' (Esc)' : ''
  return (
    <Dialog
      key={text}
      title={title}
      width={460}
      onClose={mustAnswer ? undefined : () => answer(last)}
      footer={buttons
        .map((label, i) => (
          <button
            key={label}
            type="button"
            className={i === 0 ? 'primary' : ''}
            data-autofocus={i === 0 || undefined}
            title={label + keyOf(i)}
            onClick={() => answer(i)}
          >
            {label}
          </button>
        ))
        .reverse()}
    >
      <p className="question-text">{text}</p>
    </Dialog>
  )
}
