import { expect, test } from 'vitest'
import { essayPrompt, readAiEssay } from './aiEssay'
import type { EssayExam } from './essayExam'

test('the sample in the prompt is read as an exam', () => {
  const prompt = essayPrompt({ grade: 'lớp 9', hasKey: false, note: '' })
  const exam = readAiEssay(prompt.slice(prompt.indexOf('mẫu:'))) as EssayExam
  expect([exam.title, exam.minutes, exam.notes]).toEqual(['Đề tuyển sinh lớp 10 – Môn Toán', 120, []])
  expect(exam.questions[0].parts[0].steps[1]).toMatchObject({
    text: 'Vậy Q=(√(x)-2)/(3√(x))',
    points: 0.25,
    keys: ['Q=(√x-2)/(3√x)'],
  })
})

test('a reply as AIs write it: LaTeX with one backslash, points as text, questions without parts, labels that repeat', () => {
  const reply = String.raw`Đây là kết quả: {"questions": [
    {"no": 1, "points": "1,5 điểm", "stem": "**Cho** $x \neq 0$ và $\frac{1}{2} \times x$.", "solution": "Ta có:\nVậy $x=1$",
     "rubric": [{"content": "$x=1$", "p": "0,25", "expect": ["a","b","c","d","e"]},]},
    {"no": 1, "parts": [{"label": "a)", "rubric": []}, {"label": "(A)"}]}]}`
  const exam = readAiEssay(reply) as EssayExam
  const [first, second] = exam.questions
  expect([first.id, second.id, first.want, exam.minutes]).toEqual(['c1', 'c1-2', 1.5, 120])
  expect(first.text).toBe('Cho x ≠ 0 và (1)/(2) × x.')
  expect(first.parts).toMatchObject([
    {
      label: '',
      solution: 'Ta có:\nVậy x=1',
      steps: [{ text: 'x=1', points: 0.25, keys: ['a', 'b', 'c', 'd'] }],
    },
  ])
  expect(second.parts.map(({ label }) => label)).toEqual(['a', 'a2'])
})

test.each(['Xin lỗi, tôi không đọc được ảnh.', '{"title": "Đề"}'])('"%s" is no exam', (reply) =>
  expect(typeof readAiEssay(reply)).toBe('string'),
)
