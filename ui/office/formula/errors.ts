/** A failure as the cell shows it. Functions throw it; a cell keeps it as its value. */
export class FormulaError {
  constructor(
    readonly code: string,
    /** What went wrong, for whoever doesn't know the code. */
    readonly reason: string,
  ) {}
}

export const SYNTAX = new FormulaError('#CÚ PHÁP', 'Công thức viết chưa đúng.')
export const CYCLE = new FormulaError('#VÒNG', 'Công thức cần đến kết quả của chính nó.')
export const FAILED = new FormulaError('#LỖI', 'Kết quả không phải là số.')
export const DIVIDED_BY_ZERO = new FormulaError('#CHIA 0', 'Chia cho 0 hoặc cho ô trống.')
export const WRONG_VALUE = new FormulaError('#GIÁ TRỊ', 'Chỗ cần số lại có chữ.')
export const WRONG_NUMBER = new FormulaError('#SỐ', 'Số này nằm ngoài phạm vi của hàm.')
export const NOT_FOUND = new FormulaError('#N/A', 'Không tìm thấy giá trị cần tìm.')
export const WRONG_REFERENCE = new FormulaError(
  '#THAM CHIẾU',
  'Ô được nhắc đến không còn hoặc nằm ngoài vùng.',
)
export const UNKNOWN_NAME = new FormulaError('#TÊN?', 'Có hàm hoặc tên mà bảng tính không biết.')

/** As Excel files name them. */
const FILE_NAMES: readonly (readonly [FormulaError, string])[] = [
  [NOT_FOUND, '#N/A'],
  [DIVIDED_BY_ZERO, '#DIV/0!'],
  [WRONG_VALUE, '#VALUE!'],
  [WRONG_REFERENCE, '#REF!'],
  [UNKNOWN_NAME, '#NAME?'],
  [WRONG_NUMBER, '#NUM!'],
  [FAILED, '#NULL!'],
]

export const errorInFile = (text: string): FormulaError | undefined =>
  FILE_NAMES.find(([, name]) => name === text)?.[0]

/** What only we tell apart is a wrong value there. */
export const fileNameOf = (error: FormulaError): string =>
  FILE_NAMES.find(([own]) => own === error)?.[1] ?? '#VALUE!'
