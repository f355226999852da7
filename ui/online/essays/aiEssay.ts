import { readAiJson } from '../../common/aiReply'
import { formatDecimal } from '../../common/numbers'
import { latexTextToHtml } from '../../editor/math/latexTextToHtml'
import { type EssayExam, type EssayPart, type EssayQuestion, type EssayStep, parsePoints } from './essayExam'
import { linesOf, lineText } from './schemeLines'

export const AI_GRADES = ['THCS (thi vào lớp 10)', 'lớp 9', 'lớp 8', 'lớp 7', 'lớp 6', 'THPT'] as const

export interface AiRequest {
  grade: (typeof AI_GRADES)[number]
  /** The file holds the solutions or the marking scheme too. */
  hasKey: boolean
  note: string
}

const SAMPLE = {
  title: 'Đề tuyển sinh lớp 10 – Môn Toán',
  minutes: 120,
  questions: [
    {
      no: 1,
      points: 1.5,
      stem: 'Cho biểu thức $Q=\\frac{x-4}{3(x+2\\sqrt{x})}$ với $x>0$.',
      parts: [
        {
          label: 'a',
          points: 0.5,
          stem: 'Rút gọn $Q$.',
          solution: '$x-4=(\\sqrt{x}-2)(\\sqrt{x}+2)$ nên $Q=\\frac{\\sqrt{x}-2}{3\\sqrt{x}}$.',
          rubric: [
            { step: 'Phân tích $x-4=(\\sqrt{x}-2)(\\sqrt{x}+2)$', points: 0.25, expect: [] },
            { step: 'Vậy $Q=\\frac{\\sqrt{x}-2}{3\\sqrt{x}}$', points: 0.25, expect: ['Q=(√x-2)/(3√x)'] },
          ],
        },
      ],
    },
  ],
}

/** What an AI is told that gets an exam as a PDF file or a photograph. */
export function essayPrompt({ grade, hasKey, note }: AiRequest): string {
  const rules = [
    'Chép nguyên văn từng câu, từng ý (a, b, c…), công thức viết LaTeX giữa hai dấu $, ví dụ $\\frac{1}{2}$. Không tóm tắt, không sửa đề.',
    hasKey
      ? 'Lời giải và điểm theo đúng hướng dẫn chấm trong file; ý nào file thiếu thì bạn giải và chia điểm.'
      : `Giải chi tiết mọi ý: đúng, chặt chẽ, hợp trình độ học sinh ${grade === AI_GRADES[0] ? 'lớp 9' : grade}, rồi tự lập hướng dẫn chấm.`,
    '"rubric" chia mỗi ý thành các bước như hướng dẫn chấm của Sở: mỗi bước một việc kiểm tra được (đặt điều kiện, biến đổi, kết quả trung gian, kết luận…). Điểm mỗi bước là bội của 0.25; các bước cộng đúng điểm của ý, các câu cộng đúng điểm toàn bài.',
    '"expect" của mỗi bước: 0–3 kết quả then chốt của bước đó, viết dạng gõ bàn phím (không LaTeX): √(x) là căn, ^ là mũ, (a)/(b) là phân số, vec(AB) là vectơ. Ví dụ ["Q=(√x-2)/(3√x)"], ["x=-1"], ["m=1", "m=-3"]. Bước chứng minh/lập luận không có kết quả số thì để [].',
    'Câu hình học: đề có hình thì ghi "(Đề có hình vẽ)" trong "stem"; lời giải nêu đủ căn cứ (định lí, tính chất).',
    '"points" ghi số thập phân dùng dấu chấm (0.25, 1.5).',
    ...(note.trim() ? [`Lưu ý thêm của giáo viên: ${note.trim()}`] : []),
  ]
  return [
    `Bạn là giáo viên ${grade} giàu kinh nghiệm ở Việt Nam, dạy đúng môn của đề này, chuyên ra đề và chấm thi.`,
    `Tôi gửi kèm đề tự luận (PDF hoặc ảnh)${hasKey ? ' kèm lời giải / hướng dẫn chấm' : ''}. Hãy chuyển thành JSON để học sinh thi trực tuyến và bot chấm từng bước.`,
    'YÊU CẦU:',
    ...rules.map((rule, i) => `${i + 1}. ${rule}`),
    'TRẢ VỀ DUY NHẤT MỘT KHỐI ```json theo đúng mẫu:',
    `\`\`\`json\n${JSON.stringify(SAMPLE, null, 2)}\n\`\`\``,
    'Câu không chia ý: "parts" có một phần tử với "label": "".',
  ].join('\n')
}

