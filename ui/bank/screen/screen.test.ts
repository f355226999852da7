import { expect, test } from 'vitest'
import { formatWait } from '../../common/numbers'
import type { QuestionType } from '../../editor/questions/questionType'
import { readWrittenSolution, solutionPrompt, withSolution } from '../ai/solutionPrompt'
import { choiceTable } from '../choiceTable'
import type { BankQuestion } from '../record'
import { placesOf } from './examSearch'
import { changeFilters, type Filters, filterTest, lacksAnswer, NO_FILTERS, sortQuestions } from './filters'
import { advance, beginProgress, progressText } from './progress'
import { countTypes, drawPaper, drawQuestions, NATIONAL_PAPER, withinReach } from './quickPaper'

const question = (id: string, more: Partial<BankQuestion> = {}): BankQuestion => ({
  id,
  type: 'tn',
  html: '',
  ...more,
})

const BANK = [
  question('plain', {
    text: 'Tiệm cận ngang \\frac{x^{2} - 5x+6}{2}',
    topicId: '12-1-4',
    answer: 'A',
    chapterId: '12-1',
    grade: 12,
  }),
  question('faulty', { bad: 'câu trống', answer: 'B' }),
  question('half', { type: 'ds', answer: 'Đ···', source: 'Đề 2.docx' }),
  question('physics', { chapterId: 'L12-1', answer: 'C', origin: 'ai' }),
  question('sat', { set: 's1', setTopic: 'Algebra › Linear functions', answer: 'C' }),
  question('essay', { type: 'tl', solution: '\u0001' }),
]

test.each<[Partial<Filters>, string]>([
  [{}, 'plain half physics sat essay'],
  [{ faulty: true }, 'faulty'],
  [{ unanswered: true }, 'half'],
  [{ search: ' tiem can ' }, 'plain'],
  [{ search: 'tiem can x^2-5x + 6' }, 'plain'],
  [{ search: '(x²−5x+6)/2' }, ''],
  [{ search: 'x²−5x+6/2' }, 'plain'],
  [{ search: 'x^2+5x' }, ''],
  [{ chapter: '-' }, 'half physics essay'],
  [{ set: 'vn:toan' }, 'plain half essay'],
  [{ set: 'vn:ly' }, 'physics'],
  [{ set: 's1', group: 'Algebra' }, 'sat'],
  [{ set: 's1', group: 'Alg' }, ''],
  [{ origin: 'ai' }, 'physics'],
  [{ types: ['ds', 'tl'], solved: true }, 'essay'],
  [{ strand: 'hh' }, ''],
])('filtering by %o finds "%s"', (filters, found) => {
  const passes = filterTest({ ...NO_FILTERS, ...filters })
  expect(BANK.filter(passes).map(({ id }) => id)).toEqual(found.split(' ').filter(Boolean))
})

test.each<[QuestionType, string, boolean]>([
  ['tn', 'E', false],
  ['tn', '12', true],
  ['ds', 'ĐSS', false],
  ['ds', 'B', true],
])('a question of type %s whose confirmed answer is "%s" lacks one: %s', (type, answer, isLacking) => {
  expect(lacksAnswer(question('1', { type, answer, answerOk: true }))).toBe(isLacking)
})

test('what was chosen within another choice goes with it', () => {
  const chosen: Filters = { ...NO_FILTERS, grade: 12, chapter: '12-1', topic: '12-1-1', source: 'a.docx' }
  expect(changeFilters(chosen, { grade: 11 })).toMatchObject({
    grade: 11,
    chapter: '',
    topic: '',
    source: 'a.docx',
  })
  expect(changeFilters(chosen, { chapter: '12-2' })).toMatchObject({ grade: 12, chapter: '12-2', topic: '' })
  expect(changeFilters(chosen, { set: 's1' })).toMatchObject({ set: 's1', grade: 0, chapter: '' })
  expect(changeFilters(chosen, { set: 'vn:toan' }).grade).toBe(12)
})

test('questions stand in the order of their files', () => {
  const list = [
    question('c', { source: 'Đề 10', num: 1 }),
    question('b', { source: 'Đề 2', addedAt: 5, num: 2 }),
    question('a', { source: 'Đề 2', addedAt: 5, num: 1 }),
  ]
  expect(sortQuestions(list).map(({ id }) => id)).toEqual(['a', 'b', 'c'])
})

test('a drawn paper has no more than there is, no question twice, and answered ones first', () => {
  const list = Array.from({ length: 30 }, (_, i) =>
    question(`${i}`, { type: i < 20 ? 'tn' : i < 22 ? 'ds' : 'tln', answer: i % 2 ? 'A' : undefined }),
  )
  const wanted = withinReach(NATIONAL_PAPER, countTypes(list))
  expect(wanted).toEqual({ tn: 12, ds: 2, tln: 6, tl: 0 })
  for (const random of [() => 0, () => 0.999, Math.random]) {
    const paper = drawPaper(list, wanted, random)
    expect(countTypes(paper)).toEqual(wanted)
    expect(new Set(paper).size).toBe(20)
    expect(paper.slice(0, 12).filter(({ answer }) => answer)).toHaveLength(10)
  }
})

