import { fileName } from '../../common/fileNames'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { buildXlsx } from '../../common/workbook/buildXlsx'
import { chooseFiles } from '../../shell/fileChooser'
import { platformApi } from '../../shell/platformApi'
import { isUnderstood, unknownCalls } from '../formula/engine'
import { patternOf } from '../formula/parse'
import { cellAddress } from '../values/addresses'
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

interface ReadFile {
  sheets: SheetModel[]
  isCut: boolean
  /** Formulas whose values weren't compared with those of the file. */
  unchecked: number
}

/** Reads a file beside the window. What fails throws a Vietnamese text. */
const readInWorker = (file: Uint8Array<ArrayBuffer>): Promise<ReadFile> =>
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
        resolve({ sheets, isCut: data.isCut, unchecked: data.unchecked })
      }
    }
    worker.onerror = () => fail('File này quá lớn hoặc đã hỏng.')
    worker.postMessage(file, [file.buffer])
  })

const MOST_NAMED = 3

const someOf = (names: ReadonlySet<string>): string =>
  [...names].slice(0, MOST_NAMED).join(', ') + (names.size > MOST_NAMED ? '…' : '')

/** Tells of formulas that only show what they had in the file, and why: they don't follow the other cells. */
export function keptResults(sheets: readonly SheetModel[]): string {
  let count = 0
  const unknown = new Set<string>()
  const different = new Set<string>()
  for (const { cells } of sheets)
    cells.forEach((row, i) => {
      row?.forEach((cell, j) => {
        if (cell?.last === undefined) return
        count++
        const { calls } = patternOf(cell.v.slice(1), i, j)
        for (const name of unknownCalls(calls)) unknown.add(name)
        if (cell.v.includes('!')) unknown.add('lấy số từ trang khác')
        else if (isUnderstood(calls)) different.add(cellAddress(i, j))
      })
    })
  if (!count) return ''
  const reasons = [
    unknown.size && `chưa tính được: ${someOf(unknown)}`,
    different.size && `ở đây tính ra khác: ô ${someOf(different)}`,
  ].filter(Boolean)
  return `. ${formatNumber(count)} công thức đứng yên với kết quả trong file${reasons.length ? ` (${reasons.join('; ')})` : ''}`
}

/** The sheets of a file that the teacher chooses; null when there is none, which is told. */
export async function importWorkbook(): Promise<{ name: string; sheets: SheetModel[] } | null> {
  const [file] = await chooseFiles({ accept: '.xlsx,.xls,.csv' })
  if (!file) return null
  const reading = file.arrayBuffer().then((buffer) => readInWorker(new Uint8Array(buffer)))
  notify(`Đang đọc ${file.name}…`, reading)
  try {
    const { sheets: read, isCut, unchecked } = await reading
    // Next to January's bank statement comes February's.
    const [, own] = /^(.+)\.csv$/i.exec(file.name) ?? []
    const sheets = own ? read.map((sheet) => ({ ...sheet, name: own })) : read
    const notes = [
      isCut && '. File quá dài nên chỉ đọc phần đầu',
      keptResults(sheets),
      unchecked && `. ${formatNumber(unchecked)} công thức chưa kịp đối chiếu với kết quả trong file`,
    ]
    notify(`Đã mở ${file.name}${notes.filter(Boolean).join('')}`)
    return { name: file.name, sheets }
  } catch (error) {
    notify(`Chưa mở được ${file.name}. ${reasonOf(error, 'Thầy/cô thử lại.')}`)
    return null
  }
}
