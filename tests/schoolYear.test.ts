import { execFileSync } from 'node:child_process'
import { randomBytes } from 'node:crypto'
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import type { OmrKeyCode } from '../ui/sheets/score'
import { wordFile } from '../ui/word/read/testing/wordFile'
import { goTo, startProgram, temporaryFolder } from './harness'
import { importClass } from './importClass'
import { answersTo, linesOf, startAsTeacher } from './mainRoad'
import { photograph, rightAnswers } from './photographSheets'
import { withScreen } from './screen'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
// The closure reads `service` only once the tests are over, so it can be handed over here, before
// beforeAll has assigned the variable.
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
})

/** Every question of the old exams with its answer: whatever screen or file shows one has to say the same. */
const ANSWERS: Record<string, string> = {}
/**
 * Returns the question unchanged, so the answer can be noted from inside the template that writes
 * the line. The wording is the key: two questions with the same text would share one entry, and
 * the numbers in them prevent that.
 */
const ask = (question: string, answer: string) => {
  ANSWERS[question] = answer
  return question
}

/**
 * Writes six questions: four with options, one true/false and one short answer. The four are
 * numbered from `first`, so 1 and 5 give 1 to 4 and 5 to 8; values less than four apart would
 * repeat wordings.
 */
function oldExam(first: number): Uint8Array {
  const lines = [
    'PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn',
    ...[0, 1, 2, 3].flatMap((i) => {
      const n = first + i
      // The right option is the one whose last digit is n % 4. For n = 3 the options run from y =
      // 30 to y = 33, the letter is D and the answer noted is y = 33.
      const right = 'ABCD'[n % 4]
      return [
        `Câu ${i + 1}. ${ask(`Tiệm cận ngang của đồ thị hàm số số ${n} là đường thẳng nào?`, `y = ${n}${n % 4}`)}`,
        ...[...'ABCD'].map((letter, k) => `${letter}. y = ${n}${k}`),
        `Đáp án: ${right}`,
      ]
    }),
    'PHẦN II. Câu trắc nghiệm đúng sai',
    `Câu 1. ${ask(`Cho mặt cầu số ${first} trong không gian Oxyz.`, first > 1 ? 'ĐSSĐ' : 'SSĐĐ')}`,
    ...[...'abcd'].map((letter) => `${letter}) Khẳng định ${letter} về mặt cầu số ${first}`),
    `Đáp án: ${first > 1 ? 'ĐSSĐ' : 'SSĐĐ'}`,
    'PHẦN III. Câu trắc nghiệm trả lời ngắn',
    `Câu 1. ${ask(`Tính giá trị cực đại của hàm số số ${first}.`, `${first},5`)}`,
    `Đáp án: ${first},5`,
  ]
  const body = lines.map((text) => `<w:p><w:r><w:t xml:space="preserve">${text}</w:t></w:r></w:p>`)
  // Word's own files are never as small as these would be.
  return wordFile(body.join(''), { pictures: { 'logo.png': randomBytes(2000) } })
}

/**
 * The index ties a pupil to MISSED, MARKS, a paper code, a photographed sheet, the rows of marks
 * and a page of the letters, so these lists must change together.
 */
const PUPILS = ['Lê Thị Hà', 'Đỗ An', 'Trần Bình']
/**
 * Two pupils of three miss this one, which gives the 67% expected in the lessons at the end. Its
 * number is 3, hence the answer D there.
 */
const HARD = 'Tiệm cận ngang của đồ thị hàm số số 3 là đường thẳng nào?'
/** What each of them doesn't know, on paper as on the phone, and the mark for it. */
const MISSED = [
  [],
  [HARD, 'Tính giá trị cực đại của hàm số số 5.'],
  [HARD, 'Cho mặt cầu số 5 trong không gian Oxyz.'],
]
/**
 * The second pupil loses 0.25 for the option and 3 for the short answer, which leaves 6.75. The
 * third loses 0.25 and, with three judgements of four right, another 0.5, which leaves 9.25.
 */
const MARKS = ['10', '6,75', '9,25']

/** A paper's answers as a pupil gives them: another letter, number or judgement. */
function given(pupil: number, questions: readonly string[], answers: readonly string[]): string[] {
  const last = { A: 'B', B: 'C', C: 'D', D: 'A', Đ: 'S', S: 'Đ' } as Record<string, string>
  // Changes the last character only: B becomes C, ĐSSĐ becomes ĐSSS and 5,5 becomes 5,9. The other
  // three judgements stay right, which the mark 9,25 counts on. A short answer ending in 9 would
  // come back unchanged, so none here may end that way.
  const wrong = (answer: string) => answer.slice(0, -1) + (last[answer.at(-1)!] ?? '9')
  // Questions and answers are matched by index, so both lists must follow the order of the same
  // paper.
  return answers.map((answer, i) => (MISSED[pupil].includes(questions[i]) ? wrong(answer) : answer))
}

