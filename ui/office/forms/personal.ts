import type { EditorHtml } from '../../editor/document/types'
import { formTable, formTitle, mottoBlock, signatureRow, signedAtRight } from './blocks'
import { lines } from './lines'
import { type FormTemplate, form, ONE_SHEET } from './template'

const REFERENCE = 'Mẫu tham khảo'
const SIGNED = '(Ký, ghi rõ họ tên)'

const NAME = 'Tôi tên là: … Ngày sinh: ……/……/………'
const IDENTITY = 'Số CCCD: … Nơi cư trú: …'
const POST = 'Tôi tên là: … Chức vụ: … Bộ phận: …'
const THANKS = 'Tôi xin chân thành cảm ơn.'

/** A letter in one's own name; who else has a say signs beside its writer. */
const application = (
  title: string,
  text: string,
  others?: string,
  note = '',
  subtitle?: string,
): EditorHtml =>
  [
    mottoBlock(),
    formTitle(title, subtitle),
    lines(`Kính gửi: …\n${text.trim()}`),
    others
      ? signatureRow([{ title: others, note }, 'NGƯỜI LÀM ĐƠN'], SIGNED, true)
      : signedAtRight('NGƯỜI LÀM ĐƠN', SIGNED, true),
  ].join('')

/** Room for a photograph of 4 by 6 centimetres, beside who it shows. */
const portrait = (text: string): EditorHtml =>
  `<table><tbody><tr><td colwidth="130">${lines('= Ảnh 4×6')}<p></p><p></p></td><td colwidth="494">${lines(text)}</td></tr></tbody></table>`

const SIDE = `
  Họ và tên: … Ngày sinh: ……/……/………
  ${IDENTITY}`

export const PERSONAL_FORMS: readonly FormTemplate[] = [
  form('cn', 'don-xin-viec', 'Đơn xin việc', REFERENCE, 'don xin viec ung tuyen', () =>
    application(
      'ĐƠN XIN VIỆC',
      `
      ${NAME}
      Số CCCD: … Điện thoại: … Email: …
      Nơi cư trú: …
      Trình độ chuyên môn: …
      Tôi làm đơn này xin ứng tuyển vào vị trí: …
      (1)
      Hồ sơ kèm theo: sơ yếu lý lịch, bản sao văn bằng, chứng chỉ, giấy khám sức khỏe, …
      Kính mong quý đơn vị xem xét. ${THANKS}`,
    ),
  ),
  form(
    'cn',
    'so-yeu-ly-lich',
    'Sơ yếu lý lịch',
    REFERENCE,
    'so yeu ly lich',
    () =>
      [
        mottoBlock(),
        formTitle('SƠ YẾU LÝ LỊCH'),
        portrait(`
        Họ và tên: ……………………………… Giới tính: ………
        Ngày sinh: ……/……/……… Nơi sinh: …………………
        Số CCCD: ……………… Ngày cấp: ……/……/………
        Nơi cấp: ………………………………………………
        Dân tộc: ……………… Tôn giáo: ………………`),
        lines(`
        Nơi cư trú: …
        Điện thoại: … Email: …
        Trình độ học vấn, chuyên môn: …
        **QUAN HỆ GIA ĐÌNH**`),
        formTable('TT 7 | Họ và tên 28 | Quan hệ 13 | Năm sinh 14 | Nghề nghiệp, nơi làm việc 38', 4),
        lines('**QUÁ TRÌNH HỌC TẬP, CÔNG TÁC**'),
        formTable(
          'Từ tháng/năm đến tháng/năm 37 | Đơn vị, nơi học tập / công tác 37 | Chức vụ, ngành học 26',
          4,
        ),
        lines('Tôi xin cam đoan những lời khai trên là đúng sự thật.'),
        signatureRow([{ title: 'XÁC NHẬN CỦA ĐỊA PHƯƠNG / CƠ QUAN', note: '' }, 'NGƯỜI KHAI'], SIGNED, true),
      ].join(''),
    ONE_SHEET,
  ),
  form('cn', 'don-nghi-phep', 'Đơn xin nghỉ phép', REFERENCE, 'don xin nghi phep', () =>
    application(
      'ĐƠN XIN NGHỈ PHÉP',
      `
      ${POST}
      Xin được nghỉ phép …… ngày, từ ngày ……/……/20…… đến hết ngày ……/……/20……
      Lý do: …
      Công việc trong thời gian nghỉ đã bàn giao cho: …
      Kính mong lãnh đạo xem xét, giải quyết. ${THANKS}`,
      'Ý KIẾN CỦA LÃNH ĐẠO',
    ),
  ),
  form(
    'cn',
    'don-nghi-viec',
    'Đơn xin nghỉ việc',
    'Bộ luật Lao động 2019 (Điều 35)',
    'don xin nghi viec thoi viec',
    () =>
      application(
        'ĐƠN XIN NGHỈ VIỆC',
        `
        ${POST}
        Làm việc tại đơn vị từ ngày ……/……/20…… theo hợp đồng lao động số …
        Nay tôi xin nghỉ việc kể từ ngày ……/……/20……
        Lý do: …
        Tôi cam kết bàn giao đầy đủ công việc, hồ sơ, tài sản trước khi nghỉ. Kính mong lãnh đạo xem xét, giải quyết.`,
      ),
  ),
  form('cn', 'don-de-nghi', 'Đơn đề nghị (dùng chung)', REFERENCE, 'don de nghi kien nghi', () =>
    application(
      'ĐƠN ĐỀ NGHỊ',
      `
      ${NAME}
      ${IDENTITY}
      Điện thoại: …
      Tôi làm đơn này đề nghị: …
      (2)
      Lý do: …
      Tôi cam đoan những điều trình bày trên là đúng sự thật. Kính mong được xem xét, giải quyết.`,
      undefined,
      '',
      'Về việc ……………………',
    ),
  ),
  form('cn', 'don-xac-nhan', 'Đơn xin xác nhận', REFERENCE, 'don xin xac nhan cong tac thu nhap', () =>
    application(
      'ĐƠN XIN XÁC NHẬN',
      `
        ${NAME}
        ${IDENTITY}
        Đề nghị xác nhận nội dung: …
        Mục đích xác nhận: …
        ${THANKS}`,
      'XÁC NHẬN CỦA CƠ QUAN',
      '(Ký, đóng dấu)',
      '………………',
    ),
  ),
  form(
    'cn',
    'giay-uy-quyen-cn',
    'Giấy ủy quyền (cá nhân)',
    'Bộ luật Dân sự 2015',
    'giay uy quyen ca nhan',
    () =>
      [
        mottoBlock(),
        formTitle('GIẤY ỦY QUYỀN'),
        lines(`
          **Bên ủy quyền:** ${SIDE}
          **Bên được ủy quyền:** ${SIDE}
          Nội dung ủy quyền: …
          (1)
          Thời hạn ủy quyền: từ ngày ……/……/20…… đến hết ngày ……/……/20……
          Hai bên chịu hoàn toàn trách nhiệm trước pháp luật về việc ủy quyền này.`),
        signatureRow(['BÊN ĐƯỢC ỦY QUYỀN', 'BÊN ỦY QUYỀN'], SIGNED, true),
      ].join(''),
  ),
]
