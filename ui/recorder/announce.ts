import type { RecItem, RecState } from '../../bridge/recorder'
import { notify } from '../common/notice'
import { formatSize } from '../common/numbers'
import { platformApi } from '../shell/platformApi'
import { keepInMind } from './now'

/** The teacher may be in another program: the system tells too. */
function tellOutside(title: string, body: string, { path }: RecItem): void {
  new Notification(title, { body }).onclick = () => platformApi.recReveal?.(path)
}

/** Whether the recording that ends has told of a fault already. */
let isFaulty = false

function announce(told: RecState): void {
  keepInMind(told)
  if (told.state === 'rec' || told.state === 'error') isFaulty = told.state === 'error'
  if (told.state === 'error') notify(`⚠ ${told.error || 'Lỗi khi quay'}`)
  if (told.state === 'shot') {
    const { item, isUnseen } = told
    const text = `Đã chụp ${item.w}×${item.h} – đã copy vào Clipboard, dán (Ctrl+V) được ngay`
    notify(text)
    if (isUnseen) tellOutside('Vorelo HD', text, item)
  }
  if (told.state === 'done' && told.live && !told.item && !isFaulty) notify('Đã kết thúc phát trực tiếp')
  if (told.state === 'done' && told.item) {
    const { name, size } = told.item
    const what = told.live ? 'Đã kết thúc phát, lưu bản ghi' : 'Đã lưu video'
    notify(`${what} ${name} (${formatSize(size)})`)
    tellOutside('Vorelo HD – đã lưu video', name, told.item)
  }
}

/** What becomes of recordings is told wherever the teacher is: keys begin and end them too. */
export const announceRecordings = (): (() => void) | undefined => platformApi.onRec?.(announce)
