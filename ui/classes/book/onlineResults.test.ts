import { expect, test } from 'vitest'
import type { ExamStats, ExamSubmission } from '../../service/actions'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { emptyClassBook } from './classBook'
import { giveResult } from './giveResult'
import { likelyOwners } from './likelyOwners'
import { isRunning, renewMarks } from './onlineResults'
import { newPupil } from './pupils'
import { setScore } from './scores'
import { takeResults } from './takeResults'
import type { BookTest, ClassBook } from './types'
import { earnedText, essaysToMark, settleMarks } from './unmarkedEssays'

const cls = (name: string) => ({ id: name, name, year: '', subject: '', cols: [], created: 0 })
const pupil = (classId: string, name: string, code = '') =>
  newPupil(classId, 0, { id: `${classId} ${name}`, name, code })

const start: ClassBook = {
  ...emptyClassBook(),
  classes: [cls('10A1'), cls('10A2')],
  students: [
    pupil('10A1', 'Lê Hà', 'ha1000'),
    pupil('10A1', 'Lê Hạ'),
    pupil('10A1', 'Đỗ An'),
    pupil('10A2', 'Đỗ An'),
    pupil('10A2', 'Lý Mai'),
  ],
}
const exam = { code: 'E', token: '', title: 'Đề', created: new Date(2026, 9, 5).getTime() } as OnlineExamEntry
const sub = (name: string, score: number, more: Partial<ExamSubmission> = {}) => {
  const { cls = '', scode = '', started = 100, submitted = started + 60 } = more
  const id = [name, cls, scode, started].join()
  return { id, name, cls, scode, score, max: 10, ...more, started, submitted } as ExamSubmission
}
const pull = (book: ClassBook, ...subs: ExamSubmission[]) => {
  const { tests, ...counts } = takeResults(book, [{ exam, subs }])
  return { book: { ...book, tests }, counts }
}
const pullEarly = (book: ClassBook, ...subs: ExamSubmission[]) => ({
  ...book,
  tests: takeResults(book, [{ exam, subs, isRunning: true }]).tests,
})
const scoresOf = ({ tests }: ClassBook) => Object.assign({}, ...tests.map(({ scores }) => scores))

test('a result finds its pupil by code, else by the name with its accents and the class', () => {
  const { book, counts } = pull(
    start,
    sub('Ha', 7, { scode: 'HA-1000' }),
    sub('lê hà', 8, { started: 200 }),
    sub('Lý Mai', 9, { scode: 'ha1000' }),
    sub('\u00d0ỗ An', 6, { cls: '10 a2' }),
    sub('Đỗ An', 5),
    sub('Bí danh', 4),
  )
  expect(scoresOf(book)).toEqual({
    // The "Đỗ An" of this class may be the one who named none.
    '10A1 Lê Hà': 8,
    '10A1 Lê Hạ': 0,
    '10A2 Lý Mai': 9,
    '10A2 Đỗ An': 6,
  })
  expect(counts).toEqual({ added: 2, updated: 0, unmatched: 2 })
  expect(book.tests[0]).toMatchObject({
    title: 'Thi 05/10',
    date: '2026-10-05',
    unmatched: [{ score: 5 }, { score: 4 }],
  })
  expect(book.tests[1].unmatched).toEqual([])
})

