import { afterEach, expect, test } from 'vitest'
import { CURRICULUM } from '../../bank/curriculum/curriculum'
import { MATRIX_LEVELS } from './dossier'
import { outcomeText, saveOutcomeText } from './outcomes'

afterEach(() => localStorage.clear())

test('every topic of mathematics has its own sentence for each level', () => {
  const topics = CURRICULUM.filter(({ subject }) => !subject).flatMap((chapter) => chapter.topics)
  const sentences = topics.map(({ id }) => MATRIX_LEVELS.map((level) => outcomeText(id, level)))
  for (const [b, h, v] of sentences) {
    expect(b).toMatch(/^Nhận biết được .+\.$/)
    expect(h).toMatch(/^\p{Lu}.* được .+\.$/u)
    expect(v).toMatch(/^Vận dụng (?!được kiến thức về).+\.$/)
  }
  expect(new Set(sentences.flat()).size).toBe(topics.length * 3)
})

test('other topics are named in a sentence, and the teacher’s own words stand, even none', () => {
  expect(outcomeText('L12-1-1', 'B')).toMatch(/^Nhận biết được kiến thức cơ bản về \p{Ll}/u)
  saveOutcomeText('12-1-1', 'B', '')
  saveOutcomeText('12-1-1', 'H', 'Của tôi')
  expect(MATRIX_LEVELS.map((level) => outcomeText('12-1-1', level))).toEqual([
    '',
    'Của tôi',
    expect.stringMatching(/^Vận dụng/),
  ])
})
