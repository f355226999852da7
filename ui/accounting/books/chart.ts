import type { Account } from './types'

/** The accounts of Circular 133/2016, Appendix 1: number, name, usual side, class, and whether it is kept per partner or item. */
const ROWS = `
111|Tiền mặt|N|ts
1111|Tiền Việt Nam|N|ts
1112|Ngoại tệ|N|ts
112|Tiền gửi ngân hàng|N|ts
1121|Tiền Việt Nam|N|ts
1122|Ngoại tệ|N|ts
121|Chứng khoán kinh doanh|N|ts
128|Đầu tư nắm giữ đến ngày đáo hạn|N|ts
1281|Tiền gửi có kỳ hạn|N|ts
1288|Các khoản đầu tư khác nắm giữ đến ngày đáo hạn|N|ts
131|Phải thu của khách hàng|L|ts|dt
133|Thuế GTGT được khấu trừ|N|ts
1331|Thuế GTGT được khấu trừ của hàng hóa, dịch vụ|N|ts
1332|Thuế GTGT được khấu trừ của TSCĐ|N|ts
136|Phải thu nội bộ|N|ts
138|Phải thu khác|L|ts|dt
1381|Tài sản thiếu chờ xử lý|N|ts
1386|Cầm cố, thế chấp, ký quỹ, ký cược|N|ts
1388|Phải thu khác|L|ts|dt
141|Tạm ứng|N|ts|dt
151|Hàng mua đang đi đường|N|ts
152|Nguyên liệu, vật liệu|N|ts|hh
153|Công cụ, dụng cụ|N|ts|hh
154|Chi phí sản xuất, kinh doanh dở dang|N|ts
155|Thành phẩm|N|ts|hh
156|Hàng hóa|N|ts|hh
157|Hàng gửi đi bán|N|ts
211|Tài sản cố định|N|ts
2111|TSCĐ hữu hình|N|ts
2112|TSCĐ thuê tài chính|N|ts
2113|TSCĐ vô hình|N|ts
214|Hao mòn tài sản cố định|C|ts
2141|Hao mòn TSCĐ hữu hình|C|ts
2142|Hao mòn TSCĐ thuê tài chính|C|ts
2143|Hao mòn TSCĐ vô hình|C|ts
2147|Hao mòn bất động sản đầu tư|C|ts
217|Bất động sản đầu tư|N|ts
228|Đầu tư góp vốn vào đơn vị khác|N|ts
229|Dự phòng tổn thất tài sản|C|ts
241|Xây dựng cơ bản dở dang|N|ts
242|Chi phí trả trước|N|ts
331|Phải trả cho người bán|L|no|dt
333|Thuế và các khoản phải nộp Nhà nước|L|no
3331|Thuế giá trị gia tăng phải nộp|C|no
33311|Thuế GTGT đầu ra|C|no
33312|Thuế GTGT hàng nhập khẩu|C|no
3332|Thuế tiêu thụ đặc biệt|C|no
3333|Thuế xuất, nhập khẩu|C|no
3334|Thuế thu nhập doanh nghiệp|L|no
3335|Thuế thu nhập cá nhân|L|no
3336|Thuế tài nguyên|C|no
3337|Thuế nhà đất, tiền thuê đất|C|no
3338|Thuế bảo vệ môi trường và các loại thuế khác|C|no
3339|Phí, lệ phí và các khoản phải nộp khác|C|no
334|Phải trả người lao động|L|no|dt
335|Chi phí phải trả|C|no
336|Phải trả nội bộ|C|no
338|Phải trả, phải nộp khác|L|no
3382|Kinh phí công đoàn|C|no
3383|Bảo hiểm xã hội|C|no
3384|Bảo hiểm y tế|C|no
3385|Bảo hiểm thất nghiệp|C|no
3386|Nhận ký quỹ, ký cược|C|no
3387|Doanh thu chưa thực hiện|C|no
3388|Phải trả, phải nộp khác|C|no|dt
341|Vay và nợ thuê tài chính|C|no|dt
3411|Các khoản đi vay|C|no|dt
3412|Nợ thuê tài chính|C|no
352|Dự phòng phải trả|C|no
353|Quỹ khen thưởng, phúc lợi|C|no
356|Quỹ phát triển khoa học và công nghệ|C|no
411|Vốn đầu tư của chủ sở hữu|C|von
4111|Vốn góp của chủ sở hữu|C|von
4112|Thặng dư vốn cổ phần|L|von
4118|Vốn khác|C|von
413|Chênh lệch tỷ giá hối đoái|L|von
418|Các quỹ thuộc vốn chủ sở hữu|C|von
419|Cổ phiếu quỹ|N|von
421|Lợi nhuận sau thuế chưa phân phối|L|von
4211|LNST chưa phân phối năm trước|L|von
4212|LNST chưa phân phối năm nay|L|von
511|Doanh thu bán hàng và cung cấp dịch vụ|C|dt
5111|Doanh thu bán hàng hóa|C|dt
5112|Doanh thu bán thành phẩm|C|dt
5113|Doanh thu cung cấp dịch vụ|C|dt
5118|Doanh thu khác|C|dt
515|Doanh thu hoạt động tài chính|C|dt
611|Mua hàng (phương pháp kiểm kê định kỳ)|N|cp
631|Giá thành sản xuất (kiểm kê định kỳ)|N|cp
632|Giá vốn hàng bán|N|cp
635|Chi phí tài chính|N|cp
642|Chi phí quản lý kinh doanh|N|cp
6421|Chi phí bán hàng|N|cp
6422|Chi phí quản lý doanh nghiệp|N|cp
711|Thu nhập khác|C|dt
811|Chi phí khác|N|cp
821|Chi phí thuế thu nhập doanh nghiệp|N|cp
911|Xác định kết quả kinh doanh|L|kq`

/** What every new book starts with. */
export const CHART_OF_ACCOUNTS: readonly Account[] = ROWS.trim()
  .split('\n')
  .map((row) => {
    const [no, name, side, grp, detail] = row.split('|')
    return { no, name, side, grp, ...(detail ? { detail } : {}) } as Account
  })
