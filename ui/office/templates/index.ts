import { newSheet, type SheetModel } from '../values/sheet'
import { budget, contacts, groupCounts, letterRegister, payroll, stockReport, timeSheet } from './office'
import { attendance, classFees, classList, gradeBook, wholeYear } from './teachers'

export interface SheetTemplate {
  id: string
  /** Made for teachers ("gv") or for offices ("vp"); without one for everybody. */
  group?: 'gv' | 'vp'
  name: string
  desc: string
  build: () => SheetModel
}

/** The ready sheets, as they are offered. */
export const SHEET_TEMPLATES: readonly SheetTemplate[] = [
  {
    id: 'ds-lop',
    group: 'gv',
    name: 'Danh sách học sinh',
    desc: 'Họ tên, ngày sinh, tuổi, giới tính, phụ huynh, SĐT – tự đếm sĩ số, nam, nữ',
    build: classList,
  },
  {
    id: 'bang-diem',
    group: 'gv',
    name: 'Sổ điểm môn học (học kì)',
    desc: 'ĐĐGtx, giữa kì, cuối kì, ĐTB môn, mức đánh giá, hạng – TT 22/2021; tô đỏ điểm dưới 5',
    build: gradeBook,
  },
  {
    id: 'ca-nam',
    group: 'gv',
    name: 'Tổng hợp điểm cả năm',
    desc: 'ĐTB HK1, HK2 → ĐTB cả năm = (HK1 + 2·HK2)/3, mức đánh giá, hạng',
    build: wholeYear,
  },
  {
    id: 'diem-danh',
    group: 'gv',
    name: 'Điểm danh – theo dõi chuyên cần (tháng)',
    desc: 'Ghi P (có phép), K (không phép), M (muộn) – tự đếm số buổi vắng',
    build: attendance,
  },
  {
    id: 'hoc-phi',
    group: 'gv',
    name: 'Theo dõi thu học phí / quỹ lớp',
    desc: 'Mức thu, đã nộp từng tháng, còn nợ, tình trạng – tô đỏ em còn nợ, tổng thu cả lớp',
    build: classFees,
  },
  {
    id: 'bang-luong',
    group: 'vp',
    name: 'Bảng lương (theo hệ số lương)',
    desc: 'Lương = (hệ số + phụ cấp) × lương cơ sở; trừ BHXH 8%, BHYT 1,5%, BHTN 1%; thực lĩnh, bằng chữ',
    build: payroll,
  },
  {
    id: 'cham-cong',
    group: 'vp',
    name: 'Bảng chấm công tháng',
    desc: 'X: đi làm, P: phép, Ô: ốm, K: nghỉ không lương – tự tính ngày công',
    build: timeSheet,
  },
  {
    id: 'nhap-xuat-ton',
    group: 'vp',
    name: 'Nhập – xuất – tồn kho',
    desc: 'Tồn đầu kì, nhập, xuất, tồn cuối, giá trị tồn – tô đỏ hàng sắp hết',
    build: stockReport,
  },
  {
    id: 'cong-van',
    group: 'vp',
    name: 'Sổ theo dõi công văn đến – đi',
    desc: 'Số, ngày, trích yếu, nơi gửi, người xử lý, hạn xử lý, tình trạng',
    build: letterRegister,
  },
  {
    id: 'danh-ba',
    group: 'vp',
    name: 'Danh bạ cán bộ – đối tác',
    desc: 'Họ tên, đơn vị, chức vụ, điện thoại (giữ số 0 đầu), email',
    build: contacts,
  },
  {
    id: 'du-toan',
    group: 'vp',
    name: 'Dự toán kinh phí',
    desc: 'Nội dung, số lượng, đơn giá, thành tiền, tổng cộng',
    build: budget,
  },
  {
    id: 'thong-ke',
    name: 'Thống kê theo nhóm',
    desc: 'Đếm, tổng, tỉ lệ % theo từng nhóm (COUNTIF, SUMIF)',
    build: groupCounts,
  },
  { id: 'trang', name: 'Bảng tính trống', desc: 'Bắt đầu từ ô trống', build: () => newSheet() },
]
