import { UNNAMED } from '../../editor/document/blanks'
import type { EditorHtml } from '../../editor/document/types'
import {
  agencyHeader,
  besideEachOther,
  documentTitle,
  formTable,
  formTitle,
  mottoBlock,
  nationalHead,
  recipients,
  signatureRow,
  signedAtRight,
  signerBlock,
} from './blocks'
import { lines } from './lines'
import { type FormTemplate, form } from './template'

const DECREE = 'Nghị định 30/2020/NĐ-CP, Phụ lục III'
const REFERENCE = 'Mẫu tham khảo'
const SIGNED = '(Ký, ghi rõ họ tên)'
const STAMPED = '(Ký, ghi rõ họ tên, đóng dấu)'

const LETTER = ['- Như trên;', '- ……;', '- Lưu: VT, ……']
const DECISION = ['- Như Điều ……;', '- ……;', '- Lưu: VT, ……']
const ADDRESSEE = '= Kính gửi: ……………………………………………'
const NO_SUBTITLE = '…'.repeat(14)

/** The frame that nearly all of them share. */
const administrative = (symbol: string, title: string, excerpt: string | undefined, body: EditorHtml) =>
  agencyHeader({ symbol }) + documentTitle(title, excerpt) + body + signerBlock(LETTER)

export const ADMINISTRATIVE_FORMS: readonly FormTemplate[] = [
  form('hc', 'quyet-dinh', 'Quyết định (cá biệt)', DECREE, 'quyet dinh bo nhiem thanh lap', () =>
    [
      agencyHeader({ symbol: 'QĐ' }),
      documentTitle('QUYẾT ĐỊNH', 'Về việc ……………………'),
      lines(`
        = **${UNNAMED.issuer}**
        *Căn cứ …;*
        *Căn cứ …;*
        *Theo đề nghị của ….*
        = **QUYẾT ĐỊNH:**
        **Điều 1.** …
        **Điều 2.** …
        **Điều 3.** Quyết định này có hiệu lực kể từ ngày ký. ……………… và các cá nhân, đơn vị có liên quan chịu trách nhiệm thi hành Quyết định này./.`),
      signerBlock(DECISION),
    ].join(''),
  ),
  form('hc', 'cong-van', 'Công văn', DECREE, 'cong van de nghi gui', () =>
    [
      agencyHeader({ about: 'V/v ………………………' }),
      lines(`
        ${ADDRESSEE}
        (4)
        Trân trọng./.`),
      signerBlock(LETTER),
    ].join(''),
  ),
  form('hc', 'to-trinh', 'Tờ trình', DECREE, 'to trinh de nghi phe duyet', () =>
    administrative(
      'TTr',
      'TỜ TRÌNH',
      'Về việc ……………………',
      lines(`
        ${ADDRESSEE}
        **I. SỰ CẦN THIẾT**
        (2)
        **II. NỘI DUNG ĐỀ NGHỊ**
        (3)
        **III. KINH PHÍ, TỔ CHỨC THỰC HIỆN**
        (2)
        Kính trình ……………… xem xét, phê duyệt./.`),
    ),
  ),
  form('hc', 'bao-cao', 'Báo cáo', DECREE, 'bao cao tong ket ket qua', () =>
    administrative(
      'BC',
      'BÁO CÁO',
      'Kết quả ……………………',
      lines(`
        **I. TÌNH HÌNH THỰC HIỆN**
        1. Kết quả đạt được
        (2)
        2. Tồn tại, hạn chế và nguyên nhân
        (2)
        **II. PHƯƠNG HƯỚNG, NHIỆM VỤ THỜI GIAN TỚI**
        (2)
        **III. KIẾN NGHỊ, ĐỀ XUẤT**
        (1)`),
    ),
  ),
  form('hc', 'ke-hoach', 'Kế hoạch', DECREE, 'ke hoach to chuc trien khai', () =>
    administrative(
      'KH',
      'KẾ HOẠCH',
      NO_SUBTITLE,
      lines(`
        **I. MỤC ĐÍCH, YÊU CẦU**
        (2)
        **II. NỘI DUNG, THỜI GIAN THỰC HIỆN**`) +
        formTable('TT 6 | Nội dung công việc 38 | Thời gian 17 | Đơn vị/người thực hiện 23 | Ghi chú 16', 4) +
        lines(`
        **III. KINH PHÍ**
        (1)
        **IV. TỔ CHỨC THỰC HIỆN**
        (2)`),
    ),
  ),
  form('hc', 'thong-bao', 'Thông báo', DECREE, 'thong bao ket luan lich', () =>
    administrative('TB', 'THÔNG BÁO', NO_SUBTITLE, lines('(5)')),
  ),
  form('hc', 'bien-ban', 'Biên bản (cuộc họp, sự việc)', DECREE, 'bien ban hop cuoc hop su viec', () =>
    [
      agencyHeader({ symbol: 'BB', isDated: false }),
      documentTitle('BIÊN BẢN', NO_SUBTITLE),
      lines(`
        Thời gian bắt đầu: …… giờ …… phút, ngày …… tháng …… năm 20……
        Địa điểm: …
        Thành phần tham dự: …
        Chủ trì (chủ tọa): … Thư ký (người ghi biên bản): …
        Nội dung (theo diễn biến cuộc họp/hội nghị/sự kiện):
        (5)
        Cuộc họp (hội nghị, sự kiện) kết thúc vào …… giờ …… phút, ngày …… tháng …… năm 20……; biên bản đã được đọc lại cho những người tham dự cùng nghe và thống nhất thông qua./.`),
      besideEachOther(
        ['THƯ KÝ|(Chữ ký)', 'CHỦ TỌA|(Chữ ký, dấu (nếu có))'].map((signer) => {
          const [title, note] = signer.split('|')
          return `${lines(`= **${title}**\n= *${note}*`)}<p></p><p></p>${lines('= **Họ và tên**')}`
        }),
      ),
      recipients(['- ……;', '- Lưu: VT, Hồ sơ.']),
    ].join(''),
  ),
  form('hc', 'giay-moi', 'Giấy mời', DECREE, 'giay moi hop du', () =>
    administrative(
      'GM',
      'GIẤY MỜI',
      NO_SUBTITLE,
      lines(`
        Trân trọng kính mời: …
        Tới dự: …
        Chủ trì: …
        Thời gian: …… giờ …… ngày …… tháng …… năm 20……
        Địa điểm: …
        Nội dung: …
        Rất mong ……………… đến dự đúng thời gian./.`),
    ),
  ),
  form('hc', 'giay-gioi-thieu', 'Giấy giới thiệu', DECREE, 'giay gioi thieu cong tac lien he', () =>
    [
      agencyHeader({ symbol: 'GGT' }),
      documentTitle('GIẤY GIỚI THIỆU'),
      lines(`
        **……………………………………** trân trọng giới thiệu:
        Ông (bà): … Chức vụ: …
        Được cử đến: …
        Về việc: …
        Đề nghị quý cơ quan, tổ chức tạo điều kiện để ông (bà) có tên ở trên hoàn thành nhiệm vụ.
        Giấy này có giá trị đến hết ngày ……/……/20……`),
      signerBlock(),
    ].join(''),
  ),
  form('hc', 'giay-nghi-phep', 'Giấy nghỉ phép (cơ quan cấp)', DECREE, 'giay nghi phep cap', () =>
    administrative(
      'GNP',
      'GIẤY NGHỈ PHÉP',
      undefined,
      lines(`
        Xét Đơn đề nghị nghỉ phép ngày ……/……/20…… của ông (bà) …
        **……………………………………** cấp cho:
        Ông (bà): … Chức vụ: …
        Đơn vị: …
        Nghỉ phép năm 20…… trong …… ngày, kể từ ngày ……/……/20…… đến hết ngày ……/……/20……
        Tại: …`),
    ),
  ),
  form('hc', 'giay-uy-quyen', 'Giấy ủy quyền', DECREE, 'giay uy quyen thay mat', () =>
    [
      agencyHeader({ symbol: 'GUQ' }),
      documentTitle('GIẤY ỦY QUYỀN'),
      lines(`
        **Bên ủy quyền:**
        Ông (bà): … Chức vụ: …
        **Bên được ủy quyền:**
        Ông (bà): … Chức vụ: …
        Nội dung ủy quyền: …
        Thời hạn ủy quyền: từ ngày ……/……/20…… đến hết ngày ……/……/20……
        Bên được ủy quyền không được ủy quyền lại cho người khác./.`),
      signatureRow([
        { title: 'BÊN ĐƯỢC ỦY QUYỀN', note: SIGNED },
        { title: 'BÊN ỦY QUYỀN', note: STAMPED },
      ]),
    ].join(''),
  ),
  form('hc', 'chuong-trinh', 'Chương trình công tác', DECREE, 'chuong trinh cong tac lich tuan thang', () =>
    administrative(
      'CTr',
      'CHƯƠNG TRÌNH CÔNG TÁC',
      'Tháng ……/20……',
      formTable('TT 6 | Thời gian 14 | Nội dung 32 | Chủ trì 15 | Thành phần 18 | Địa điểm 15', 6),
    ),
  ),
  form('hc', 'de-an', 'Đề án / Phương án', DECREE, 'de an phuong an', () =>
    administrative(
      'ĐA',
      'ĐỀ ÁN',
      NO_SUBTITLE,
      lines(`
        **Phần I. SỰ CẦN THIẾT VÀ CƠ SỞ XÂY DỰNG ĐỀ ÁN**
        (2)
        **Phần II. MỤC TIÊU, NHIỆM VỤ, GIẢI PHÁP**
        (3)
        **Phần III. KINH PHÍ VÀ TỔ CHỨC THỰC HIỆN**
        (2)`),
    ),
  ),
  form('hc', 'phieu-gui', 'Phiếu gửi / Phiếu chuyển', DECREE, 'phieu gui phieu chuyen', () =>
    [
      agencyHeader({ symbol: 'PG' }),
      documentTitle('PHIẾU GỬI'),
      lines(`
        Kính gửi: …
        Gửi kèm theo phiếu này các văn bản, tài liệu sau:
        (2)
        Đề nghị nhận và ký xác nhận gửi lại.`),
      signatureRow(['NGƯỜI NHẬN', 'NGƯỜI GỬI']),
    ].join(''),
  ),
  form(
    'ns',
    'hd-lao-dong',
    'Hợp đồng lao động',
    'Bộ luật Lao động 2019; Thông tư 10/2020/TT-BLĐTBXH',
    'hop dong lao dong',
    () =>
      [
        nationalHead(lines(`= **${UNNAMED.unit}**\n= Số: ……/HĐLĐ`)),
        '<p></p>',
        formTitle('HỢP ĐỒNG LAO ĐỘNG'),
        lines(`
          *Căn cứ Bộ luật Lao động ngày 20 tháng 11 năm 2019;*
          Hôm nay, ngày …… tháng …… năm 20……, tại …
          **Chúng tôi, một bên là (NGƯỜI SỬ DỤNG LAO ĐỘNG):**
          Tên đơn vị: … Mã số thuế: …
          Địa chỉ: … Điện thoại: …
          Đại diện: … Chức vụ: …
          **Và một bên là (NGƯỜI LAO ĐỘNG):**
          Họ và tên: … Ngày sinh: ……/……/……… Giới tính: ………
          Số CCCD: … Ngày cấp: ……/……/……… Nơi cấp: …
          Nơi cư trú: …
          Hai bên thỏa thuận ký kết hợp đồng lao động và cam kết thực hiện đúng các điều khoản sau đây:
          **Điều 1. Công việc, địa điểm làm việc và thời hạn hợp đồng**
          - Loại hợp đồng: …
          - Từ ngày ……/……/20…… đến ngày ……/……/20……
          - Địa điểm làm việc: …
          - Công việc phải làm: …
          **Điều 2. Thời giờ làm việc, thời giờ nghỉ ngơi**
          - Thời giờ làm việc: …… giờ/ngày, …… ngày/tuần.
          - Nghỉ lễ, tết, nghỉ hằng năm: theo quy định của pháp luật và nội quy của đơn vị.
          **Điều 3. Tiền lương, phụ cấp, các khoản bổ sung khác**
          - Mức lương chính: ……………… đồng/tháng. Phụ cấp: …
          - Hình thức trả lương: … Ngày trả lương: …
          **Điều 4. Bảo hiểm xã hội, bảo hiểm y tế, bảo hiểm thất nghiệp**
          Hai bên đóng các loại bảo hiểm bắt buộc theo quy định của pháp luật.
          **Điều 5. Quyền và nghĩa vụ của các bên**
          (2)
          **Điều 6. Điều khoản thi hành**
          Hợp đồng này được lập thành 02 bản có giá trị như nhau, mỗi bên giữ 01 bản, và có hiệu lực từ ngày ……/……/20……`),
        signatureRow([
          { title: 'NGƯỜI LAO ĐỘNG', note: SIGNED },
          { title: 'NGƯỜI SỬ DỤNG LAO ĐỘNG', note: STAMPED },
        ]),
      ].join(''),
  ),
  form('ns', 'qd-khen-thuong', 'Quyết định khen thưởng', DECREE, 'quyet dinh khen thuong', () =>
    [
      agencyHeader({ symbol: 'QĐ' }),
      documentTitle('QUYẾT ĐỊNH', 'Về việc khen thưởng ……………………'),
      lines(`
        = **${UNNAMED.issuer}**
        *Căn cứ Luật Thi đua, khen thưởng ngày 15 tháng 6 năm 2022;*
        *Căn cứ …;*
        *Theo đề nghị của Hội đồng thi đua, khen thưởng.*
        = **QUYẾT ĐỊNH:**
        **Điều 1.** Khen thưởng …… tập thể, cá nhân đã có thành tích ……………………………… (có danh sách kèm theo).
        **Điều 2.** Mức thưởng: ……………… đồng/người, trích từ quỹ …
        **Điều 3.** Quyết định này có hiệu lực kể từ ngày ký. Các cá nhân, đơn vị có liên quan và các ông (bà) có tên tại Điều 1 chịu trách nhiệm thi hành Quyết định này./.`),
      signerBlock(DECISION),
    ].join(''),
  ),
  form('ns', 'ban-giao-cv', 'Biên bản bàn giao công việc', REFERENCE, 'bien ban ban giao cong viec', () =>
    [
      mottoBlock(),
      formTitle('BIÊN BẢN BÀN GIAO CÔNG VIỆC'),
      lines(`
          Hôm nay, ngày …… tháng …… năm 20……, tại …
          **Bên giao:** … Chức vụ: … Bộ phận: …
          **Bên nhận:** … Chức vụ: … Bộ phận: …
          **Người chứng kiến:** … Chức vụ: …
          Hai bên tiến hành bàn giao công việc, hồ sơ, tài sản như sau:`),
      formTable('TT 6 | Nội dung bàn giao 42 | Số lượng 14 | Tình trạng 20 | Ghi chú 18', 5),
      lines('Biên bản được lập thành 03 bản có giá trị như nhau, mỗi bên giữ 01 bản.'),
      signatureRow(['BÊN GIAO', 'NGƯỜI CHỨNG KIẾN', 'BÊN NHẬN']),
    ].join(''),
  ),
  form(
    'ns',
    'kiem-diem',
    'Bản kiểm điểm cá nhân cuối năm',
    'Mẫu tham khảo (viên chức, người lao động)',
    'ban kiem diem ca nhan danh gia xep loai',
    () =>
      [
        mottoBlock(),
        formTitle('BẢN KIỂM ĐIỂM CÁ NHÂN', 'Năm 20……'),
        lines(`
          Họ và tên: … Chức vụ: … Đơn vị: …
          **I. ƯU ĐIỂM, KẾT QUẢ ĐẠT ĐƯỢC**
          1. Về phẩm chất chính trị, đạo đức, lối sống
          (2)
          2. Về kết quả thực hiện chức trách, nhiệm vụ được giao
          (2)
          **II. HẠN CHẾ, KHUYẾT ĐIỂM VÀ NGUYÊN NHÂN**
          (2)
          **III. PHƯƠNG HƯỚNG, BIỆN PHÁP KHẮC PHỤC**
          (2)
          **IV. TỰ NHẬN MỨC XẾP LOẠI CHẤT LƯỢNG**
          (1)`),
        signatureRow([
          { title: 'Ý KIẾN CỦA THỦ TRƯỞNG ĐƠN VỊ', note: '' },
          { title: 'NGƯỜI TỰ KIỂM ĐIỂM', note: SIGNED },
        ]),
      ].join(''),
  ),
  form('ns', 'cam-ket', 'Bản cam kết', REFERENCE, 'ban cam ket', () =>
    [
      mottoBlock(),
      formTitle('BẢN CAM KẾT'),
      lines(`
        Kính gửi: …
        Tôi tên là: … Ngày sinh: ……/……/………
        Số CCCD: … Nơi cư trú: …
        Tôi xin cam kết: …
        (3)
        Tôi xin chịu hoàn toàn trách nhiệm trước pháp luật về những nội dung đã cam kết ở trên.`),
      signedAtRight('NGƯỜI CAM KẾT', SIGNED, true),
    ].join(''),
  ),
]
