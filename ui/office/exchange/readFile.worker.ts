import { reasonOf } from '../../common/reason'
import { readWorkbook } from '../../common/workbook/readWorkbook'
import { MAX_ROWS, type SheetModel } from '../values/sheet'
import { fromWorkbook } from './fromWorkbook'

/** Large workbooks are read beside the window, which goes on answering. */
export type ReadFile = { sheets: SheetModel[]; isCut: boolean } | { error: string }

const isText = (file: Uint8Array) => !(file[0] === 0x50 && file[1] === 0x4b) && file[0] !== 0xd0

self.onmessage = async ({ data }: MessageEvent<Uint8Array<ArrayBuffer>>) => {
  const answer = (read: ReadFile) => self.postMessage(read)
  try {
    const sheets = await readWorkbook(data, { looks: true, maxRows: MAX_ROWS })
    answer({ sheets: fromWorkbook(sheets, isText(data)), isCut: sheets.some((sheet) => sheet.isCut) })
  } catch (error) {
    answer({ error: reasonOf(error, 'File này chưa đọc được.') })
  }
}