/** By what stands on it, on the topmost screen. */
const button = (page: Page, name: string) =>
  page
    .locator('button')
    .filter({ hasText: new RegExp(`^\\s*${name}\\s*$`) })
    .last()
    .click()
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).click()

test('a school year: old exams, a paper and its codes, sheets, an online exam, marks, letters and the next lesson', async () => {
  const place = await temporaryFolder('tesselo-year-')
  const userData = await temporaryFolder('tesselo-user-')
  const old = join(place, 'Đề cũ')
  await mkdir(old)
  await writeFile(join(old, 'Đề 2024.docx'), oldExam(1))
  await writeFile(join(old, 'Đề 2025.docx'), oldExam(5))
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const started = await startProgram('dist/web', { userData })
  const { page, answers } = started
  await startAsTeacher(page)

  await goTo(page, 'Học sinh', 'Quản lý học sinh')
  await importClass(page, 'DS 12A1.csv', ['Họ và tên', ...PUPILS].join('\n'))
  await page.getByText('Đã tạo lớp 12A1').waitFor()
  await page.keyboard.press('Escape')

  await goTo(page, 'Kho đề', 'Kho đề')
  await button(page, 'Nhập file Word')
  answers.chooseFolder = old
  await button(page, 'Chọn cả thư mục')
  await page.getByText('Chỉ câu có đáp án').click()
  await page.getByText('12 câu từ 2 file').waitFor()
  await button(page, 'Soạn từ kho')
  await button(page, 'Ma trận đề')
  // Short answers are worth 3 points each now, on paper and online.
  await button(page, 'Cho đủ 10 điểm')
  await button(page, 'Tạo đề')
  await page.getByText('Đã tạo đề từ ma trận').waitFor()

  await goTo(page, 'Kho đề', 'Đề nộp trường')
  answers.saveFile = join(place, 'Hồ sơ.docx')
  await button(page, 'Xuất 1 file Word nộp trường')
  await page.getByText('Đã xuất file nộp trường').waitFor()
  const dossier = linesOf(await readFile(answers.saveFile)).join('\n')
  for (const question of Object.keys(ANSWERS)) expect(dossier).toContain(question)

  await goTo(page, 'Kho đề', 'Tạo mã đề')
  await page.getByText('Tiếp: Tạo mã đề').click()
  await page.getByLabel('Tên thư mục').fill('Bộ đề')
  answers.chooseFolder = place
  await button(page, 'Tạo 4 mã đề')
  await page.getByText('Đã lưu bộ đề').waitFor()
  const keys = JSON.parse(await readFile(join(place, 'Bộ đề', 'Đáp án chấm phiếu.json'), 'utf8'))
  const papers = await Promise.all(
    (keys.codes as OmrKeyCode[]).map(async (key) => {
      const lines = linesOf(await readFile(join(place, 'Bộ đề', `Mã đề ${key.code}.docx`)))
      // ANSWERS holds the text of the right option and not its letter, so the comparison also
      // holds for a code whose options stand in another order. The order of the questions doesn't
      // matter to toEqual either.
      const said = answersTo(lines, [...key.p1, ...key.p2, ...key.p3])
      expect(said).toEqual(ANSWERS)
      return { key, questions: Object.keys(said) }
    }),
  )

  await goTo(page, 'Kiểm tra', 'Chấm phiếu')
  await tab(page, 'In phiếu')
  await button(page, '12A1')
  await page.getByLabel('In sẵn họ tên').check()
  answers.saveFile = join(place, 'Phiếu.pdf')
  await button(page, 'Lưu PDF để in / photo')
  await page.getByText('Đã lưu PDF phiếu').waitFor()
  const filled = PUPILS.map((_, i) => {
    // Each pupil gets a different code, so a sheet marked by another code's key would show up in
    // the marks.
    const { key, questions } = papers[i]
    // The joined list runs p1, p2, p3 and is cut again at 8 and 10 below: eight letters, two sets
    // of judgements and two numbers, the same counts that photograph is given.
    const own = given(i, questions, [...key.p1, ...key.p2, ...key.p3])
    return rightAnswers(`00000${i + 1}`, {
      code: key.code,
      p1: own.slice(0, 8),
      p2: own.slice(8, 10),
      p3: own.slice(10),
    })
  })
  await mkdir(join(place, 'pages'))
  const photos = await photograph(answers.saveFile, filled, { n1: 8, n2: 2, n3: 2 }, join(place, 'pages'))
  await tab(page, 'Chấm bài')
  // The wait starts together with the click; begun after it, it could miss the event.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, 'Chọn ảnh…')])
  await chooser.setFiles(photos)
  await page.getByText('Đã đọc 3/3 phiếu').waitFor()
  await button(page, 'Ghi điểm vào sổ lớp')
  await page.getByText('Đã ghi điểm 3 em vào Bảng điểm.').waitFor()
  await page.keyboard.press('Escape')

  await goTo(page, 'Kiểm tra', 'Tạo bài thi online')
  expect(await page.getByLabel('Tên đề').inputValue()).toBe(keys.title)
  await button(page, '12A1')
  await button(page, 'Tạo đề & lấy mã QR')
  await page.getByText('Đã tạo đề thi trực tuyến').waitFor()
  const [exam] = service.exams.values()
  expect(exam.settings.duration).toBe(90)
  // Online, true is written D. Only a string of exactly four D or S is turned, so DSSD becomes
  // ĐSSĐ while the option letter D stays, and given can tell the two apart.
  const online = exam.questions.map(({ answer }) =>
    String(answer).replace(/^[DS]{4}$/, (marks) => marks.replaceAll('D', 'Đ')),
  )
  // Closing paragraph and cell tags become line ends and the other tags vanish, which leaves plain
  // lines that answersTo can read like those of a Word file.
  const texts = exam.questions.flatMap(({ html }, i) =>
    `Câu ${i + 1}. ${html}`.split(/<\/(?:p|td)>/).map((part) => part.replace(/<[^>]*>/g, '').trim()),
  )
  const said = answersTo(texts, online)
  expect(said).toEqual(ANSWERS)
  for (const [i, name] of PUPILS.entries()) {
    // Goes back to the service's D, as its answers are compared letter by letter.
    const own = given(i, Object.keys(said), online).map((answer) => answer.replaceAll('Đ', 'D'))
    service.handIn(
      exam.code,
      { name, cls: '12A1' },
      Object.fromEntries(exam.questions.map(({ id }, k) => [id, own[k]])),
    )
  }
  await page.keyboard.press('Escape')

  await goTo(page, 'Học sinh', 'Quản lý học sinh')
  await button(page, 'Lấy điểm thi online')
  await page.getByText('Đã lấy điểm 1 đề thi online').waitFor()
  await tab(page, 'Bảng điểm')
  const marks = page.locator('.scores td.mark input')
  // Two fields for each pupil, paper and online, in the order of the class: 10, 10, then 6,75
  // twice, then 9,25 twice.
  expect(await marks.evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))).toEqual(
    MARKS.flatMap((mark) => [mark, mark]),
  )
  await tab(page, 'Thông báo')
  await button(page, 'Bảng chung')
  await page.getByRole('button', { name: 'Thư từng em' }).click()
  answers.saveFile = join(place, 'Thư.pdf')
  await page.getByRole('button', { name: 'Một file PDF' }).click()
  await page.getByText('Đã lưu PDF').waitFor()
  // pdftotext ends a page with a form feed, so each entry is one page, and the checks below expect
  // pupil i's letter on page i.
  const letters = execFileSync('pdftotext', ['-layout', answers.saveFile, '-'], { encoding: 'utf8' }).split(
    '\f',
  )
  for (const [i, name] of PUPILS.entries()) {
    expect(letters[i]).toContain(`phụ huynh em ${name}`)
    // The lookarounds keep 10 from matching inside 100 or 10,5, and skip a number followed by a
    // slash. At least two hits are needed, since paper and online exam gave the same mark.
    expect(letters[i].match(new RegExp(`(?<![\\d,])${MARKS[i]}(?![\\d,/])`, 'g'))?.length).toBeGreaterThan(1)
  }
  await page.keyboard.press('Escape')

  await goTo(page, 'Kiểm tra', 'Chấm phiếu')
  await button(page, 'Soạn bài chữa')
  await page.locator('.ProseMirror').getByText(`CHỮA BÀI: ${keys.title}`).waitFor()
  // The question mark would be a quantifier in the pattern, so a dot stands in for it. The closing
  // $ makes this question the last thing in the lesson.
  expect(await page.locator('.ProseMirror').innerText()).toMatch(
    new RegExp(`Câu 1\\. ${HARD.replace('?', '.')}[^]*Đáp án: D\\s+Lời giải\\. 67% học sinh làm sai\\.$`),
  )
  await goTo(page, 'Kiểm tra', 'Kết quả thi')
  await tab(page, 'Phiếu chữa bài')
  await button(page, 'Soạn bài chữa')
  // The lesson made from the sheets is still open, and it is given up here for the one made from
  // the online results.
  await button(page, 'Không lưu')
  await page.locator('.ProseMirror').getByText('67% học sinh làm sai, nhiều nhất').waitFor()
  await page.keyboard.press('F5')
  await page.locator('.live-board').getByText(HARD).waitFor()
  await button(page, 'Thoát')
  await page.keyboard.press('F6')
  await page.locator('.slide-editor').getByText(HARD).first().waitFor()
  answers.ask = 1
})
