import { createRoot, type Root } from 'react-dom/client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { bankClear, bankPut } from '../../bank/bank'
import type { BankQuestion } from '../../bank/record'
import { Questions } from '../../common/ask'
import Practice from './Practice'
import { practiceQuestion } from './question'
import {
  chapterRates,
  clearResults,
  endTest,
  type PracticeResult,
  type RunningTest,
  readResults,
} from './records'
import { scoreTest } from './score'

const record = (type: BankQuestion['type'], id: string, answer: string, below = ''): BankQuestion => ({
  id,
  type,
  html: `<p><strong>Câu 1.</strong> Hỏi ${id}</p>${below}`,
  answer,
  chapterId: '12-1',
  topicId: '12-1-1',
  grade: 12,
  solution: '<p>Vì thế.</p>',
})
const CHOICES = '<p>A. 1</p><p><u>B.</u> 2</p><p>C. 3</p><p>D. 4</p>'
const STATEMENTS = '<p>a) Một</p><p>b) Hai</p><p>c) Ba</p><p>d) Bốn</p>'

test('choices and statements are parted from the question; what pupils can’t answer is left out', () => {
  const asked = (...from: Parameters<typeof record>) => practiceQuestion(record(...from))
  const line = '<p>A. 1 B. 2 C. 3 D. 4</p>'
  const table = '<table><tbody><tr><td><p>A. 1</p></td><td><p>B. 2</p></td></tr></tbody></table>'
  expect(asked('tn', 'x', 'b', CHOICES)).toMatchObject({
    stem: '<p>Hỏi x</p>',
    items: ['<p>1</p>', '<p>2</p>', '<p>3</p>', '<p>4</p>'],
    answer: 'B',
  })
  expect(asked('tn', 'x', 'B', table)?.items).toEqual(['<p>1</p>', '<p>2</p>'])
  expect(asked('tn', 'x', 'B', line)).toMatchObject({ stem: `<p>Hỏi x</p>${line}`, items: ['', '', '', ''] })
  const further = STATEMENTS.replace('<p>b)', '<p>và nữa</p><p>b)')
  expect(asked('ds', 'x', 'DSSD', further)).toMatchObject({
    items: ['<p>Một</p><p>và nữa</p>', '<p>Hai</p>', '<p>Ba</p>', '<p>Bốn</p>'],
    answer: 'ĐSSĐ',
  })
  expect(asked('ds', 'x', 'ĐSSĐ', '<p>a) Một</p><p>b) Hai</p><p>c) Ba</p>')).toBeNull()
  expect(asked('tn', 'x', 'E', CHOICES)).toBeNull()
  expect(asked('tln', 'x', 'x = 2')).toBeNull()
})

test.each([
  ['tn', 'B', 'B', 0.25],
  ['ds', 'ĐSSS', 'ĐS·S', 0.5],
  ['ds', 'ĐSSS', '', 0],
  ['tln', '1/2', '0,5', 0.5],
  ['tln', '-0.75', '−0,75', 0.5],
  ['tln', '2,5|3', '3', 0.5],
  ['tln', '1250', '1.250', 0.5],
  ['tln', '12cm', '12', 0.5],
  ['tln', '0', '', 0],
  ['tln', '2', '2/0', 0],
] as const)('%s %s answered with "%s" is worth %d', (type, answer, given, points) => {
  const question = practiceQuestion(
    record(type, 'x', answer, { tn: CHOICES, ds: STATEMENTS, tln: '' }[type]),
  )!
  expect(scoreTest([question], { x: given }).got).toBe(points)
})

test('a chapter is judged by the latest tests, and not by a single question', () => {
  const result = (byChapter: PracticeResult['byChapter']) => ({ byChapter }) as PracticeResult
  const rates = chapterRates([
    result({ '9-1': { got: 6, max: 6 }, '9-3': { got: 0, max: 0.75 } }),
    result({ '9-1': { got: 0, max: 6 }, '9-2': { got: 1, max: 4 } }),
    result({ '9-2': { got: 2, max: 2 } }),
  ])
  expect(rates).toEqual([
    { id: '9-2', rate: 0.5 },
    { id: '9-1', rate: 1 },
  ])
})

