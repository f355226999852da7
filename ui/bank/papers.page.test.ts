import { beforeEach, expect, test } from 'vitest'
import { PAGE_BREAK } from '../common/html'
import { htmlToDoc } from '../editor/document/html'
import { addHtmlToBank } from './addHtmlToBank'
import { bankAll, bankClear } from './bank'
import { buildAnswerDocument, buildDocument, writeDocument } from './papers'
import { keepTogether } from './passages'
import { elementText, parseHtml } from './reading/text'
import type { BankQuestion } from './record'

const record = (
  type: BankQuestion['type'],
  answer?: string,
  more: Partial<BankQuestion> = {},
): BankQuestion => ({
  id: type,
  type,
  html: `<p><b>Câu <i>1</i>2.</b> Hỏi ${type}</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>`,
  answer,
  ...more,
})
const linesOf = (html: string) => [...parseHtml(html).querySelectorAll('h1, h2, p')].map(elementText)

test('a paper numbers its questions anew in every part, and has its key on a page of its own', () => {
  const records = [record('tl'), record('tn', 'B', { solution: '<p>Câu 7. Vì thế</p>' }), record('tn')]
  const html = buildDocument(records, {
    groupByType: true,
    answerKey: true,
    solutions: true,
    markAnswer: true,
  })
  expect(linesOf(html).filter((line) => !/^[A-D]\./.test(line))).toEqual([
    'PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn',
    'Câu 1. Hỏi tn',
    'Lời giải.',
    'Vì thế',
    'Câu 2. Hỏi tn',
    'PHẦN IV. Tự luận',
    'Câu 1. Hỏi tl',
    'BẢNG ĐÁP ÁN TRẮC NGHIỆM',
    ...['1', '2', 'B', ''],
  ])
  expect(html).toContain(`${PAGE_BREAK}<h2>BẢNG ĐÁP ÁN`)
  expect(html).toMatch(/<span class="ans-key"[^>]*>B\.</)
  expect(linesOf(buildDocument(records, { startAt: 11 })).filter((line) => line.startsWith('Câu'))).toEqual([
    'Câu 11. Hỏi tl',
    'Câu 12. Hỏi tn',
    'Câu 13. Hỏi tn',
  ])
  const weighed = record('tl', '', { html: '<p><b>Bài 3.</b> (2,5 điểm) Giải phương trình.</p>' })
  expect(linesOf(buildDocument([weighed], { withoutPoints: true }))).toEqual(['Câu 1. Giải phương trình.'])
  const english = record('tn', 'A', { lang: 'en', html: '<p><b>35.</b> Which skill?</p>' })
  expect(linesOf(buildDocument([english], {}))).toEqual(['Question 1. Which skill?'])
})

test('a long paper is the same when it is written piece by piece, and can be stopped on the way', async () => {
  const records = Array.from({ length: 1000 }, () => record('tn', 'B'))
  const options = { title: 'Ôn tập', answerKey: true, markAnswer: true }
  const work = new AbortController()
  const shares: number[] = []
  const doc = await writeDocument(records, options, (share) => shares.push(share), work.signal)
  expect(doc).toEqual(htmlToDoc(buildDocument(records, options)))
  expect(shares.length).toBeGreaterThan(0)
  const stopped = writeDocument(records, options, () => work.abort(), work.signal)
  await expect(stopped).rejects.toThrow('aborted')
})

test('a text that questions share stands once above them, and names them by their new numbers', () => {
  const asked = (gaps: string, words: string) =>
    record('tn', 'A', {
      lang: 'en',
      html: `<p><strong>Question 9.</strong></p><p>Read the text and indicate what best fits the blank (?).</p><p>${gaps}</p><p>${words}</p>`,
    })
  const records = [
    asked('We ___ (?) ___ it.', 'A. do B. be'),
    record('tn', 'B', { lang: 'en', html: '<p>3. What? A. 1 B. 2</p>' }),
    asked('We (?) ___ ___ it.', 'A. can B. see'),
  ]
  expect(linesOf(buildDocument(keepTogether(records), {}))).toEqual([
    'Read the text and indicate what best fits each of the numbered blanks from 1 to 2.',
    'We (2) ___ (1) ___ it.',
    'Question 1. A. do B. be',
    'Question 2. A. can B. see',
    'Question 3. What? A. 1 B. 2',
  ])
})

test('an answer document speaks the language of its questions', () => {
  const english = [
    record('tln', '<3', { lang: 'en', solution: '<p>Question 12. So</p>' }),
    record('tn', '', { lang: 'en' }),
  ]
  expect(linesOf(buildAnswerDocument(english, { solutions: true }))).toEqual([
    'ANSWER KEY – Worksheet',
    ...['1', '2', '<3', '—'],
    'EXPLANATIONS',
    'Question 1. Answer: <3',
    'So',
  ])
})

beforeEach(bankClear)

test('questions of the open document come into the bank once, with the answers in their boxes', async () => {
  const html =
    '<p data-ans="0,5">Câu 1. Tính xác suất để gieo được mặt sấp</p><p>Câu 2. Thủ đô của nước Lào là</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>'
  expect(await addHtmlToBank(html, 'Bài đang soạn')).toEqual({ found: 2, added: 2, dup: 0, noAnswer: 1 })
  expect(await addHtmlToBank(html, 'Bài đang soạn')).toEqual({ found: 2, added: 0, dup: 2, noAnswer: 0 })
  expect((await bankAll()).map(({ answer, type }) => [type, answer]).sort()).toEqual([
    ['tln', '0,5'],
    ['tn', undefined],
  ])
})
