import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import type { QuestionType } from '../../editor/questions/questionType'
import { questionsOf } from '../../editor/reading/paper'
import { parseExam } from '../reading/parseExam'
import { fillTen, formatPoints, groupByTopic, isTen, roundTogether, sumPoints, USUAL_POINTS } from './dossier'
import {
  agreedPoints,
  examKeys,
  pointsInHeadings,
  recordKeys,
  rememberPoints,
  withoutHeadings,
} from './givenPoints'
import { answerGuide } from './guide'
import { termNamedIn, termOf, yearNamedIn } from './header'
import { proposeRows, rememberRows, typedTopic } from './rows'

test.each<[string, Partial<Record<QuestionType, number>>, Partial<Record<QuestionType, number>>]>([
  ['the last type takes what the others leave', { tn: 12, tl: 2 }, { tn: 0.25, tl: 3.5 }],
  ['one type takes all', { tn: 50 }, { tn: 0.2 }],
  ['all give way when nothing is left', { tn: 60, ds: 5 }, { tn: 0.125, ds: 0.5 }],
])('an exam is made worth 10 points: %s', (_, counts, expected) => {
  const questions = Object.entries(counts).flatMap(([type, count]) =>
    Array.from({ length: count }, () => ({ type: type as QuestionType, levels: ['B' as const] })),
  )
  const points = fillTen(questions, USUAL_POINTS)
  expect(points).toMatchObject(expected)
  expect(isTen(sumPoints(questions, points))).toBe(true)
})

test('rounded shares still make a whole', () => {
  expect(roundTogether([100 / 3, 100 / 3, 100 / 3], 1)).toEqual([34, 33, 33])
  expect(roundTogether([12.5, 0, 87.5], 1)).toEqual([13, 0, 87])
})

test('what can’t be given exactly is told as in the matrix, with the sum', () => {
  expect([0.8333, 0.125, 0.25, 1].map(formatPoints)).toEqual(['0,83', '0,125', '0,25', '1'])
  const questions = (type: QuestionType, count: number) =>
    Array.from({ length: count }, (_, i) => ({
      number: `${i + 1}`,
      type,
      topicId: null,
      levels: ['B' as const],
      answer: 'A',
    }))
  expect(answerGuide(questions('tn', 12), { ...USUAL_POINTS, tn: 0.8333 })).toContain(
    'được 0,83 điểm; đúng cả 12 câu được 10 điểm.',
  )
  const essays = answerGuide(questions('tl', 3), { ...USUAL_POINTS, tl: 3.3333 })
  expect(essays.match(/3,3\d/g)).toEqual(['3,34', '3,33', '3,33'])
})

test('what essays say they are worth counts in matrix and guide, and the others make up the rest', () => {
  const header = '<p>ĐỀ KIỂM TRA – MÔN: NGỮ VĂN 11</p>'
  const asked = 'Câu 1. Ngôi kể nào?</p><p>A. 1 B. 2 C. 3 D. 4</p>'
  const essays =
    '<p>Câu 2. (4,0 điểm) Viết bài văn.</p><p>Câu 3. a) Tìm từ láy (1 điểm) b) Nêu tác dụng (2 điểm)</p>'
  const exam = parseExam(htmlToDoc(`${header}<p>${asked}${essays}`), [])
  const { rows, subject } = proposeRows(exam, 'Đề', ['toan'])
  expect(rows.map(({ ownPoints }) => ownPoints)).toEqual([undefined, 4, 3])
  const points = fillTen(rows, USUAL_POINTS)
  expect(points).toEqual({ ...USUAL_POINTS, tn: 3 })
  expect(answerGuide(rows, points)).toMatch(/>4<.*>3</)
  expect(subject).toBe('Ngữ văn')
})

test('an exam keeps the points that were given for it, and no other takes them', () => {
  const exam = (name: string) =>
    Array.from({ length: 4 }, (_, i) => ({
      type: 'tn' as const,
      html: `<p>Câu ${i + 1}. ${name} <b>${i}</b></p>`,
    }))
  const [first, second] = [exam('Tính'), exam('Tìm')]
  const points = { ...USUAL_POINTS, tn: 2.5 }
  rememberPoints(recordKeys(first), points)
  const changed = [...first.slice(1), second[0]]
  expect(agreedPoints(changed, recordKeys(changed))).toEqual(points)
  expect(agreedPoints(second, recordKeys(second))).toBeNull()
  const read = questionsOf(parseExam(htmlToDoc(first.map(({ html }) => html).join('')), []))
  expect(examKeys(read)).toEqual(recordKeys(first))
  const essay = [{ html: '<p><b>Bài 3.</b> (2 điểm) Giải phương trình.</p>' }]
  const [[key]] = recordKeys([{ html: '<p>Câu 1. Giải phương trình.</p>' }])
  expect(recordKeys(essay)[0][0]).toBe(key)
})

