import { paragraphJson, textJson } from '../../editor/document/builders'
import type { EditorNode } from '../../editor/document/types'
import {
  buildMcqStub,
  buildShortAnswerStub,
  buildSolutionStub,
  buildTrueFalseStub,
} from '../../editor/questions/stubs'
import {
  activityTableJson,
  besideJson,
  boxTableJson,
  bulletListJson,
  docJson,
  headingJson,
  italicParagraphJson,
  labelParagraphJson,
  line,
} from './blocks'
import { DOCUMENT_PAGE, gradeLabel, type TemplateDef, type TemplateParams } from './params'

const choiceTable = () => buildMcqStub(1)[1]

function buildLesson({ title, grade, school }: TemplateParams) {
  const about = [`Toán ${gradeLabel(grade).replace(/^Lớp /, '')}`.trim(), school]
  return docJson([
    headingJson(1, title ? `BÀI: ${title.toUpperCase()}` : 'TÊN BÀI HỌC', 'center'),
    line(about.filter(Boolean).join(' – '), 'center', 'italic'),
    headingJson(2, 'HOẠT ĐỘNG 1. MỞ ĐẦU'),
    italicParagraphJson(
      'Tình huống / câu hỏi gợi mở: một bài toán thực tế, hình ảnh hoặc trò chơi nhỏ dẫn vào bài.',
    ),
    labelParagraphJson('Câu hỏi khởi động.'),
    labelParagraphJson('Câu hỏi 1.'),
    choiceTable(),
    headingJson(2, 'HOẠT ĐỘNG 2. HÌNH THÀNH KIẾN THỨC'),
    headingJson(3, '1. Nội dung thứ nhất'),
    labelParagraphJson(
      'HĐ1 (Khám phá).',
      'Nhiệm vụ cho học sinh quan sát, tính toán để tự rút ra kiến thức.',
    ),
    boxTableJson('Định nghĩa', ['']),
    labelParagraphJson('Ví dụ 1.'),
    ...buildSolutionStub(),
    labelParagraphJson('Luyện tập 1.'),
    headingJson(3, '2. Nội dung thứ hai'),
    boxTableJson('Định lí', ['']),
    italicParagraphJson('Chú ý: '),
    labelParagraphJson('Ví dụ 2.'),
    ...buildSolutionStub(),
    headingJson(2, 'HOẠT ĐỘNG 3. LUYỆN TẬP'),
    ...[1, 2, 3].flatMap(buildMcqStub),
    ...buildTrueFalseStub(4),
    headingJson(2, 'HOẠT ĐỘNG 4. VẬN DỤNG'),
    labelParagraphJson(
      'Bài toán thực tế.',
      'Gắn kiến thức vừa học với đời sống (đo đạc, kinh tế, chuyển động…).',
    ),
    ...buildSolutionStub(),
    headingJson(2, 'TỔNG KẾT – DẶN DÒ'),
    bulletListJson(['Kiến thức trọng tâm: ', 'Bài tập về nhà: ', 'Chuẩn bị bài sau: ']),
  ])
}

const STEPS = [
  'Bước 1. Chuyển giao nhiệm vụ: GV nêu câu hỏi, chia nhóm.',
  'Bước 2. Thực hiện nhiệm vụ: HS suy nghĩ, thảo luận.',
  'Bước 3. Báo cáo, thảo luận: đại diện nhóm trình bày.',
  'Bước 4. Kết luận, nhận định: GV nhận xét, chốt kiến thức.',
].join('\n')

const activity = (name: string, aim: string): EditorNode[] => [
  headingJson(3, name),
  labelParagraphJson('a) Mục tiêu:', aim),
  labelParagraphJson('b) Nội dung:', 'Học sinh thực hiện nhiệm vụ/câu hỏi sau:'),
  labelParagraphJson('Câu hỏi 1.'),
  labelParagraphJson('c) Sản phẩm:', 'Câu trả lời, lời giải của học sinh.'),
  labelParagraphJson('d) Tổ chức thực hiện:'),
  activityTableJson([[STEPS, '']]),
]

