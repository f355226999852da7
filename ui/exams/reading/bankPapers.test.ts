import { expect, test } from 'vitest'
import { buildDocument } from '../../bank/papers'
import type { BankQuestion } from '../../bank/record'
import { splitQuestions } from '../../bank/splitQuestions'
import { htmlToDoc } from '../../editor/document/html'
import type { QuestionType } from '../../editor/questions/questionType'
import { parseExam } from './parseExam'

const TEXTS: Record<QuestionType, [below: string, answer: string]> = {
  tn: [
    '<table class="plain" data-choices="4"><tbody><tr><td><p>A. 1</p></td><td><p>B. 2</p></td><td><p>C. 3</p></td><td><p>D. 4</p></td></tr></tbody></table>',
    'C',
  ],
  ds: ['<p>a) một</p><p>b) hai</p><p>c) ba</p><p>d) bốn</p>', 'ĐSSĐ'],
  tln: ['', '-2,5'],
  tl: ['', ''],
}

test.each([['tn', 'ds', 'tln', 'tl'], ['tn', 'tln'], ['tl']] as QuestionType[][])(
  'a paper of the bank is an exam with its parts, numbers and answers (%s %s %s %s)',
  (...types) => {
    const records = types.flatMap((type) =>
      [1, 2].map(
        (i): BankQuestion => ({
          id: `${type}${i}`,
          type,
          html: `<p><strong>Câu ${i * 7}.</strong> Câu hỏi số ${i} của phần ${type} về tiệm cận</p>${TEXTS[type][0]}`,
          answer: TEXTS[type][1],
          solution: '<p>Ta có x = 5.</p>',
        }),
      ),
    )
    const options = {
      groupByType: true,
      markAnswer: true,
      solutions: true,
      isExam: true,
      answerKey: true,
      title: 'Đề ôn tập',
    }
    const exam = parseExam(htmlToDoc(buildDocument(records, options)), [])
    const read = exam.parts.flatMap(({ qs }) => qs.map(({ type, number, answer }) => [type, number, answer]))
    expect(read).toEqual(types.flatMap((type) => [1, 2].map((number) => [type, number, TEXTS[type][1]])))
  },
)

test('questions that share a text are found again in the bank, each with its own answer', () => {
  const passage = `<p>${'Chiều, chiều rồi, một chiều êm ả như ru. '.repeat(60)}</p>`
  const asked = ['Ngôi kể nào?', 'Nhân vật nào?', 'Biện pháp nào?'].map(
    (question, i) => `<p>Câu ${i + 1}. ${question}</p>${TEXTS.tn[0]}<p>Đáp án: ${'BCD'[i]}</p>`,
  )
  const file = `<p>I. ĐỌC HIỂU</p><p>Đọc đoạn trích sau:</p>${passage}${asked.join('')}`
  const records = splitQuestions(file, 'Văn 11.docx').map((record, i) => ({ ...record, id: `${i}` }))
  for (const picked of [records, records.slice(1, 2)]) {
    const exam = parseExam(htmlToDoc(buildDocument(picked, {})), records)
    const read = exam.parts.flatMap(({ qs }) => qs.map(({ bank, answer }) => [bank?.id, answer]))
    expect(read).toEqual(picked.map(({ id, answer }) => [id, answer]))
  }
})

test('an essay of the bank is found again without its old points', () => {
  const file = '<p>II. TỰ LUẬN</p><p>Bài 1. (2 điểm) Giải phương trình.</p><p>Lời giải</p><p>x = 2</p>'
  const records = splitQuestions(file, 'Toán 9.docx').map((record) => ({ ...record, id: 'a' }))
  const exam = parseExam(
    htmlToDoc(buildDocument(records, { groupByType: true, withoutPoints: true })),
    records,
  )
  expect(exam.parts[0].qs[0].bank?.id).toBe('a')
})
