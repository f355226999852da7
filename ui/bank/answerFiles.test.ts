import { expect, test } from 'vitest'
import { ANSWER_FILE_RE, answerPairKey, answerPairScore, findAnswer, parseAnswerFile } from './answerFiles'
import { answerFromBoxes, boxAnswerHtml, markAnswerHtml } from './answerMarks'

const lines = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')
const row = (...cells: (string | number)[]) => `<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`

test('an answer file lists keys and solutions, in several parts', () => {
  const answers = parseAnswerFile(
    lines('ĐÁP ÁN', 'PHẦN I', '1.A 2.B 3.C', '4. D') +
      lines('PHẦN II') +
      `<table>${row('Câu', 1, 2)}${row('Đáp án', 'ĐSSĐ', 'SSSĐ')}</table>` +
      lines('PHẦN III', 'Câu 1: 2,5') +
      lines('HƯỚNG DẪN GIẢI', 'PHẦN I', '<b>Câu 3.</b> Ta có a = 4', 'Lời giải', 'Vậy a = 4', 'Đáp án: D'),
  )
  expect(findAnswer(answers, 1, 'tn').answer).toBe('A')
  expect(findAnswer(answers, 1, 'ds').answer).toBe('ĐSSĐ')
  expect(findAnswer(answers, 1, 'tln').answer).toBe('2,5')
  expect(findAnswer(answers, 4, 'tn')).toEqual({ answer: 'D', sol: undefined })
  // What the solution itself says counts more than a list.
  expect(findAnswer(answers, 3, 'tn')).toEqual({
    answer: 'D',
    sol: '<p>Ta có a = 4</p><p>Vậy a = 4</p>',
  })
  expect(findAnswer(answers, 3, 'tln')).toEqual({ answer: undefined, sol: undefined })
  // The number may stand on a line of its own.
  expect(parseAnswerFile(lines('Câu 5', 'Ta có a = 2'))[0].sol).toBe('<p>Ta có a = 2</p>')
  expect(parseAnswerFile(lines('Câu 5: B', '2a = 4'))[0].sol).toBe('<p>2a = 4</p>')
})

test('each module of an English paper has answers of its own', () => {
  const table = (...keys: string[]) => `<table>${row(...keys.map((_, i) => i + 1))}${row(...keys)}</table>`
  const html = lines('Module 1') + table('A', 'B', 'C') + lines('SAT Math: Module 2') + table('D', 'C', 'B')
  const answers = parseAnswerFile(html + lines('Question 1. Choice D is correct because x = 2.'))
  expect([1, 2, 101, 103].map((num) => findAnswer(answers, num, 'tn').answer)).toEqual(['A', 'B', 'D', 'B'])
  expect(findAnswer(answers, 101, 'tn').sol).toContain('x = 2')
})

test.each([
  ['Toan 10 - de 2.docx', 'C:\\Đề\\Dap an Toan 10 - de 2.docx', 100],
  ['Đề 12.docx', 'de 12 - Đáp án.DOCX', 100],
  ['Toán 10 giữa kì đề 2.docx', 'Đáp án giữa kì 10 đề 2.docx', 12.9],
  ['Đề 5 Toán 10.docx', 'ĐA đề 5 Toán 10.docx', 100],
  ['Toán 10 đề 2.docx', 'HDC Toán 10 đề 2.docx', 100],
  ['de 2.docx', 'dap an de 3.docx', 0],
  ['de thi hk1.docx', 'hdg.docx', 0],
])('%s and %s go together: %d', (question, answer, score) => {
  expect(answerPairScore(answerPairKey(question), answerPairKey(answer))).toBeCloseTo(score)
  expect([question, answer].map((name) => ANSWER_FILE_RE.test(name))).toEqual([false, true])
})

test('answers are marked in questions as the editor does, and read back', () => {
  const choice = lines('Câu 1. Cho điểm B. Tính AB', 'A. 1 <b>B.</b> 2 C. 3 D. 4')
  const marked = markAnswerHtml(choice, 'B')
  expect(marked).toMatch(
    /Cho điểm B. Tính AB<\/p><p>A. 1 <strong><span class="ans-key"[^>]*>B.<\/span><\/strong> 2/,
  )
  // What another choice says of it is no label.
  const words = lines('Câu 1. Ai đến trước?', 'A. Nam', 'B. Lan, sau đó A. đến', 'C. Hà', 'D. Mai')
  expect(markAnswerHtml(words, 'A')).toMatch(/<p><span class="ans-key"[^>]*>A\.<\/span> Nam/)
  expect(markAnswerHtml(choice, 'E')).toBe(choice)

  const statements = lines('Câu 1. Cho f', 'a) 1', 'b) 2', 'c) 3', 'd) 4')
  expect(answerFromBoxes(boxAnswerHtml(statements, 'ds', 'ddss'), 'ds')).toBe('ĐĐSS')
  expect(boxAnswerHtml(statements, 'ds', 'ĐĐS')).toBe(statements)
  expect(answerFromBoxes(boxAnswerHtml(choice, 'tln', ' 1234567890123'), 'tln')).toBe('123456789012')
})
