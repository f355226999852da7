import { expect, test } from 'vitest'
import { cleanSpeech } from './cleanSpeech'
import { parseLessonScript } from './parseLessonScript'
import { flattenLessonScript } from './timeline'
import type { LessonScript } from './types'

const read = (reply: string) => {
  const script = parseLessonScript(reply)
  if (typeof script === 'string') throw new Error(script)
  return script
}
const stepOf = (step: object) =>
  read(JSON.stringify({ qs: [{ steps: [{ say: 'a', ...step }] }] })).qs[0].steps[0]

test('a reply is read as AIs write it', () => {
  const script = read(`Đây là kịch bản:
\`\`\`json
{ "title": "Cực trị", "questions": [
  { "steps": [{ "noi": "Chào “cả nhà”", "write": "$y' = \\frac{1}{2} \\neq 0$, $\\sqrt{2}$", }] },
  "hết",
  { "q": "3", "title": "Dạng 2", "steps": [{ "emo": "happy" }, { "key": "Nhớ dấu" }] },
  { "q": 0, "steps": [{ "say": "Xong" }] } ] }
\`\`\`
Chúc thầy cô vui!`)
  expect(script).toEqual({
    title: 'Cực trị',
    intro: [],
    outro: [],
    qs: [
      {
        q: 1,
        title: '',
        steps: [{ say: 'Chào “cả nhà”', write: String.raw`$y' = \frac{1}{2} \neq 0$, $\sqrt{2}$` }],
      },
      { q: 3, title: 'Dạng 2', steps: [{ say: '', key: 'Nhớ dấu' }] },
      { q: 4, title: '', steps: [{ say: 'Xong' }] },
    ],
  })
})

test.each([
  ['Em chưa làm được ạ.', 'Không tìm thấy khối JSON'],
  ['{"title": "Cực trị", "qs": [{"steps": [{"say": "Một"}, {"say": "Ha', 'bị cắt giữa chừng'],
  ['{"title": "Cực trị", "qs": [{"steps": [{"emo": "happy"}]}]}', 'không có câu nào'],
])('a reply that is no lesson is refused: %s', (reply, reason) => {
  expect(parseLessonScript(reply)).toContain(reason)
})

test('the frame of a lesson has no questions, and talk alone for those who wait', () => {
  const wait = [{ say: 'Vào đi nào', emo: 'wink', write: 'x' }]
  expect(parseLessonScript(JSON.stringify({ wait }), { frame: true })).toMatchObject({
    title: 'Thầy Pembra lên sóng',
    qs: [],
    wait: [{ say: 'Vào đi nào', emo: 'wink' }],
  })
})

test.each([
  [{ ask: 'Chọn gì?' }, { ask: { text: 'Chọn gì?', sec: 15 } }],
  [{ ask: { text: 'Chọn gì?', sec: 90 } }, { ask: { text: 'Chọn gì?', sec: 60 } }],
  [{ ask: { sec: 9 }, fx: 'bang', emo: 'sad', fig: { type: 'photo', src: 'x' } }, {}],
  [{ reveal: 0 }, { reveal: '0' }],
  [
    { calc: { keys: '2 x² =', expr: '$2^2$', result: 4 } },
    { calc: { keys: ['2', 'x²', '='], expr: '2^2', result: '4' } },
  ],
  [{ theory: { lines: '1\n2\n\n3' } }, { theory: { title: 'Nhắc lại lý thuyết', lines: ['1', '2', '3'] } }],
  [{ model: { type: 'urn', red: 5, note: 'Bi' } }, { model: { type: 'urn', p: { red: 5 }, note: 'Bi' } }],
  [{ model: { type: 'urn', p: { red: 5, grey: 8 } } }, {}],
  [{ model: { type: 'rocket', p: {} } }, {}],
  [{ mark: { text: '$x$ = 2', k: 'star', w: 'here' } }, { mark: [{ t: 'x = 2', k: 'circle' }] }],
  [
    { mark: [{ t: 'a'.repeat(81) }, ...'12345'].map((t) => (typeof t === 'string' ? { t } : t)) },
    { mark: [...'1234'].map((t) => ({ t, k: 'circle' })) },
  ],
])('a step keeps what makes sense: %j', (raw, kept) => {
  expect(stepOf(raw)).toEqual({ say: 'a', ...kept })
})

test.each([
  ['Thầy giáo miền Nam, giọng trầm ấm: (cười) Ừm, chào cả nhà...', 'chào cả nhà.'],
  ['Cô giáo trẻ, giọng vui vẻ: Chào cả nhà!', 'Chào cả nhà!'],
  ['đồng biến trên đoạn [0; 2] nhé', 'đồng biến trên đoạn [0; 2] nhé'],
  ['Đáp án là *B* nha, **rất** dễ', 'Đáp án là B nha, rất dễ'],
  ['[nhấn mạnh] Dấu trừ! *cười lớn* Nhớ chưa (nói nhỏ)?', 'Dấu trừ! Nhớ chưa?'],
  ['Hàm số (nói cách khác là y theo x) có $x^2$…', 'Hàm số (nói cách khác là y theo x) có x bình phương.'],
  ['Ta có $\\frac{SA}{AC}=1$ nhé', 'Ta có S A phần A C bằng 1 nhé'],
  ['Ta có \\frac{1}{2} giờ', 'Ta có 1 phần 2 giờ'],
  [
    'Thầy tìm miền xác định trước nhé: x phải khác một.',
    'Thầy tìm miền xác định trước nhé: x phải khác một.',
  ],
  ['Tính 2*3*4 nào… ờ, hai mươi tư', 'Tính 2*3*4 nào, hai mươi tư'],
])('speech loses what is not to be read aloud: %s', (written, spoken) => {
  expect(cleanSpeech(written)).toBe(spoken)
})

test('the timeline counts steps inside their question', () => {
  const steps = (count: number) => Array.from({ length: count }, () => ({ say: 'a' }))
  const script: LessonScript = {
    title: '',
    wait: steps(2),
    intro: steps(1),
    qs: [2, 1].map((count) => ({ q: 1, title: '', steps: steps(count) })),
    outro: steps(1),
  }
  const places = flattenLessonScript(script).map(({ part, qi, si, newQ = '' }) =>
    `${part} ${qi} ${si} ${newQ}`.trim(),
  )
  expect(places).toEqual([
    'wait -1 0',
    'wait -1 1',
    'intro -1 0',
    'q 0 0 true',
    'q 0 1 false',
    'q 1 0 true',
    'outro -1 0',
  ])
})
