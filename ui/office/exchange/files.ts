import { fileName } from '../../common/fileNames'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { buildXlsx } from '../../common/workbook/buildXlsx'
import { chooseFiles } from '../../shell/fileChooser'
import { platformApi } from '../../shell/platformApi'
import { isUnderstood } from '../formula/engine'
import { patternOf } from '../formula/parse'
import type { SheetModel } from '../values/sheet'
import type { ReadPiece } from './readFile.worker'
import { toWorkbook } from './toWorkbook'

export async function exportWorkbook(sheets: readonly SheetModel[]): Promise<void> {
  try {
    const data = await finishBeforeClosing(toWorkbook(sheets).then(buildXlsx))
    const suggestedName = sheets[0]?.name || 'Bang tinh'
    const path = await platformApi.saveBinary({ suggestedName, ext: 'xlsx', filterName: 'Excel', data })
    if (path) notify(`Đã xuất Excel: ${fileName(path)}`)
  } catch (error) {
    notify(reasonOf(error, 'Chưa xuất được file Excel. Thầy/cô thử lại.'))
  }
}

/** Reads a file beside the window. What fails throws a Vietnamese text. */
const readInWorker = (file: Uint8Array<ArrayBuffer>): Promise<{ sheets: SheetModel[]; isCut: boolean }> =>
  new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./readFile.worker.ts', import.meta.url), { type: 'module' })
    const sheets: (Omit<SheetModel, 'cells'> & { cells: SheetModel['cells'][number][] })[] = []
    const fail = (text: string) => {
      worker.terminate()
      reject(new Error(text))
    }
    worker.onmessage = ({ data }: MessageEvent<ReadPiece>) => {
      if ('sheet' in data) sheets.push({ ...data.sheet, cells: [] })
      else if ('rows' in data) sheets.at(-1)?.cells.push(...data.rows)
      else if ('error' in data) fail(data.error)
      else {
        worker.terminate()
        resolve({ sheets, isCut: data.isCut })
      }
    }
    worker.onerror = () => fail('File này quá lớn hoặc đã hỏng.')
    worker.postMessage(file, [file.buffer])
  })

const MOST_NAMED = 3

/** Tells of formulas that only show what they had in the file: they don't follow the other cells. */
function keptResults(sheets: readonly SheetModel[]): string {
  let count = 0
  const names = new Set<string>()
  for (const { cells } of sheets)
    cells.forEach((row, i) => {
      row?.forEach((cell, j) => {
        if (cell?.last === undefined) return
        count++
        for (const name of patternOf(cell.v.slice(1), i, j).calls ?? [])
          if (!isUnderstood([name])) names.add(name)
      })
    })
  const why = [...names].slice(0, MOST_NAMED).join(', ') || 'lấy số từ trang khác'
  return count ? `. ${formatNumber(count)} công thức giữ kết quả trong file, không tự tính lại (${why})` : ''
}

/** The sheets of a file that the teacher chooses; null when there is none, which is told. */
export async function importWorkbook(): Promise<{ name: string; sheets: SheetModel[] } | null> {
  const [file] = await chooseFiles({ accept: '.xlsx,.xls,.csv' })
  if (!file) return null
  const reading = file.arrayBuffer().then((buffer) => readInWorker(new Uint8Array(buffer)))
  notify(`Đang đọc ${file.name}…`, reading)
  try {
    const { sheets: read, isCut } = await reading
    // Next to January's bank statement comes February's.
    const [, own] = /^(.+)\.csv$/i.exec(file.name) ?? []
    const sheets = own ? read.map((sheet) => ({ ...sheet, name: own })) : read
    notify(`Đã mở ${file.name}${isCut ? '. File quá dài nên chỉ đọc phần đầu' : ''}${keptResults(sheets)}`)
    return { name: file.name, sheets }
  } catch (error) {
    notify(`Chưa mở được ${file.name}. ${reasonOf(error, 'Thầy/cô thử lại.')}`)
    return null
  }
}