test('each tab has a test of its own, and finds what a closed one has left', async () => {
  const openTab = (name: string): Promise<typeof import('./records')> =>
    import(/* @vite-ignore */ `./records.ts?${name}`)
  const testOf = (id: string) => ({ test: { id } as RunningTest['test'], answers: { [id]: 'A' }, spent: 1 })
  const tabs = [await openTab('first'), await openTab('second')]
  for (const [i, tab] of tabs.entries()) {
    expect(await tab.readRunning()).toBeNull()
    await tab.keepTest(testOf(String(i)))
  }
  await tabs[0].keepProgress({ answers: { 0: 'B' }, spent: 2 })
  const left = [await tabs[0].readRunning(), await tabs[1].readRunning()]
  expect(left.map((running) => running?.answers)).toEqual([{ 0: 'B' }, { 1: 'A' }])
  await tabs[0].endTest()
  expect(await tabs[1].readRunning()).toMatchObject({ test: { id: '1' } })
  await tabs[1].endTest()
})

let root: Root
function open() {
  root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <>
      <Practice onClose={() => {}} />
      <Questions />
    </>,
  )
}

beforeEach(async () => {
  localStorage.setItem('qor.study.grade', '12')
  await bankPut([
    ...['1', '2', '3', '4', '5', '6'].map((id) => record('tn', id, 'B', CHOICES)),
    record('ds', '7', 'ĐSSĐ', STATEMENTS),
    record('tln', '8', '2,5'),
  ])
})
afterEach(async () => {
  root?.unmount()
  vi.restoreAllMocks()
  localStorage.clear()
  await Promise.all([bankClear(), clearResults(), endTest()])
})

const button = (name: string | RegExp) => page.getByRole('button', { name })

test('a test is done by keyboard, goes on after a restart and is marked with its answers', async () => {
  open()
  await button(/^1 Ứng dụng đạo hàm/).click()
  await expect.element(page.getByText('Đã làm 0/8')).toBeVisible()
  await userEvent.keyboard('b{Enter}b{Enter}a{Enter}')
  await expect.element(page.getByText('Đã làm 3/8')).toBeVisible()
  const map = page.getByRole('navigation', { name: 'Các câu hỏi' })
  await expect.element(map.getByRole('button', { name: /^1 ?B$/ })).toBeVisible()
  await expect.element(map.getByRole('button', { name: /^4/ })).toHaveAttribute('aria-current', 'true')

  root.unmount()
  open()
  await button('Làm tiếp').click()
  await expect.element(page.getByText('Đã làm 3/8')).toBeVisible()
  await userEvent.keyboard('b{Enter}b{Enter}b{Enter}dssd{Enter}2x{Enter}')
  await expect.element(page.getByText('Đáp số là một số')).toBeVisible()
  await userEvent.keyboard('2,5{Enter}{Enter}')
  await expect.element(page.getByText('Em đã làm hết các câu.')).toBeVisible()
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByText('Đúng 7/8 câu')).toBeVisible()
  await expect.element(page.getByText('em trả lời A, đáp án B')).toBeVisible()
  expect(await readResults()).toMatchObject([{ on10: 9.17, right: 7 }])

  await userEvent.keyboard('{Escape}')
  await expect.element(page.getByRole('tab', { name: 'Kết quả của em (1)' })).toBeVisible()
  await expect.element(button('Làm tiếp')).not.toBeInTheDocument()
})

test('time that has passed ends a test, not a clock that is set; only what was reached counts for the chapters', async () => {
  open()
  await button(/^1 Ứng dụng đạo hàm/).click()
  await expect.element(page.getByText('Đã làm 0/8')).toBeVisible()
  await userEvent.keyboard('b')
  await expect.element(page.getByText('Đã làm 1/8')).toBeVisible()
  const hours = 8 * 3_600_000
  const [date, passed] = [Date.now(), performance.now()]
  vi.spyOn(Date, 'now').mockImplementation(() => date + hours)
  await new Promise((resolve) => setTimeout(resolve, 1500))
  await expect.element(page.getByText('Đã làm 1/8')).toBeVisible()
  vi.spyOn(performance, 'now').mockImplementation(() => passed + hours)
  await expect.element(page.getByText('Đúng 1/8 câu, làm trong 30 phút 0 giây.')).toBeVisible()
  expect(await readResults()).toMatchObject([
    { seconds: 1800, byChapter: { '12-1': { got: 0.25, max: 0.25 } } },
  ])
})
