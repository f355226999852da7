import { expect, test } from 'vitest'
import { cleanHtml } from '../../common/cleanHtml'
import { importDocx } from '../../word/read/importDocx'
import { type EssayExam, schemeProblems } from './essayExam'
import { readEssay } from './readEssay'
import { essayFile } from './testing/essayFile'
import { EXAMS } from './testing/exams'

const read = async (file: Uint8Array<ArrayBuffer>) => readEssay(cleanHtml((await importDocx(file)).html))

const stepsOf = ({ questions }: EssayExam) =>
  questions
    .flatMap(({ number, parts }) =>
      parts.map(({ label, steps }) => `${number}${label}=${steps.map(({ points }) => points).join('+')}`),
    )
    .join(' ')
    .replaceAll('.', ',')

test.each(EXAMS)('an exam with $form', async ({ text, steps, notes = [] }) => {
  const exam = await read(essayFile(text))
  expect(stepsOf(exam)).toBe(steps)
  expect(exam.notes).toEqual(notes)
  expect(schemeProblems(exam)).toEqual([])
  expect(new Set(exam.questions.map(({ id }) => id)).size).toBe(exam.questions.length)
})