const buildLessonPlan = ({ school, title, grade }: TemplateParams) =>
  docJson([
    besideJson(
      [line(school.toUpperCase(), 'center', 'bold'), line('Tổ: Toán', 'center')],
      [line('Họ và tên giáo viên: ……………………'), line('Ngày soạn: …/…/……   Ngày dạy: …/…/……')],
      42,
    ),
    headingJson(1, `TÊN BÀI DẠY: ${title.toUpperCase() || '…'}`, 'center'),
    paragraphJson(
      [
        textJson(`Môn học: Toán; ${gradeLabel(grade) || 'lớp: …'}`),
        textJson('   Thời gian thực hiện: … tiết'),
      ],
      'center',
    ),
    headingJson(2, 'I. MỤC TIÊU'),
    labelParagraphJson('1. Về kiến thức:'),
    bulletListJson(['']),
    labelParagraphJson('2. Về năng lực:'),
    bulletListJson([
      'Tư duy và lập luận toán học: ',
      'Mô hình hóa toán học: ',
      'Giải quyết vấn đề toán học: ',
      'Giao tiếp toán học: ',
    ]),
    labelParagraphJson('3. Về phẩm chất:'),
    bulletListJson(['Chăm chỉ, trách nhiệm, trung thực trong học tập.']),
    headingJson(2, 'II. THIẾT BỊ DẠY HỌC VÀ HỌC LIỆU'),
    bulletListJson([
      'Giáo viên: máy chiếu, bài trình chiếu, phiếu học tập.',
      'Học sinh: SGK, vở ghi, đồ dùng học tập.',
    ]),
    headingJson(2, 'III. TIẾN TRÌNH DẠY HỌC'),
    ...activity('1. Hoạt động 1: Mở đầu', 'Tạo hứng thú, gợi nhu cầu tìm hiểu bài mới.'),
    ...activity(
      '2. Hoạt động 2: Hình thành kiến thức mới',
      'Học sinh khám phá và nắm được kiến thức trọng tâm.',
    ),
    ...activity('3. Hoạt động 3: Luyện tập', 'Củng cố, rèn kĩ năng vận dụng kiến thức vừa học.'),
    ...activity('4. Hoạt động 4: Vận dụng', 'Vận dụng kiến thức giải quyết tình huống thực tế.'),
    headingJson(2, 'IV. ĐIỀU CHỈNH SAU BÀI DẠY'),
    line('…'.repeat(30)),
  ])

const kind = (n: number) => [
  headingJson(2, `DẠNG ${n}. `),
  line('Phương pháp: ', undefined, 'bold'),
  labelParagraphJson(`Ví dụ ${n}.`),
  ...buildSolutionStub(),
]

const buildReview = ({ title }: TemplateParams) =>
  docJson([
    headingJson(1, title.toUpperCase() || 'ÔN TẬP CHƯƠNG', 'center'),
    headingJson(2, 'KHỞI ĐỘNG: AI NHANH HƠN?'),
    italicParagraphJson('Mỗi câu 20 giây – học sinh giơ bảng A, B, C, D.'),
    ...[1, 2, 3].flatMap(buildMcqStub),
    headingJson(2, 'HỆ THỐNG KIẾN THỨC'),
    boxTableJson('Sơ đồ kiến thức trọng tâm', ['• ', '• ', '• ']),
    ...kind(1),
    ...kind(2),
    headingJson(2, 'LUYỆN TẬP TỔNG HỢP'),
    ...buildMcqStub(4),
    ...buildTrueFalseStub(5),
    ...buildShortAnswerStub(6),
    headingJson(2, 'DẶN DÒ'),
    bulletListJson(['Ôn lại sơ đồ kiến thức.', 'Làm bài tập về nhà: ']),
  ])

const buildCorrection = ({ title }: TemplateParams) =>
  docJson([
    headingJson(1, `TIẾT BÀI TẬP: ${title.toUpperCase()}`, 'center'),
    headingJson(2, 'NHẮC LẠI KIẾN THỨC'),
    bulletListJson(['', '']),
    ...[1, 2, 3].flatMap((k) => [
      headingJson(2, `BÀI ${k}`),
      labelParagraphJson(`Bài ${k}.`),
      italicParagraphJson('Gợi ý: '),
      ...buildSolutionStub(),
      italicParagraphJson('Lỗi học sinh hay mắc: '),
    ]),
    headingJson(2, 'BÀI TẬP VỀ NHÀ'),
    bulletListJson(['']),
  ])

const lesson = (
  def: Pick<TemplateDef, 'id' | 'name' | 'desc' | 'icon' | 'build'> & { title: string },
): TemplateDef => {
  const { title, ...rest } = def
  return { ...rest, exam: false, page: DOCUMENT_PAGE, defaults: { title, grade: '12' } }
}

export const LESSON_PLAN = lesson({
  id: 'khbd-5512',
  name: 'Kế hoạch bài dạy (giáo án) CV 5512',
  desc: 'Giáo án nộp tổ: Mục tiêu – Thiết bị – Tiến trình 4 hoạt động (a, b, c, d) – bảng GV/HS',
  icon: 'lesson',
  title: 'Tên bài dạy',
  build: buildLessonPlan,
})

export const LESSON_TEMPLATES: TemplateDef[] = [
  lesson({
    id: 'bg-4hd',
    name: 'Bài giảng 4 hoạt động',
    desc: 'Mở đầu – Hình thành kiến thức – Luyện tập – Vận dụng · mỗi mục là một trang chiếu',
    icon: 'microphone',
    title: 'Tên bài học',
    build: buildLesson,
  }),
  LESSON_PLAN,
  lesson({
    id: 'bg-on-tap',
    name: 'Bài giảng ôn tập chương',
    desc: 'Khởi động trò chơi – Sơ đồ kiến thức – Dạng toán – Luyện đề – Dặn dò',
    icon: 'compass',
    title: 'Ôn tập chương …',
    build: buildReview,
  }),
  lesson({
    id: 'bg-chua-bai',
    name: 'Bài giảng chữa bài tập',
    desc: 'Mỗi bài: đề – gợi ý – lời giải (bấm mới hiện) – nhận xét lỗi hay sai',
    icon: 'essay',
    title: 'Luyện tập',
    build: buildCorrection,
  }),
]
