import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { read, utils } from '@e965/xlsx'
import { type Browser, chromium, type Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import type { EditorNode } from '../ui/editor/document/types'
import { BROWSER } from './browser'
import { startProgram, temporaryFolder } from './harness'
import { readCode } from './readCode'
import { withScreen } from './screen'
import * as exams from './service/exams'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
/** A pupil's, who has nothing of the program. */
let phone: Browser
withScreen(async () => {
  await phone.close()
  service.close()
})
beforeAll(async () => {
  service = await startStandIn()
  phone = await chromium.launch(BROWSER)
})

const line = (text: string, marks?: string, ans?: string): EditorNode => ({
  type: 'paragraph',
  attrs: ans ? { ans } : {},
  content: [
    ...(marks ? [{ type: 'text', text: text.slice(0, 2), marks: [{ type: marks }] }] : []),
    { type: 'text', text: marks ? text.slice(2) : text },
  ],
})
const heading = (text: string): EditorNode => ({
  type: 'heading',
  attrs: { level: 2 },
  content: [{ type: 'text', text }],
})

const EXAM: EditorNode[] = [
  heading('PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn'),
  line('Câu 1. Số lẻ là'),
  ...[line('A. 3'), line('B. 5', 'underline'), line('C. 2'), line('D. 4')],
  line('Câu 2. Số chẵn là'),
  ...[line('A. 3'), line('B. 5'), line('C. 2', 'underline'), line('D. 7')],
  heading('PHẦN II. Câu trắc nghiệm đúng sai'),
  line('Câu 1. Xét các số'),
  ...[line('a) Một', undefined, 'Đ'), line('b) Hai', undefined, 'S')],
  ...[line('c) Ba', undefined, 'Đ'), line('d) Bốn', undefined, 'S')],
  heading('PHẦN III. Câu trắc nghiệm trả lời ngắn'),
  line('Câu 1. Một nửa của năm là', undefined, '2,5'),
]

/** What 30 pupils answer. With 0.25, 0.25, 1 and 0.5 points for the four questions they have 10, 6.25, 1.25 and 0. */
const ANSWERS: [pupils: number, answers: string[]][] = [
  [12, ['B', 'C', 'DSDS', '2,5']],
  [9, ['A', 'C', 'DSDD', '2.5']],
  [6, ['A', 'D', 'DDDD', '25']],
  [3, ['', '', '', '']],
]

test('an exam is published, answered on phones, corrected, and played as a game of teams', async () => {
  const userData = await temporaryFolder('tesselo-online-')
  const file = join(userData, 'Đề.mathdoc')
  await writeFile(
    file,
    JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content: EXAM } }),
  )
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const { page, answers } = await startProgram('dist/web', { userData, file })
  await page.getByText('Một nửa của năm').waitFor()
  await page.keyboard.press('F8')
  await page.getByLabel('Tên đề').fill('Kiểm tra <1>')
  await page.getByRole('button', { name: 'Tạo đề & lấy mã QR' }).click()

  // From the projected code into the exam, without a trace of an answer.
  await page.getByRole('button', { name: 'Chiếu mã QR' }).click()
  await page.locator('.qr-projector img').waitFor()
  const pupil = await phone.newPage()
  const address = await readCode(page, pupil)
  const [exam] = service.exams.values()
  expect(address).toBe(`${service.address}/thi/${exam.code}`)
  await page.keyboard.press('Escape')
  expect(exam.questions.map(({ answer }) => answer)).toEqual(['B', 'C', 'DSDS', '2,5'])
  expect(exam.questions.map(({ html }) => html).join()).not.toMatch(/<u>|ans|2,5/)
  await pupil.goto(address!)
  await pupil.locator('[name=name]').fill('<b>An</b>')
  for (const [i, answer] of ANSWERS[0][1].entries()) await pupil.locator('[name=answer]').nth(i).fill(answer)
  await pupil.getByText('Nộp bài').click()
  await pupil.getByText('Đã nộp bài').waitFor()

  for (const [group, [count, given]] of ANSWERS.entries())
    for (let i = group ? 0 : 1; i < count; i++) {
      const byId = exam.questions.map(({ id }, k) => [id, given[k]]).filter(([, answer]) => answer)
      service.handIn(exam.code, { name: `Em ${group}.${i}`, cls: '12A1' }, Object.fromEntries(byId))
    }
  await page.getByRole('button', { name: 'Xem kết quả trực tiếp' }).click()
  const summary = page.locator('.summary dd')
  const figures = () => summary.allTextContents()
  await expect.poll(figures).toEqual(['30', '0', '30', '6,1', '10', '0', '70%'])
  await page.getByText('<b>An</b>').waitFor()

  // The network goes and comes back by itself; what is on the screen stays.
  service.mood = () => ({ answer: 'nothing' })
  await page.getByRole('button', { name: 'Tải kết quả mới ngay' }).click()
  await page.locator('.exam-view [role=alert]').waitFor()
  expect(await figures()).toHaveLength(7)
  service.mood = () => ({})
  await page.locator('.exam-view [role=alert]').waitFor({ state: 'detached' })

  await page.getByRole('tab', { name: 'Phân tích từng câu' }).click()
  const rows = page.locator('.analysis li')
  const told = async () =>
    (await rows.evaluateAll((all) =>
      all.map((row) =>
        ['.question b', '.rate b', '.notes'].map((part) => row.querySelector(part)?.textContent),
      ),
    )) as string[][]
  expect(await told()).toEqual([
    ['Câu 1', '40%', 'Bỏ trống: 3 · Học sinh chọn: A (15), B (12)'],
    ['ĐS 1', '40%', 'Đúng một phần: 50% · Bỏ trống: 3'],
    ['Câu 2', '70%', 'Bỏ trống: 3 · Học sinh chọn: C (21), D (6)'],
    ['TLN 1', '70%', 'Bỏ trống: 3 · Đáp số sai hay gặp: 25 (6)'],
  ])

  // Half a key can't be sent; a whole one marks everybody anew.
  await rows.nth(1).getByRole('button', { name: 'd)' }).click()
  await page.getByText('ĐS 1 chưa đủ đáp án').waitFor()
  expect(await page.getByText('Lưu & chấm lại').isDisabled()).toBe(true)
  await page.getByText('Bỏ sửa').click()
  await rows.nth(0).getByRole('button', { name: 'A', exact: true }).click()
  // Nor is one forgotten by who goes on to the next lesson.
  await page.getByText('Phiếu chữa bài').click()
  await page.getByText('Soạn bài chữa').click()
  await page.getByText('Quay lại lưu').click()
  await page.getByText('Phân tích từng câu').click()
  await page.getByText('Lưu & chấm lại').click()
  await page.getByRole('button', { name: 'Sửa luôn cho lần sau' }).click()
  await expect.poll(figures).toEqual(['30', '0', '30', '6,3', '8,75', '0', '70%'])
  expect((await told())[0][1]).toBe('50%')

  answers.saveFile = join(userData, 'Ket qua.xlsx')
  await page.getByText('Xuất Excel').click()
  const workbook = () => readFile(answers.saveFile!).then(read)
  await expect.poll(() => workbook().catch(() => null)).not.toBeNull()
  const { Sheets } = await workbook()
  const marks = utils.sheet_to_json<string[]>(Sheets['Bảng điểm'], { header: 1 })
  expect(marks).toHaveLength(32)
  expect(marks[2].slice(3, 6)).toEqual([8.75, 1.75, 2])
  expect(marks[2].slice(10)).toEqual(['B ✗', 'C ✓', 'ĐSĐS ✓', '2,5 ✓'])

  await page.keyboard.press('Escape')
  await page.locator('.exam-results').waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await page.locator('.publish-exam').waitFor({ state: 'detached' })
  await playAsTeams(page)
})

