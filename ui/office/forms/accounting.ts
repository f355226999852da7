import { formNoHeader, formTable, formTitle, linedTable, signatureRow } from './blocks'
import { CASH_SLIPS, type CashSlip } from './cashSlips'
import { lines } from './lines'
import { type FormTemplate, form, WIDE_PAGE } from './template'

const CIRCULAR = 'Thông tư 99/2025/TT-BTC (áp dụng từ 01/01/2026)'
const OWN = 'Mẫu tham khảo'
const OWN_OF_CIRCULAR = 'Mẫu tham khảo – Thông tư 99/2025/TT-BTC'

const DATE = '= Ngày …… tháng …… năm 20……'
const NUMBERS = '> Số: ……… Nợ: ……… Có: ………'
const IN_WORDS = 'Tổng số tiền (viết bằng chữ): …'
const DEPARTMENT = 'Họ và tên: … Bộ phận (hoặc địa chỉ): …'
/** The letters and numbers under the titles of goods slips. */
const GOODS_CODES = 'A B C D 1 2 3 4'

const cashSlip =
  ({ name, form, counterpart, reason, signers }: CashSlip) =>
  () =>
    [
      formNoHeader(`Mẫu số ${form}`),
      formTitle(name.toUpperCase()),
      lines(`
      ${DATE}
      > Quyển số: ……… Số: ……… Nợ: ……… Có: ………
      Họ và tên ${counterpart.toLowerCase()}: …
      Địa chỉ: …
      Lý do ${reason}: …
      Số tiền: ……………………… (Viết bằng chữ): …
      Kèm theo: ……… chứng từ gốc.`),
      signatureRow(['Giám đốc', 'Kế toán trưởng', ...signers]),
      lines(`
      Đã nhận đủ số tiền (viết bằng chữ): …
      + Tỷ giá ngoại tệ (vàng bạc, đá quý): ……… + Số tiền quy đổi: ………
      *(Liên gửi ra ngoài phải đóng dấu)*`),
    ].join('')

const ADVANCE = [
  '**I. Số tiền tạm ứng**',
  '1. Số tạm ứng các kỳ trước chưa chi hết',
  '2. Số tạm ứng kỳ này',
  '- Phiếu chi số ……… ngày ………',
  '**II. Số tiền đã chi**',
  '1. Chứng từ số ……… ngày ………',
  '**III. Chênh lệch**',
  '1. Số tạm ứng chi không hết (I - II)',
  '2. Chi quá số tạm ứng (II - I)',
]

const DAYS = Array.from({ length: 31 }, (_, i) => String(i + 1))
const PEOPLE_OF_A_SHEET = 8

/** Each cell as wide as it has to be: names need room beside 31 days. */
const attendance = () =>
  linedTable(
    [
      { title: 'TT', share: 22, align: 'center' },
      { title: 'Họ và tên', share: 138 },
      ...DAYS.map((title) => ({ title, share: 16, points: 8.5 })),
      { title: 'Số công', share: 42 },
    ],
    Array.from({ length: PEOPLE_OF_A_SHEET }, (_, i) => [String(i + 1)]),
    'dense',
  )

