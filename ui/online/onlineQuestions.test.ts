import { expect, test } from 'vitest'
import type { BankQuestion } from '../bank/record'
import type { QuestionType } from '../editor/questions/questionType'
import {
  answerFault,
  inParts,
  isPlayable,
  ownWords,
  sentAnswer,
  snippetOf,
  toOnlineQuestions,
} from './onlineQuestions'

test.each<[QuestionType, string, number, string, string]>([
  ['tn', 'b', 4, '', 'B'],
  ['tn', 'E', 4, 'Đáp án phải là một chữ A/B/C/D', ''],
  ['tn', 'E', 5, '', 'E'],
  ['tn', '', 4, 'Chưa có đáp án', ''],
  ['ds', 'đsđs', 4, '', 'DSDS'],
  ['ds', 'ĐS·', 3, 'Cần đủ 3 ý Đ/S', ''],
  ['tln', ' 0,5|1/2 ', 4, '', '0,5|1/2'],
  ['tln', '0,5 ; 1/2', 4, '', '0,5|1/2'],
  ['tln', '1; 2', 4, '', '1; 2'],
  ['tln', '12 cm', 4, '', '12 cm|12'],
  ['tln', '−3,5', 4, '', '-3,5'],
  ['tln', 'x = —3', 4, '', 'x = -3'],
  ['tln', '1 250 đồng|2x', 4, '', '1 250 đồng|1 250|2x'],
  ['tln', 'x'.repeat(41), 4, 'Đáp số quá dài', ''],
  ['tl', '', 4, '', ''],
])('%s "%s" of %d: "%s", sent as "%s"', (type, answer, count, fault, sent) => {
  expect(answerFault({ type, answer, count })).toBe(fault)
  expect(sentAnswer({ type, answer, count })).toBe(sent)
})

test('a game takes values that digits can write', () => {
  const isNumber = (answer: string) => isPlayable({ type: 'tln', answer })
  expect(['0,5|x', '1 000', '1.5', '-3/4', '12 cm'].every(isNumber)).toBe(true)
  expect(['1/3', '2/0', 'x=2'].map(isNumber)).toEqual([false, false, false])
})

test('records become questions that find their way back, with as many choices as they have', () => {
  const choices = (count: number) =>
    [...'ABCDE'.slice(0, count)].map((letter) => `<p>${letter}. 1</p>`).join('')
  const record = (id: string, type: QuestionType, html: string, more?: Partial<BankQuestion>) => ({
    id,
    type,
    html,
    ...more,
  })
  const questions = toOnlineQuestions([
    record('bank:12/ab', 'ds', '<p>Xét</p><p>a) 1</p><p>b) 2</p><p>c) 3</p>', {
      answer: 'ĐSĐ',
      answerOk: true,
    }),
    record('đ', 'tn', `<p>Câu 2. Hỏi</p>${choices(5)}`),
  ])
  expect(questions.map(({ id, count, answer, answerFrom }) => [id, count, answer, answerFrom])).toEqual([
    ['bank12ab-0', 3, 'ĐSĐ', 'before'],
    ['q-1', 5, '', 'guess'],
  ])
  expect(inParts(questions).map(({ bankId }) => bankId)).toEqual(['đ', 'bank:12/ab'])
})

test('the beginning of a question ends before a formula that would be cut', () => {
  const text = { type: 'text', text: 'a'.repeat(130) }
  const formula = { type: 'mathInline', attrs: { latex: '\\frac{1}{2}x^2' } }
  expect(snippetOf([{ type: 'paragraph', content: [formula, text, formula] }])).toBe(
    `$\\frac{1}{2}x^2$ ${'a'.repeat(130)}…`,
  )
})

test.each<[string, QuestionType, string]>([
  ['Question 5.', 'tn', 'A. 1 B. 2 C. 3 D. 4'],
  ['5.', 'tn', 'A. 1 B. 2 C. 3 D. 4'],
  ['5.', 'tl', '………………'],
])('a question is known by its own words, not by the text that it shares: %s %s', (label, type, below) => {
  const lines = [label, 'Read the passage and answer.', 'Marie moved to Paris.', 'Why did she move?', below]
  const [question] = toOnlineQuestions([
    { id: 'a', type, html: lines.map((line) => `<p>${line}</p>`).join('') },
  ])
  expect(snippetOf(ownWords(question.nodes, type))).toBe(`Why did she move? ${below}`)
})
