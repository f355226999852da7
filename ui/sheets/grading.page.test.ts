import { afterEach, expect, test } from 'vitest'
import { linesPassedOver, parseClassText } from './classList'
import { keySetFromCodes, loadKeySets, readKeyFile, tellCodes, upsertKeySet, valueDoubt } from './keySets'
import { parseKeyText } from './keyText'
import { type OmrMark, readAnswers } from './readOut'
import {
  filterIssues,
  formatScore,
  type OmrKeyCode,
  POINTS_MATH,
  POINTS_OTHER,
  parseNumericAnswer,
  pickKeyCode,
  scoreSheet,
} from './score'

afterEach(() => localStorage.clear())

const marks = (on: string, unsure = ''): Record<string, OmrMark> =>
  Object.fromEntries(
    (['on', 'unsure'] as const).flatMap((state) =>
      (state === 'on' ? on : unsure)
        .split(' ')
        .filter(Boolean)
        .map((id) => [id, { v: 0.5, state, dx: 0, dy: 0 }]),
    ),
  )

test.each([
  ['two filled', 'p1_0_A p1_0_C', '', '*', 'tô 2 ô (A, C)'],
  ['filled beside faint', 'p1_0_A', 'p1_0_B', 'A', 'có ô tô mờ/tẩy chưa sạch cạnh ô A'],
  ['one faint', '', 'p1_0_D', 'D', 'ô D tô chưa kín hoặc quá mờ'],
  ['several faint', '', 'p1_0_B p1_0_D', '?', 'nhiều ô tô mờ (B, D)'],
])('a question with %s bubbles', (_, on, unsure, value, msg) => {
  const { p1, issues } = readAnswers(marks(on, unsure), {})
  expect(p1[0]).toBe(value)
  expect(issues[0]).toMatchObject({ where: 'Phần I câu 1', msg, ids: `${on} ${unsure}`.trim().split(' ') })
})

test('numbers, statements and values are read column by column, and corrections win', () => {
  const sheet = marks('sbd1_4 sbd2_5 made1_7 p2_2_1_D p3_0_0_0 p3_0_1_3 p3_0_2_1 p3_0_3_7 p1_4_B')
  const answers = readAnswers(sheet, { p1_4_B: false, p1_5_C: true })
  expect(answers).toMatchObject({ sbd: '_45___', made: '7' })
  expect([answers.p1[4], answers.p1[5], answers.p2[2][1], answers.p3[0]]).toEqual(['', 'C', 'Đ', '-1,5'])
  expect(answers.issues.map(({ msg }) => msg)).toEqual(['có cột chưa tô'])
})

test('a gap inside a number is shown', () => {
  const { p3, issues } = readAnswers(marks('p3_0_0_3 p3_0_1_4 p3_0_3_8 made0_1 made2_1 sbd0_1 sbd5_1'), {})
  expect(p3[0]).toBe('12_6')
  expect(issues.map(({ where }) => where)).toEqual(['Số báo danh', 'Mã đề', 'Phần III câu 1'])
})

test('many codes are told by their ends', () => {
  expect(tellCodes(['101', '102', '103', '104', '201', '202', 'A', '301'])).toBe('101–104, 201, 202, A, 301')
})

const KEY: OmrKeyCode = { code: '101', p1: ['A', '', 'C', ''], p2: ['ĐSĐS', 'ĐSĐ'], p3: ['−1.50', '1/2'] }

test('issues beyond the key are left out', () => {
  const answers = readAnswers(marks('p1_2_A p1_2_B p1_9_A p1_9_B'), {})
  expect(filterIssues(answers, KEY).map(({ where }) => where)).toEqual([
    'Phần I câu 3',
    'Số báo danh',
    'Mã đề',
  ])
})

test('a sheet is scored part by part', () => {
  const sheet = marks(
    'p1_0_A p1_2_B p2_0_0_D p2_0_1_S p2_0_2_S p2_0_3_S p2_1_0_D p3_0_0_0 p3_0_1_3 p3_0_2_1 p3_0_3_7',
  )
  const score = scoreSheet(readAnswers(sheet, {}), KEY, POINTS_MATH)
  expect(score).toMatchObject({ n: [3, 2, 2], c1: 1, s2: 0.5, c3: 1, raw: 1.25, max: 3.75, total: 3.33 })
  expect(score.qs.map(({ label, stu, pts }) => `${label} ${stu} ${pts}`)).toEqual([
    'I.1 A 0.25',
    'I.2  0',
    'I.3 B 0',
    'II.1 ĐSSS 0.5',
    'II.2 Đ··· 0',
    'III.1 -1,5 0.5',
    'III.2  0',
  ])
  expect(scoreSheet(readAnswers(sheet, {}), KEY, { ...POINTS_OTHER, to10: false }).total).toBe(1)
})

