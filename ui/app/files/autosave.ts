import { ask } from '../../common/ask'
import { formatMoment } from '../../common/dates'
import { notify } from '../../common/notice'
import { parseMathDoc, type ReadMathDoc, serializeMathDoc } from '../../editor/document/mathDoc'
import { platformApi } from '../../shell/platformApi'
import type { App } from '../app'
import { changeable, isSame, storedDocument } from './documents'
import { loadRead } from './opening'

const EVERY_MS = 20_000
/** Of the typing; after it an ordinary document is stored at once. */
const PAUSE_MS = 3000
/** Where nothing can be stored, as in a browser that refuses it, whoever writes knows it by then. */
const TELL_AGAIN_MS = 5 * 60_000
/** Longer documents take a moment that whoever writes on would feel. */
const ORDINARY_SIZE = 200_000

/** Stores the document while it has unsaved changes. Answers how to stop. */
export function startAutosave(app: App): () => void {
  const { editor, state } = app
  let stored: readonly unknown[] = []
  let toldAt = -Infinity
  const storeSoon = () => {
    const now = changeable(app)
    if (!state.get().changed || isSame(now, stored)) return
    stored = now
    // Waits for a pause in the typing, though not for long.
    requestIdleCallback(
      async () => {
        const isStored = await storeAutosave(app).catch((error) => console.error('autosave', error))
        if (isStored) {
          toldAt = -Infinity
          return
        }
        // Tried again at the next turn.
        stored = []
        if (performance.now() - toldAt < TELL_AGAIN_MS) return
        toldAt = performance.now()
        notify('Chưa ghi được bản dự phòng. Thầy/cô lưu tài liệu ngay (Ctrl+S) và kiểm tra ổ đĩa.')
      },
      { timeout: 2000 },
    )
  }
  const timer = setInterval(storeSoon, EVERY_MS)
  let pause = 0
  const waitForPause = () => {
    clearTimeout(pause)
    if (editor.state.doc.content.size < ORDINARY_SIZE) pause = window.setTimeout(storeSoon, PAUSE_MS)
  }
  editor.on('update', waitForPause)
  // Slides, the live board and the page's setup are no text.
  const stop = state.subscribe(waitForPause)
  return () => {
    stop()
    clearInterval(timer)
    clearTimeout(pause)
    editor.off('update', waitForPause)
  }
}

/** False when the document has changes that couldn't be stored. */
export async function storeAutosave(app: App): Promise<boolean> {
  const { path, version, changed, name, isSecret } = app.state.get()
  if (!changed || (isSecret && !path)) return true
  const autosave = { path, version, savedAt: new Date().toISOString() }
  const isStored = await platformApi.writeAutosave(
    serializeMathDoc({ ...storedDocument(app, name), autosave }),
  )
  // The user has saved meanwhile: this copy came too late, and the next start would offer it.
  if (!app.state.get().changed) await platformApi.clearAutosave()
  return isStored
}

/** Offers back what a killed program left. Answers whether it is the open document now. */
export async function offerAutosave(app: App): Promise<boolean> {
  const text = await platformApi.readAutosave()
  if (!text) return false
  try {
    return await offer(app, parseMathDoc(text))
  } catch (error) {
    console.error('autosave', error)
    await giveAway(text)
    return false
  }
}

async function offer(app: App, left: ReadMathDoc): Promise<boolean> {
  const { path = null, version, savedAt } = left.autosave ?? {}
  const when = savedAt && formatMoment(new Date(savedAt).getTime())
  const answer = await ask({
    title: 'Khôi phục tài liệu',
    text: `Lần trước phần mềm đóng lại khi “${left.title}” chưa được lưu${when ? ` (bản ghi lúc ${when})` : ''}. Thầy/cô có muốn mở lại để làm tiếp không?`,
    buttons: ['Khôi phục', 'Bỏ bản này'],
    mustAnswer: true,
  })
  if (answer === 0)
    loadRead(app, left, { path, version, name: left.title, changed: true, fromAutosave: true })
  else await platformApi.clearAutosave()
  return answer === 0
}

/** A copy that can't be opened here may be readable elsewhere or after an update: only its user throws it away. */
async function giveAway(content: string): Promise<void> {
  const suggestedName = 'Bản dự phòng bị hỏng'
  let isSettled = false
  while (!isSettled) {
    const answer = await ask({
      title: 'Không khôi phục được tài liệu',
      text: 'Bản dự phòng của lần trước bị hỏng. Thầy/cô mở lại file đã lưu gần nhất; bản hỏng có thể lưu thành file để nhờ người khác xem giúp.',
      buttons: ['Lưu bản hỏng thành file', 'Bỏ bản này'],
      mustAnswer: true,
    })
    isSettled = answer === 1 || (await platformApi.saveFile({ path: null, suggestedName, content })) !== null
  }
  await platformApi.clearAutosave()
}