test('an absent pupil gets a 0 once the exam is over: not who is still writing, nor who joins later, nor after it was taken out', () => {
  const early = pullEarly(start, sub('Lê Hà', 8))
  expect(scoresOf(early)).toEqual({ '10A1 Lê Hà': 8 })
  const first = pull(early, sub('Lê Hà', 8), sub('Lê Hạ', 0, { submitted: 0 })).book
  expect(scoresOf(first)).toEqual({ '10A1 Lê Hà': 8, '10A1 Đỗ An': 0 })
  const changed = {
    ...first,
    students: [...first.students, pupil('10A1', 'Em Mới')],
    tests: first.tests.map((test) => setScore({ ...test, title: 'Giữa kỳ' }, '10A1 Đỗ An', null)),
  }
  const second = pull(changed, sub('Lê Hà', 9), sub('Lê Hạ', 5))
  expect(scoresOf(second.book)).toEqual({ '10A1 Lê Hà': 9, '10A1 Lê Hạ': 5 })
  expect(second.book.tests).toMatchObject([{ title: 'Giữa kỳ' }])
  expect(second.counts).toEqual({ added: 0, updated: 1, unmatched: 0 })

  const all = pull(start, sub('Lý Mai', 7), sub('Đỗ An', 7, { cls: '10A2' })).book
  const joined = { ...all, students: [...all.students, pupil('10A2', 'Em Mới')] }
  expect(scoresOf(pull(joined, sub('Lý Mai', 7)).book)).not.toHaveProperty('10A2 Em Mới')
})

test('who wrote the class of the school is proposed by the whole name, unless it may be somebody else', () => {
  const typed = ['Lê Hà', 'Lê Hạ', 'Lê Hạ', 'Lý Mai'].map((name, i) =>
    sub(name, 7, { cls: '9/3', started: i }),
  )
  const { book } = pull(start, ...typed, sub('Đỗ An', 6, { cls: '10A1' }))
  const asked = book.tests.flatMap((test) => (test.unmatched ?? []).map((result) => ({ test, result })))
  expect(asked).toHaveLength(4)
  // Two have written "Lê Hạ", and the class of "Lý Mai" hasn't had the exam.
  expect(likelyOwners(book, asked).map(({ pupil }) => pupil.id)).toEqual(['10A1 Lê Hà'])
})

test('a class is known without the subject that a centre puts before it', () => {
  const classes = [cls('Toán 9A'), cls('Văn 9A'), cls('10A1')]
  const students = [pupil('Toán 9A', 'Lê Hà'), pupil('10A1', 'Lê Hà'), pupil('Toán 9A', 'Lý Mai')]
  const both = [...students, pupil('Văn 9A', 'Lý Mai')]
  const { book, counts } = pull(
    { ...start, classes, students: both },
    ...[sub('Lê Hà', 8, { cls: '9a' }), sub('Lý Mai', 7, { cls: '9A' })],
  )
  expect(scoresOf(book)).toMatchObject({ 'Toán 9A Lê Hà': 8 })
  expect(counts.unmatched).toBe(1)
})

const DAY = 24 * 3600

test('a chosen class that missed the exam as a whole gets its zeros, another class nothing', () => {
  const subs = [sub('Lê Hà', 8), sub('Lê Hạ', 7), sub('Đỗ An', 6, { cls: '10A1' })]
  const take = (classIds: string[], isRunning = false) =>
    takeResults(start, [{ exam: { ...exam, classIds }, subs, isRunning }]).tests.map(({ scores }) =>
      Object.values(scores),
    )
  expect(take(['10A1', '10A2'])).toEqual([
    [8, 7, 6],
    [0, 0],
  ])
  expect([take(['10A1']), take(['10A1', '10A2'], true)]).toEqual([[[8, 7, 6]], [[8, 7, 6]]])
})

test.each([
  ['homework without a closing time, on its first evening', 'open', 0, 1, true],
  ['an exam that nobody closed', 'open', 0, 8, false],
  ['an exam that the teacher closed', 'closed', 0, 0, false],
  ['an exam that closes next month', 'open', 40 * DAY, 8, true],
] as const)('pupils may still come to %s: %s', (_, state, closeAt, daysAgo, expected) => {
  const stats = { now: 10 * DAY, exam: { state, settings: { closeAt } } }
  const subs = [sub('An', 1, { started: 0 }), sub('Hà', 1, { started: (10 - daysAgo) * DAY })]
  expect(isRunning({ ...stats, subs } as unknown as ExamStats)).toBe(expected)
})

