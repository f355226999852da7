import { useState } from 'react'
import { AmountInput } from './AmountInput'
import { CancelButton, Dialog } from './Dialog'
import { createStore, useStore } from './store'

export interface Question {
  title: string
  text: string
  /** The first is the main one; the last is also the answer of Escape. */
  buttons: readonly string[]
  /** Only a button closes it. */
  mustAnswer?: boolean
  /** Something would be lost: the last button is the main one, so that no key loses it. */
  isLoss?: boolean
}

interface Waiting extends Question {
  answer: (button: number) => void
}

export interface TextQuestion {
  title: string
  /** What stands over the field. */
  label: string
  value?: string
  /** The main button. */
  button: string
  /** No text is an answer too. */
  mayBeEmpty?: boolean
  /** Asked by `askAmount`. */
  isAmount?: boolean
}

interface WaitingForText extends TextQuestion {
  answer: (text: string | null) => void
}

const questions = createStore<{ waiting: readonly Waiting[]; text: WaitingForText | null }>({
  waiting: [],
  text: null,
})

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

interface Step {
  title: string
  text: string
  /** The button that goes on. */
  yes: string
  no?: string
  isLoss?: boolean
}

/** Asks before a step that takes something away; Escape is a no. */
export const agree = async ({ yes, no = 'Hủy', ...question }: Step): Promise<boolean> =>
  (await ask({ ...question, buttons: [yes, no] })) === 0

export const tell = (title: string, text: string): Promise<number> =>
  ask({ title, text, buttons: ['Đã hiểu'] })

/** Asks for a line of text; null when the user gives none. */
export const askText = (question: TextQuestion): Promise<string | null> =>
  new Promise((resolve) => {
    questions.get().text?.answer(null)
    const answer = (text: string | null) => {
      questions.set({ text: null })
      resolve(question.mayBeEmpty ? text : text?.trim() || null)
    }
    questions.set({ text: { ...question, answer } })
  })

/** The same for an amount of đồng. */
export async function askAmount(question: Omit<TextQuestion, 'value'> & { value: number }) {
  const amount = await askText({ ...question, value: String(question.value), isAmount: true })
  return amount === null ? null : Number(amount)
}

function TextField({
  title,
  label,
  value = '',
  button,
  mayBeEmpty = false,
  isAmount,
  answer,
}: WaitingForText) {
  const isAnswer = (typed: string) => mayBeEmpty || !!typed.trim()
  const [text, setText] = useState(value)
  return (
    <Dialog
      title={title}
      width={420}
      onClose={() => answer(null)}
      footer={
        <>
          <CancelButton onClick={() => answer(null)} />
          <button type="submit" form="text-question" className="primary" disabled={!isAnswer(text)}>
            {button}
          </button>
        </>
      }
    >
      <form
        id="text-question"
        onSubmit={(event) => {
          event.preventDefault()
          if (isAnswer(text)) answer(text)
        }}
      >
        {/* biome-ignore lint/a11y/noLabelWithoutControl: it's one or the other */}
        <label className="field">
          {label}
          {isAmount ? (
            <AmountInput data-autofocus value={Number(text)} onChange={(amount) => setText(String(amount))} />
          ) : (
            <input
              type="text"
              value={text}
              data-autofocus
              onFocus={(event) => event.target.select()}
              onChange={(event) => setText(event.target.value)}
            />
          )}
        </label>
      </form>
    </Dialog>
  )
}

export function Questions() {
  const question = useStore(questions, (state) => state.waiting[0])
  const forText = useStore(questions, (state) => state.text)
  if (!question) return forText && <TextField key={forText.title} {...forText} />
  const { title, text, buttons, mustAnswer, isLoss, answer } = question
  const last = buttons.length - 1
  const main = isLoss ? last : 0
  const keyOf = (button: number) =>
    button === main ? ' (Enter)' : button === last && !mustAnswer ? ' (Esc)' : ''
  const drawn = buttons.map((label, i) => (
    <button
      key={label}
      type="button"
      className={i === main ? 'primary' : ''}
      data-autofocus={i === main || undefined}
      title={label + keyOf(i)}
      onClick={() => answer(i)}
    >
      {label}
    </button>
  ))
  return (
    <Dialog
      key={text}
      title={title}
      width={460}
      onClose={mustAnswer ? undefined : () => answer(last)}
      // The main one stands at the right, as everywhere.
      footer={isLoss ? drawn : drawn.reverse()}
    >
      <p className="question-text">{text}</p>
    </Dialog>
  )
}