export const ACCOUNTING_FORMS: readonly FormTemplate[] = [
  ...Object.entries(CASH_SLIPS).map(([type, slip]) => {
    const [number] = slip.form.split(' ')
    const name = `${slip.name} (Mẫu ${number}-TT)`
    return form('kt', `phieu-${type}`, name, CIRCULAR, `phieu ${type} tien mat ${number} tt`, cashSlip(slip))
  }),
  form('kt', 'de-nghi-tam-ung', 'Giấy đề nghị tạm ứng', CIRCULAR, 'giay de nghi tam ung', () =>
    [
      formNoHeader('Mẫu số 03 - TT'),
      formTitle('GIẤY ĐỀ NGHỊ TẠM ỨNG'),
      lines(`
        ${DATE}
        > Số: ………
        Kính gửi: …
        ${DEPARTMENT}
        Đề nghị cho tạm ứng số tiền: ……………………… (Viết bằng chữ): …
        Lý do tạm ứng: …
        Thời hạn thanh toán: …`),
      signatureRow(['Giám đốc', 'Kế toán trưởng', 'Phụ trách bộ phận', 'Người đề nghị tạm ứng']),
    ].join(''),
  ),
  form(
    'kt',
    'thanh-toan-tam-ung',
    'Giấy thanh toán tiền tạm ứng',
    CIRCULAR,
    'giay thanh toan tien tam ung',
    () =>
      [
        formNoHeader('Mẫu số 04 - TT'),
        formTitle('GIẤY THANH TOÁN TIỀN TẠM ỨNG'),
        lines(`
          ${DATE}
          ${NUMBERS}
          ${DEPARTMENT}
          Số tiền tạm ứng được thanh toán theo bảng dưới đây:`),
        linedTable(
          [
            { title: 'Diễn giải', share: 440 },
            { title: 'Số tiền', share: 184, align: 'right' },
          ],
          ADVANCE.map((text) => [lines(text).replace(/^<p>|<\/p>$/g, '')]),
        ),
        signatureRow(['Giám đốc', 'Kế toán trưởng', 'Kế toán thanh toán', 'Người đề nghị thanh toán']),
      ].join(''),
  ),
  form('kt', 'de-nghi-thanh-toan', 'Giấy đề nghị thanh toán', CIRCULAR, 'giay de nghi thanh toan', () =>
    [
      formNoHeader('Mẫu số 05 - TT'),
      formTitle('GIẤY ĐỀ NGHỊ THANH TOÁN'),
      lines(`
        ${DATE}
        Kính gửi: …
        Họ và tên người đề nghị thanh toán: …
        Bộ phận (hoặc địa chỉ): …
        Nội dung thanh toán: …
        Số tiền: ……………………… (Viết bằng chữ): …
        Kèm theo ……… chứng từ gốc.`),
      signatureRow(['Người đề nghị thanh toán', 'Phụ trách bộ phận', 'Kế toán trưởng', 'Người duyệt']),
    ].join(''),
  ),
  form('kt', 'phieu-nhap-kho', 'Phiếu nhập kho (Mẫu 01-VT)', CIRCULAR, 'phieu nhap kho 01 vt vat tu', () =>
    [
      formNoHeader('Mẫu số 01 - VT'),
      formTitle('PHIẾU NHẬP KHO'),
      lines(`
        ${DATE}
        ${NUMBERS}
        Họ và tên người giao: …
        Theo ……… số ……… ngày …… tháng …… năm 20…… của …
        Nhập tại kho: … Địa điểm: …`),
      formTable(
        'STT 8 | Tên, nhãn hiệu, quy cách, phẩm chất vật tư, sản phẩm, hàng hóa 26 | Mã số 9 | Đơn vị tính 9 | SL theo chứng từ 11 | SL thực nhập 10 | Đơn giá 12 | Thành tiền 15',
        5,
        { total: [1, 'Cộng'], codes: GOODS_CODES },
      ),
      lines(`
        ${IN_WORDS}
        Số chứng từ gốc kèm theo: …`),
      signatureRow([
        'Người lập phiếu',
        'Người giao hàng',
        'Thủ kho',
        { title: 'Kế toán trưởng', note: '(Hoặc bộ phận có nhu cầu nhập) (Ký, họ tên)' },
      ]),
    ].join(''),
  ),
  form('kt', 'phieu-xuat-kho', 'Phiếu xuất kho (Mẫu 02-VT)', CIRCULAR, 'phieu xuat kho 02 vt', () =>
    [
      formNoHeader('Mẫu số 02 - VT'),
      formTitle('PHIẾU XUẤT KHO'),
      lines(`
        ${DATE}
        ${NUMBERS}
        Họ và tên người nhận hàng: … Bộ phận (địa chỉ): …
        Lý do xuất kho: …
        Xuất tại kho (ngăn lô): … Địa điểm: …`),
      formTable(
        'STT 8 | Tên, nhãn hiệu, quy cách, phẩm chất vật tư, dụng cụ, sản phẩm, hàng hóa 27 | Mã số 9 | Đơn vị tính 9 | SL yêu cầu 10 | SL thực xuất 10 | Đơn giá 12 | Thành tiền 15',
        5,
        { total: [1, 'Cộng'], codes: GOODS_CODES },
      ),
      lines(`
        ${IN_WORDS}
        Số chứng từ gốc kèm theo: …`),
      signatureRow(['Người lập phiếu', 'Người nhận hàng', 'Thủ kho', 'Kế toán trưởng', 'Giám đốc']),
    ].join(''),
  ),
  form(
    'kt',
    'bang-cham-cong',
    'Bảng chấm công',
    OWN_OF_CIRCULAR,
    'bang cham cong lao dong tien luong',
    () =>
      [
        formNoHeader('Mẫu số …… - LĐTL', OWN),
        formTitle('BẢNG CHẤM CÔNG', 'Tháng …… năm 20……'),
        attendance(),
        lines(
          '*Ký hiệu chấm công: + Lương thời gian; Ô Ốm; TS Thai sản; P Nghỉ phép; H Hội nghị, học tập; L Nghỉ lễ; Ro Nghỉ không lương.*',
        ),
        signatureRow(['Người chấm công', 'Phụ trách bộ phận', 'Người duyệt']),
      ].join(''),
    WIDE_PAGE,
  ),
  form(
    'kt',
    'bang-luong',
    'Bảng thanh toán tiền lương',
    OWN_OF_CIRCULAR,
    'bang thanh toan tien luong bang luong',
    () =>
      [
        formNoHeader('Mẫu số …… - LĐTL', OWN),
        formTitle('BẢNG THANH TOÁN TIỀN LƯƠNG', 'Tháng …… năm 20……'),
        formTable(
          'TT 5 | Họ và tên 16 | Chức vụ 8 | Lương cơ bản 9 | Ngày công 7 | Phụ cấp 7 | Tổng thu nhập 9 | BHXH, BHYT, BHTN 9 | Thuế TNCN 8 | Tạm ứng 7 | Thực lĩnh 8 | Ký nhận 7',
          8,
          { total: [1, 'Cộng'] },
        ),
        lines(IN_WORDS, WIDE_PAGE),
        signatureRow(['Người lập biểu', 'Kế toán trưởng', 'Giám đốc']),
      ].join(''),
    WIDE_PAGE,
  ),
  form('kt', 'giay-di-duong', 'Giấy đi đường', OWN, 'giay di duong cong tac phi', () =>
    [
      formNoHeader('Mẫu số …… - LĐTL', OWN),
      formTitle('GIẤY ĐI ĐƯỜNG'),
      lines(`
        = Số: ………
        Cấp cho: … Chức vụ: …
        Được cử đi công tác tại: …
        Theo lệnh đi đường số ……… ngày ……/……/20……
        Từ ngày ……/……/20…… đến ngày ……/……/20……`),
      formTable(
        'Nơi đi – Nơi đến 22 | Ngày 12 | Phương tiện sử dụng 15 | Số ngày công tác 12 | Lý do lưu trú 15 | Chứng nhận của cơ quan nơi công tác 24',
        4,
      ),
      lines(`
        Tiền vé: ……… đ; phụ cấp đi đường: ……… đ; phụ cấp lưu trú: ……… đ
        Tổng cộng: ……… đ`),
      signatureRow(['Người đi công tác', 'Phụ trách bộ phận', 'Kế toán trưởng', 'Người duyệt']),
    ].join(''),
  ),
  form('kt', 'kiem-ke-quy', 'Biên bản kiểm kê quỹ', OWN_OF_CIRCULAR, 'bien ban kiem ke quy tien mat', () =>
    [
      formNoHeader('Mẫu số …… - TT', OWN),
      formTitle('BIÊN BẢN KIỂM KÊ QUỸ', '(Dùng cho VND)'),
      lines(`
        Hôm nay, vào …… giờ …… ngày …… tháng …… năm 20……, chúng tôi gồm:
        - Ông (bà): … đại diện kế toán
        - Ông (bà): … đại diện thủ quỹ
        - Ông (bà): … đại diện …
        Cùng tiến hành kiểm kê quỹ tiền mặt, kết quả như sau:`),
      formTable('STT 8 | Diễn giải 48 | Số lượng (tờ) 18 | Số tiền 26', 6),
      lines(`
        Số dư theo sổ quỹ: … Số kiểm kê thực tế: … Chênh lệch: …
        Lý do chênh lệch: …
        Kết luận sau khi kiểm kê quỹ: …`),
      signatureRow(['Kế toán trưởng', 'Thủ quỹ', 'Người chịu trách nhiệm kiểm kê quỹ']),
    ].join(''),
  ),
  form(
    'kt',
    'so-quy',
    'Sổ quỹ tiền mặt',
    OWN_OF_CIRCULAR,
    'so quy tien mat',
    () =>
      [
        formNoHeader('Mẫu số …… - DN', OWN),
        formTitle('SỔ QUỸ TIỀN MẶT', 'Loại quỹ: ……………………'),
        formTable(
          'Ngày tháng ghi sổ 10 | Ngày tháng chứng từ 10 | Số phiếu thu 8 | Số phiếu chi 7 | Diễn giải 25 | Thu 11 | Chi 11 | Tồn 11 | Ghi chú 7',
          10,
          { total: [4, 'Cộng phát sinh'] },
        ),
        signatureRow(['Thủ quỹ', 'Kế toán trưởng', 'Giám đốc']),
      ].join(''),
    WIDE_PAGE,
  ),
  form(
    'kt',
    'bang-ke-mua-hang',
    'Bảng kê mua hàng (không có hóa đơn)',
    OWN,
    'bang ke mua hang khong hoa don',
    () =>
      [
        formNoHeader('Mẫu số …… - VT', OWN),
        formTitle('BẢNG KÊ MUA HÀNG'),
        lines(`
          ${DATE}
          Họ và tên người mua: … Bộ phận: …`),
        formTable(
          'STT 8 | Tên, quy cách, phẩm chất hàng hóa, dịch vụ 24 | Địa chỉ mua hàng 16 | Đơn vị tính 8 | Số lượng 9 | Đơn giá 12 | Thành tiền 14 | Ghi chú 9',
          6,
          { total: [1, 'Cộng'] },
        ),
        lines(IN_WORDS),
        signatureRow(['Người mua', 'Kế toán trưởng', 'Người duyệt mua']),
      ].join(''),
  ),
]
