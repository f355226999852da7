import { expect, test } from 'vitest'
import type { OmrClassEntry } from '../classList'
import { sheetGeometry } from '../geometry'
import type { OmrLayout } from '../layout'
import type { OmrKeyCode, OmrKeySet } from '../score'
import { beyondSheet, countOutdated, fittingKeySet, gradeAll, pupilMarks, summarize } from './grade'
import { pressBubble } from './overlay'
import { nameOf } from './owners'
import type { ReadPhoto } from './photos'
import { resultSheets } from './results'

const LAYOUT: OmrLayout = { n1: 2, n2: 0, n3: 0 }
let id = 0

/** A sheet with these bubbles marked; those with a "?" are faint. */
function photo(bubbles: string, changes: Partial<ReadPhoto> = {}): ReadPhoto {
  const marks = Object.fromEntries(
    bubbles.split(' ').map((name) => {
      const state = name.endsWith('?') ? ('unsure' as const) : ('on' as const)
      return [name.replace('?', ''), { v: 0.6, state, dx: 0, dy: 0 }]
    }),
  )
  const pictures = { sheet: new Blob(), name: new Blob() }
  const blank = { pictures, picture: '', namePicture: '', layout: LAYOUT, manual: {}, isReviewed: false }
  return { id: ++id, file: `${id}.jpg`, status: 'read', marks, ...blank, ...changes }
}

const code = (name: string, p1: string): OmrKeyCode => ({ code: name, p1: [...p1], p2: [], p3: [] })
const KEYS: OmrKeySet = {
  id: 'k',
  title: 'Giữa kì',
  created: 0,
  subject: 'khac',
  codes: [code('1', 'AB'), code('2', 'ABC')],
}
const CLASS = {
  name: '',
  rows: [
    { sbd: '7', name: 'Lê Hà' },
    { sbd: '12', name: 'Đỗ An' },
  ],
}

test.each([
  ['000007', 'Lê Hà'],
  ['12*4', ''],
  ['', ''],
  // The last column may have been forgotten, or be none of a short number.
  ['00000_', ''],
  ['00001_', ''],
  ['1_____', ''],
  ['12____', 'Đỗ An'],
  ['_12___', ''],
  ['000013', ''],
])('the pupil with the number %j', (sbd, name) => {
  const twice = [13, 13].map((number, i) => ({ sbd: String(number), name: `Em ${i}` }))
  expect(nameOf({ ...CLASS, rows: [...CLASS.rows, ...twice] }, sbd)).toBe(name)
})

test('a number that tells no pupil, or two, is to be looked at', () => {
  const rows = [...CLASS.rows, { sbd: '012', name: 'Đỗ Bé' }]
  const numbers = [['000007'], ['000012'], ['000013'], ['00000_']].map(([number]) =>
    photo(
      `made0_1 p1_0_A ${[...number].flatMap((digit, i) => (digit === '_' ? [] : `sbd${i}_${digit}`)).join(' ')}`,
    ),
  )
  const seen = gradeAll(numbers, KEYS, { name: '', rows }).map(({ grade }) =>
    grade.issues.map(({ msg }) => msg),
  )
  expect(seen).toEqual([
    [],
    ['2 em cùng mang số này (Đỗ An, Đỗ Bé)'],
    ['không có em nào trong danh sách lớp mang số này'],
    ['có cột chưa tô'],
  ])
})

test('sheets of one class, as they are seen and written to the workbook', () => {
  const list = [
    photo('sbd0_7 made0_1 p1_0_A p1_1_B'),
    photo('sbd0_7 made0_2 p1_0_A p1_1_C'),
    photo('sbd0_1 sbd0_2 made0_3 p1_0_A'),
    photo('sbd0_1 sbd0_2 made0_1 p1_0_B p1_1_B?', { sbd: '12' }),
  ]
  const graded = gradeAll(list, KEYS, CLASS)
  const seen = graded.map(({ grade: { answers, score, issues } }) => [
    answers.sbd,
    score.total,
    issues.map(({ where }) => where).join(),
  ])
  expect(seen).toEqual([
    ['7', 10, ''],
    // Its key asks three questions, and the sheet has two.
    ['7', 3.33, 'Cấu trúc phiếu'],
    ['*_____', 0, 'Số báo danh cột 1,Số báo danh'],
    ['12', 5, 'Phần I câu 2'],
  ])
  const summary = summarize(graded)
  expect(summary).toMatchObject({ needReview: 3, doubled: new Set(['7']) })

  const classList = { ...CLASS, rows: [...CLASS.rows, { sbd: '13', name: 'Vũ Mai' }] }
  const results = { graded, summary, set: { ...KEYS, tl: 1 }, classList }
  const [marks, answers, statistics] = resultSheets(results, new Date(2027, 0, 1))
  expect(marks.rows[3]).toHaveLength(12)
  expect(marks.rows.slice(4).map((row) => [row[1], row[2], row[7], row[10]])).toEqual([
    // As in the class book, where the marks are pasted as a column.
    ['7', 'Lê Hà', null, 'trùng SBD: xem các phiếu ở cuối'],
    ['12', 'Đỗ An', 5, 'cần xem lại 1 chỗ'],
    ['13', 'Vũ Mai', null, 'chưa có phiếu'],
    ['*_____', '', null, 'chưa có đáp án mã đề này; mã đề không khớp đáp án; cần xem lại 2 chỗ'],
    ['7', 'Lê Hà', 10, 'trùng SBD'],
    ['7', 'Lê Hà', 3.33, 'cần xem lại 1 chỗ; trùng SBD'],
  ])
  expect(marks.rows[5][9]).toMatchObject({ formula: 'IF(I6="","",H6+I6)' })
  // Answers stand under their question, whatever the length of the code's parts.
  expect(answers.rows[0]).toEqual(['SBD', 'Họ và tên', 'Mã đề', 'I.1', 'I.2', 'I.3'])
  expect(answers.rows[3].slice(3)).toEqual(['A', 'C ✗', ' ✗'])
  expect(statistics.rows.slice(1, 3)).toEqual([
    ['1', 2, '50%', '100%', null],
    ['2', 1, '100%', '0%', '0%'],
  ])
  expect(statistics.rows.at(-1)).toEqual(['10', 1])
})

