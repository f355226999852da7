import { expect, test } from 'vitest'
import { guessSetTopic, matchSetTopic } from './findTopic'
import { parseTopicSetText, type TopicSet, topicSetText } from './topicSets'

const read = (text: string) => parseTopicSetText(text).map(({ name, topics }) => [name, ...topics])

test.each([
  [
    'Đại số\n  Hàm số\n  Phương trình\nHình học\n- Vectơ',
    [
      ['Đại số', 'Hàm số', 'Phương trình'],
      ['Hình học', 'Vectơ'],
    ],
  ],
  ['Algebra:\n[Linear equations] [Ratios]\n[Ratios]', [['Algebra', 'Linear equations', 'Ratios']]],
  ['Hàm số\nVectơ', [['', 'Hàm số', 'Vectơ']]],
  [
    'Đại số\n 1. Hàm số\nVectơ',
    [
      ['Đại số', 'Hàm số'],
      ['Khác', 'Vectơ'],
    ],
  ],
  [
    'Hình 3D:\n- Khối cầu\n3D shapes\n- Cones\n10\n- Vectơ',
    [
      ['Hình 3D', 'Khối cầu'],
      ['3D shapes', 'Cones'],
      ['10', 'Vectơ'],
    ],
  ],
  ['Algebra\n1 [Ratios]\n2. [Rates]', [['Algebra', 'Ratios', 'Rates']]],
])('the list %j, which stays the same when it is edited', (text, groups) => {
  expect(read(text)).toEqual(groups)
  expect(read(topicSetText(parseTopicSetText(text)))).toEqual(groups)
})

const set = (...groups: [string, ...string[]][]): TopicSet => ({
  id: 's',
  name: 's',
  lang: 'en',
  groups: groups.map(([name, ...topics]) => ({ name, topics })),
  createdAt: 0,
})
const SAT = set(
  ['Algebra', 'Linear functions', 'Linear inequalities in one or two variables'],
  [
    'Data',
    'Percentages',
    'Two-variable data: models and scatterplots',
    'Probability and conditional probability',
  ],
  ['Geometry', 'Circles', 'Area and volume'],
)
const SCHOOL = set(['Hình học', 'Vectơ trong không gian', 'Khối đa diện'], ['', 'Nguyên hàm, tích phân'])

test.each([
  [
    SAT,
    'The scatterplot shows the line of best fit for 12 cars.',
    'Data › Two-variable data: models and scatterplots',
  ],
  [
    SAT,
    'A bag holds 5 marbles. One is chosen at random. What is the probability?',
    'Data › Probability and conditional probability',
  ],
  [SCHOOL, 'Tính tích phân sau bằng nguyên hàm đã cho', 'Nguyên hàm, tích phân'],
  [SCHOOL, 'Hai đường thẳng vuông góc', undefined],
])('topics are guessed from the text (%#)', (topics, text, path) => {
  expect(guessSetTopic(topics, text)).toBe(path)
})

test('topics are found by their names, whole or in part', () => {
  expect(matchSetTopic(SAT, 'Geometry › circles')).toBe('Geometry › Circles')
  expect(matchSetTopic(SCHOOL, 'Vectơ')).toBe('Hình học › Vectơ trong không gian')
  expect(matchSetTopic(SAT, 'Khác')).toBeUndefined()
})
