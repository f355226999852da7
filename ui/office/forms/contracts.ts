import { formTable, formTitle, mottoBlock, signatureRow } from './blocks'
import { lines } from './lines'
import { type FormTemplate, form } from './template'

const REFERENCE = 'Mẫu tham khảo'
const SIGNED = '(Ký, ghi rõ họ tên)'
const STAMPED = '(Ký, ghi rõ họ tên, đóng dấu)'
const TODAY = 'Hôm nay, ngày …… tháng …… năm 20……, tại …, chúng tôi gồm:'
const SIDES = ['ĐẠI DIỆN BÊN A', 'ĐẠI DIỆN BÊN B']

const FIRM = `
  Tên đơn vị: …
  Địa chỉ: … Mã số thuế: …
  Đại diện: … Chức vụ: …`
const PERSON = `
  Họ và tên: … Số CCCD: …
  Nơi cư trú: …`

export const CONTRACT_FORMS: readonly FormTemplate[] = [
  form(
    'hd',
    'hd-mua-ban',
    'Hợp đồng mua bán hàng hóa',
    'Bộ luật Dân sự 2015; Luật Thương mại 2005',
    'hop dong mua ban hang hoa',
    () =>
      [
        mottoBlock(),
        formTitle('HỢP ĐỒNG MUA BÁN HÀNG HÓA', 'Số: ………/20……/HĐMB'),
        lines(`
          *Căn cứ Bộ luật Dân sự năm 2015;*
          *Căn cứ Luật Thương mại năm 2005;*
          *Căn cứ nhu cầu và khả năng của hai bên,*
          ${TODAY}
          **BÊN BÁN (Bên A):** ${FIRM}
          **BÊN MUA (Bên B):** ${FIRM}
          **Điều 1. Tên hàng, số lượng, giá trị**`),
        formTable('STT 8 | Tên hàng 36 | Đơn vị 11 | Số lượng 12 | Đơn giá 15 | Thành tiền 18', 4, {
          total: [1, 'Tổng cộng'],
        }),
        lines(`
          **Điều 2. Chất lượng, quy cách**
          (1)
          **Điều 3. Phương thức giao hàng**
          (1)
          **Điều 4. Phương thức thanh toán**
          (1)
          **Điều 5. Trách nhiệm của các bên**
          (2)
          **Điều 6. Điều khoản chung**
          Hợp đồng có hiệu lực kể từ ngày ký và được lập thành 02 bản có giá trị như nhau, mỗi bên giữ 01 bản.`),
        signatureRow(SIDES, STAMPED),
      ].join(''),
  ),
  form(
    'hd',
    'hd-dich-vu',
    'Hợp đồng dịch vụ / giao khoán',
    'Bộ luật Dân sự 2015',
    'hop dong dich vu giao khoan',
    () =>
      [
        mottoBlock(),
        formTitle('HỢP ĐỒNG DỊCH VỤ', 'Số: ………/20……/HĐDV'),
        lines(`
          *Căn cứ Bộ luật Dân sự năm 2015;*
          ${TODAY}
          **BÊN THUÊ DỊCH VỤ (Bên A):** …
          **BÊN CUNG ỨNG DỊCH VỤ (Bên B):** …
          **Điều 1. Nội dung công việc**
          (2)
          **Điều 2. Thời gian thực hiện**
          (1)
          **Điều 3. Giá trị hợp đồng và phương thức thanh toán**
          (1)
          **Điều 4. Quyền và nghĩa vụ của các bên**
          (2)
          **Điều 5. Điều khoản chung**
          (1)`),
        signatureRow(SIDES, STAMPED),
      ].join(''),
  ),
  form(
    'hd',
    'hd-thue-nha',
    'Hợp đồng thuê nhà / mặt bằng',
    'Bộ luật Dân sự 2015; Luật Nhà ở 2023',
    'hop dong thue nha mat bang',
    () =>
      [
        mottoBlock(),
        formTitle('HỢP ĐỒNG THUÊ NHÀ'),
        lines(`
          ${TODAY}
          **BÊN CHO THUÊ (Bên A):** ${PERSON}
          **BÊN THUÊ (Bên B):** ${PERSON}
          **Điều 1. Nhà cho thuê:** địa chỉ …
          Diện tích: ……… m². Mục đích sử dụng: …
          **Điều 2. Thời hạn thuê:** ……… tháng, từ ngày ……/……/20…… đến ngày ……/……/20……
          **Điều 3. Giá thuê:** ……………… đồng/tháng; đặt cọc: ……………… đồng; trả vào ngày ……… hằng tháng.
          **Điều 4. Quyền và nghĩa vụ của Bên A**
          (1)
          **Điều 5. Quyền và nghĩa vụ của Bên B**
          (1)
          **Điều 6. Điều khoản thi hành**
          (1)`),
        signatureRow(['BÊN CHO THUÊ', 'BÊN THUÊ'], SIGNED),
      ].join(''),
  ),
  form('hd', 'thanh-ly-hd', 'Biên bản thanh lý hợp đồng', REFERENCE, 'bien ban thanh ly hop dong', () =>
    [
      mottoBlock(),
      formTitle('BIÊN BẢN THANH LÝ HỢP ĐỒNG', '(Hợp đồng số ……… ngày ……/……/20……)'),
      lines(`
          ${TODAY}
          **BÊN A:** …
          **BÊN B:** …
          Hai bên cùng thống nhất thanh lý hợp đồng với các nội dung sau:
          1. Công việc đã thực hiện: …
          2. Giá trị đã thực hiện: ……………… đồng; đã thanh toán: ……………… đồng; còn lại: ……………… đồng.
          3. Hợp đồng nêu trên hết hiệu lực kể từ ngày hai bên ký biên bản này.`),
      signatureRow(SIDES, STAMPED),
    ].join(''),
  ),
  form('hd', 'doi-chieu-cong-no', 'Biên bản đối chiếu công nợ', REFERENCE, 'bien ban doi chieu cong no', () =>
    [
      mottoBlock(),
      formTitle('BIÊN BẢN ĐỐI CHIẾU CÔNG NỢ', 'Tính đến ngày ……/……/20……'),
      lines(`
          Hôm nay, ngày …… tháng …… năm 20……, chúng tôi gồm:
          **BÊN A:** …
          **BÊN B:** …
          Cùng tiến hành đối chiếu công nợ như sau:`),
      formTable(
        'STT 8 | Chứng từ (số, ngày) 20 | Diễn giải 27 | Phát sinh tăng 15 | Phát sinh giảm 15 | Số dư 15',
        5,
        { total: [2, 'Cộng'] },
      ),
      lines(`
          Kết luận: đến ngày ……/……/20……, Bên ……… còn nợ Bên ……… số tiền ……………… đồng.
          Viết bằng chữ: …`),
      signatureRow(SIDES, STAMPED),
    ].join(''),
  ),
  form(
    'hd',
    'ban-giao-ts',
    'Biên bản bàn giao tài sản, thiết bị',
    REFERENCE,
    'bien ban ban giao tai san thiet bi',
    () =>
      [
        mottoBlock(),
        formTitle('BIÊN BẢN BÀN GIAO TÀI SẢN'),
        lines(`
          ${TODAY}
          **Bên giao:** …
          **Bên nhận:** …`),
        formTable(
          'STT 8 | Tên tài sản, thiết bị 30 | Mã/Số hiệu 13 | Đơn vị 9 | Số lượng 10 | Tình trạng 15 | Ghi chú 15',
          5,
        ),
        lines('Biên bản được lập thành 02 bản có giá trị như nhau, mỗi bên giữ 01 bản.'),
        signatureRow(['BÊN GIAO', 'BÊN NHẬN']),
      ].join(''),
  ),
]
