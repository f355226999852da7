import { parseMoney } from '../../common/money'
import { parseNumber, typedNumber } from '../../common/numbers'
import { isSingle } from '../values/addresses'
import type { CommandRow } from './command'

export const ROWS: readonly CommandRow[] = [
  {
    id: 'rowAbove',
    label: 'Chèn hàng phía trên',
    kw: 'chen hang them dong tren insert row',
    run: ({ run }) => run('rowAbove'),
  },
  {
    id: 'rowBelow',
    label: 'Chèn hàng phía dưới',
    kw: 'chen hang duoi them dong duoi',
    run: ({ run }) => run('rowBelow'),
  },
  {
    id: 'delRow',
    onlyAsked: true,
    label: 'Xóa hàng đang chọn',
    kw: 'xoa hang xoa dong delete row',
    run: ({ run }) => run('delRow'),
  },
  {
    id: 'colLeft',
    label: 'Chèn cột bên trái',
    kw: 'chen cot them cot insert column',
    run: ({ run }) => run('colLeft'),
  },
  {
    id: 'colRight',
    label: 'Chèn cột bên phải',
    kw: 'chen cot ben phai them cot ben phai',
    run: ({ run }) => run('colRight'),
  },
  {
    id: 'delCol',
    onlyAsked: true,
    label: 'Xóa cột đang chọn',
    kw: 'xoa cot delete column',
    run: ({ run }) => run('delCol'),
  },
  {
    id: 'more',
    label: 'Thêm 40 hàng trống',
    kw: 'them hang trong mo rong',
    run: ({ run }) => run('more'),
  },
  {
    id: 'clear',
    onlyAsked: true,
    label: 'Xóa nội dung vùng chọn',
    keys: 'Delete',
    kw: 'xoa noi dung xoa du lieu delete',
    run: ({ run }) => run('clear'),
  },
]

/** The limit in "tô đỏ lương dưới 7 triệu", as it was typed. */
const limitIn = (typed: string): string | undefined =>
  /\d[\d.,]*(?:%|\s*(?:k|ngh?ìn|ngàn|tr|triệu|t[ỷỉ]|ngh?in|ngan|trieu|t[yi])\d*(?!\p{L}))?(?=\D*$)/iu.exec(
    typed.normalize('NFC'),
  )?.[0]

/** Nobody means one cell, and nobody should have to answer first to be told so. */
const ofCells = (run: CommandRow['run']): Pick<CommandRow, 'isOfColumn' | 'run'> => ({
  isOfColumn: true,
  run: (desk) =>
    isSingle(desk.sel) ? desk.notify('Chọn vùng cần tô (vd cả cột điểm) rồi gõ lại lệnh') : run(desk),
})

const byLimit = (op: '<' | '>=', label: string, usual: string) =>
  ofCells(async ({ ask, colour, notify, typed }) => {
    const limit = await ask({ label, value: limitIn(typed) ?? usual, button: 'Tô màu' })
    if (limit === null) return
    const value = parseNumber(limit) ?? parseMoney(limit)
    if (value === null) notify(`"${limit}" chưa phải là số nên chưa tô màu`)
    else colour({ op, v: typedNumber(value) })
  })

export const COLOURS: readonly CommandRow[] = [
  {
    id: 'cf-lt',
    label: 'Tô đỏ các ô nhỏ hơn… (vd điểm dưới 5)',
    kw: 'to do o nho hon diem duoi 5 canh bao dieu kien mau',
    ...byLimit('<', 'Tô đỏ các ô có giá trị nhỏ hơn:', '5'),
  },
  {
    id: 'cf-ge',
    label: 'Tô xanh các ô từ… trở lên (vd từ 8 điểm)',
    kw: 'to xanh lon hon tren tro len diem gioi khen to mau hoc sinh gioi',
    ...byLimit('>=', 'Tô xanh các ô có giá trị từ bao nhiêu trở lên?', '8'),
  },
  {
    id: 'cf-empty',
    label: 'Tô vàng các ô còn trống (chưa nhập)',
    kw: 'to o trong chua nhap con thieu bo trong',
    ...ofCells(({ colour }) => colour({ op: 'empty', v: '' })),
  },
  {
    id: 'cf-dup',
    label: 'Tô cam các giá trị trùng nhau',
    kw: 'to trung lap gia tri trung nhau phat hien trung tim nguoi trung ten to vang ten trung',
    ...ofCells(({ colour }) => colour({ op: 'dup', v: '' })),
  },
  {
    id: 'cf-text',
    label: 'Tô các ô có chữ… (vd "Chưa nộp")',
    kw: 'to o co chu ai chua nop no tien',
    ...ofCells(async ({ ask, colour }) => {
      const text = await ask({ label: 'Tô đỏ các ô có chữ:', value: 'Chưa nộp', button: 'Tô màu' })
      if (text !== null) colour({ op: 'text', v: text })
    }),
  },
  {
    id: 'cf-clear',
    label: 'Bỏ tô màu tự động',
    kw: 'bo to mau tu dong xoa quy tac',
    run: ({ run }) => run('clearColours'),
  },
]

export const CHARTS: readonly CommandRow[] = [
  {
    id: 'bar',
    label: 'Vẽ biểu đồ cột',
    hint: 'Chọn vùng: cột đầu là nhãn, hàng đầu là tên',
    kw: 'bieu do cot chart ve bieu do',
    run: ({ showChart }) => showChart('bar'),
  },
  {
    id: 'line',
    label: 'Vẽ biểu đồ đường',
    kw: 'bieu do duong line',
    run: ({ showChart }) => showChart('line'),
  },
  {
    id: 'pie',
    label: 'Vẽ biểu đồ tròn (cơ cấu %)',
    kw: 'bieu do tron pie co cau phan tram banh',
    run: ({ showChart }) => showChart('pie'),
  },
  {
    id: 'pho',
    label: 'Phổ điểm (đếm theo khoảng điểm + biểu đồ)',
    hint: 'Chọn cột điểm',
    kw: 'pho diem thong ke diem khoang diem 0 den 10',
    run: ({ run }) => run('phodiem'),
  },
]

export const FILES: readonly CommandRow[] = [
  {
    id: 'export',
    label: 'Xuất ra file Excel (.xlsx)',
    kw: 'xuat excel luu file xlsx gui email',
    run: ({ run }) => run('export'),
  },
  {
    id: 'import',
    label: 'Mở file Excel / CSV',
    kw: 'mo excel nhap file doc file csv',
    run: ({ run }) => run('import'),
  },
  {
    id: 'todoc',
    label: 'Đưa bảng vào tài liệu đang soạn',
    kw: 'dua vao tai lieu chen bang word van ban in bang in ra giay',
    run: ({ run }) => run('todoc'),
  },
  {
    id: 'new',
    label: 'Tạo bảng tính mới / dùng bảng mẫu',
    kw: 'tao moi mau bang tinh moi template them sheet them trang tinh',
    run: ({ run }) => run('new'),
  },
  {
    id: 'rename',
    label: 'Đổi tên trang tính',
    kw: 'doi ten trang tinh sheet',
    run: ({ run }) => run('rename'),
  },
  {
    id: 'undo',
    label: 'Hoàn tác (quay lại bước trước)',
    keys: 'Ctrl+Z',
    kw: 'hoan tac undo quay lai lam lai',
    run: ({ run }) => run('undo'),
  },
  {
    id: 'keys',
    label: 'Xem các phím tắt',
    kw: 'phim tat shortcut huong dan tro giup',
    run: ({ run }) => run('keys'),
  },
]
