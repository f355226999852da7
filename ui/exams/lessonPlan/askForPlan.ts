import { readAiJson } from '../../common/aiReply'
import { gradeLabel, NO_LESSON, SCIENCES, type TemplateParams } from '../templates/params'
import type { Activity, LessonPlan } from './plan'
import { usualPlan } from './usualPlan'

const COMPETENCES: Record<string, string> = {
  Toán: 'năng lực toán học (tư duy và lập luận, mô hình hóa, giải quyết vấn đề, giao tiếp, sử dụng công cụ và phương tiện học toán)',
  'Ngữ văn': 'năng lực ngôn ngữ (đọc, viết, nói và nghe), năng lực văn học',
  'Tiếng Anh': 'năng lực ngôn ngữ (nghe, nói, đọc, viết)',
}
const SCIENCE =
  'năng lực khoa học (nhận thức khoa học, tìm hiểu tự nhiên, vận dụng kiến thức và kĩ năng đã học)'

const competencesOf = (subject: string): string =>
  COMPETENCES[subject] ?? (SCIENCES.includes(subject) ? SCIENCE : 'năng lực đặc thù của môn học')

/** What an AI is asked for a whole plan. */
export function lessonPrompt(params: TemplateParams): string {
  const { title, grade, subject = 'Toán', lesson = NO_LESSON } = params
  const { periods, book, wishes, aims } = lesson
  return [
    `Bạn là giáo viên ${subject} giỏi, cốt cán của Sở GD&ĐT. Soạn KẾ HOẠCH BÀI DẠY theo đúng Phụ lục IV – Công văn 5512/BGDĐT-GDTrH (Chương trình GDPT 2018).`,
    `Bài: "${title.trim()}" – ${subject} ${gradeLabel(grade).replace('Lớp', 'lớp')}, bộ sách ${book}, thời lượng ${periods} tiết.`,
    ...(aims.length ? [`Yêu cầu cần đạt của chương trình: ${aims.join(' ')}`] : []),
    ...(wishes.trim() ? [`Yêu cầu thêm của giáo viên: ${wishes.trim()}`] : []),
    '',
    'Yêu cầu nội dung:',
    `- Mục tiêu: kiến thức viết theo yêu cầu cần đạt của chương trình; ${competencesOf(subject)} và năng lực chung (tự chủ và tự học, giao tiếp và hợp tác), mỗi năng lực nêu biểu hiện cụ thể trong bài; phẩm chất (chăm chỉ, trung thực, trách nhiệm).`,
    '- Đủ 4 hoạt động: 1. Mở đầu – 2. Hình thành kiến thức mới – 3. Luyện tập – 4. Vận dụng; hoạt động 2 có thể tách thành 2.1, 2.2… theo từng đơn vị kiến thức.',
    '- Mỗi hoạt động có mục tiêu; nội dung với nhiệm vụ, câu hỏi, bài tập cụ thể có số liệu, không viết chung chung; sản phẩm; kết quả gồm đáp án, lời giải ngắn gọn hoặc kiến thức HS ghi vào vở; tổ chức thực hiện theo 4 bước Chuyển giao nhiệm vụ – Thực hiện nhiệm vụ – Báo cáo, thảo luận – Kết luận, nhận định.',
    '- Có ít nhất một tình huống thực tế gần gũi với học sinh Việt Nam, một hoạt động nhóm có phiếu học tập, và bài luyện tập xếp từ dễ đến khó.',
    '- Công thức viết bằng LaTeX giữa hai dấu đô la, ví dụ $x^2-4=0$, $\\dfrac{a}{b}$. Không dùng Markdown (không **, không #).',
    '',
    'Chỉ trả về MỘT đối tượng JSON đúng khuôn (không chữ nào ngoài JSON):',
    '{"mucTieu": {"kienThuc": ["..."], "nangLuc": ["..."], "phamChat": ["..."]},',
    ' "thietBi": {"gv": ["..."], "hs": ["..."]},',
    ' "hoatDong": [{"ten": "Hoạt động 1: Mở đầu", "mucTieu": "...", "noiDung": "... (xuống dòng bằng \\n)", "sanPham": "...", "ketQua": "...", "buoc": {"chuyenGiao": "...", "thucHien": "...", "baoCao": "...", "ketLuan": "..."}}],',
    ' "baiTapVeNha": ["..."]}',
  ].join('\n')
}

type Json = Record<string, unknown>
const record = (value: unknown): Json => (value instanceof Object ? (value as Json) : {})
const text = (value: unknown): string =>
  Array.isArray(value) ? value.map(text).join('\n') : typeof value === 'string' ? value.trim() : ''
/** A list that came as one text has its items in lines, perhaps with a dash before each. */
const texts = (value: unknown): string[] =>
  (Array.isArray(value) ? value.map(text) : text(value).split('\n'))
    .map((item) => item.replace(/^\s*[-–•+]\s+/, ''))
    .filter(Boolean)

function readActivity(value: unknown, i: number): Activity {
  const { ten, mucTieu, noiDung, sanPham, ketQua, buoc } = record(value)
  const { chuyenGiao, thucHien, baoCao, ketLuan } = record(buoc)
  return {
    name: text(ten).replace(/^#+\s*|\*\*/g, '') || `Hoạt động ${i + 1}`,
    aim: text(mucTieu),
    content: text(noiDung),
    product: text(sanPham),
    results: text(ketQua) || text(sanPham),
    steps: [chuyenGiao, thucHien, baoCao, ketLuan].map(text),
  }
}

export interface PlanRead {
  plan: LessonPlan
  /** The reply broke off: what came last may be missing. */
  isCut: boolean
}

/** The plan in an AI's reply, what it left out as usual; null when there is none. */
export function readPlan(reply: string, { subject = 'Toán', lesson }: TemplateParams): PlanRead | null {
  const json = readAiJson(reply)
  const { mucTieu, thietBi, hoatDong, baiTapVeNha } = record(json?.value)
  if (!json || !Array.isArray(hoatDong) || !hoatDong.length) return null
  const { kienThuc, nangLuc, phamChat } = record(mucTieu)
  const { gv, hs } = record(thietBi)
  const usual = usualPlan(subject, lesson?.aims ?? [])
  const given = (value: unknown, otherwise: string[]) => {
    const items = texts(value)
    return items.length ? items : otherwise
  }
  return {
    isCut: json.isCut,
    plan: {
      knowledge: given(kienThuc, usual.knowledge),
      competences: given(nangLuc, usual.competences),
      qualities: given(phamChat, usual.qualities),
      equipment: given(gv, usual.equipment),
      materials: given(hs, usual.materials),
      activities: hoatDong.map(readActivity),
      homework: given(baiTapVeNha, usual.homework),
    },
  }
}