test('two exams of a day have titles of their own', () => {
  const second = { ...exam, code: 'F', title: '15 phút' }
  const third = { ...second, code: 'G' }
  const subs = [sub('Lê Hà', 7)]
  const { tests } = takeResults(
    start,
    [exam, second, third].map((one) => ({ exam: one, subs })),
  )
  expect(tests.map(({ title }) => title)).toEqual(['Thi 05/10', '15 phút', '15 phút (2)'])
})

test('an essay has no mark before somebody has marked it', () => {
  const subs = [
    sub('Lê Hà', 7),
    sub('Lê Hạ', 0, { waits: true }),
    sub('Đỗ An', 4, { cls: '10A1', waits: true }),
  ]
  expect(scoresOf(pull(start, ...subs).book)).toEqual({ '10A1 Lê Hà': 7 })
})

test('the teacher is asked for marks of essays without a scheme, also where half a mark was entered before', () => {
  const old = takeResults(start, [{ exam, subs: [sub('Lê Hà', 7, { max: 7 }), sub('Lê Hạ', 0, { max: 7 })] }])
  const subs = [
    sub('Lê Hà', 7, { max: 7, waits: true }),
    sub('Lê Hạ', 0, { max: 7, waits: true }),
    sub('An', 3.5, { max: 7, waits: true }),
    sub('Lý Mai', 3.5, { max: 7, waits: true }),
  ]
  const closed = { ...exam, classIds: ['10A1', '10A2'] }
  const workIn = (tests: BookTest[]) => tests.map((test) => essaysToMark(test, start.students))
  const fresh = takeResults(start, [{ exam: closed, subs }]).tests
  expect(fresh.map(({ scores }) => scores)).toEqual([{}, {}])
  expect(workIn(fresh)).toEqual([
    { waiting: ['10A1 Lê Hà', '10A1 Lê Hạ'], doubtful: [] },
    { waiting: ['10A2 Lý Mai'], doubtful: [] },
  ])
  expect(earnedText(fresh[1], '10A2 Lý Mai')).toBe('3,5/7')
  // Typed by hand, the same number is a mark.
  expect(workIn([setScore(fresh[0], '10A1 Lê Hà', 10)])[0].doubtful).toEqual([])
  expect(workIn(takeResults(start, [{ exam: { ...exam, essay: true }, subs }]).tests)).toEqual([])

  const [test] = takeResults({ ...start, tests: old.tests }, [{ exam: closed, subs }]).tests
  const doubtful = ['10A1 Lê Hà', '10A1 Lê Hạ']
  expect(workIn([test])).toEqual([{ waiting: [], doubtful }])
  expect(workIn([settleMarks(test, doubtful, false)])).toEqual([{ waiting: doubtful, doubtful: [] }])
  const kept = settleMarks(test, doubtful, true)
  expect([workIn([kept])[0], kept.scores]).toEqual([{ waiting: [], doubtful: [] }, test.scores])
})

test('once a result has its pupil, absent ones of that name get their 0, in classes that had the exam', () => {
  const more = ['Lê An', 'Vũ An'].map((name) => pupil('10A1', name))
  const two = { ...start, students: [...start.students, ...more] }
  const known = [sub('Lê Hà', 8), sub('Lê Hạ', 7)]
  const { book } = pull(two, ...known, sub('An', 5, { scode: 'x1' }), sub('Bùi An', 6))
  expect(scoresOf(book)).toEqual({ '10A1 Lê Hà': 8, '10A1 Lê Hạ': 7 })
  const [first, second] = book.tests[0].unmatched!
  const half = giveResult(book, book.tests[0], first, more[0])
  expect(scoresOf(half)).toEqual({ '10A1 Lê Hà': 8, '10A1 Lê Hạ': 7, '10A1 Lê An': 5 })
  const all = giveResult(half, half.tests[0], second, start.students[3])
  expect(all.tests[0]).toMatchObject({ scores: { '10A1 Đỗ An': 0, '10A1 Vũ An': 0 }, unmatched: [] })
  expect(all.tests[1].scores).toEqual({ '10A2 Đỗ An': 6 })
  // The better one counts, as when results are fetched.
  expect(scoresOf(giveResult(book, book.tests[0], first, start.students[0]))['10A1 Lê Hà']).toBe(8)
})