test('one of each kind comes before another set of numbers', () => {
  const module = Array.from({ length: 24 }, (_, i) =>
    question(`pb:m:1:${100 * (i % 6) + Math.floor(i / 6)}`, { origin: 'pembra', answer: 'A' }),
  )
  const typed = [1, 2, 3].map((n) => question(`w${n}`, { text: `Câu ${n}. Tính ${n}+${n}`, answer: 'A' }))
  const kinds = drawQuestions([...module, ...typed], 10).map(({ id }) => id.replace(/^pb.*(?=.$)|\d$/, ''))
  for (const round of [kinds.slice(0, 5), kinds.slice(5)])
    expect(round.sort()).toEqual(['0', '1', '2', '3', 'w'])
})

test('progress tells the speed of the last seconds, and how long it still takes', () => {
  let progress = beginProgress(300, 0)
  expect(progressText(progress, 'file', 2000)).toBe('0/300 file · đã chạy 2 giây')
  progress = advance(progress, 10, 300, 1000)
  progress = advance(progress, 60, 300, 11_000)
  progress = advance(progress, 100, 300, 21_000)
  expect(progressText(progress, 'file', 21_000)).toBe(
    '100/300 file · 4,0 file/giây · đã chạy 21 giây · còn khoảng 50 giây',
  )
  expect([0.2, 59.4, 61, 119.7, 3725, 7190].map(formatWait)).toEqual([
    '1 giây',
    '59 giây',
    '1 phút 1 giây',
    '2 phút 0 giây',
    '1 giờ 2 phút',
    '2 giờ 0 phút',
  ])
})

test.each<[BankQuestion['type'], string, string, string | undefined]>([
  ['tn', '**Ta có** $x=2$.\nChọn B.\n\nANSWER: (c).', 'Chọn B.', 'C'],
  ['tn', 'Bước 1\nFinal answer: 12', 'Bước 1', undefined],
  ['tln', '```text\nThus $x$.\nANSWER: $\\frac{1}{2}$\n```', 'Thus', '\\frac{1}{2}'],
  ['ds', 'a) Đúng\nANSWER: Đ S S Đ', 'a) Đúng', 'ĐSSĐ'],
  ['tl', '# Giải\nXong', 'Xong', undefined],
])('a solution written for %s: %s', (type, reply, contains, answer) => {
  const written = readWrittenSolution(reply, question('1', { type }))
  expect(written.answer).toBe(answer)
  expect(written.html).toContain(contains)
  expect(written.html).not.toMatch(/ANSWER|FINAL|\*\*|```|#/i)
})

test('an AI reads the choices and tables of a question, and is told no key that is an AI’s', () => {
  const html = `<p>Câu 1. Vé giá $5. Chọn</p>${choiceTable(['Một', '<span data-type="mathInline" data-latex="x^2"></span>', 'Ba', 'Bốn'])}`
  const prompt = solutionPrompt(question('1', { html, answer: 'A', aiAnswer: 'A' }), false)
  expect(prompt).toMatch(/giá \\\$5\. Chọn\nA\. Một \|\s+B\. \$x\^2\$ \|\s+C\. Ba \|\s+D\. Bốn/)
  expect(prompt).not.toContain('đang lưu')
})

test.each<[Partial<BankQuestion>, string | undefined, Partial<BankQuestion>]>([
  [{}, 'B', { answer: 'B', answerOk: false, aiAnswer: 'B' }],
  [{ answer: 'A', answerOk: true }, 'B', { aiAnswer: 'B' }],
  [{ answer: 'A', aiAnswer: 'B' }, 'A', { aiAnswer: undefined }],
  [{ answer: 'A', aiAnswer: 'A' }, 'B', { answer: 'B', answerOk: false, aiAnswer: 'B' }],
  [{ answer: 'A', aiAnswer: 'A' }, undefined, { answer: 'A' }],
])('%o, solved by an AI as %s', (record, answer, change) => {
  expect(withSolution(question('1', record), { html: '<p>x</p>', answer })).toEqual({
    solution: '<p>x</p>',
    solTyped: true,
    ...change,
  })
})

test('files of one name are told apart by their folders', () => {
  const paths = [
    'D:\\Toán\\HK1\\Đề 1.docx',
    'D:\\Lí\\HK1\\Đề 1.docx',
    'D:\\HK2\\đề 1.docx',
    'D:\\HK2\\Đề 2.docx',
  ]
  const files = paths.map((path) => ({ path, name: path.replace(/.*\\/, ''), size: 1, mtime: 1 }))
  const places = placesOf(files)
  expect(files.map((file) => places.get(file))).toEqual(['Toán › HK1', 'Lí › HK1', 'HK2', undefined])
})
