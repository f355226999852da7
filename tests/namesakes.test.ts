import { execFileSync } from 'node:child_process'
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import type { EditorNode } from '../ui/editor/document/types'
import { goTo, startProgram, temporaryFolder } from './harness'
import { importClass } from './importClass'
import { photograph, rightAnswers } from './photographSheets'
import { withScreen } from './screen'
import { addClasses, type ClassService } from './service/classes'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
let kept: ClassService
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
  kept = addClasses(service)
})

interface Pupil {
  name: string
  born: string
  /** Whether the pupil has typed the code of the class book in the online exam. */
  isCoded?: boolean
  /** What was answered online, on the sheet and in the game. */
  given: [string, string, string]
  /** Reckoned by hand by the right key, "BCDA": a quarter of 10 for each answer. */
  marks: [string, string, string]
  average: string
}

const PUPILS: Pupil[] = [
  {
    name: 'Nguyễn Văn An',
    born: '01/02/2009',
    isCoded: true,
    average: '7,5',
    given: ['BCDA', 'BCDB', 'BCAB'],
    marks: ['10', '7,5', '5'],
  },
  {
    name: 'Nguyễn Văn An',
    born: '03/04/2009',
    average: '6,67',
    given: ['BCAB', 'BCDA', 'BCAB'],
    marks: ['5', '10', '5'],
  },
  {
    name: 'Trần Thị Mai',
    born: '05/06/2009',
    average: '5,83',
    given: ['BCAB', 'BAAB', 'BCDA'],
    marks: ['5', '2,5', '10'],
  },
  {
    name: 'Trần Thị Mai',
    born: '07/08/2009',
    average: '4,17',
    given: ['ACDA', 'BCAB', 'AAAB'],
    marks: ['7,5', '5', '0'],
  },
  {
    name: 'Lê Minh Anh',
    born: '09/10/2009',
    isCoded: true,
    average: '6,67',
    given: ['AAAA', 'ACDA', 'BCDA'],
    marks: ['2,5', '7,5', '10'],
  },
  {
    name: 'Lê Minh Anh',
    born: '11/12/2009',
    average: '2,5',
    given: ['AAAB', 'BCAB', 'BAAB'],
    marks: ['0', '5', '2,5'],
  },
]

const line = (text: string, marks: object[] = []): EditorNode =>
  ({ type: 'paragraph', content: [{ type: 'text', text, marks }] }) as EditorNode

/** The first key is wrong, as only the results show. */
const EXAM = [...'ACDA'].flatMap((key, i) => [
  line(`Câu ${i + 1}. Câu hỏi số ${i + 1} của đề hỏi điều gì?`),
  ...[...'ABCD'].map((letter) =>
    line(`${letter}. Ý ${letter}${i}`, letter === key ? [{ type: 'underline' }] : []),
  ),
])

const button = (page: Page, name: string) =>
  page
    .locator('button')
    .filter({ hasText: new RegExp(`^\\s*${name}\\s*$`) })
    .last()
    .click()
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click()

