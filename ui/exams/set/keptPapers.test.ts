import { expect, test } from 'vitest'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import { keySetFromCodes } from '../../sheets/keySets'
import type { DocQuestion } from '../reading/docQuestions'
import { parseExam } from '../reading/parseExam'
import { buildSet } from './buildSet'
import { findPaper, paperOfSet } from './keptPapers'

test('a key that was typed finds its questions in the open document, when that is the exam', async () => {
  const answers = [
    { type: 'tn' as const, ans: 'B' },
    { type: 'ds' as const, ans: 'ĐSĐS' },
  ]
  const set = keySetFromCodes([{ code: '101', answers }], 'Đề')
  const questions = answers.map(({ type, ans }) => ({ type, html: '<p>Hỏi</p>', answer: ans }) as DocQuestion)
  expect((await findPaper(set, async () => questions))?.codes).toEqual({ 101: [0, 1] })
  expect(await findPaper(set, async () => questions.slice(1))).toBeNull()
  expect(await findPaper(set, async () => [])).toBeNull()
})

test('questions are kept with the text that they share', () => {
  const asked = ['Why?', 'When?'].map((words, i) => `<p>Câu ${i + 1}. ${words}</p><p>A. 1 B. 2 C. 3 D. 4</p>`)
  const exam = parseExam(
    htmlToDoc(`<p>Dùng đoạn sau cho câu 1 và câu 2: Marie moved.</p>${asked.join('')}<p>Câu 3. Who?</p>`),
    [],
  )
  const options = {
    variants: 1,
    codesPer: 2,
    shuffleQ: true,
    shuffleOpts: true,
    startCode: '101',
    answerKey: false,
  }
  const paper = paperOfSet(
    'a',
    buildSet(exam, [], options, () => [], 7),
    documentSchema(),
  )
  expect(paper.questions.map(({ html }) => html.includes('Marie moved'))).toEqual([true, true, false])
})
