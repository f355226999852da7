import { expect, test } from 'vitest'
import { placeQuestions } from './placeQuestions'

const replies = (...numbers: number[]) => numbers.map((q) => ({ q, steps: [] }))

test.each<[string, number[], number[], number[] | null]>([
  ["the exam's own numbers hold, in whatever order they come", [7, 3], [3, 7], [1, 2]],
  ['a part of the questions keeps its places', [7], [3, 7], [2]],
  ['numbers counted from 1 go by the order', [1, 2], [3, 7], [1, 2]],
  ['two for one question, as many as there are, go by the order', [3, 3], [3, 7], [1, 2]],
  ['only the teacher can tell', [1], [3, 7], null],
])('%s', (_, given, exam, placed) => {
  expect(placeQuestions(replies(...given) as never, exam)?.map(({ q }) => q) ?? null).toEqual(placed)
})
