import { expect, test } from 'vitest'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import { questionsOf } from '../../editor/reading/paper'
import { rememberedAnswers } from '../../exams/reading/answerMemo'
import { docQuestions } from '../../exams/reading/docQuestions'
import { parseExam } from '../../exams/reading/parseExam'
import { toOnlineQuestions } from '../onlineQuestions'
import { storeGivenAnswers } from './publishExam'

test('what is answered where an exam goes online is known when its codes are made', async () => {
  localStorage.clear()
  const choices = [...'ABCD'].map((letter) => `<p>${letter}. Ý ${letter}</p>`).join('')
  const doc = htmlToDoc(
    `<p>Câu 1. Hỏi gì?</p>${choices}<p>Câu 2. Hỏi ai?</p>${choices}<p>Đáp án: A</p><p>Câu 3. Hỏi đâu?</p>${choices}<p>Đáp án: C</p>`,
  )
  const found = toOnlineQuestions(docQuestions(doc, [], documentSchema()))
  const answered = found.map((question, i) =>
    i < 2 ? { ...question, answer: 'BD'[i], answerFrom: 'here' as const } : question,
  )
  await storeGivenAnswers(answered, found)
  const known = rememberedAnswers(questionsOf(parseExam(doc, [])))
  expect([...known].map(([i, { answer }]) => [i, answer])).toEqual([
    [0, 'B'],
    [1, 'D'],
  ])
})
