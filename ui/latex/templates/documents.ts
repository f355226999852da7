import type { IconName } from '../../common/Icon'
import { BLANK, LESSON, REPORT } from './articles'
import { REVIEW, SCIENCE_TEST, WORKSHEET, YEAR_TEST } from './papers'
import { ESSAY, GRADUATION_THESIS, MASTER_THESIS } from './thesisSources'

export interface LatexTemplate {
  id: string
  icon: IconName
  name: string
  desc: string
  /** The whole source. */
  tex: string
}

/** Documents to start from. */
export const LATEX_TEMPLATES: readonly LatexTemplate[] = [
  {
    id: 'de-kt-2025',
    icon: 'exam',
    name: 'Đề kiểm tra Toán (cấu trúc 2025)',
    desc: '3 phần: trắc nghiệm, đúng sai, trả lời ngắn – cú pháp gói ex_test',
    tex: YEAR_TEST,
  },
  {
    id: 'phieu-bt',
    icon: 'form',
    name: 'Phiếu bài tập theo chủ đề',
    desc: 'Tóm tắt lí thuyết + bài tập tự luận có lời giải',
    tex: WORKSHEET,
  },
  {
    id: 'chuyen-de',
    icon: 'lesson',
    name: 'Chuyên đề / bài giảng',
    desc: 'Có mục lục, định lí, ví dụ, hình vẽ',
    tex: LESSON,
  },
  {
    id: 'de-cuong',
    icon: 'books',
    name: 'Đề cương ôn tập',
    desc: 'Hai cột, các dạng toán có ví dụ',
    tex: REVIEW,
  },
  {
    id: 'khtn',
    icon: 'science',
    name: 'Đề kiểm tra KHTN / Vật lí – Hóa học',
    desc: 'Mạch điện circuitikz, phương trình hóa học \\ce',
    tex: SCIENCE_TEST,
  },
  {
    id: 'skkn',
    icon: 'trophy',
    name: 'Sáng kiến kinh nghiệm / bài báo',
    desc: 'Bố cục báo cáo khoa học, tài liệu tham khảo',
    tex: REPORT,
  },
  {
    id: 'trang',
    icon: 'new',
    name: 'Tài liệu trắng',
    desc: 'Chỉ có phần khai báo chuẩn tiếng Việt',
    tex: BLANK,
  },
  {
    id: 'khoa-luan',
    icon: 'student',
    name: 'Khóa luận tốt nghiệp (Toán)',
    desc: 'Bìa, lời cảm ơn, mục lục, mở đầu, 3 chương có định lý – chứng minh, kết luận, tài liệu tham khảo',
    tex: GRADUATION_THESIS,
  },
  {
    id: 'luan-van-ths',
    icon: 'school',
    name: 'Luận văn Thạc sĩ (Toán)',
    desc: 'Bìa chính + bìa phụ, lời cam đoan, lời cảm ơn, mục lục, mở đầu 6 mục, 3 chương, kết luận, tài liệu tham khảo',
    tex: MASTER_THESIS,
  },
  {
    id: 'tieu-luan',
    icon: 'papers',
    name: 'Tiểu luận / báo cáo môn học',
    desc: 'Trang bìa, mục lục, các mục có định lý, tài liệu tham khảo – gọn cho bài tập lớn',
    tex: ESSAY,
  },
]
