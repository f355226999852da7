import type { RecItem, RecState } from '../../bridge/recorder'
import { notify } from '../common/notice'
import { formatSize } from '../common/numbers'
import { platformApi } from '../shell/platformApi'
import { keepInMind } from './now'

/** The teacher may be in another program: the system tells too. */
function tellOutside(title: string, body: string, { path }: RecItem): void {
  new Notification(title, { body }).onclick = () => platformApi.recReveal?.(path)
}

/** What ends a recording is told just before its file: the teacher has to read both. */
const TOGETHER_MS = 6000
let fault = { text: '', at: Number.NEGATIVE_INFINITY }

function announceEnd({ item, live }: Extract<RecState, { state: 'done' }>): void {
  const isFaulty = performance.now() < fault.at + TOGETHER_MS
  if (item) {
    const { name, size } = item
    const saved = `${live ? 'Đã kết thúc phát, lưu bản ghi' : 'Đã lưu video'} ${name} (${formatSize(size)})`
    notify(isFaulty ? `${fault.text} ${saved}` : saved)
    tellOutside('Đã lưu video', name, item)
  } else if (live && !isFaulty) notify('Đã kết thúc phát trực tiếp')
}

function announce(told: RecState): void {
  keepInMind(told)
  if (told.state === 'error') {
    fault = { text: `⚠ ${told.error || 'Lỗi khi quay'}`, at: performance.now() }
    notify(fault.text)
  }
  if (told.state === 'shot') {
    const { item, isUnseen } = told
    const text = `Đã chụp ${item.w}×${item.h} – đã chép, dán (Ctrl+V) được ngay`
    notify(text)
    if (isUnseen) tellOutside('Quay màn hình', text, item)
  }
  if (told.state === 'done') announceEnd(told)
}

/** What becomes of recordings is told wherever the teacher is: keys begin and end them too. */
export const announceRecordings = (): (() => void) | undefined => platformApi.onRec?.(announce)
