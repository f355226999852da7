import { expect, test } from 'vitest'
import { toBase64 } from '../common/bytes'
import { bankAll, bankClear, bankPut } from './bank'
import { bankCheckAll } from './checkBank'
import { checkQuestion } from './checkQuestion'
import { fixAnswerLines } from './fixAnswerLines'
import { type BankQuestion, questionHash, toMeta } from './record'

const svg = (attributes: string, content = '') =>
  `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(`<svg ${attributes}>${content}</svg>`))}`
const options = '<p>A. 1 B. 2 C. 3 D. 4</p>'
const text = 'Câu 1. Tính diện tích'

test.each([
  ['files of a computer', '<img src="file:///a.png"><img src="file:///b.png">', 'hình không đọc được', null],
  [
    'a picture without a size',
    '<img src="data:image/png;base64,AA">',
    null,
    '<img width="600" src="data:image/png;base64,AA">',
  ],
  ['a drawing with its own size', `<img src="${svg('width="300" height="20"')}">`, null, null],
  [
    'an equation as large as a page',
    `<img data-mathtype="1" style="width:75mm;height:45mm" src="${svg('width="100" height="60"')}">`,
    'thiếu hình vẽ',
    'width:26.46mm;height:15.88mm;vertical-align:middle',
  ],
  [
    'an equation of one letter',
    `<img data-mathtype="1" style="width:3mm;height:5mm" src="${svg('viewBox="0 0 9 18"', '<text font-size="12">x</text>')}">`,
    null,
    null,
  ],
  [
    'letters larger than their drawing',
    `<img width="90" src="${svg('viewBox="0 0 100 50"', '<text font-size="40">x</text>')}">`,
    'hình vẽ bị hỏng',
    null,
  ],
  [
    'a sound drawing',
    `<img width="90" src="${svg('viewBox="0 0 100 50"', '<text font-size="20">x</text>')}">`,
    null,
    null,
  ],
  ['a lost drawing', '<span data-lost-fig="1"></span>', 'thiếu hình vẽ', null],
  ['two questions', '<p>Câu 3. Tính a</p><p><b>Câu 4</b>: Tính b</p>', 'dính hai câu', null],
])('%s', (_name, html, problem, repaired) => {
  const checked = checkQuestion({ type: 'tn', text, html: html + options })
  expect(checked.bad).toBe(problem)
  expect(checked.fixed).toBe(repaired !== null)
  expect(checked.html).toContain(repaired ?? html)
})

test('questions without words or options are found', () => {
  expect(checkQuestion({ type: 'tl', text: 'Câu 12.', html: '<p>Câu 12.</p>' }).bad).toBe('câu trống')
  expect(checkQuestion({ type: 'tn', text, html: '<p>A. 1 B. 2</p>' }).bad).toBe('thiếu phương án')
  const small = `${text} a. 1 b. 2 c. 3 d. 4`
  expect(checkQuestion({ type: 'tn', text: small, html: `<p>${small}</p>` }).bad).toBeNull()
})

const question = (id: string, more: Partial<BankQuestion> = {}): BankQuestion => ({
  id,
  type: 'tn',
  text,
  html: `<p>${text}</p>`,
  ...more,
})

test('the whole bank is checked, but for what teachers, packs and the AI made', async () => {
  await bankClear()
  await bankPut([
    question('bad'),
    question('good', { html: options }),
    question('checked', { chk: 1 }),
    question('manual', { manual: true }),
    question('ai', { origin: 'ai' }),
  ])
  const progress: number[][] = []
  const stop = () => progress.length > 0
  expect(await bankCheckAll((...counts) => progress.push(counts), false, stop)).toEqual({
    checked: 2,
    fixed: 0,
    bad: 1,
  })
  expect(progress).toEqual([[2, 2, 0, 1]])
  const records = Object.fromEntries((await bankAll()).map(({ id, bad, chk }) => [id, [bad, chk]]))
  expect(records).toEqual({
    bad: ['thiếu phương án', 1],
    good: [undefined, 1],
    checked: [undefined, 1],
    manual: [undefined, undefined],
    ai: [undefined, undefined],
  })
  expect((await bankCheckAll(() => {}, true)).checked).toBe(3)
})

test('records of older imports are mended', () => {
  const line = question('line', {
    html: `<p>${text}</p>${options}<p>Answer: C</p>`,
    text: `${text} A. 1 B. 2 C. 3 D. 4 Answer: C`,
  })
  const nextQuestion = question('next', {
    type: 'tln',
    answer: '12',
    solution: '<p>What is b?</p><p>Answer: 12</p>',
  })
  const [first, second, third] = fixAnswerLines([
    line,
    question('fine', { solution: '<p>Chọn B. Vì A. sai, C. sai, D. sai</p>', answer: 'B' }),
    nextQuestion,
    toMeta(question('english', { type: 'tl', text: 'What is the value of the sum of all x?' })),
    question('short', { type: 'tln', text: `${text} Answer: B`, html: '<p>x</p><p>Answer: B</p>' }),
  ])
  const html = `<p>${text}</p>${options}`
  expect(first).toMatchObject({ html, answer: 'C', answerOk: true, hash: questionHash(html) })
  expect(second).toEqual(question('next', { type: 'tln' }))
  expect(third).toMatchObject({ id: 'english', type: 'tln', lang: 'en', lite: 1 })
})