test('a result without a pupil can be given to one of any class, and is found there from then on', () => {
  const { book } = pull(start, sub('Bí danh', 4), sub('Lê Hà', 8))
  const [from] = book.tests
  const given = giveResult(book, from, from.unmatched![0], start.students[4])
  expect(given.tests).toMatchObject([{ unmatched: [] }, { classId: '10A2', scores: { '10A2 Lý Mai': 4 } }])
  const absent = giveResult(book, from, from.unmatched![0], start.students[2])
  expect(absent.tests[0].meta?.['10A1 Đỗ An']).toMatchObject({ sec: 60, lv: 0 })
  const olderBook = { ...given, links: { 'E|n:bi danh|': start.students[4].id } }
  for (const known of [given, olderBook])
    expect(pull(known, sub('Bí danh', 6), sub('Lê Hà', 8))).toMatchObject({
      book: { tests: [{ unmatched: [] }, { scores: { '10A2 Lý Mai': 6 } }] },
      counts: { added: 0, unmatched: 0 },
    })
})

test('marks stay with pupils who move, whatever their class is called, follow a new key, and bring nobody a 0', () => {
  const subs = (score: number) => [
    ...[sub('Lê Hà', score, { cls: '10A1' }), sub('Lê Hạ', 5, { cls: '10A1' })],
    ...[sub('Đỗ An', 6, { cls: '10A1' }), sub('Lý Mai', score, { cls: '10A2' })],
  ]
  const { book } = pull(start, ...subs(8))
  const moved = {
    ...book,
    classes: book.classes.map((one) => (one.name === '10A2' ? { ...one, name: '11A2' } : one)),
    students: book.students.map((one) => (one.name === 'Lê Hà' ? { ...one, classId: '10A2' } : one)),
  }
  const again = pull(moved, ...subs(7))
  expect(again.counts.unmatched).toBe(0)
  expect(again.book.tests.map(({ scores }) => scores)).toEqual([
    { '10A1 Lê Hà': 7, '10A1 Lê Hạ': 5, '10A1 Đỗ An': 6 },
    { '10A2 Lý Mai': 7, '10A2 Đỗ An': 0 },
  ])

  // One of four had somebody else's link; that two have left since makes it no exam of this class.
  const guest = pull(
    { ...start, students: [...start.students, pupil('10A1', 'Em Mới')] },
    sub('Lê Hà', 8),
  ).book
  const fewer = { ...guest, students: start.students.filter(({ name }) => name !== 'Đỗ An') }
  expect(scoresOf(pull(fewer, sub('Lê Hà', 8)).book)).toEqual({ '10A1 Lê Hà': 8 })
})

test('marks given anew replace those that the book has of the exam, not what the teacher has typed', () => {
  const before = [sub('Lê Hà', 6), sub('Lý Mai', 8), sub('Bí danh', 4)]
  const now = before.map((one) => ({ ...one, score: one.score - 1 }))
  expect(renewMarks(start, { exam }, before, now)).toBe(start)
  const { book } = pull(start, ...before)
  const tests = book.tests.map((test) =>
    test.scores['10A2 Lý Mai'] ? setScore(test, '10A2 Lý Mai', 9) : test,
  )
  const renewed = renewMarks({ ...book, tests }, { exam }, before, now)
  expect(scoresOf(renewed)).toMatchObject({ '10A1 Lê Hà': 5, '10A2 Lý Mai': 9 })
  expect(renewed.tests[0].unmatched).toMatchObject([{ score: 3 }])
})