test('topic, level and points that an earlier version stored are still those of their question', () => {
  const points = { ...USUAL_POINTS, tl: 10 }
  localStorage.setItem('qor.dossier.points', JSON.stringify([{ qs: ['1yp7q0h'], pts: points }]))
  const given = { t: null, l: 'V' }
  localStorage.setItem('qor.dossier.memo', JSON.stringify({ bài120điểmgiảiphươngtrìnhxbình: given }))
  const exam = parseExam(htmlToDoc('<p>Bài 1. (2,0 điểm) Giải phương trình x bình.</p>'), [])
  expect(agreedPoints([{ type: 'tl' }], examKeys(questionsOf(exam)))).toEqual(points)
  expect(proposeRows(exam, '', ['toan']).rows[0].levels).toEqual(['V'])
})

test('a literature exam is sorted by what it tests, also an essay without a number', () => {
  const lines = [
    'I. ĐỌC HIỂU (6 điểm)',
    'Đọc văn bản sau: …',
    'Câu 1. Nêu thể thơ.',
    'II. VIẾT (4 điểm)',
    'Phân tích bài thơ.',
    'HẾT',
  ]
  const exam = parseExam(htmlToDoc(lines.map((line) => `<p>${line}</p>`).join('')), [])
  const { rows } = proposeRows(exam, 'Ngữ văn 7', ['toan'])
  expect(pointsInHeadings(exam)).toEqual({})
  const groups = groupByTopic(rows).map(({ chapter, questions: [first] }) => [
    chapter,
    first.text,
    first.ownPoints,
  ])
  expect(groups).toEqual([
    ['Đọc hiểu', 'Câu 1. Nêu thể thơ.', 6],
    ['Viết', 'Phân tích bài thơ.', 4],
  ])
})

test('a subject without topics is sorted by the headings of its own paper', () => {
  const question = (n: number) => [`Câu ${n}. Sự kiện nào?`, 'A. 1 B. 2 C. 3 D. 4']
  const lines = [
    '<b>ĐỀ KIỂM TRA LỊCH SỬ 12</b>',
    ...['Chủ đề 1: Chiến tranh lạnh', ...question(1), ...question(2)],
    ...['<b>CHỦ ĐỀ 2. CÁCH MẠNG THÁNG TÁM</b>', ...question(3)],
    ...['<b>II. TỰ LUẬN</b>', 'Câu 4. (5 điểm) Trình bày ý nghĩa.'],
  ]
  const exam = parseExam(htmlToDoc(lines.map((line) => `<p>${line}</p>`).join('')), [])
  const groups = groupByTopic(proposeRows(exam, 'Lịch sử 12', ['toan']).rows)
  expect(
    groups.map(({ chapter, questions }) => [chapter, questions.map(({ number }) => number).join()]),
  ).toEqual([
    ['Chủ đề 1: Chiến tranh lạnh', '1,2'],
    ['CHỦ ĐỀ 2. CÁCH MẠNG THÁNG TÁM', '3'],
    ['Nội dung khác', '4'],
  ])

  const essay = proposeRows(exam, '', ['toan']).rows[3]
  rememberRows([{ ...essay, own: typedTopic(' Cách mạng ') }])
  const again = proposeRows(exam, '', ['toan']).rows
  expect(again.map(({ own }) => own?.topic)).toEqual([
    ...['Chủ đề 1: Chiến tranh lạnh', 'Chủ đề 1: Chiến tranh lạnh'],
    ...['CHỦ ĐỀ 2. CÁCH MẠNG THÁNG TÁM', 'Cách mạng'],
  ])
})