test('sheets tell that they were printed with the answers before', () => {
  const set = (id: string, p1: string): OmrKeySet => ({ ...KEYS, id, codes: [code('1', p1)] })
  const sets = [set('again', 'BA'), set('printed', 'AB'), { ...KEYS, id: 'other', codes: [code('5', 'AB')] }]
  const right = () => photo('made0_1 p1_0_A p1_1_B')
  const sheets = [right(), right(), photo('made0_1 p1_0_B p1_1_A')]
  expect(fittingKeySet(sheets, sets[0], sets)?.id).toBe('printed')
  expect(fittingKeySet(sheets, sets[1], sets)).toBeNull()
  expect(fittingKeySet(sheets.slice(1), sets[0], sets)).toBeNull()
})

test.each([
  ['of the class book', CLASS.rows.map((row) => ({ ...row, code: row.name }))],
  ['of a pasted list', CLASS.rows],
])(
  'a mark that was entered for the wrong pupil %s is taken back once the number is corrected',
  (_, pupils) => {
    let rows: OmrClassEntry[] = pupils
    const marksOf = (...list: ReadPhoto[]) => {
      const classList = { name: '', rows }
      const graded = gradeAll(list, KEYS, classList)
      return pupilMarks(graded, summarize(graded), classList, KEYS.id)
    }
    const first = photo('sbd0_7 made0_1 p1_0_A')
    const { marks, missing } = marksOf(first)
    expect(missing).toEqual([pupils[1]])
    const entered = { exam: KEYS.id, mark: marks.get(first.id)! }
    expect(marksOf({ ...first, entered }).taken).toEqual([])
    const { marks: blank } = photo('sbd0_7 made0_1')
    const old = [{}, { sbd: '12' }, { marks: blank }].map(
      (changes) => marksOf({ ...first, entered, ...changes }).marks.get(first.id)?.isOld,
    )
    expect(old).toEqual([true, false, false])
    const corrected = marksOf({ ...first, entered, sbd: '12' })
    expect(corrected).toMatchObject({ taken: [{ name: 'Lê Hà', score: 5 }], ofOthers: [] })

    // Typed with fewer zeros, it is still the number of both.
    const doubled = marksOf({ ...first, entered }, photo('sbd0_0 made0_1', { sbd: '07' }))
    expect(doubled).toMatchObject({ marks: new Map(), taken: [] })

    const newKeys = { ...KEYS, codes: [code('1', 'BB')] }
    const counts = [KEYS, newKeys].map((set) =>
      countOutdated(gradeAll([{ ...first, entered }], set), KEYS.id),
    )
    expect(counts).toEqual([0, 1])

    rows = [{ sbd: '7', name: 'Vũ Mai' }]
    expect(marksOf({ ...first, entered }).ofOthers).toMatchObject([{ name: 'Lê Hà' }])
    rows = [{ sbd: '7', name: 'Lê Hà', code: 'hs9' }]
    expect(marksOf({ ...first, entered }).ofOthers).toEqual([])
  },
)

test.each([
  ['an empty one beside two marks', 'p1_0_A p1_0_B', 'p1_0_C', 'C'],
  ['a faint one', 'p1_0_A p1_0_B?', 'p1_0_B', 'B'],
  ['the only mark', 'p1_0_A', 'p1_0_A', ''],
  ['nowhere', 'p1_0_A', null, 'A'],
])('a press on %s', (_, bubbles, pressed, value) => {
  const before = photo(bubbles)
  const bubble = sheetGeometry(LAYOUT)
    .groups.flatMap((group) => group.bubbles)
    .find((one) => one.id === pressed)
  const manual = pressBubble(before, bubble ?? { x: 5, y: 5 })
  const [{ grade }] = gradeAll([{ ...before, manual }], KEYS)
  expect(grade.answers.p1[0]).toBe(value)
  expect(grade.issues.filter(({ where }) => where.startsWith('Phần'))).toEqual([])
})

test('an old exam of 50 questions is longer than any sheet', () => {
  expect(beyondSheet(code('1', 'A'.repeat(50)))).toEqual(['Phần I có 50 câu, phiếu chỉ có chỗ cho 40 câu'])
})
