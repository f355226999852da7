import { expect, test } from 'vitest'
import { renderStepFigure } from './figures'
import { normalizeScriptStep } from './parseLessonScript'
import { buildLessonPrompt, type LessonPromptOptions } from './prompt'
import { LESSON_FIGURE_KINDS, REAL_WORLD_MODEL_TYPES } from './types'

const questions = [
  { html: '<p>Câu 1. Một thầy lấy 2 viên bi.</p>', type: 'tn', answer: 'B', solution: '<p>Chọn B.</p>' },
  { html: '<p>Câu 2. Tính.</p>', type: 'tl' },
] as const
const prompt = (options: Partial<LessonPromptOptions> = {}) =>
  buildLessonPrompt(questions, { grade: 'lớp 12', who: 'thay', depth: 'vua', ...options })

test.each<[Partial<LessonPromptOptions>, string[], string[]]>([
  [{}, ['5–8 bước mỗi câu', '"qs"', '2–3 bước tổng kết, dặn dò', 'đủ 2 câu'], ['"wait"', 'TRÌNH TỰ GIẢNG']],
  [{ target: 19, depth: 'ky' }, ['7–12 bước mỗi câu'], ['GIẢNG KỸ NHƯNG GỌN']],
  [{ target: 20, waitMin: 5, nTotal: 5 }, ['khoảng 2 phút', 'khoảng 1200 ký tự', 'trong 5 phút CHỜ'], []],
  [{ target: 60, nTotal: 4 }, ['khoảng 13 phút', 'khoảng 7500 ký tự'], []],
  [
    { mode: 'one', qIndex: 2, nTotal: 3 },
    ['CÂU 2 trong buổi live gồm 3 câu', '{ "q": 2,'],
    ['câu cuối', '"outro"'],
  ],
  [{ mode: 'one', qIndex: 3, nTotal: 3 }, ['câu sau – đây là câu cuối)'], []],
  [{ mode: 'frame', note: 'Chọc vui 12A1' }, ['"outro"', 'giáo viên: Chọc vui 12A1'], ['"qs": [']],
])('an AI is asked for what the teacher wants: %j', (options, holds, lacks) => {
  const text = prompt(options)
  for (const words of holds) expect(text).toContain(words)
  for (const words of lacks) expect(text).not.toContain(words)
})

test('the exam stands at the end, with what it says of its answers', () => {
  expect(prompt().split('ĐỀ BÀI ')[1]).toBe(`(2 câu, lớp 12)
### Câu 1 (trắc nghiệm 4 phương án; đáp án đề cho: B)
Một thầy lấy 2 viên bi.
Lời giải có sẵn trong đề (tham khảo, kiểm tra lại): Chọn B.

### Câu 2 (tự luận)
Tính.`)
})

test('a woman speaks of herself as one, and the exam stays as it is', () => {
  const [rules, exam] = prompt({ who: 'co' }).split('ĐỀ BÀI ')
  expect(rules).toMatch(/"Cô Pembra" – cô giáo Toán[\s\S]*"cô giáo live"[\s\S]*xưng "cô"/)
  expect(rules).not.toMatch(/(?<!\p{L})thầy(?!\p{L})/u)
  expect(exam).toContain('Một thầy lấy')
})

test('what the prompt shows as an example can be read and drawn', () => {
  const examples = [...prompt().matchAll(/^\{"type".*?\}(?= – )/gm)].map(([json]) => JSON.parse(json))
  const models = examples.filter(({ p }) => p)
  const figures = examples.filter(({ src }) => src)
  expect(models.map(({ type }) => type)).toEqual(REAL_WORLD_MODEL_TYPES)
  expect(figures.map(({ type }) => type).sort()).toEqual([...LESSON_FIGURE_KINDS].sort())
  for (const model of models) expect(normalizeScriptStep({ say: 'a', model })?.model).toEqual(model)
  for (const fig of figures) expect(renderStepFigure(fig)).toContain('<svg')
})
