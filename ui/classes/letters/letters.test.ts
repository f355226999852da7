import { PDFDocument } from 'pdf-lib'
import { expect, test } from 'vitest'
import { emptyClassBook } from '../book/classBook'
import { newClass, newPupil } from '../book/pupils'
import type { BookTest, ClassBook } from '../book/types'
import { codeCards } from '../screen/codeCards'
import { classLetter } from './classLetter'
import {
  classTable,
  isColumnShown,
  tableCells,
  toggleAllTests,
  toggleColumn,
  USUAL_COLUMNS,
} from './classTable'
import { LETTER_DEFAULTS, pupilLetter, pupilMessage } from './letter'
import { cutPages, letterPicture, picturePdf } from './pictures'

const test1 = (
  classId: string,
  title: string,
  date: string,
  scores: BookTest['scores'],
  more = {},
): BookTest => ({
  id: classId + title + date,
  classId,
  title,
  date,
  weight: 1,
  kind: 'tay',
  scores,
  ...more,
})
const pupil = (classId: string, name: string, order: number) =>
  newPupil(classId, order, { id: name, name, code: name.toLowerCase() })

const book: ClassBook = {
  ...emptyClassBook(),
  classes: [
    { ...newClass('10A1', 'a'), year: '2026-2027', subject: 'Toán' },
    { ...newClass('10A2', 'b'), year: '2026-2027' },
  ],
  students: [pupil('a', 'An', 0), pupil('a', 'Bé', 1), pupil('b', 'Cam', 0)],
  lessons: [{ id: 'l', classId: 'a', date: '2026-10-02', marks: { An: 'K' } }],
  tests: [
    test1('a', 'Giữa kỳ', '2026-10-01', { An: 8.05, Bé: 7 }),
    test1('b', 'giữa kỳ ', '2026-10-01', { Cam: 9 }),
    test1('a', 'Miệng', '2026-10-01', { An: 8 }),
  ],
  settings: { school: 'THPT <Số 1>', teacher: 'Lê Hồng', phone: '' },
}
const [an, be] = book.students

/** What a reader sees of a letter, in one line. */
const textOf = (html: string) =>
  new DOMParser().parseFromString(html, 'text/html').body.textContent!.replace(/\s+/g, ' ')

test('namesakes stand apart in the common table, in their letters and on the cards with their codes', () => {
  const twins = ['2009-01-02', '2009-03-04'].map((dob, i) => ({ ...an, id: dob, dob, code: `an${i}` }))
  const own = { ...book, students: twins }
  const table = classTable(own, [book.classes[0]], { from: '', to: '', order: 'class' })
  const texts = [
    tableCells(table, []).join(),
    twins.map((one) => textOf(pupilLetter(own, one, LETTER_DEFAULTS))).join(),
    textOf(codeCards(book.classes[0], twins)),
  ]
  for (const text of texts) expect(text).toMatch(/An \(02\/01\/2009\).*An \(04\/03\/2009\)/)
})

test('a letter tells what was asked for, its parts numbered, its texts as typed', () => {
  const whole = textOf(pupilLetter(book, an, LETTER_DEFAULTS))
  expect(whole).toContain('THPT <SỐ 1>Lớp 10A1 · Môn Toán')
  expect(whole).toContain('Chi tiết: 02/10 (vắng không phép).')
  expect(whole).toMatch(/III\. KẾT QUẢ.*Điểm trung bình \(có hệ số\)8,03Tốt/)
  expect(whole).toContain('1 / 2 học sinh')

  const cols = ['Tháng 9', 'Tháng 10', 'Chức vụ'].map((name) => ({ id: name, name }))
  const withFees = { ...book, classes: [{ ...book.classes[0], cols }] }
  const payer = { ...an, extra: { 'Tháng 9': 'r', 'Tháng 10': 'Nợ 200', 'Chức vụ': 'X' } }
  expect(textOf(pupilLetter(withFees, payer, { ...LETTER_DEFAULTS, extra: true }))).toContain(
    'Học phí tháng 9:đã đóngHọc phí tháng 10:Nợ 200Chức vụ:X',
  )

  const none = Object.fromEntries(Object.keys(LETTER_DEFAULTS).map((key) => [key, false]))
  const bare = { ...LETTER_DEFAULTS, ...none, from: '', to: '', message: '', title: '', signer: '' }
  const short = pupilLetter(book, an, { ...bare, comment: 'Em ngoan.\nHọc <tốt>' })
  expect(textOf(short)).toContain('I. NHẬN XÉT CỦA GIÁO VIÊNEm ngoan.Học <tốt>')
  expect(short).not.toContain('<table')

  expect(pupilMessage(book, be, LETTER_DEFAULTS).split('\n')).toEqual([
    'Kính gửi phụ huynh em Bé (lớp 10A1),',
    '• Chuyên cần: 1/1 buổi có mặt.',
    '• Điểm kiểm tra: Giữa kỳ 7.',
    '• Chưa làm 1 bài kiểm tra.',
    '• Điểm trung bình: 7 (Khá), xếp hạng 2/2.',
    'Trân trọng, GV Lê Hồng.',
  ])
  const nameless = { ...book, settings: { ...book.settings, teacher: '' } }
  expect(pupilMessage(nameless, be, LETTER_DEFAULTS)).toMatch(/\nTrân trọng\.$/)
})