test('what stands above several parts is the topic of all their questions', () => {
  const part = [
    'A. TRẮC NGHIỆM (2 điểm)',
    'Câu 1. Năm nào?',
    'A. 1 B. 2 C. 3 D. 4',
    'B. TỰ LUẬN (3 điểm)',
    'Câu 1. Vì sao?',
  ]
  const lines = ['PHÂN MÔN LỊCH SỬ (5 điểm)', ...part, 'PHÂN MÔN ĐỊA LÍ (5 điểm)', ...part]
  const exam = parseExam(htmlToDoc(lines.map((line) => `<p><b>${line}</b></p>`).join('')), [])
  const { rows } = proposeRows(exam, 'Lịch sử và Địa lí 8', ['toan'])
  const [first, second] = ['PHÂN MÔN LỊCH SỬ', 'PHÂN MÔN ĐỊA LÍ']
  expect(rows.map(({ own }) => own?.topic)).toEqual([first, first, second, second])
})

test('an English paper has sections with letters, mistakes to find and words to fill in', () => {
  const html = [
    'A. PHONETICS (0.5 pt)',
    'I. Choose the odd one out.',
    '1. A. home\tB. nose\tC. some\tD. those',
    'B. GRAMMAR (1.5 pts)',
    'I. Find the mistake in each sentence.',
    '2. She <u>go</u> (A) to school <u>by</u> (B) bus <u>every</u> (C) day with <u>me</u> (D).',
    'II. Give the correct form.',
    '3. Life here is very ____. (PEACE)',
    'C. READING (1.0 pt)',
    '4. Where does Mai live?',
    '…'.repeat(40),
    'ANSWER KEY',
    '1. C\t2. A',
    '3. peaceful',
    'C. READING (1.0 pt)',
    '4. She lives near Sa Pa.',
  ]
  const exam = parseExam(htmlToDoc(html.map((line) => `<p>${line}</p>`).join('')), [])
  const { rows } = proposeRows(exam, 'Tiếng Anh 8', ['toan'])
  expect(exam.stray).toEqual([])
  expect(rows.map(({ type, answer, own }) => [type, answer, own?.topic])).toEqual([
    ['tn', 'C', 'PHONETICS'],
    ['tn', 'A', 'GRAMMAR'],
    ['tln', 'peaceful', 'GRAMMAR'],
    ['tl', '', 'READING'],
  ])
  expect(rows[1].text).toContain('go (A) to school by (B) bus')
  expect(rows[3].solution).toBe('<p>She lives near Sa Pa.</p>')
})

test('headings tell what their questions are worth', () => {
  const choices = '<p>A. 1 B. 2 C. 3 D. 4</p>'
  const html = `<p>I. TRẮC NGHIỆM (3 điểm)</p><p>Câu 1. a</p>${choices}<p>Câu 2. b</p>${choices}<p>II. TỰ LUẬN (7 điểm)</p><p>Câu 1. c</p>`
  expect(pointsInHeadings(parseExam(htmlToDoc(html), []))).toEqual({ tn: 1.5, tl: 7 })
  const own = `<p>I. ĐỌC HIỂU (6 điểm)</p><p>Câu 1. a</p>${choices}<p>Câu 2. b</p>${choices}<p>Câu 3. Vì sao? (2 điểm)</p><p>II. VIẾT (4 điểm)</p><p>Câu 4. Viết bài văn.</p>`
  const exam = parseExam(htmlToDoc(own), [])
  expect(pointsInHeadings(exam)).toEqual({ tn: 2, tl: 4 })
  expect(withoutHeadings({ tn: 2, ds: 1, tln: 0.5, tl: 3 }, exam, USUAL_POINTS)).toEqual({
    ...USUAL_POINTS,
    tl: 3,
  })
})

test('an exam may name its term and its year', () => {
  const named = ['KIỂM TRA GIỮA KỲ II NĂM HỌC', 'Đề cuối học kì 1', 'Đề kiểm tra 45 phút'].map(termNamedIn)
  expect(named).toEqual(['Giữa học kì II', 'Cuối học kì I', undefined])
  const years = ['NĂM HỌC 2027 - 2028 Môn: TOÁN', 'Năm học: 2026–2027', 'Năm 2026'].map(yearNamedIn)
  expect(years).toEqual(['2027–2028', '2026–2027', undefined])
})

test.each([
  ['2025-10-05', 'Giữa học kì I'],
  ['2026-01-05', 'Cuối học kì I'],
  ['2026-03-05', 'Giữa học kì II'],
  ['2026-05-05', 'Cuối học kì II'],
])('on %s the next test is %s', (day, term) => {
  expect(termOf(new Date(day))).toBe(term)
})
