import { fileName } from '../../common/fileNames'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { buildXlsx } from '../../common/workbook/buildXlsx'
import { chooseFiles } from '../../shell/fileChooser'
import { platformApi } from '../../shell/platformApi'
import type { SheetModel } from '../values/sheet'
import type { ReadFile } from './readFile.worker'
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

const readInWorker = (file: Uint8Array<ArrayBuffer>): Promise<ReadFile> =>
  new Promise((resolve) => {
    const worker = new Worker(new URL('./readFile.worker.ts', import.meta.url), { type: 'module' })
    const finish = (read: ReadFile) => {
      worker.terminate()
      resolve(read)
    }
    worker.onmessage = ({ data }) => finish(data)
    worker.onerror = () => finish({ error: 'File này quá lớn hoặc đã hỏng.' })
    worker.postMessage(file, [file.buffer])
  })

/** The sheets of a file that the teacher chooses; null when there is none, which is told. */
export async function importWorkbook(): Promise<{ name: string; sheets: SheetModel[] } | null> {
  const [file] = await chooseFiles({ accept: '.xlsx,.xls,.csv' })
  if (!file) return null
  const reading = file.arrayBuffer().then((buffer) => readInWorker(new Uint8Array(buffer)))
  notify(`Đang đọc ${file.name}…`, reading)
  const read = await reading.catch(
    (error): ReadFile => ({ error: reasonOf(error, 'File này chưa đọc được.') }),
  )
  if ('error' in read) {
    notify(`Chưa mở được ${file.name}. ${read.error}`)
    return null
  }
  notify(read.isCut ? `Đã mở ${file.name}. File quá dài nên chỉ đọc phần đầu.` : `Đã mở ${file.name}`)
  return { name: file.name, sheets: read.sheets }
}
