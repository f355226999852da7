import { expect, test } from 'vitest'
import { TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import type { BankQuestion } from '../../bank/record'
import { USUAL_POINTS } from '../dossier/dossier'
import { plannedQuestions } from '../matrix/matrix'
import { type Outline, outlineForms, outlineHtml } from './outline'

const question = (id: string, answer: string, type: BankQuestion['type'] = 'tn') =>
  ({ id, type, answer, html: `<p>Câu 7. Bài ${id}</p>`, topicId: '12-1-1' }) as BankQuestion

const OUTLINE: Outline = {
  header: {
    school: 'Trường A',
    term: 'Cuối học kì I',
    year: '2026–2027',
    subject: 'Toán',
    grade: 12,
    minutes: 90,
  },
  term: 1,
  points: USUAL_POINTS,
  chapters: ['Hàm số'],
  planned: plannedQuestions([{ topicId: '12-1-1', type: 'tn', level: 'B', count: 1 }]),
  papers: ['x', 'y'].map((id) => [{ record: question(id, 'D'), level: 'B' }]),
  exercises: ['12-1-1', '12-4-1'].map((id, i) => ({
    topic: TOPIC_INDEX.get(id)!,
    questions: [question(`a${i}`, 'A'), question(`b${i}`, '2,5', 'tln')],
  })),
}

const textOf = (markup: string, type: DOMParserSupportedType = 'text/html') =>
  new DOMParser()
    .parseFromString(markup.replace(/<\/(?:p|h\d|w:p)>/g, '$& '), type)
    .documentElement.textContent!.replace(/\s+/g, ' ')

test('an outline numbers its exercises through all topics, and its key says the same', () => {
  expect(textOf(outlineHtml(OUTLINE))).toMatch(
    new RegExp(
      [
        'PHẦN 3. BÀI TẬP.*Chuyên đề: Tính đơn điệu của hàm số Câu 1. Bài a0 Câu 2. Bài b0',
        'Chuyên đề: Nguyên hàm Câu 3. Bài a1 Câu 4. Bài b1',
        'ĐỀ MINH HỌA SỐ 1 Thời gian làm bài: 90 phút.*Câu 1. Bài x.*ĐỀ MINH HỌA SỐ 2.*Câu 1. Bài y',
        'PHẦN 4. ĐÁP ÁN.*Câu 1 2 Đáp án A 2,5.*Câu 3 4 Đáp án A 2,5.*ĐÁP ÁN ĐỀ MINH HỌA SỐ 2.*Câu 1 Đáp án D',
      ].join('.*'),
    ),
  )
  expect(textOf(outlineForms(OUTLINE))).toMatch(
    /TRƯỜNG A ĐỀ CƯƠNG ÔN TẬP HỌC KÌ I – NĂM HỌC 2026–2027 .*PHẦN 1\..*MA TRẬN.*PHẦN 2\..*C1/,
  )
})
