import { expect, test } from 'vitest'
import type { TopicSet } from '../topicSets/topicSets'
import { buildAiImportPrompt } from './aiPrompt'
import { type AiImportContext, itemIn, normalizeAiQuestions } from './aiQuestions'
import { aiQuestionToRecord } from './aiRecord'
import { parseAiReply } from './aiReplies'

const SAT: TopicSet = {
  id: 'sat',
  name: 'SAT Math',
  lang: 'en',
  groups: [{ name: 'Algebra', topics: ['Linear functions', 'Linear inequalities'] }],
  createdAt: 0,
}
const programme: AiImportContext = { mode: 'vn' }

const REPLY = String.raw`Dạ, đây là kết quả ạ:
${'```'}json
{"source": "Đề 1", "questions": [
  {"no": "1", "type": "mcq", "stem": "Tính $\frac{1}{2}$ của \$25<br>| x | 1 |<br>| --- | --- |<br>| y | $|a|$ |", "options": ["A. 3", "B. $4$", "(C) 5", "D. 6"],
   "answer": "(b)", "topic": "12-1-1", "difficulty": "Thông hiểu", "figure": {"page": 2, "box": [1, 2, "3", 4]}},
  {"number": 2, "type": "tf", "question": "Xét <img src=x onerror=alert(1)>", "statements": ["a) đúng", "b) sai", "c) sai", "d) đúng"], "answer": "TFFT", "answer_source": "solved"},
  {"no": "3", "type": "mcq", "stem": "Giá trị", "options": ["3", "4", "5"], "answer": "5"}
], "next": 4}
${'```'}
Thầy nhắn "tiếp" nhé!`

test('a reply becomes questions to look at, and records', () => {
  const { questions, ...reply } = parseAiReply(REPLY)
  expect(reply).toEqual({ source: 'Đề 1', next: 4, errors: [] })
  const items = normalizeAiQuestions(questions, programme)
  expect(items.map(({ no, type, answer, level, issues }) => [no, type, answer, level, issues])).toEqual([
    ['1', 'tn', 'B', 'TH', ['cần gắn hình']],
    ['2', 'ds', 'ĐSSĐ', null, ['chưa có chủ đề', 'đáp án do AI tự giải']],
    ['3', 'tn', 'C', null, ['chưa có chủ đề']],
  ])
  const records = items.map((item) => aiQuestionToRecord(item, programme, 'Đề 1', 'vi', 5))
  expect(records[0].html).toMatch(
    /^<p><strong>Câu 1\.<\/strong> Tính <span .*\\frac\{1\}\{2\}.* của \$25<\/p><table>/,
  )
  expect(records[0].html.match(/<td>/g)).toHaveLength(8)
  expect(records[0].text).toMatch(/^Câu 1\. Tính \\frac\{1\}\{2\} của \$25 x 1 y \|a\|/)
  expect(records[0]).toMatchObject({
    grade: 12,
    chapterId: '12-1',
    answer: 'B',
    answerOk: true,
    manual: true,
  })
  expect(records[1]).toMatchObject({ answer: 'ĐSSĐ', answerOk: false, origin: 'ai' })
  expect(records[1].html).not.toContain('<img')
  expect(records[1].html).toContain('<p>a) đúng</p>')
  expect(aiQuestionToRecord(items[0], programme, 'Đề 1', 'vi').id).toBe(records[0].id)
})

test('lists with letters, answers beside their statements and labels that were copied along', () => {
  const { questions } = parseAiReply(`[
    {"type": "trắc nghiệm", "stem": "**Câu 7.** Tính **nhanh**", "options": {"A": "1", "B": "4"}, "answer": "Đáp án: B. 4"},
    {"type": "tf", "stem": "Xét", "statements": [{"text": "x", "answer": true}, {"text": "y", "answer": "Sai"}, {"text": "z", "answer": false}, {"text": "t", "answer": true}]},
    {"type": "tf", "stem": "Xét", "statements": ["x", "y", "z", "t"], "answer": {"a": true, "b": false, "c": "Sai", "d": "Đúng"}},
    {"type": "short", "stem": "Tính", "answer": "$-\\\\frac{5}{2}$ ; $-2{,}5$"},
    {"type": "short", "stem": "Tính", "answer": "$2\\\\frac{1}{2}$"},
    {"type": "mcq", "stem": "What is it?", "options": ["The dog", "A cat", "A bird", "An ant"], "answer": "A bird"}
  ]`)
  const items = normalizeAiQuestions(questions, programme)
  expect(items.map(({ answer }) => answer)).toEqual([
    'B',
    'ĐSSĐ',
    'ĐSSĐ',
    '-5/2 ; -2,5',
    '$2\\frac{1}{2}$',
    'C',
  ])
  expect(items[0]).toMatchObject({ stemHtml: '<p>Tính <b>nhanh</b></p>', options: ['1', '4'] })
  expect(items[1].statements).toEqual(['x', 'y', 'z', 't'])
})

test('true and false are understood however an AI writes them', () => {
  const answers = [
    'ĐSSĐ',
    'a) Đúng, b) Sai, c) Sai, d) Đúng',
    'a-Đ, b-S, c-S, d-Đ',
    'True, False, False, True',
    ['Đ', 'S', 'S', 'Đ'],
    [true, false, false, true],
  ]
  const questions = answers.map((answer) => ({ stem: 'Xét', type: 'tf', answer }))
  expect(new Set(normalizeAiQuestions(questions, programme).map(({ answer }) => answer))).toEqual(
    new Set(['ĐSSĐ']),
  )
})

test.each([
  ['Xin lỗi, tôi không thể giúp.', 0, null, []],
  ['```json\n{"questions": []}\n```', 0, null, ['không có câu hỏi nào']],
  ['```json\n{"q": tạm}\n```\n```json\n[{"stem": "a"}]\n```', 1, null, ['lỗi cú pháp']],
  ['{"questions": [{"no": "7", "stem": "a"}, {"no": "8", "stem": "b', 1, 8, ['bị cắt']],
])('of the reply %j the teacher hears what is missing', (text, count, next, errors) => {
  const reply = parseAiReply(text)
  expect(reply.questions).toHaveLength(count)
  expect(reply.next).toBe(next)
  expect(reply.errors).toEqual(errors.map((error) => expect.stringContaining(error)))
})

test('the prompt names the topics to choose from, and shows a reply that can be read', () => {
  const prompt = buildAiImportPrompt({ mode: 'vn', grades: [9], source: 'Đề "A"', pairFiles: true })
  expect(prompt).toMatch(/\n {2}9-1-1 \| /)
  expect(prompt).not.toMatch(/\n {2}12-/)
  const [sample] = normalizeAiQuestions(parseAiReply(prompt).questions, programme)
  expect(sample).toMatchObject({ type: 'tn', answer: 'B', topic: '9-1-1', issues: [] })

  const context: AiImportContext = { mode: 'set', set: SAT }
  expect(buildAiImportPrompt(context)).toContain('\n  Algebra › Linear inequalities\n')
  expect(itemIn(sample, context).issues).toEqual(['chưa có chủ đề'])
  expect(aiQuestionToRecord(sample, context, 'SAT', 'en')).not.toHaveProperty('setTopic')
  const [item] = normalizeAiQuestions([{ stem: 'x', topic: 'linear functions', difficulty: 'hard' }], context)
  expect(aiQuestionToRecord(item, context, 'SAT', 'en')).toMatchObject({
    type: 'tln',
    level: 'VD',
    set: 'sat',
    setTopic: 'Algebra › Linear functions',
    lang: 'en',
    topicId: null,
  })
})
