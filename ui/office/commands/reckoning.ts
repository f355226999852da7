import { parseNumber } from '../../common/numbers'
import { quoted } from '../formula/tokens'
import { type CommandRow, ofTwoColumns } from './command'

const TWO_DAYS = 'Chọn 2 cột: ngày bắt đầu và ngày kết thúc'

export const RECKONING: readonly CommandRow[] = [
  {
    id: 'sum',
    label: 'Tính tổng vùng chọn',
    keys: 'Alt+=',
    kw: 'tong cong sum cong lai cong tat ca tinh tong',
    run: ({ formulaBelow }) => formulaBelow('SUM'),
  },
  {
    id: 'avg',
    label: 'Tính trung bình cộng',
    kw: 'trung binh average tb diem trung binh',
    run: ({ formulaBelow }) => formulaBelow('AVERAGE'),
  },
  {
    id: 'count',
    label: 'Đếm số ô có số',
    kw: 'dem so luong count',
    run: ({ formulaBelow }) => formulaBelow('COUNT'),
  },
  {
    id: 'counta',
    label: 'Đếm số ô có dữ liệu (đếm học sinh, đếm tên)',
    kw: 'dem o co du lieu counta dem ten dem hoc sinh dem nguoi dem nhan vien si so',
    run: ({ formulaBelow }) => formulaBelow('COUNTA'),
  },
  {
    id: 'max',
    label: 'Tìm giá trị lớn nhất',
    kw: 'lon nhat max cao nhat',
    run: ({ formulaBelow }) => formulaBelow('MAX'),
  },
  {
    id: 'min',
    label: 'Tìm giá trị nhỏ nhất',
    kw: 'nho nhat min thap nhat',
    run: ({ formulaBelow }) => formulaBelow('MIN'),
  },
  {
    id: 'countif',
    label: 'Đếm có điều kiện (vd đếm số HS dưới 5, đếm "Nữ")',
    kw: 'dem co dieu kien countif dem neu bao nhieu',
    async run({ ask, formulaBelow }) {
      const wanted = await ask({
        label: 'Đếm những ô thế nào? Ví dụ:  <5   >=8   Nữ   Đạt',
        value: '<5',
        button: 'Đếm',
      })
      if (wanted !== null) await formulaBelow('COUNTIF', quoted(wanted))
    },
  },
  {
    id: 'sumif',
    label: 'Tổng có điều kiện (vd tổng tiền của lớp 12A1)',
    hint: 'Chọn 2 cột: cột điều kiện và cột số tiền',
    kw: 'tong co dieu kien sumif cong neu',
    async run({ sel, colRange, ask, editWith, notify }) {
      if (sel.c0 === sel.c1) {
        notify('Chọn 2 cột: cột điều kiện (bên trái) và cột cần cộng (bên phải)')
        return
      }
      const wanted = await ask({
        label: 'Cộng các hàng có cột điều kiện bằng gì? Ví dụ:  12A1   Đã nộp   >100000',
        button: 'Tiếp tục',
      })
      if (wanted !== null) editWith(`=SUMIF(${colRange(sel.c0)},${quoted(wanted)},${colRange(sel.c1)})`)
    },
  },
  {
    id: 'countifs',
    label: 'Đếm theo nhiều điều kiện (COUNTIFS)',
    kw: 'nhieu dieu kien countifs sumifs dem nhieu',
    run: ({ editWith }) => editWith('=COUNTIFS(B2:B40,"Nữ",H2:H40,">=8")'),
  },
  {
    id: 'rank',
    label: 'Xếp hạng (thứ hạng theo điểm)',
    hint: 'Chọn cột điểm – hạng ghi sang cột bên phải',
    kw: 'xep hang rank thu hang thu tu diem',
    run: ({ formulaRight, fixedRange }) => formulaRight((mark) => `=RANK(${mark},${fixedRange})`, 'Hạng'),
  },
  {
    id: 'round',
    label: 'Làm tròn số (1 chữ số thập phân)',
    hint: 'Kết quả ghi sang cột bên phải',
    kw: 'lam tron round tron so',
    async run({ ask, formulaRight }) {
      const answer = await ask({
        label: 'Làm tròn đến mấy chữ số sau dấu phẩy?',
        value: '1',
        button: 'Làm tròn',
      })
      if (answer === null) return
      const digits = Math.trunc(parseNumber(answer) ?? 0)
      await formulaRight((number) => `=ROUND(${number},${digits})`, 'Làm tròn')
    },
  },
  {
    id: 'age',
    label: 'Tính tuổi từ ngày sinh',
    hint: 'Chọn cột ngày sinh – tuổi ghi sang cột bên phải',
    kw: 'tinh tuoi ngay sinh tuoi bao nhieu',
    run: ({ formulaRight }) =>
      formulaRight((birthday) => `=IF(${birthday}="","",DATEDIF(${birthday},TODAY(),"Y"))`, 'Tuổi'),
  },
  {
    id: 'daysbetween',
    label: 'Số ngày giữa 2 ngày',
    hint: 'Chọn 2 cột ngày (bắt đầu, kết thúc)',
    kw: 'so ngay giua hai ngay khoang cach ngay',
    run: (desk) => ofTwoColumns(desk, TWO_DAYS, 'Số ngày', (a, b) => `=${b}-${a}`, 'num'),
  },
  {
    id: 'workdays',
    label: 'Số ngày làm việc (trừ thứ 7, CN)',
    kw: 'ngay lam viec networkdays tru thu bay chu nhat ngay cong',
    run: (desk) => ofTwoColumns(desk, TWO_DAYS, 'Ngày làm việc', (a, b) => `=NETWORKDAYS(${a},${b})`),
  },
  {
    id: 'today',
    label: 'Ngày hôm nay',
    kw: 'hom nay today ngay hien tai',
    run({ sel, setCell, style }) {
      setCell(sel.r0, sel.c0, '=TODAY()')
      style({ fmt: 'date' })
    },
  },
  {
    id: 'docso',
    label: 'Đọc số tiền thành chữ (một triệu hai trăm nghìn đồng)',
    hint: 'Chọn ô/cột số tiền – chữ ghi sang bên phải',
    kw: 'doc so thanh chu so tien bang chu viet bang chu',
    run: ({ formulaRight }) => formulaRight((amount) => `=DOCSOTIEN(${amount})`, 'Bằng chữ'),
  },
  {
    id: 'xeploai',
    label: 'Xếp loại học tập (Tốt, Khá, Đạt, Chưa đạt – TT 22)',
    hint: 'Chọn cột điểm trung bình',
    kw: 'xep loai hoc luc gioi kha dat chua dat danh gia',
    run: ({ formulaRight }) => formulaRight((mark) => `=IF(${mark}="","",XEPLOAI(${mark}))`, 'Xếp loại'),
  },
  {
    id: 'tbmon',
    label: 'Điểm trung bình môn học kì (TX + 2·GK + 3·CK)',
    hint: 'Chọn các cột: TX…, giữa kì, cuối kì (cuối kì ở cột cuối)',
    kw: 'diem trung binh mon hoc ki dtb thong tu 22 he so',
    run({ sel, a, formulaRight, notify }) {
      if (sel.c1 - sel.c0 < 2) {
        notify('Chọn từ cột điểm thường xuyên đầu tiên đến cột cuối kì')
        return
      }
      return formulaRight((first, row) => {
        const [lastRegular, midTerm, final] = [2, 1, 0].map((back) => a(row, sel.c1 - back))
        const regular = `${first}:${lastRegular}`
        return `=IF(COUNT(${midTerm}:${final})<2,"",ROUND((SUM(${regular})+2*${midTerm}+3*${final})/(COUNT(${regular})+5),1))`
      }, 'ĐTB môn')
    },
  },
  {
    id: 'tbcn',
    label: 'Điểm trung bình cả năm (HK1 + 2·HK2)/3',
    hint: 'Chọn 2 cột: ĐTB HK1, ĐTB HK2',
    kw: 'ca nam trung binh nam hoc ki 1 hoc ki 2',
    run: (desk) =>
      ofTwoColumns(
        desk,
        'Chọn 2 cột: ĐTB học kì 1 và học kì 2',
        'ĐTB cả năm',
        (a, b) => `=IF(COUNT(${a},${b})<2,"",ROUND((${a}+2*${b})/3,1))`,
      ),
  },
  {
    id: 'percentof',
    label: 'Tính tỉ lệ % (từng ô so với tổng)',
    hint: 'Chọn cột số – tỉ lệ ghi sang bên phải',
    kw: 'ti le phan tram moi o so voi tong co cau',
    run: ({ formulaRight, fixedRange }) =>
      formulaRight((number) => `=${number}/SUM(${fixedRange})`, 'Tỉ lệ', 'pct'),
  },
  {
    id: 'growth',
    label: 'Tăng / giảm bao nhiêu % (so 2 cột)',
    kw: 'tang giam phan tram so sanh tang truong chenh lech',
    run: (desk) =>
      ofTwoColumns(
        desk,
        'Chọn 2 cột: kì trước và kì này',
        '% tăng/giảm',
        (a, b) => `=IFERROR((${b}-${a})/${a},"")`,
        'pct',
      ),
  },
  {
    id: 'vat',
    onlyAsked: true,
    label: 'Tính thuế VAT 10% / tiền sau thuế',
    kw: 'tinh thue vat gtgt gia tri gia tang 10 phan tram sau thue cot hang hoa',
    run: ({ formulaRight }) => formulaRight((amount) => `=ROUND(${amount}*10%,0)`, 'Thuế VAT 10%', 'num'),
  },
  {
    id: 'bhxh',
    label: 'Trích BHXH, BHYT, BHTN người lao động (10,5%)',
    hint: 'Chọn cột lương đóng bảo hiểm',
    kw: 'tinh bao hiem xa hoi bhxh bhyt bhtn trich luong 10 5',
    run: ({ formulaRight }) => formulaRight((pay) => `=ROUND(${pay}*10.5%,0)`, 'BH (10,5%)', 'num'),
  },
  {
    id: 'lookup',
    label: 'Tra cứu: lấy thông tin từ bảng khác (VLOOKUP/XLOOKUP)',
    kw: 'tra cuu vlookup xlookup tim lay thong tin do tim',
    run: ({ editWith }) => editWith('=XLOOKUP(ô_cần_tìm, cột_để_tìm, cột_kết_quả, "Không thấy")'),
  },
  {
    id: 'iff',
    label: 'Nếu… thì… (hàm IF)',
    kw: 'neu thi if dieu kien dat khong dat',
    run: ({ sel, a, editWith }) => editWith(`=IF(${a(sel.r0, Math.max(0, sel.c0 - 1))}>=5,"Đạt","Chưa đạt")`),
  },
]
