import type { SheetModel } from '../values/sheet'
import {
  green,
  type ListColumn,
  newTitledSheet,
  red,
  SAMPLE_NAMES,
  withCells,
  withTotals,
  yellow,
} from './build'

const PUPILS = 45

const names = (width: number): ListColumn => ({ title: 'Họ và tên', width, texts: SAMPLE_NAMES })

const CENTRED = { al: 'center' } as const
const MARK = { al: 'center', fmt: 'num2' } as const
const AMOUNT = { al: 'right', fmt: 'num' } as const
const LABEL = { al: 'right' } as const

export function classList(): SheetModel {
  const days = [
    '12/03/2009',
    '05/07/2009',
    '21/11/2009',
    '30/01/2009',
    '14/09/2009',
    '08/05/2009',
    '17/12/2009',
  ]
  const sheet = newTitledSheet({
    name: 'Danh sách lớp',
    heading: 'DANH SÁCH HỌC SINH LỚP …… – NĂM HỌC 20……–20……',
    rows: PUPILS,
    cf: [yellow('I4:I48', 'empty')],
    columns: [
      names(180),
      { title: 'Ngày sinh', width: 96, texts: [...days, '26/02/2009'], style: { ...CENTRED, fmt: 'date' } },
      { title: 'Tuổi', width: 50, texts: '=IF(C#="","",DATEDIF(C#,TODAY(),"Y"))', style: CENTRED },
      {
        title: 'Giới tính',
        width: 70,
        texts: ['Nữ', 'Nam', 'Nữ', 'Nam', 'Nữ', 'Nam', 'Nữ', 'Nam'],
        style: CENTRED,
      },
      { title: 'Dân tộc', texts: Array(8).fill('Kinh'), style: CENTRED },
      { title: 'Nơi ở', width: 200 },
      { title: 'Họ tên cha/mẹ', width: 160 },
      { title: 'SĐT phụ huynh', width: 110, style: { fmt: 'text' } },
      { title: 'Ghi chú', width: 120 },
    ],
  })
  return withCells(sheet, [
    ['B50', 'Sĩ số:', { ...LABEL, b: true }],
    ['C50', '=COUNTA(B4:B48)', { ...CENTRED, b: true }],
    ['B51', 'Nam:', LABEL],
    ['C51', '=COUNTIF(E4:E48,"Nam")', CENTRED],
    ['B52', 'Nữ:', LABEL],
    ['C52', '=COUNTIF(E4:E48,"Nữ")', CENTRED],
  ])
}

const MARKS = [
  ['8', '7,5', '9', '8', '6,5', '7', '9,5', '4'],
  ['7', '8', '8,5', '6', '7', '5,5', '9', '5'],
  ['9', '6,5', '10', '7', '', '6', '8,5', '4,5'],
  [],
  ['7,5', '7', '9', '6,5', '6', '5', '9', '4,5'],
  ['8,5', '7,5', '9,5', '7', '5,5', '6', '9,5', '5'],
]

export function gradeBook(): SheetModel {
  const mark = (title: string, i: number): ListColumn => ({ title, texts: MARKS[i], style: CENTRED })
  const average = '=IF(COUNT(G#:H#)<2,"",ROUND((SUM(C#:F#)+2*G#+3*H#)/(COUNT(C#:F#)+5),1))'
  const sheet = newTitledSheet({
    name: 'Bảng điểm',
    heading: 'BẢNG ĐIỂM MÔN …… – LỚP …… – HỌC KÌ ……',
    rows: PUPILS,
    cf: [red('C4:I48', '<', '5')],
    columns: [
      names(190),
      ...['ĐĐGtx 1', 'ĐĐGtx 2', 'ĐĐGtx 3', 'ĐĐGtx 4', 'Giữa kì', 'Cuối kì'].map(mark),
      { title: 'ĐTB môn', width: 84, texts: average, style: { ...MARK, b: true } },
      { title: 'Mức đánh giá', width: 110, texts: '=IF(I#="","",XEPLOAI(I#))', style: CENTRED },
      { title: 'Hạng', width: 56, texts: '=IF(I#="","",RANK(I#,$I$4:$I$48))', style: CENTRED },
    ],
  })
  return withCells(sheet, [
    ['H51', 'Điểm TB lớp:', { ...LABEL, b: true }],
    ['I51', '=ROUND(AVERAGE(I4:I48),2)', { ...MARK, b: true }],
    ['H52', 'Số HS Tốt:', LABEL],
    ['I52', '=COUNTIF(J4:J48,"Tốt")', CENTRED],
    ['H53', 'Số HS Khá:', LABEL],
    ['I53', '=COUNTIF(J4:J48,"Khá")', CENTRED],
    ['H54', 'Số HS Đạt:', LABEL],
    ['I54', '=COUNTIF(J4:J48,"Đạt")', CENTRED],
    ['H55', 'Chưa đạt:', LABEL],
    ['I55', '=COUNTIF(J4:J48,"Chưa đạt")', CENTRED],
    ['H56', 'Tỉ lệ đạt trở lên:', LABEL],
    ['I56', '=IFERROR((I52+I53+I54)/COUNT(I4:I48),"")', { ...CENTRED, fmt: 'pct' }],
  ])
}

