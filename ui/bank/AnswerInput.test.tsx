import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import type { QuestionType } from '../editor/questions/questionType'
import { AnswerInput } from './AnswerInput'
import { isAnswerComplete } from './answer'

const host = document.body.appendChild(document.createElement('div'))
const root = createRoot(host)
const around = vi.fn()
for (const event of ['click', 'keydown']) document.body.addEventListener(event, around)
afterEach(() => {
  // The row or list around the widget hears nothing of it.
  expect(around).not.toHaveBeenCalled()
})

function show(type: QuestionType, value: string) {
  const onChange = vi.fn()
  flushSync(() => root.render(<AnswerInput type={type} value={value} onChange={onChange} />))
  return onChange
}

test.each<[QuestionType, string, number, string, string]>([
  ['tn', '', 2, 'C', 'missing'],
  ['tn', 'b', 1, '', ''],
  ['tn', 'E', 0, 'A', ''],
  ['ds', 'ĐS', 2, 'ĐSĐ·', 'missing'],
  ['ds', 'ĐS', 0, 'SS··', 'missing'],
  ['ds', 'S···', 0, '', 'missing'],
  ['ds', 'dđss', 3, 'ĐĐS·', ''],
])('%s "%s": button %d gives "%s"', async (type, value, button, answer, look) => {
  const onChange = show(type, value)
  expect(host.querySelector('.answer-input')!.classList.contains('missing')).toBe(look === 'missing')
  await userEvent.click(host.querySelectorAll('button')[button])
  expect(onChange).toHaveBeenCalledExactlyOnceWith(answer)
})

test('a value is handed over when the field is left, if it changed', async () => {
  const onChange = show('tln', '2')
  await userEvent.fill(host.querySelector('input')!, ' 2 ')
  await userEvent.keyboard('{Enter}')
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.fill(host.querySelector('input')!, ' 2,5 ')
  await userEvent.keyboard('{Enter}')
  expect(onChange).toHaveBeenCalledExactlyOnceWith('2,5')
})

test('an essay needs no answer, a short answer does', () => {
  expect([isAnswerComplete('tl', ''), isAnswerComplete('tln', ' '), isAnswerComplete('tn', 'E')]).toEqual([
    true,
    false,
    false,
  ])
})
