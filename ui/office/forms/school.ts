import {
  besideEachOther,
  formTable,
  formTitle,
  mottoBlock,
  nationalHead,
  signatureRow,
  signedAtRight,
} from './blocks'
import { lines } from './lines'
import { type FormTemplate, form, ONE_SHEET } from './template'

const YEAR = 'Năm học 20……–20……'

const schoolHead = (unit: string) => `${nationalHead(lines(`= **TRƯỜNG ……………………**\n= **${unit}**`))}<p></p>`

const STEPS = `
  a) Mục tiêu: …
  b) Nội dung: …
  c) Sản phẩm: …
  d) Tổ chức thực hiện: …`

export const SCHOOL_FORMS: readonly FormTemplate[] = [
  form(
    'th',
    'kh-bai-day',
    'Kế hoạch bài dạy (Phụ lục IV – CV 5512)',
    'Công văn 5512/BGDĐT-GDTrH, Phụ lục IV',
    'ke hoach bai day giao an 5512 phu luc 4',
    () =>
      [
        besideEachOther([
          lines('Trường: ……………………………\nTổ: ……………………………'),
          lines('= Họ và tên giáo viên:\n= ……………………………'),
        ]),
        formTitle('TÊN BÀI DẠY: ……………………………………'),
        lines(`
          = Môn học/Hoạt động giáo dục: ………………; lớp: ………
          = Thời gian thực hiện: (số tiết) ………
          **I. Mục tiêu**
          1. Về kiến thức: …
          2. Về năng lực: …
          3. Về phẩm chất: …
          **II. Thiết bị dạy học và học liệu**
          (1)
          **III. Tiến trình dạy học**
          **1. Hoạt động 1: Xác định vấn đề/nhiệm vụ học tập/Mở đầu** ${STEPS}
          **2. Hoạt động 2: Hình thành kiến thức mới/giải quyết vấn đề** ${STEPS}
          **3. Hoạt động 3: Luyện tập** ${STEPS}
          **4. Hoạt động 4: Vận dụng** ${STEPS}
          *Ghi chú: Mỗi bài dạy có thể được thực hiện trong nhiều tiết học.*`),
      ].join(''),
  ),
  form(
    'th',
    'bb-sinh-hoat-to',
    'Biên bản sinh hoạt tổ chuyên môn',
    'Mẫu tham khảo (Điều lệ trường; CV 5512)',
    'bien ban sinh hoat to chuyen mon hop to',
    () =>
      [
        schoolHead('TỔ ……………………'),
        formTitle('BIÊN BẢN SINH HOẠT TỔ CHUYÊN MÔN', 'Tháng …… – Lần ……'),
        lines(`
          Thời gian: …… giờ …… ngày …… tháng …… năm 20……
          Địa điểm: …
          Thành phần: có mặt ……, vắng …… (lý do: ……………………)
          Chủ trì: … Thư ký: …
          **I. NỘI DUNG**
          1. Đánh giá công tác tháng qua
          (2)
          2. Sinh hoạt chuyên môn theo nghiên cứu bài học / chuyên đề
          (2)
          3. Triển khai kế hoạch tháng tới
          (2)
          **II. Ý KIẾN THẢO LUẬN**
          (2)
          **III. KẾT LUẬN**
          (1)
          Cuộc họp kết thúc lúc …… giờ …… phút cùng ngày.`),
        signatureRow(['THƯ KÝ', 'TỔ TRƯỞNG']),
      ].join(''),
  ),
  form(
    'th',
    'bb-hop-phu-huynh',
    'Biên bản họp phụ huynh học sinh',
    'Mẫu tham khảo (Thông tư 55/2011/TT-BGDĐT)',
    'bien ban hop phu huynh hoc sinh cmhs',
    () =>
      [
        mottoBlock(),
        formTitle('BIÊN BẢN HỌP CHA MẸ HỌC SINH', `Lớp …… – ${YEAR}`),
        lines(`
          Thời gian: …… giờ …… ngày …… tháng …… năm 20……
          Địa điểm: …
          Thành phần: giáo viên chủ nhiệm …
          Số phụ huynh có mặt: ……/……
          **I. NỘI DUNG**
          1. Giáo viên chủ nhiệm báo cáo tình hình học tập, rèn luyện của lớp: …
          2. Kế hoạch năm học và các khoản thu: …
          3. Bầu Ban đại diện cha mẹ học sinh của lớp: …
          **II. Ý KIẾN CỦA PHỤ HUYNH**
          (3)
          **III. KẾT LUẬN**
          (1)`),
        signatureRow(['THƯ KÝ', 'ĐẠI DIỆN CMHS', 'GIÁO VIÊN CHỦ NHIỆM']),
      ].join(''),
  ),
  form('th', 'giay-moi-phu-huynh', 'Giấy mời họp phụ huynh', 'Mẫu tham khảo', 'giay moi hop phu huynh', () =>
    [
      schoolHead('LỚP ……'),
      formTitle('GIẤY MỜI HỌP CHA MẸ HỌC SINH'),
      lines(`
          Kính mời phụ huynh em: … Lớp: ………
          Thời gian: …… giờ …… ngày …… tháng …… năm 20……
          Địa điểm: phòng học …
          Nội dung: …
          Rất mong quý phụ huynh đến dự đầy đủ, đúng giờ./.`),
      signedAtRight('GIÁO VIÊN CHỦ NHIỆM'),
    ].join(''),
  ),
  form(
    'th',
    'kh-day-hoc-to',
    'Kế hoạch dạy học môn học của tổ (Phụ lục I – CV 5512)',
    'Công văn 5512/BGDĐT-GDTrH, Phụ lục I',
    'ke hoach day hoc mon hoc to phu luc 1 5512',
    () =>
      [
        schoolHead('TỔ ……………………'),
        formTitle('KẾ HOẠCH DẠY HỌC CỦA TỔ CHUYÊN MÔN', `MÔN HỌC: …………… – KHỐI LỚP: …… (${YEAR})`),
        lines(`
          **I. Đặc điểm tình hình**
          1. Số lớp: ……; số học sinh: ……
          2. Tình hình đội ngũ: số giáo viên ……; trình độ đào tạo …
          3. Thiết bị dạy học: …
          **II. Kế hoạch dạy học**
          **1. Phân phối chương trình**`),
        formTable('STT 8 | Bài học 34 | Số tiết 10 | Yêu cầu cần đạt 48', 6),
        lines('**2. Kiểm tra, đánh giá định kỳ**'),
        formTable(
          'Bài kiểm tra, đánh giá 24 | Thời gian 13 | Thời điểm 13 | Yêu cầu cần đạt 34 | Hình thức 16',
          4,
        ),
        lines(`
          **III. Các nội dung khác (nếu có)**
          (1)`),
        signatureRow(['TỔ TRƯỞNG', 'HIỆU TRƯỞNG']),
      ].join(''),
    ONE_SHEET,
  ),
  form(
    'th',
    'phieu-dang-ky-thi-dua',
    'Phiếu đăng ký thi đua',
    'Luật Thi đua, khen thưởng 2022',
    'phieu dang ky thi dua danh hieu',
    () =>
      [
        mottoBlock(),
        formTitle('PHIẾU ĐĂNG KÝ THI ĐUA', YEAR),
        lines(`
          Họ và tên: … Chức vụ: … Tổ: …
          **I. ĐĂNG KÝ DANH HIỆU THI ĐUA**
          ☐ Lao động tiên tiến   ☐ Chiến sĩ thi đua cơ sở   ☐ Khác: ……………
          **II. ĐĂNG KÝ HÌNH THỨC KHEN THƯỞNG**
          (1)
          **III. CÁC CHỈ TIÊU CỤ THỂ**
          (3)`),
        signedAtRight('NGƯỜI ĐĂNG KÝ', '', true),
      ].join(''),
  ),
]
