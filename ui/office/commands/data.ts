import { foldVietnamese } from '../../common/vietnamese'
import { capitalised } from '../functions/texts'
import { type CommandRow, ofTwoColumns } from './command'

/** Lists of a class are ordered by the given name. */
const isByName = (typed: string) => /\b(theo|xep) (ho )?ten\b/.test(foldVietnamese(typed))

export const DATA: readonly CommandRow[] = [
  {
    id: 'sortAsc',
    isOfColumn: true,
    label: 'Sắp xếp tăng dần (A→Z, nhỏ→lớn) theo cột đang chọn',
    hint: 'Chọn một ô của cột cần xếp',
    kw: 'sap xep tang dan a z abc nho den lon sort xep tu thap len cao sap xep theo ten',
    run: ({ run, typed }) => run(isByName(typed) ? 'sortNames' : 'sortAsc'),
  },
  {
    id: 'sortDesc',
    isOfColumn: true,
    label: 'Sắp xếp giảm dần (Z→A, lớn→nhỏ)',
    kw: 'sap xep giam dan z a lon den nho sort diem cao xep theo diem tu cao xuong thap',
    run: ({ run, typed }) => run(isByName(typed) ? 'sortNamesDown' : 'sortDesc'),
  },
  {
    id: 'filterEq',
    label: 'Lọc: chỉ hiện các hàng giống ô đang chọn',
    kw: 'loc filter chi hien giong loc theo',
    run: ({ run }) => run('filterEq'),
  },
  {
    id: 'filterHas',
    isOfColumn: true,
    label: 'Lọc theo chữ (hàng nào có chứa…)',
    kw: 'loc filter tim hang co chua loc chu loc hoc sinh nu loc nam loc lop loc con no',
    run: ({ run }) => run('filterHas'),
  },
  {
    id: 'unfilter',
    label: 'Bỏ lọc (hiện lại tất cả các hàng)',
    kw: 'bo loc hien tat ca unfilter',
    run: ({ run }) => run('unfilter'),
  },
  {
    id: 'dedupe',
    onlyAsked: true,
    label: 'Xóa các hàng trùng nhau',
    kw: 'xoa trung lap trung nhau duplicate loai bo trung',
    run: ({ run }) => run('dedupe'),
  },
  {
    id: 'find',
    label: 'Tìm kiếm trong bảng',
    keys: 'Ctrl+F',
    kw: 'tim kiem find search',
    run: ({ run }) => run('find'),
  },
  {
    id: 'replace',
    label: 'Tìm và thay thế',
    keys: 'Ctrl+H',
    kw: 'tim thay the replace doi chu thay',
    run: ({ run }) => run('replace'),
  },
  {
    id: 'stt',
    label: 'Điền số thứ tự 1, 2, 3… vào vùng chọn',
    kw: 'so thu tu stt danh so tu dong 1 2 3 dien so',
    run: ({ run }) => run('stt'),
  },
  {
    id: 'filldown',
    label: 'Chép ô trên cùng xuống cả vùng (kéo công thức xuống)',
    keys: 'Ctrl+D',
    kw: 'keo cong thuc xuong chep xuong fill down sao chep cong thuc',
    run: ({ run }) => run('filldown'),
  },
  {
    id: 'fillright',
    label: 'Chép ô đầu tiên sang phải',
    keys: 'Ctrl+R',
    kw: 'keo sang phai fill right chep ngang',
    run: ({ run }) => run('fillright'),
  },
  {
    id: 'proper',
    label: 'Viết hoa chữ cái đầu mỗi từ (chuẩn hóa họ tên)',
    kw: 'viet hoa chu dau ho ten chuan hoa proper',
    run: ({ transform }) => transform(capitalised),
  },
  {
    id: 'upper',
    label: 'VIẾT HOA TOÀN BỘ',
    kw: 'viet hoa tat ca in hoa upper',
    run: ({ transform }) => transform((text) => text.toUpperCase()),
  },
  {
    id: 'lower',
    label: 'viết thường toàn bộ',
    kw: 'viet thuong lower chu thuong',
    run: ({ transform }) => transform((text) => text.toLowerCase()),
  },
  {
    id: 'trim',
    onlyAsked: true,
    label: 'Xóa khoảng trắng thừa',
    kw: 'xoa khoang trang thua trim cach thua',
    run: ({ transform }) => transform((text) => text.trim().replace(/\s+/g, ' ')),
  },
  {
    id: 'splitname',
    label: 'Tách TÊN ra khỏi họ tên (để xếp theo tên)',
    hint: 'Chọn cột họ tên – tên ghi sang cột bên phải',
    kw: 'tach ten ho ten tach ho ten rieng xep theo ten',
    run: ({ formulaRight }) =>
      formulaRight((name) => `=TRIM(RIGHT(SUBSTITUTE(TRIM(${name})," ",REPT(" ",50)),50))`, 'Tên'),
  },
  {
    id: 'join',
    label: 'Ghép 2 cột thành 1 (vd họ + tên)',
    hint: 'Chọn 2 cột liền nhau',
    kw: 'ghep cot noi chuoi concat noi ho ten',
    run: (desk) =>
      ofTwoColumns(
        desk,
        'Chọn 2 cột liền nhau (vd cột Họ và cột Tên)',
        'Họ và tên',
        (a, b) => `=TRIM(${a}&" "&${b})`,
      ),
  },
]
