import { reasonOf } from '../../common/reason'
import { readWorkbook } from '../../common/workbook/readWorkbook'
import { MAX_ROWS, type SheetModel } from '../values/sheet'
import { fromWorkbook } from './fromWorkbook'

/** What comes of a file, piece by piece: the window takes a large sheet in without standing still. */
export type ReadPiece =
  | { sheet: Omit<SheetModel, 'cells'> }
  | { rows: SheetModel['cells'] }
  | { isCut: boolean; unchecked: number }
  | { error: string }

const ROWS_AT_ONCE = 500

const isText = (file: Uint8Array) => !(file[0] === 0x50 && file[1] === 0x4b) && file[0] !== 0xd0

self.onmessage = async ({ data }: MessageEvent<Uint8Array<ArrayBuffer>>) => {
  const tell = (piece: ReadPiece) => self.postMessage(piece)
  try {
    const read = await readWorkbook(data, { looks: true, maxRows: MAX_ROWS })
    let unchecked = 0
    for (const compared of fromWorkbook(read, isText(data))) {
      const { cells, ...sheet } = compared.sheet
      unchecked += compared.unchecked
      tell({ sheet })
      for (let i = 0; i < cells.length; i += ROWS_AT_ONCE) tell({ rows: cells.slice(i, i + ROWS_AT_ONCE) })
    }
    tell({ isCut: read.some((sheet) => sheet.isCut), unchecked })
  } catch (error) {
    tell({ error: reasonOf(error, 'File này chưa đọc được.') })
  }
}