test('three pairs of namesakes do a test online, one on sheets and one as a game: each has the marks reckoned by hand', async () => {
  const place = await temporaryFolder('tesselo-namesakes-')
  const userData = await temporaryFolder('tesselo-user-')
  const file = join(place, 'Đề.mathdoc')
  await writeFile(
    file,
    JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content: EXAM } }),
  )
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const { page, answers } = await startProgram('dist/web', { userData, file })
  await page.getByText('Câu hỏi số 4').waitFor()

  await goTo(page, 'Học sinh', 'Quản lý học sinh')
  const rows = PUPILS.map(({ name, born }) => `${name};${born}`)
  await importClass(page, 'DS 12A1.csv', ['Họ và tên;Ngày sinh', ...rows].join('\n'))
  await page.getByText('Đã tạo lớp 12A1').waitFor()
  await page.keyboard.press('Escape')

  const handIn = (which: 0 | 2, usesCode: (pupil: Pupil) => boolean) => {
    const exam = [...service.exams.values()].at(-1)!
    for (const [i, pupil] of PUPILS.entries()) {
      const scode = usesCode(pupil) ? exam.roster![i].c : ''
      const given = exam.questions.map(({ id }, k) => [id, pupil.given[which][k]])
      service.handIn(exam.code, { name: pupil.name, cls: '12A1', scode }, Object.fromEntries(given))
    }
  }
  await page.keyboard.press('F8')
  await button(page, '12A1')
  await button(page, 'Tạo đề & lấy mã QR')
  await page.getByText('Đã tạo đề thi trực tuyến').waitFor()
  handIn(0, ({ isCoded }) => !!isCoded)
  await page.keyboard.press('Escape')

  // Who has typed no code is asked about by the birthday.
  await goTo(page, 'Học sinh', 'Quản lý học sinh')
  await button(page, 'Lấy điểm thi online')
  await tab(page, 'Bảng điểm')
  const asked = page.locator('.unmatched li')
  for (const { name, born } of PUPILS.filter(({ isCoded }) => !isCoded)) {
    const choice = asked.filter({ hasText: name }).first().locator('select')
    await choice.focus()
    await choice.selectOption({ label: `${name} (${born}) (12A1)` })
  }
  await asked.first().waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')

  await page.keyboard.press('Shift+F8')
  await tab(page, 'Phân tích từng câu')
  await page
    .locator('.analysis li')
    .filter({ hasText: 'Câu hỏi số 1' })
    .getByRole('button', { name: 'B', exact: true })
    .click()
  await button(page, 'Lưu & chấm lại toàn bộ')
  await button(page, 'Sửa luôn cho lần sau')
  await page.getByText('Đã sửa 1 đáp án').waitFor()
  await page.keyboard.press('Escape')

  // The same document has the right key now, for sheets and for the game.
  await goTo(page, 'Kho đề', 'Tạo mã đề')
  await page.getByText('Tiếp: Tạo mã đề').click()
  await page.getByLabel('Tên thư mục').fill('Bộ đề')
  answers.chooseFolder = place
  await button(page, 'Tạo 4 mã đề')
  await page.getByText('Đã lưu bộ đề').waitFor()
  await goTo(page, 'Kiểm tra', 'Chấm phiếu')
  await tab(page, 'In phiếu')
  await button(page, '12A1')
  await page.getByLabel('In sẵn họ tên').check()
  answers.saveFile = join(place, 'Phiếu.pdf')
  await button(page, 'Lưu PDF để in / photo')
  await page.getByText('Đã lưu PDF phiếu').waitFor()
  await mkdir(join(place, 'pages'))
  const filled = PUPILS.map(({ given }, i) =>
    rightAnswers(`00000${i + 1}`, { code: '101', p1: [...given[1]], p2: [], p3: [] }),
  )
  const layout = { n1: 4, n2: 0, n3: 0 }
  const photos = await photograph(answers.saveFile, filled, layout, join(place, 'pages'))
  await tab(page, 'Chấm bài')
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Chọn ảnh…')])
  await chooser.setFiles(photos)
  await page.getByText('Đã đọc 6/6 phiếu').waitFor()
  await button(page, 'Ghi điểm vào sổ lớp')
  await page.getByText('Đã ghi điểm 6 em vào Bảng điểm.').waitFor()
  await page.keyboard.press('Escape')

  await page.keyboard.press('F8')
  await page.getByText('Chơi game', { exact: true }).click()
  await button(page, '12A1')
  await page.getByRole('button', { name: 'Tạo trò chơi' }).click()
  await page.getByRole('button', { name: 'Chiếu bảng xếp hạng' }).waitFor()
  handIn(2, () => true)
  await page.keyboard.press('Escape')

  await goTo(page, 'Học sinh', 'Quản lý học sinh')
  await button(page, 'Lấy điểm thi online')
  await button(page, 'Tính điểm')
  await page.getByText('Đã lấy điểm 2 đề thi online').waitFor()
  await tab(page, 'Bảng điểm')
  const inBook = await page.locator('.scores tbody tr').evaluateAll((all) =>
    all.map((row) => ({
      name: row.querySelector('.name')!.textContent,
      marks: [...row.querySelectorAll('input')].map(({ value }) => value).sort(),
      average: row.querySelectorAll('td.mark')[3].textContent,
    })),
  )
  const nameOf = ({ name, born }: Pupil) => `${name} (${born})`
  expect(inBook).toEqual(
    PUPILS.map((pupil) => ({
      name: nameOf(pupil),
      marks: pupil.marks.toSorted(),
      average: pupil.average,
    })),
  )

  await tab(page, 'Thông báo')
  await button(page, 'Bảng chung')
  await page.getByRole('button', { name: 'Thư từng em' }).click()
  answers.saveFile = join(place, 'Thư.pdf')
  await page.getByRole('button', { name: 'Một file PDF' }).click()
  await page.getByText('Đã lưu PDF').waitFor()
  const letters = execFileSync('pdftotext', ['-layout', answers.saveFile, '-'], { encoding: 'utf8' }).split(
    '\f',
  )
  for (const [i, pupil] of PUPILS.entries()) {
    expect(letters[i]).toContain(`phụ huynh em ${nameOf(pupil)}`)
    for (const mark of [...pupil.marks, pupil.average])
      expect(letters[i]).toMatch(new RegExp(`(?<![\\d,])${mark}(?![\\d,/])`))
  }

  await tab(page, 'Trang phụ huynh')
  await page.getByRole('button', { name: 'Mở tra cứu cho phụ huynh' }).click()
  await expect.poll(() => kept.page?.students.length).toBe(6)
  const shown = (mark: number | null) => String(mark).replace('.', ',')
  expect(
    kept.page!.students.map(({ n, info, tests, avg }) => ({
      n,
      info,
      avg: shown(avg),
      marks: tests.map(({ v }) => shown(v)).sort(),
    })),
  ).toEqual(
    PUPILS.map(({ name, born, marks, average }) => ({
      n: name,
      info: [['Ngày sinh', born]],
      avg: average,
      marks: marks.toSorted(),
    })),
  )
  expect(await readFile(join(place, 'Bộ đề', 'Đáp án chấm phiếu.json'), 'utf8')).toContain('"B"')
})