test.each([
  ['5,', 5],
  [',5', 0.5],
  [' − 1.25 ', -1.25],
  ['1.000,5', null],
  ['1/2', null],
  ['1/2 ; 0,5', 0.5],
  ['12 km', 12],
  ['12 m²|12', 12],
  ['–3', -3],
  ['12_6', null],
  ['-', null],
])('the short answer %s', (text, value) => {
  expect(parseNumericAnswer(text)).toBe(value)
})

test('short answers that are too long for the sheet are named', () => {
  const ans = ['0,125', '-1,5', '1808', '1,500', '−12,5', '1/2', '']
  const set = keySetFromCodes([{ code: '1', answers: ans.map((ans) => ({ type: 'tln', ans })) }], '')
  expect(valueDoubt(set)).toContain('đáp số 0,125; −12,5.')
})

test('scores are shown with a comma, halves rounded up', () => {
  expect([6.5, 8, 1.005, 6.666].map(formatScore)).toEqual(['6,5', '8', '1,01', '6,67'])
})

test.each([
  ['101', ['0101', '102'], '0101', false],
  ['103', ['0101', '102'], undefined, true],
  ['103', ['101'], '101', true],
  ['', ['101'], '101', false],
])('the key for a sheet of code %s among %o', (read, codes, code, mismatch) => {
  const set = keySetFromCodes(
    codes.map((name) => ({ code: name, answers: [] })),
    '',
  )
  const picked = pickKeyCode(set, read)
  expect([picked.key?.code, picked.mismatch]).toEqual([code, mismatch])
})

test.each([
  [
    'Phần I: 1B 2A 3C 4D\nPhần II: ĐSSĐ ĐĐSS\nPhần III: 1808; 95,3; 2,45',
    ['B', 'A', 'C', 'D'],
    ['ĐSSĐ', 'ĐĐSS'],
    ['1808', '95,3', '2,45'],
  ],
  ['bacd', ['B', 'A', 'C', 'D'], [], []],
  ['ĐSSĐ SSSS', [], ['ĐSSĐ', 'SSSS'], []],
  ['Phần II\nCâu 1: a-Đ, b-S, c-S, d-Đ\nCâu 2: S-S-S-D', [], ['ĐSSĐ', 'SSSĐ'], []],
  ['PHAN I. 1A 3C', ['A', '', 'C'], [], []],
  ['Phần I: 1A\nPhần III: 1. 0,5\n2. -1,25', ['A'], [], ['0,5', '-1,25']],
  ['Phần II: 1. Đ S D S', [], ['ĐSĐS'], []],
  [
    'Phần 1: 1A2B3C (lớp 12A1)\nPhần 2: ĐĐSS SĐSĐ\nPhần 3: 5; -1',
    ['A', 'B', 'C'],
    ['ĐĐSS', 'SĐSĐ'],
    ['5', '-1'],
  ],
  ['I. 1-A 2-B\nII. 1. a-Đ b-S c-Đ d-S\nIII. 1. 15 2. 2,4', ['A', 'B'], ['ĐSĐS'], ['15', '2,4']],
  ['Phần III: 1. 0,5;2. 1/2;3. 7', [], [], ['0,5', '1/2', '7']],
  ['Phần II: ĐSSĐ ĐXSS SSSS\nPhần III: 1) 5 3) 2,5', [], ['ĐSSĐ', '', 'SSSS'], ['5', '', '2,5']],
  ['Phần II: 1) a) Đ b) S c) Đ d) S 2) Đúng, Sai, Sai, Sai', [], ['ĐSĐS', 'ĐSSS'], []],
  // As tables of Word and Excel are pasted.
  ['Câu\t1\t2\t3\nĐáp án\tA\t\tC\nCâu\t4\t5\t\nĐáp án\tD\tB\t', ['A', '', 'C', 'D', 'B'], [], []],
  ['1\t2\t3\nA\tB\tC', ['A', 'B', 'C'], [], []],
  ['Phần III\nCâu 1 2 3\nĐáp án 0,5 7 -2', [], [], ['0,5', '7', '-2']],
  [
    'Phần II (2 điểm)\nCâu\t1\t2\nĐáp án\ta) Đ\ta) S\n\tb) S\tb) Đ\n\tc) S\tc) S\n\td) Đ\td) S',
    [],
    ['ĐSSĐ', 'SĐSS'],
    [],
  ],
  ['Phần II\nCâu\t1\t2\nĐáp án\ta) Đ\nb) S\nc) S\nd) Đ\ta) S\nb) Đ\nc) S\nd) S', [], ['ĐSSĐ', 'SĐSS'], []],
  ['Phần II\nCâu\t1\t2\t3\nĐáp án\tĐSSĐ\t\tSSSS', [], ['ĐSSĐ', '', 'SSSS'], []],
  ['Phần II\nCâu\ta\tb\tc\td\n1\tĐ\tS\tS\tĐ\n2\tS\tS\tS\tS', [], ['ĐSSĐ', 'SSSS'], []],
  ['Phần III. Câu trả lời ngắn\nCâu 1: 12\nCâu 2: 0,5', [], [], ['12', '0,5']],
  ['Phần II\n1\tĐSSĐ\n2\tSSSS\nPhần III\n1\t0,5\n2\t7', [], ['ĐSSĐ', 'SSSS'], ['0,5', '7']],
])('the typed key %j', (text, p1, p2, p3) => {
  expect(parseKeyText(text)).toEqual({ p1, p2, p3 })
})

