import { amountInWords, numberInWords } from '../../common/amountInWords'
import { type FunctionTable, ofValues } from '../formula/functionTable'
import { toNumber } from '../formula/operands'

const inWords = ofValues(1, 1, (value) => amountInWords(toNumber(value)))

/** What no other spreadsheet has. */
export const VIETNAMESE: FunctionTable = {
  VND: inWords,
  DOCSOTIEN: inWords,
  DOCSO: ofValues(1, 1, (value) => numberInWords(toNumber(value))),
  /** The four levels in which school marks are told. */
  XEPLOAI: ofValues(1, 1, (value) => {
    const mark = toNumber(value)
    if (mark >= 8) return 'Tốt'
    if (mark >= 6.5) return 'Khá'
    return mark >= 5 ? 'Đạt' : 'Chưa đạt'
  }),
}
