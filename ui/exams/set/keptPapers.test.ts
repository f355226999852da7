import { expect, test } from 'vitest'
import { keySetFromCodes } from '../../sheets/keySets'
import type { DocQuestion } from '../reading/docQuestions'
import { findPaper } from './keptPapers'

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
