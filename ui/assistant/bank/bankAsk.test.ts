import { expect, test } from 'vitest'
import { CHAPTER_INDEX, TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import type { BankQuestionMeta, CognitiveLevel } from '../../bank/record'
import type { QuestionType } from '../../editor/questions/questionType'
import { readBankAsk } from './askByTopic'
import { type BankAsk, isBankAsk } from './bankAsk'
import { filterBank, pickQuestions } from './pickQuestions'

/** What was understood, in short. */
function understood(text: string): string {
  if (!isBankAsk(text)) return '–'
  const ask = readBankAsk(text, ['toan'])
  return (ask.parts ?? [ask]).map(inShort).join(' + ')
}

function inShort({
  counts,
  total,
  topicIds,
  chapterIds,
  grade,
  levels,
  text: words,
  target,
  ruledOut,
}: BankAsk): string {
  const { types = [], levels: others = [], topicIds: topics = [] } = ruledOut ?? {}
  const out = [...types, ...others, ...topics.map((id) => TOPIC_INDEX.get(id)!.topic.name)].join(' ')
  return [
    Object.entries(counts)
      .map(([type, count]) => count + type)
      .join(' ') || total,
    ...topicIds.map((id) => TOPIC_INDEX.get(id)!.topic.name),
    ...chapterIds.map((id) => CHAPTER_INDEX.get(id)!.id),
    words,
    grade && `lớp ${grade}`,
    ...levels,
    target === 'new' ? '' : target,
    out && `–${out}`,
  ]
    .filter(Boolean)
    .join(', ')
}

test.each([
  ['soạn 12 câu trắc nghiệm và 4 câu đúng sai tích phân lớp 12', '12tn 4ds, Tích phân, lớp 12'],
  ['soan 20 cau tn tich phan lop 12', '20tn, Tích phân, lớp 12'],
  ['tạo đề 12-4-6 lớp 12', '12tn 4ds 6tln, lớp 12'],
  ['đề 12-4-6 lớp 12', '12tn 4ds 6tln, lớp 12'],
  ['đề ngày 12-4-25 lớp 12', '–'],
  ['soạn đề cấu trúc 2025 lớp 12', '12tn 4ds 6tln, lớp 12'],
  ['bốc 10 câu mức vận dụng về tích phân rồi chèn vào bài', '10, Tích phân, VD, insert'],
  ['lấy 5 câu vận dụng cao tích phân cho học sinh thi online', '5, Tích phân, VDC, online'],
  ['tạo 10 câu khối 12', '10, lớp 12'],
  ['15 câu để ôn tập', '15'],
  ['15 cau de on tap', '15'],
  ['cho mình 5 câu dễ về số phức', '5, số phức, NB'],
  ['soạn mười câu trắc nghiệm tích phân lớp 11', '10tn, Tích phân'],
  ['soạn mười hai câu trắc nghiệm và hai mươi lăm câu đúng sai', '12tn 25ds'],
  ['lấy hai câu tự luận nữa', '2tl'],
  ['lấy 5 câu khó nhất trong kho', '5, VDC'],
  ['soạn 10 câu hàm số', '10, hàm số'],
  ['soạn 10 câu bất phương trình lớp 9', '10, Bất phương trình bậc nhất một ẩn, lớp 9'],
  ['soạn 10 câu hình học lớp 6', '10, 6-4, 6-5, 6-8, lớp 6'],
  ['soạn 10 câu hình học không gian lớp 11', '10, 11-4, 11-7, lớp 11'],
  ['soạn 10 câu vecto lop 12', '10, 12-2, lớp 12'],
  ['soạn 10 câu hình không gian lớp 11', '10, 11-4, 11-7, lớp 11'],
  ['soạn 10 câu phương trình bậc hai lớp 9', '10, Phương trình bậc hai một ẩn, lớp 9'],
  ['soạn 10 câu chương 4 lớp 12', '10, 12-4, lớp 12'],
  ['soạn 12 trắc nghiệm 4 đúng sai lớp 12', '12tn 4ds, lớp 12'],
  ['tạo 20 câu ôn tập học kì 1 lớp 12', '20, 12-1, 12-2, 12-3, lớp 12'],
  [
    'soạn 10 câu khảo sát và 5 câu tích phân lớp 12',
    '10, Khảo sát, đồ thị hàm số, lớp 12 + 5, Tích phân, lớp 12',
  ],
  [
    'soạn 20 câu gồm 12 câu trắc nghiệm, 3 câu đúng sai tích phân và 5 câu số phức khó',
    '12tn, Tích phân + 3ds, Tích phân + 5, số phức, VDC',
  ],
  [
    'soạn 5 câu xác suất lớp 11, 10 câu nhận biết tích phân lớp 12',
    '5, 11-8, lớp 11 + 10, Tích phân, lớp 12, NB',
  ],
  ['soạn 10 câu trắc nghiệm và 5 câu tự luận tích phân', '10tn 5tl, Tích phân'],
  ['soạn 12 tn nguyên hàm và 4 ds tích phân mức vận dụng', '12tn, Nguyên hàm, VD + 4ds, Tích phân, VD'],
  ['soạn 10 câu số nguyên tố lớp 6', '10, Số nguyên tố, lớp 6'],
  ['soạn 10 câu giới hạn dãy số', '10, Giới hạn của dãy số'],
  ['soạn 10 câu bất phương trình bậc hai k10', '10, Dấu tam thức bậc hai, BPT bậc hai, lớp 10'],
  ['soạn 20 câu lớp 12 không có tự luận', '20, lớp 12, –tl'],
  ['không lấy tự luận và đúng sai, soạn 20 câu lop12', '20, lớp 12, –tl ds'],
  ['soạn 20 câu lớp 12 trừ phần tích phân', '20, lớp 12, –Tích phân'],
  ['soạn 10 câu không phải trắc nghiệm chương vectơ lớp 10', '10, 10-4, lớp 10, –tn'],
  ['đề 12 câu trộn đều các chương lớp 12', '12, lớp 12'],
  ['soạn 20 câu lớp 12, đừng lấy câu khó', '20, lớp 12, –VDC'],
  ['soạn 5 câu phép cộng, trừ phân số lớp 6', '5, Phép cộng và phép trừ phân số, lớp 6'],
  ['soan 5 cau dung sai lang tru khoi 11', '5ds, lang tru, lớp 11'],
  ['soạn câu hỏi', '–'],
  ['tìm mã đề', '–'],
])('%s', (text, meaning) => {
  expect(understood(text)).toBe(meaning)
})

test('questions of a subject without topics are found by the name of their file', () => {
  const question = (id: string, source: string, text = '') =>
    ({ id, type: 'tn', grade: 12, answer: 'A', source, text }) as BankQuestionMeta
  const bank = [
    question('history', 'Đề Sử 12.docx', 'Ai đọc Tuyên ngôn?'),
    question('geography', 'Địa lí 12 cuối kì.docx', 'Sông nào dài nhất?'),
    question('physics', 'Lí 12.docx', 'Vận tốc là gì?'),
  ]
  const found = (text: string) => filterBank(bank, readBankAsk(text, ['ly', 'hoa'])).map(({ id }) => id)
  expect(found('soạn 10 câu lịch sử lớp 12')).toEqual(['history'])
  expect(found('soạn 10 câu môn địa lí lớp 12')).toEqual(['geography'])
})

test('every question of a paper is what was asked for, those with an answer first', () => {
  const question = (id: string, type: QuestionType, level: CognitiveLevel, more = {}) =>
    ({ id, type, level, topicId: '12-4-2', grade: 12, answer: 'A', text: '', ...more }) as BankQuestionMeta
  const bank = [
    question('hard', 'tn', 'VD'),
    question('easy', 'tn', 'NB'),
    question('open', 'tn', 'NB', { answer: '' }),
    question('other type', 'tl', 'NB'),
    question('other topic', 'tn', 'NB', { topicId: '12-1-1' }),
    question('faulty', 'tn', 'NB', { bad: 'x' }),
  ]
  const draw = (text: string) => {
    const ask = readBankAsk(text, ['toan'])
    const { qs, short } = pickQuestions(filterBank(bank, ask), ask)
    return [...qs.map(({ id }) => id), ...short]
  }
  expect(draw('soạn 2 câu trắc nghiệm tích phân lớp 12')).toEqual(['easy', 'hard'])
  expect(draw('soạn 1 câu tích phân vận dụng và 3 câu tính đơn điệu lớp 12')).toEqual([
    'hard',
    'other topic',
    'chỉ có 1/3 câu tính đơn điệu của hàm số',
  ])
  expect(draw('soạn 9 câu lớp 12 không có tự luận, trừ câu vận dụng').sort()).toEqual([
    'chỉ có 3/9 câu',
    'easy',
    'open',
    'other topic',
  ])
  expect(draw('soạn 9 câu trắc nghiệm tích phân vận dụng')).toEqual(['hard', 'trắc nghiệm: chỉ có 1/9 câu'])
})