type Fields = Record<string, unknown>
const fieldsOf = (value: unknown): Fields => (value && typeof value === 'object' ? (value as Fields) : {})
const listOf = (value: unknown): Fields[] => (Array.isArray(value) ? value.map(fieldsOf) : [])
/** Without the asterisks that stress words. */
const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number'
    ? String(value).replace(/\*\*([^*\n]+)\*\*/g, '$1')
    : ''

const typed = (text: unknown): string =>
  linesOf(`<p>${latexTextToHtml(textOf(text))}</p>`)
    .map(lineText)
    .join('\n')

function stepOf({ step, content, text, points, p, expect }: Fields): EssayStep {
  const words = step ?? content ?? text
  return {
    text: typed(words),
    html: `<p>${latexTextToHtml(textOf(words))}</p>`,
    points: parsePoints(textOf(points ?? p)),
    keys: (Array.isArray(expect) ? expect : [])
      .map((key) => textOf(key).trim())
      .filter(Boolean)
      .slice(0, 4),
  }
}

/** The label, or the same with a number where an earlier one has it. */
function distinct(label: string, taken: Set<string>, joint = ''): string {
  let own = label
  for (let i = 2; taken.has(own); i++) own = label + joint + i
  taken.add(own)
  return own
}

function questionOf(fields: Fields, i: number, ids: Set<string>): EssayQuestion {
  const { no, points, stem, solution, rubric } = fields
  const number = Number(no) || i + 1
  const want = parsePoints(textOf(points))
  const parts = listOf(fields.parts)
  const labels = new Set<string>()
  const read = (parts.length ? parts : [{ points, solution, rubric }]).map((part: Fields): EssayPart => {
    const label = textOf(part.label).replace(/[^a-z\d]/gi, '')
    return {
      label: distinct(label.toLowerCase().slice(0, 3), labels),
      stem: typed(part.stem),
      solution: typed(part.solution),
      want: parsePoints(textOf(part.points)),
      steps: listOf(part.rubric).map(stepOf),
    }
  })
  const stems = read.map(({ label }, k) =>
    label ? `<p>${label}) ${latexTextToHtml(textOf(parts[k]?.stem))}</p>` : '',
  )
  const worth = want ? ` <em>(${formatDecimal(want)} điểm)</em>` : ''
  return {
    id: distinct(`c${number}`, ids, '-'),
    number,
    html: `<p><strong>Câu ${number}.</strong> ${latexTextToHtml(textOf(stem))}${worth}</p>${stems.join('')}`,
    text: typed(stem),
    want,
    parts: read,
  }
}

/** The exam in an AI's reply, or what to tell the teacher. */
export function readAiEssay(reply: string): EssayExam | string {
  const json = readAiJson(reply)
  if (!json)
    return 'Không đọc được JSON – nhờ AI "trả lại đúng một khối ```json hợp lệ". Có thể câu trả lời chưa được sao chép hết.'
  const { title, minutes, questions } = fieldsOf(json.value)
  const all = listOf(questions)
  if (!all.length) return 'Câu trả lời của AI chưa có câu hỏi nào.'
  const ids = new Set<string>()
  return {
    title: textOf(title) || 'Đề tự luận',
    minutes: Number(minutes) || 120,
    school: '',
    questions: all.map((question, i) => questionOf(question, i, ids)),
    notes: json.isCut ? ['Câu trả lời của AI bị cắt ở cuối: các câu sau có thể thiếu.'] : [],
  }
}
