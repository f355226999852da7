import { buildSolutionStub } from '../../editor/questions/stubs'
import { bulletListJson, docJson, emptyLine, headingJson, line } from './blocks'
import { NAME_LINE } from './examPapers'
import { DOCUMENT_PAGE, EXAM_PAGE, gradeLabel, type TemplateDef, type TemplateParams } from './params'

const kind = (n: number) => [
  headingJson(3, `Dạng ${n}. `),
  line('Phương pháp giải: ', undefined, 'bold'),
  line(`Ví dụ ${n}. `, undefined, 'bold'),
  ...buildSolutionStub(),
]

function buildTheme({ title, grade, school, subject = 'Toán' }: TemplateParams) {
  const forGrade = grade.trim()
  const about = /^\d/.test(forGrade) ? [`${subject} ${forGrade}`, school] : [subject, forGrade, school]
  return docJson([
    headingJson(1, `CHUYÊN ĐỀ: ${title.toUpperCase()}`, 'center'),
    line(about.filter(Boolean).join(' – '), 'center', 'italic'),
    headingJson(2, 'A. KIẾN THỨC CẦN NHỚ'),
    bulletListJson(subject === 'Toán' ? ['Định nghĩa: ', 'Tính chất: '] : ['Nội dung chính: ', 'Cần nhớ: ']),
    headingJson(2, subject === 'Toán' ? 'B. CÁC DẠNG TOÁN THƯỜNG GẶP' : 'B. CÁC DẠNG BÀI THƯỜNG GẶP'),
    ...kind(1),
    ...kind(2),
    headingJson(2, 'C. BÀI TẬP TỰ LUYỆN'),
    emptyLine(),
  ])
}

const buildWorksheet = ({ school, title, grade, subject = 'Toán' }: TemplateParams) =>
  docJson([
    line(school.toUpperCase(), undefined, 'bold'),
    line(title.toUpperCase(), 'center', 'bold'),
    line([`Môn ${subject}`, gradeLabel(grade)].filter(Boolean).join(' – '), 'center', 'italic'),
    line(NAME_LINE),
    line('I. Trắc nghiệm', undefined, 'bold'),
    emptyLine(),
    line('II. Tự luận', undefined, 'bold'),
    emptyLine(),
  ])

export const BLANK: TemplateDef = {
  id: 'blank',
  name: 'Trang trắng',
  desc: 'Tài liệu A4 trống',
  icon: 'docx',
  exam: false,
  page: DOCUMENT_PAGE,
  defaults: {},
  build: () => docJson([emptyLine()]),
}

export const PAPER_TEMPLATES: TemplateDef[] = [
  {
    id: 'chuyen-de',
    name: 'Chuyên đề',
    desc: 'Kiến thức – Dạng bài – Ví dụ – Bài tập',
    icon: 'books',
    exam: false,
    page: DOCUMENT_PAGE,
    defaults: { title: 'Tên chuyên đề', grade: '12' },
    build: buildTheme,
  },
  {
    id: 'phieu-bt',
    name: 'Phiếu bài tập',
    desc: 'Phiếu học tập / bài tập về nhà',
    icon: 'form',
    exam: false,
    page: EXAM_PAGE,
    defaults: { title: 'Phiếu bài tập số 1', grade: '10' },
    build: buildWorksheet,
  },
]