async function playAsTeams(page: Page): Promise<void> {
  await page.keyboard.press('F8')
  await page.getByText('Chơi game', { exact: true }).click()
  await page.getByLabel('Thi theo đội').check()
  await page.getByRole('button', { name: 'Tạo trò chơi' }).click()
  await page.getByRole('button', { name: 'Chiếu bảng xếp hạng' }).click()
  const game = [...service.exams.values()].at(-1)!
  // The key that was corrected in the results is the one of the document now.
  expect(game.questions.map(({ answer }) => answer)).toEqual(['A', 'C', 'DSDS', '2,5'])
  const teams = [1, 2].map((team) => exams.join(game, { name: team === 1 ? 'An, Hà' : '', team }))
  await page.locator('.teams .here').nth(1).waitFor()
  expect(await page.locator('.teams span').allTextContents()).toEqual([
    ...['An, Hà', 'đã vào', 'đang chờ…', 'đang chờ…'],
  ])
  await page.getByRole('button', { name: 'Bắt đầu' }).click()
  await page.getByAltText('Màn hình đội 2').waitFor()
  exams.take(game, teams[1], { [game.questions[0].id]: 'A' }, false)
  await page.locator('.screens li:nth-child(2).first').waitFor()
  await page.getByRole('button', { name: 'Kết thúc' }).click()
  await page
    .getByRole('dialog', { name: 'Kết thúc trò chơi?' })
    .getByText('Kết thúc', { exact: true })
    .click()
  await page.locator('.podium .p1').getByText('Đội 2').waitFor()
}