test('who has handed in and waits for essay points is never told to have missed the test', () => {
  const tests = book.tests.map((test) =>
    test.title === 'Miệng' ? { ...test, essays: { [be.id]: [6, 7] } } : test,
  )
  const waiting = { ...book, tests } as ClassBook
  expect(textOf(pupilLetter(waiting, be, LETTER_DEFAULTS))).toMatch(/Miệng.*Chờ chấm/)
  expect(pupilMessage(waiting, be, LETTER_DEFAULTS)).not.toContain('Chưa làm')
})

test('who may have handed in without being known is not told to have missed the test', () => {
  const { tests, ...others } = book
  const waiting = { key: 'r', name: 'le be', cls: '', scode: '', score: 5 }
  const exams = [test1('a', 'Thi', '2026-10-09', { An: 8 }, { examCode: 'E' })]
  const elsewhere = test1('b', 'Thi', '2026-10-09', {}, { examCode: 'E', unmatched: [waiting] })
  const letterTo = (tests: BookTest[]) => textOf(pupilLetter({ ...others, tests }, be, LETTER_DEFAULTS))
  expect(letterTo(exams)).toContain('Chưa làm')
  expect(letterTo([...exams, elsewhere])).not.toContain('Chưa làm')
})

test('in the table of a grade, a test that a pupil or a class never had is empty and counts for nobody there', () => {
  // Cam came from the other class, where her mark stayed.
  const tests = book.tests.map((test) =>
    test.title === 'Miệng' ? { ...test, scores: { ...test.scores, Cam: 2 } } : test,
  )
  const table = classTable({ ...book, tests }, book.classes, { from: '', to: '', order: 'rank' })
  const keys = ['cls', '*tests', 'avg', 'rank']
  const columns = table.columns.filter((column) => isColumnShown(keys, column))
  expect(tableCells(table, columns)).toEqual([
    ['STT', 'Họ và tên', 'Lớp', '01/10 (1)', '01/10 (2)', 'Điểm TB', 'Hạng khối'],
    [1, 'Cam', '10A2', '9', '', '9', 1],
    [2, 'An', '10A1', '8,05', '8', '8,03', 2],
    [3, 'Bé', '10A1', '7', '', '7', 3],
  ])
  const options = { from: '', to: '', title: '', message: '', signer: '', scope: 'KHỐI 10' }
  expect(textOf(classLetter(book.settings, table, columns, options))).toContain('01/10 (2): Miệng')

  const [first] = columns.filter(({ group }) => group === 'tests')
  const without = toggleColumn(USUAL_COLUMNS, first)
  expect(table.columns.filter((column) => isColumnShown(without, column))).toHaveLength(9)
  expect(toggleColumn(without, first)).toEqual(USUAL_COLUMNS)
  expect(isColumnShown(toggleAllTests(without), first)).toBe(false)
})

test('long letters are cut between their lines', () => {
  const ends = Array.from({ length: 100 }, (_, i) => 100 + i * 30)
  const parts = cutPages({ height: 3100, ends }, 1000)
  expect(parts.map(({ from }) => from)).toEqual([0, 940, 1840, 2740])
  expect(parts.at(-1)!.to).toBe(3100)
  // A row as high as two pages is cut all the same.
  expect(cutPages({ height: 2000, ends: [2000] }, 1000)).toHaveLength(3)
  expect(cutPages({ height: 1003, ends: [] }, 1000)).toHaveLength(1)
})

test('letters become pictures, whatever was pasted into them', async () => {
  const odd = { ...an, name: 'An\u0001 & <Bé>' }
  const letter = () => pupilLetter(book, odd, LETTER_DEFAULTS)
  const picture = await createImageBitmap(await letterPicture(letter()))
  expect([picture.width, picture.height]).toEqual([1588, 2246])
  const pdf = await PDFDocument.load(await picturePdf({ count: 2, letter }, false))
  expect(pdf.getPages().map((page) => page.getSize().height)).toEqual([841.89, 841.89])
})

test('the table of a class that is a little too long still ends with its page', async () => {
  const students = Array.from({ length: 25 }, (_, i) => pupil('a', `Em ${i + 1}`, i))
  const table = classTable({ ...book, students }, [book.classes[0]], { from: '', to: '', order: 'class' })
  const options = { from: '', to: '', title: '', message: '', signer: '', scope: 'LỚP 10A1' }
  const letter = classLetter(book.settings, table, table.columns.slice(0, 6), options)
  const { width, height } = await createImageBitmap(await letterPicture(letter))
  expect([width, height]).toEqual([2246, 1588])
})
