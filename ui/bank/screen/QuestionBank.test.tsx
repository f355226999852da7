/*
 * Drives the whole question bank in a real browser, from clicks on the screen down to what the
 * database holds afterwards. Each test fills the bank through open, acts as a teacher would, and
 * then compares the visible text with the stored records. The database and platformApi are shared
 * between tests, so the bank is emptied after each one and the platform functions a test adds are
 * removed at its end.
 */
import { createRoot, type Root } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { RadarClass } from '../../../bridge/radar'
import { Questions } from '../../common/ask'
import { platformApi } from '../../shell/platformApi'
import { bankAll, bankClear, bankGet, bankPut } from '../bank'
import type { BankQuestion } from '../record'
import QuestionBank, { type QuestionBankProps } from './QuestionBank'

/**
 * Builds a record whose num comes from its id, so ids here are numerals. The image cannot load,
 * and its onerror would set window.hacked if the handler survived rendering; the first test checks
 * that it did not.
 */
const question = (id: string, more: Partial<BankQuestion> = {}): BankQuestion => ({
  id,
  type: 'tn',
  html: `<p>Câu ${id}. Bài <img src="x" onerror="window.hacked = true"></p>`,
  text: `Câu ${id}. Bài`,
  source: 'Đề 1.docx',
  num: Number(id),
  chk: 1,
  ...more,
})

let root: Root

// The screen is unmounted before the bank is emptied, so that no mounted component is still
// working on the records being cleared.
afterEach(async () => {
  root.unmount()
  await bankClear()
  vi.restoreAllMocks()
})

/**
 * Stores the questions, mounts the screen and waits for the cards. The handlers are mocks unless a
 * test passes its own.
 */
async function open(questions: BankQuestion[], more: Partial<QuestionBankProps> = {}) {
  await page.viewport(1280, 900)
  // Must come before the render, because the screen reads the bank when it mounts.
  await bankPut(questions)
  const props: QuestionBankProps = {
    role: 'toan',
    pickAt: null,
    onInsert: vi.fn(),
    onNewDoc: vi.fn(),
    onSavePair: vi.fn(),
    onOnline: vi.fn(),
    onClose: vi.fn(),
    ...more,
  }
  // Every call adds a fresh container to the page; root is kept outside the function so that
  // afterEach can unmount it.
  root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <>
      <QuestionBank {...props} />
      <Questions />
    </>,
  )
  // Waits for the full bodies, not just the cards, which show plain text at first. With no
  // questions the expected count is 0 and the wait ends at once.
  await vi.waitFor(() =>
    expect(document.querySelectorAll('.bank-card .question-html')).toHaveLength(questions.length),
  )
  return props
}

const button = (name: string | RegExp) => page.getByRole('button', { name })
/**
 * Reads the record from the database rather than the screen, so a change that was only drawn does
 * not pass.
 */
const stored = async (id: string) => (await bankGet([id])).get(id)

test('a correction is stored, stays in sight, and a half-filled key confirms nothing', async () => {
  await open([question('1', { type: 'ds' }), question('2', { answer: 'A' })])
  await page.getByText('Chỉ câu chưa có đáp án').click()
  await expect.element(page.getByText('đang lọc 1 câu')).toBeVisible()
  // Each click fills one of four statements. After a, b and c the key is stored with answerOk
  // false; only d completes it and turns answerOk true. Waiting for the button's new label keeps
  // the next click from acting on an old key.
  for (const letter of 'abcd') {
    await button(new RegExp(`^${letter}\\)`)).click()
    await expect.element(button(`${letter}) Đ`)).toBeVisible()
    await vi.waitFor(async () =>
      expect(await stored('1')).toMatchObject({ answerOk: letter === 'd', manual: true }),
    )
  }
  // Complete, but the teacher may still be at it.
  expect(document.querySelectorAll('.bank-card')).toHaveLength(1)
  expect(window).not.toHaveProperty('hacked')
})

test('a card is deleted only after a question, and leaves the selection', async () => {
  await open([question('1'), question('2')])
  await page.getByText(/Chọn tất cả/).click()
  const trash = page.getByTitle('Xóa câu khỏi kho').first()
  await trash.click()
  // Escape answers the confirmation with no, so both records must still be there before the second
  // try.
  await userEvent.keyboard('{Escape}')
  expect(await bankAll()).toHaveLength(2)
  await trash.click()
  // The exact match is needed because the trash button's title, "Xóa câu khỏi kho", contains the
  // same words.
  await page.getByTitle('Xóa câu', { exact: true }).click()
  await expect.element(page.getByText('Đã chọn 1 câu')).toBeVisible()
  expect((await bankAll()).map(({ id }) => id)).toEqual(['2'])
})