test('an answer that is a code’s number stays an answer', () => {
  const text = 'Phần III\nCâu\t1\t2\t3\nĐáp án\t1808\t101\t2016'
  expect(parseKeyText(text, '101').p3).toEqual(['1808', '101', '2016'])
})

test.each([
  ['columns', 'Câu\t101\t102\t103\n1\tA\tB\tC\n2\tD\tC\tB'],
  ['rows', 'Mã đề\t1\t2\n101\tA\tD\n102\tB\tC\n103\tC\tB'],
])('of several codes in %s each gets its own answers', (_, table) => {
  expect(['101', '102', '103'].map((code) => parseKeyText(table, code).p1.join(''))).toEqual([
    'AD',
    'BC',
    'CB',
  ])
})

test('a class list from a spreadsheet', () => {
  const text = '12;Nguyễn Văn An;12A1\r\nSBD\tHọ tên\n000013,Lê Bình,12A1;7,5\n\n'
  expect(parseClassText(text)).toEqual([
    { sbd: '12', name: 'Nguyễn Văn An', cls: '12A1' },
    { sbd: '000013', name: 'Lê Bình', cls: '12A1' },
  ])
})

test.each([
  ['stands behind their count', '1\t13\tLê An\n2\t12\tVõ Bình'],
  ['stands beside the name', '13. Lê An\nVõ Bình - 12'],
  ['has a title', 'Khối 10\nSTT\tHọ tên\tSBD\n1\tLê An\t13\n2\tVõ Bình\t12'],
  ['stands before names in two columns', '13\tLê\tAn\tNam\n12\tVõ\tBình\tNữ'],
  ['stands before names and sexes', '13\tLê An\tNam\n12\tVõ Bình\tNữ'],
  ['stands before names and peoples', '13\tLê An\tKinh\n12\tVõ Bình\tKinh'],
])('in a class list whose candidate number %s it is found', (_, text) => {
  expect(parseClassText(text).map(({ sbd, name }) => sbd + name)).toEqual(['13Lê An', '12Võ Bình'])
})

test('lines of a class list without a candidate number are told, its titles not', () => {
  expect(linesPassedOver('Lớp 12A1\n01 Lê An\nVõ Bình\n\n03 Hồ Út')).toEqual(['Võ Bình'])
  expect(linesPassedOver('Danh sách 12A1\nhs01 Lê An\n02;Võ Bình')).toEqual(['hs01 Lê An'])
})

test('the 20 newest key sets are kept, and damaged ones skipped', () => {
  const made = Array.from({ length: 25 }, (_, i) => keySetFromCodes([], `Đề ${i}`))
  expect(made.map(upsertKeySet)).not.toContain(false)
  expect(loadKeySets().map(({ title }) => title)).toEqual(
    made
      .slice(5)
      .reverse()
      .map(({ title }) => title),
  )

  localStorage.setItem(
    'qor.omr.keys',
    JSON.stringify([null, { codes: 5 }, { codes: [{ code: '1' }] }, made[0]]),
  )
  expect(loadKeySets()).toEqual([made[0]])
})

test('a key file is taken as a new set, any other file refused', () => {
  const set = keySetFromCodes(
    [
      {
        code: '101',
        answers: [
          { type: 'tn', ans: 'c' },
          { type: 'ds', ans: 'DSĐS' },
          { type: 'tln', ans: ' 2,5 ' },
          { type: 'tl', ans: '' },
        ],
      },
    ],
    'Giữa kì',
  )
  expect(set).toMatchObject({ subject: 'toan', to10: false, tl: 1 })
  expect(set.codes).toEqual([{ code: '101', p1: ['C'], p2: ['ĐSĐS'], p3: ['2,5'] }])
  const read = readKeyFile(JSON.stringify(set))
  expect(read).toEqual({ set: { ...set, id: expect.not.stringMatching(set.id) } })
  for (const other of ['', '{}', '[]', '{"codes":[{"p1":["A"]}]}'])
    expect(readKeyFile(other)).toEqual({ error: 'File không phải đáp án chấm phiếu.' })
})
