import type { IconName } from '../../common/Icon'
import type { PartnerKind, VoucherForm } from './types'

export const TEMPLATE_GROUPS = {
  thu: 'Thu tiền',
  chi: 'Chi tiền',
  ban: 'Mua – bán hàng',
  kho: 'Kho',
  luong: 'Lương – thuế',
  khac: 'Tổng hợp',
} as const

/** What happened, in words of an office; the program knows its accounts. */
export interface EntryTemplate {
  id: string
  name: string
  icon: IconName
  group: keyof typeof TEMPLATE_GROUPS
  hint: string
  /** What the voucher says unless something else is typed. */
  desc: string
  partner?: PartnerKind | 'any'
  /** Money comes in or goes out. */
  pay?: 'in' | 'out'
  payOpts?: readonly string[]
  dr?: readonly string[]
  cr?: readonly string[]
  vat?: 'in' | 'out'
  items?: 'BH' | 'MH' | 'XK' | 'NK'
  free?: boolean
}

const CASH = ['1111', '1121']
const BANK = ['1121', '1111']

export const ENTRY_TEMPLATES: readonly EntryTemplate[] = [
  {
    id: 'thu-kh',
    name: 'Thu tiền khách hàng',
    icon: 'fees',
    group: 'thu',
    partner: 'kh',
    pay: 'in',
    payOpts: CASH,
    cr: ['131'],
    hint: 'Khách trả nợ tiền hàng',
    desc: 'Thu tiền hàng',
  },
  {
    id: 'gop-von',
    name: 'Nhận vốn góp',
    icon: 'city',
    group: 'thu',
    partner: 'any',
    pay: 'in',
    payOpts: CASH,
    cr: ['4111'],
    hint: 'Chủ sở hữu góp vốn',
    desc: 'Nhận vốn góp của chủ sở hữu',
  },
  {
    id: 'vay',
    name: 'Vay tiền',
    icon: 'office',
    group: 'thu',
    partner: 'any',
    pay: 'in',
    payOpts: BANK,
    cr: ['3411'],
    hint: 'Vay ngân hàng, cá nhân',
    desc: 'Nhận tiền vay',
  },
  {
    id: 'rut-tien',
    name: 'Rút tiền gửi về quỹ',
    icon: 'toBank',
    group: 'thu',
    pay: 'in',
    payOpts: ['1111'],
    cr: ['1121'],
    hint: 'Ngân hàng → tiền mặt',
    desc: 'Rút tiền gửi ngân hàng nhập quỹ',
  },
  {
    id: 'thu-khac',
    name: 'Thu khác',
    icon: 'plus',
    group: 'thu',
    partner: 'any',
    pay: 'in',
    payOpts: CASH,
    cr: ['711', '515', '141', '1388', '3388'],
    hint: 'Lãi tiền gửi, thanh lý, hoàn ứng…',
    desc: 'Thu khác',
  },
  {
    id: 'tra-ncc',
    name: 'Trả tiền nhà cung cấp',
    icon: 'fees',
    group: 'chi',
    partner: 'ncc',
    pay: 'out',
    payOpts: CASH,
    dr: ['331'],
    hint: 'Trả nợ tiền mua hàng',
    desc: 'Trả tiền hàng',
  },
  {
    id: 'chi-phi',
    name: 'Chi phí hoạt động',
    icon: 'form',
    group: 'chi',
    partner: 'any',
    pay: 'out',
    payOpts: [...CASH, '331'],
    dr: ['6422', '6421', '635', '811', '242', '154'],
    vat: 'in',
    hint: 'Điện, nước, thuê nhà, văn phòng phẩm, quảng cáo…',
    desc: 'Chi phí',
  },
  {
    id: 'nop-tien',
    name: 'Nộp tiền mặt vào ngân hàng',
    icon: 'fromBank',
    group: 'chi',
    pay: 'out',
    payOpts: ['1111'],
    dr: ['1121'],
    hint: 'Tiền mặt → tài khoản',
    desc: 'Nộp tiền mặt vào tài khoản ngân hàng',
  },
  {
    id: 'tam-ung',
    name: 'Tạm ứng cho nhân viên',
    icon: 'role',
    group: 'chi',
    partner: 'nv',
    pay: 'out',
    payOpts: CASH,
    dr: ['141'],
    hint: 'Ứng tiền đi công tác, mua hàng',
    desc: 'Tạm ứng',
  },
  {
    id: 'tra-vay',
    name: 'Trả nợ vay / lãi vay',
    icon: 'falling',
    group: 'chi',
    partner: 'any',
    pay: 'out',
    payOpts: BANK,
    dr: ['3411', '635'],
    hint: 'Trả gốc (3411) hoặc lãi (635)',
    desc: 'Trả nợ vay',
  },
  {
    id: 'mua-tscd',
    name: 'Mua tài sản cố định, CCDC',
    icon: 'tools',
    group: 'chi',
    partner: 'ncc',
    pay: 'out',
    payOpts: [...BANK, '331'],
    dr: ['2111', '2113', '153', '242'],
    vat: 'in',
    hint: 'Máy móc, xe, phần mềm, công cụ',
    desc: 'Mua tài sản',
  },
  {
    id: 'ban-hang',
    name: 'Bán hàng / dịch vụ',
    icon: 'exam',
    group: 'ban',
    partner: 'kh',
    payOpts: ['131', ...CASH],
    vat: 'out',
    items: 'BH',
    hint: 'Xuất hóa đơn bán – tự ghi giá vốn, thuế',
    desc: 'Bán hàng',
  },
  {
    id: 'mua-hang',
    name: 'Mua hàng hóa, vật tư',
    icon: 'layers',
    group: 'ban',
    partner: 'ncc',
    payOpts: ['331', ...CASH],
    vat: 'in',
    items: 'MH',
    hint: 'Nhập kho kèm hóa đơn mua vào',
    desc: 'Mua hàng',
  },
  {
    id: 'xuat-kho',
    name: 'Xuất kho dùng / sản xuất',
    icon: 'toExcel',
    group: 'kho',
    dr: ['154', '6422', '6421', '632'],
    items: 'XK',
    hint: 'Xuất vật tư cho sản xuất, xuất dùng nội bộ',
    desc: 'Xuất kho',
  },
  {
    id: 'nhap-kho',
    name: 'Nhập kho thành phẩm / khác',
    icon: 'fromExcel',
    group: 'kho',
    cr: ['154', '711', '3388'],
    items: 'NK',
    hint: 'Nhập thành phẩm sản xuất xong, hàng thừa…',
    desc: 'Nhập kho',
  },
  {
    id: 'tinh-luong',
    name: 'Tính lương phải trả',
    icon: 'classes',
    group: 'luong',
    partner: 'any',
    dr: ['6422', '6421', '154'],
    cr: ['334'],
    hint: 'Lương tháng của nhân viên',
    desc: 'Tính lương tháng',
  },
  {
    id: 'trich-bh',
    name: 'Trích bảo hiểm, công đoàn',
    icon: 'lock',
    group: 'luong',
    partner: 'any',
    dr: ['6422', '6421', '334'],
    cr: ['3383', '3384', '3385', '3382'],
    hint: 'BHXH, BHYT, BHTN, KPCĐ',
    desc: 'Trích bảo hiểm',
  },
  {
    id: 'tra-luong',
    name: 'Trả lương',
    icon: 'idCard',
    group: 'luong',
    partner: 'any',
    pay: 'out',
    payOpts: BANK,
    dr: ['334'],
    hint: 'Chi trả lương cho nhân viên',
    desc: 'Trả lương tháng',
  },
  {
    id: 'nop-thue',
    name: 'Nộp thuế, bảo hiểm',
    icon: 'city',
    group: 'luong',
    pay: 'out',
    payOpts: BANK,
    dr: ['33311', '3334', '3335', '3338', '3339', '3383', '3384', '3385', '3382'],
    hint: 'GTGT, TNDN, TNCN, môn bài, BHXH',
    desc: 'Nộp thuế',
  },
  {
    id: 'thue-tndn',
    name: 'Thuế TNDN tạm tính',
    icon: 'papers',
    group: 'luong',
    dr: ['821'],
    cr: ['3334'],
    hint: 'Ghi nhận chi phí thuế TNDN',
    desc: 'Thuế TNDN tạm tính',
  },
  {
    id: 'khau-hao',
    name: 'Trích khấu hao TSCĐ',
    icon: 'hourglass',
    group: 'khac',
    dr: ['6422', '6421', '154'],
    cr: ['2141', '2143', '242'],
    hint: 'Khấu hao tháng / phân bổ',
    desc: 'Trích khấu hao TSCĐ',
  },
  {
    id: 'khac',
    name: 'Bút toán tự do',
    icon: 'edit',
    group: 'khac',
    free: true,
    hint: 'Tự nhập Nợ – Có (kế toán viên)',
    desc: '',
  },
]

export const templateById = (id: string): EntryTemplate =>
  ENTRY_TEMPLATES.find((template) => template.id === id) ?? ENTRY_TEMPLATES.at(-1)!

const USUAL_VAT = 10

export const newVoucherForm = (template: EntryTemplate, date: string): VoucherForm => ({
  tpl: template.id,
  date,
  no: '',
  pid: '',
  desc: template.desc,
  person: '',
  ref: '',
  pay: template.payOpts?.[0] ?? '',
  dr: template.dr?.[0] ?? '',
  cr: template.cr?.[0] ?? '',
  amt: 0,
  vat: template.vat ? USUAL_VAT : 0,
  items: [],
  lines: template.free ? [{ dr: '', cr: '', amt: 0 }] : [],
})