export function wholeYear(): SheetModel {
  return newTitledSheet({
    name: 'Cả năm',
    heading: 'TỔNG HỢP KẾT QUẢ CẢ NĂM – MÔN …… – LỚP ……',
    rows: PUPILS,
    cf: [red('C4:E48', '<', '5'), green('E4:E48', '>=', '8')],
    columns: [
      names(190),
      { title: 'ĐTB HK I', texts: ['8,2', '7,4', '9,1', '6,8', '6,1', '5,9', '9,2', '4,6'], style: MARK },
      { title: 'ĐTB HK II', texts: ['8,5', '7,9', '9,3', '7,2', '6,4', '6,3', '9,4', '5,1'], style: MARK },
      {
        title: 'ĐTB cả năm',
        texts: '=IF(COUNT(C#:D#)<2,"",ROUND((C#+2*D#)/3,1))',
        style: { ...MARK, b: true },
      },
      { title: 'Mức đánh giá', width: 110, texts: '=IF(E#="","",XEPLOAI(E#))', style: CENTRED },
      { title: 'Hạng', texts: '=IF(E#="","",RANK(E#,$E$4:$E$48))', style: CENTRED },
      { title: 'Ghi chú', width: 140 },
    ],
  })
}

/** A column for each day of a month; `marks` has the texts of the first rows by day. */
export const dayColumns = (width: number, marks: (day: number) => readonly string[]): ListColumn[] =>
  Array.from({ length: 31 }, (_, i) => ({
    title: String(i + 1),
    width,
    texts: marks(i + 1),
    style: CENTRED,
  }))

export function attendance(): SheetModel {
  const marks: Record<number, string[]> = {
    3: ['', 'P'],
    10: ['', '', '', '', '', 'K'],
    11: ['', '', '', '', '', 'K'],
  }
  return newTitledSheet({
    name: 'Điểm danh',
    heading: 'THEO DÕI CHUYÊN CẦN THÁNG …… – LỚP ……   (P: vắng có phép · K: vắng không phép · M: đi muộn)',
    rows: PUPILS,
    cf: [red('C4:AG48', 'text', 'K'), yellow('C4:AG48', 'text', 'P'), red('AI4:AI48', '>=', '3')],
    columns: [
      names(170),
      ...dayColumns(28, (day) => marks[day] ?? []),
      { title: 'Vắng P', width: 62, texts: '=COUNTIF(C#:AG#,"P")', style: CENTRED },
      { title: 'Vắng K', width: 62, texts: '=COUNTIF(C#:AG#,"K")', style: CENTRED },
      { title: 'Muộn', width: 54, texts: '=COUNTIF(C#:AG#,"M")', style: CENTRED },
      { title: 'Tổng vắng', width: 72, texts: '=AH#+AI#', style: { ...CENTRED, b: true } },
    ],
  })
}

export function classFees(): SheetModel {
  const fee = '150.000'
  const paid = Array(8).fill(fee)
  const paidLess = paid.map((amount, i) => (i === 3 || i === 7 ? '' : amount))
  const months = ['T9', 'T10', 'T11', 'T12', 'T1', 'T2', 'T3', 'T4', 'T5']
  const reckoned = (title: string, width: number, texts: string): ListColumn => ({
    title,
    width,
    texts,
    style: AMOUNT,
  })
  const sheet = newTitledSheet({
    name: 'Học phí',
    heading: 'THEO DÕI THU HỌC PHÍ / QUỸ LỚP …… – NĂM HỌC 20……–20……',
    colour: '#dcfce7',
    rows: PUPILS,
    cf: [red('P4:P48', 'text', 'Còn nợ'), green('P4:P48', 'text', 'Đã nộp đủ')],
    columns: [
      names(170),
      { title: 'Mức thu/tháng', width: 96, texts: paid, style: AMOUNT },
      ...months.map(
        (title, i): ListColumn => ({
          title,
          texts: i === 0 ? paid : i < 3 ? paidLess : [],
          style: AMOUNT,
        }),
      ),
      { ...reckoned('Đã nộp', 100, '=IF(B#="","",SUM(D#:L#))'), style: { ...AMOUNT, b: true } },
      reckoned('Phải nộp (đến nay)', 110, '=IF(B#="","",C#*$R$2)'),
      reckoned('Còn nợ', 96, '=IF(B#="","",N#-M#)'),
      {
        title: 'Tình trạng',
        width: 110,
        texts: '=IF(B#="","",IF(O#<=0,"Đã nộp đủ","Còn nợ"))',
        style: CENTRED,
      },
    ],
  })
  return withCells(withTotals(sheet, 50, ['D', 'O'], [4, 48]), [
    ['Q2', 'Số tháng tính đến nay:', LABEL],
    ['R2', '3', { ...CENTRED, b: true, bd: true, bg: '#fef9c3' }],
    ['B50', 'TỔNG CỘNG', { ...LABEL, b: true, bd: true }],
    ['B51', 'Số em còn nợ:', LABEL],
    ['C51', '=COUNTIF(P4:P48,"Còn nợ")', { ...CENTRED, b: true }],
    ['B52', 'Tổng thu bằng chữ:', LABEL],
    ['C52', '=DOCSOTIEN(M50)', { i: true }],
  ])
}
