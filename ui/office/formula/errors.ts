/** A failure as the cell shows it. Functions throw it; a cell keeps it as its value. */
export class FormulaError {
  constructor(readonly code: string) {}
}

export const SYNTAX = new FormulaError('#CÚ PHÁP')
export const CYCLE = new FormulaError('#VÒNG')
export const FAILED = new FormulaError('#LỖI')
export const DIVIDED_BY_ZERO = new FormulaError('#CHIA 0')
export const WRONG_VALUE = new FormulaError('#GIÁ TRỊ')
export const WRONG_NUMBER = new FormulaError('#SỐ')
export const NOT_FOUND = new FormulaError('#N/A')
export const WRONG_REFERENCE = new FormulaError('#THAM CHIẾU')
export const UNKNOWN_NAME = new FormulaError('#TÊN?')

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
