import { chaptersOf, GRADES } from './curriculum'
import { type Preset, page, refreshTopics } from './page'

/** Exams of the lower secondary school, in the order in which they are offered at a term's end. */
const PRESETS: Record<string, Preset> = {
  thcs_tl: {
    name: 'THCS phổ biến (3 điểm TN + 7 điểm tự luận)',
    desc: '12 câu trắc nghiệm nhiều lựa chọn (3đ) · 6 câu tự luận có ý nhỏ (7đ). Tỉ lệ Biết – Hiểu – Vận dụng ≈ 4 : 3 : 3. Hướng dẫn chấm kèm biểu điểm từng ý.',
    tag: 'Phổ biến nhất THCS',
    time: 90,
    q: { p1: { de: 8, tb: 4 }, p4: { de: 1, tb: 3, kho: 2 } },
  },
  thcs_7991: {
    name: 'Công văn 7991 (3 – 2 – 2 – 3)',
    desc: '12 câu trắc nghiệm (3đ) · 2 câu Đúng/Sai = 8 ý (2đ) · 4 câu trả lời ngắn (2đ) · 3 câu tự luận (3đ). Mẫu kiểm tra định kỳ theo CV 7991/BGDĐT-GDTrH.',
    tag: 'Theo CV 7991',
    time: 90,
    q: { p1: { de: 10, tb: 2 }, p2: { de: 1, tb: 1 }, p3: { de: 1, tb: 1, kho: 2 }, p4: { tb: 1, kho: 2 } },
  },
  thcs_tl100: {
    name: 'Tự luận 100%',
    desc: '7 câu tự luận (10đ), từ nhận biết tới vận dụng – cho trường ra đề hoàn toàn tự luận.',
    tag: 'Tự luận',
    time: 90,
    q: { p4: { de: 2, tb: 3, kho: 2 } },
  },
  thcs_gk: {
    name: 'Giữa kỳ THCS (60 phút)',
    desc: '8 câu trắc nghiệm (2đ) · 5 câu tự luận (8đ). Dùng cho kiểm tra giữa kỳ 60 phút.',
    tag: 'Giữa kỳ',
    time: 60,
    q: { p1: { de: 6, tb: 2 }, p4: { de: 1, tb: 2, kho: 2 } },
  },
}

const GRADE_LABELS = [
  ['9', '📕 Toán Khối 9'],
  ['8', '📙 Toán Khối 8'],
  ['7', '📘 Toán Khối 7'],
  ['6', '📗 Toán Khối 6'],
]

const isOurs = (grade: string | undefined): boolean => GRADES.some((one) => one === grade)

const select = (id: string) => document.getElementById(id) as HTMLSelectElement | null
const gradeSelect = () => select('tsrm-grade-select')

function addCurriculum(): boolean {
  const curriculum = page.PEMBRA_KNTT_CURRICULUM
  if (!curriculum) return false
  page.PEMBRA_EXAM_MODULES ??= {}
  for (const grade of GRADES) {
    curriculum[grade] ??= chaptersOf(grade)
    page.PEMBRA_EXAM_MODULES[grade] ??= {}
  }
  return true
}

function addGrades(): boolean {
  const grades = gradeSelect()
  if (!grades) return false
  for (const [value, label] of GRADE_LABELS)
    if (![...grades.options].some((option) => option.value === value)) grades.add(new Option(label, value))
  return true
}

function addPresets(): boolean {
  const presets = page.PBQ_PRESETS
  if (!presets?.defs) return false
  if (presets.__thcs) return true
  Object.assign(presets.defs, PRESETS)
  const listOthers = presets.list
  presets.list = (grade, term) => {
    if (!isOurs(String(grade || gradeSelect()?.value || 12))) return listOthers.call(presets, grade, term)
    const order = Object.keys(PRESETS)
    if ((term || select('tsrm-term-select')?.value || 'hk1').startsWith('gk'))
      order.splice(0, order.length, 'thcs_gk', 'thcs_tl', 'thcs_7991', 'thcs_tl100')
    return order.map((id) => ({ id, ...PRESETS[id] }))
  }
  presets.__thcs = true
  return true
}

/** The exam of the upper secondary school is none for these grades. */
function matchGrade(): void {
  const national = select('tsrm-opt-thpt') as (HTMLElement & { disabled: boolean }) | null
  const isLower = isOurs(gradeSelect()?.value)
  if (!national) return
  national.style.display = isLower ? 'none' : ''
  national.disabled = isLower
}

const RETRY_MS = 200
const MOST_RETRIES = 150

/** Adds grades 6 to 9 to a page on which exams are put together; its parts come up one after another. */
export function joinExamPage(retries = 0): void {
  const isReady = [addCurriculum(), addGrades(), addPresets()].every(Boolean)
  matchGrade()
  if (!isReady && retries < MOST_RETRIES) {
    setTimeout(joinExamPage, RETRY_MS, retries + 1)
    return
  }
  gradeSelect()?.addEventListener('change', matchGrade)
  refreshTopics()
}