test('the whole bank is emptied at once, after a question', async () => {
  await open([question('1'), question('2')])
  await button('Dọn kho').click()
  await button('Xóa sạch kho').click()
  expect(await bankAll()).toHaveLength(2)
  // The anchors tell the confirming button from "Xóa sạch kho", which only asks the question.
  await button(/^Xóa sạch$/).click()
  await expect.element(page.getByText('Kho đề đang trống')).toBeVisible()
  expect(await bankAll()).toEqual([])
})

test('the AI writes what is missing, one after the other, and ends without a key', async () => {
  // The reply holds a solution and a key on a line of its own; each question gets the same one.
  const aiText = vi.fn(async () => ({ ok: true as const, model: '', text: 'Ta có $x$.\nANSWER: B' }))
  platformApi.aiText = aiText
  await open([question('1'), question('2', { answer: 'C' }), question('3', { solution: '<p>Có rồi</p>' })])
  await page.getByText(/Chọn tất cả/).click()
  // Three questions are picked but the button counts 2, since question 3 already has a solution.
  await button(/AI giải \(2\)/).click()
  await expect.element(page.getByText(/AI đã viết lời giải cho 2\/2 câu/)).toBeVisible()
  // Question 1 had no answer and takes B from the reply, still unconfirmed. Question 2 keeps its
  // C, so the two now stand for the two kinds of doubt: the AI as sole source, and the AI
  // disagreeing.
  expect(await stored('1')).toMatchObject({ answer: 'B', solTyped: true, answerOk: false })
  expect((await stored('2'))?.answer).toBe('C')
  // What only the AI says waits for the teacher.
  await page.getByText('Chỉ câu AI giải, chờ xác nhận').click()
  await expect.element(page.getByText('đang lọc 2 câu')).toBeVisible()
  // Confirms B on question 1, where answer and AI agree; the next click replaces C by B on
  // question 2.
  await button('Đáp án đúng').click()
  await button('Lấy B').click()
  await vi.waitFor(async () => expect(await stored('2')).toMatchObject({ answer: 'B', answerOk: true }))
  expect(await stored('1')).toMatchObject({ answer: 'B', answerOk: true })
  await expect.element(page.getByText(/AI giải ra|do AI giải/)).not.toBeInTheDocument()
  expect((await stored('3'))?.solution).toContain('Có rồi')
  // restoreAllMocks does not undo a plain assignment, so the function is removed by hand;
  // otherwise later tests would show the AI buttons.
  delete platformApi.aiText
})

test('a correction that the bank refuses is taken back, and the teacher is told', async () => {
  await open([question('1', { answer: 'A' })])
  // Set only after open has stored its question, so the failure hits the correction and not the
  // preparation.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  await button(/^C$/).click()
  await expect.element(page.getByText('Chưa lưu được thay đổi')).toBeVisible()
  // Writing works again from here, before the message is closed and the old answer is looked for.
  put.mockRestore()
  await button('Đã hiểu').click()
  await expect.element(button(/^A$/)).toHaveAttribute('aria-pressed', 'true')
  expect((await stored('1'))?.answer).toBe('A')
})

test('exams are found all over the computer; those of the teacher’s subject are taken', async () => {
  const file = (name: string, subject: RadarClass['subject'], isExam = true) => ({
    path: `D:\\Đề\\${name}`,
    name,
    size: 9000,
    mtime: 0,
    subject,
    isExam,
    questions: 40,
    score: 9,
    grade: '12',
  })
  // The files differ from a.docx in one respect at a time: c.docx in subject, d.docx in isExam.
  // The last entry carries an error in place of a classification.
  const files = [
    file('a.docx', 'toan'),
    file('b.docx', 'toan'),
    file('c.docx', 'ly'),
    file('d.docx', 'toan', false),
    file('HDC b.docx', 'toan', false),
    { path: 'D:\\Đề\\cũ.doc', name: 'cũ.doc', size: 9000, mtime: 0, error: 'không phải file Word' },
  ]
  // Stands in for the computer search: scan and classification return the same list, and onRadar
  // hands back an empty unsubscribe function without sending events.
  const radar = {
    radarDrives: async () => ['D:\\'],
    radarScan: async () => files,
    radarClassify: async () => files,
    radarStop: async () => true,
    onRadar: () => () => {},
  }
  Object.assign(platformApi, radar)
  await open([])
  await button('Nhập file Word').click()
  await button('Tìm trên máy').click()
  await expect.element(page.getByText('1 file Word đời cũ (.doc)')).toBeVisible()
  await page.getByText('a.docx').click()
  await button('Nhập 2 file').click()
  await expect.element(page.getByText('Tìm thấy 2 file Word')).toBeVisible()
  for (const name of Object.keys(radar)) delete platformApi[name as keyof typeof radar]
})
