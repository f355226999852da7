import type { ClosingAnswer } from '../../bridge/window'
import { agree, ask } from '../common/ask'
import { isStoringLeft, storeWhatIsLeft } from '../common/closing'
import { isMaking, whenMade } from '../common/making'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { recordingNow } from '../recorder/now'
import { platformApi } from '../shell/platformApi'
import type { App } from './app'
import { storeAutosave } from './files/autosave'

export function guardClosing({ state }: App): () => void {
  const leave = (event: BeforeUnloadEvent) => {
    if (state.get().changed || isStoringLeft() || isMaking() || recordingNow.get().on) event.preventDefault()
  }
  window.addEventListener('beforeunload', leave)
  return () => window.removeEventListener('beforeunload', leave)
}

/** A browser waits for no tab that is closed, and a tablet closes one without a word. */
export function storeWhenLeft(app: App): (() => void) | undefined {
  if (platformApi.onClosing) return
  const store = () => {
    for (const stored of [storeAutosave(app), storeWhatIsLeft()])
      stored.catch((error) => console.error('leaving', error))
  }
  const hide = () => document.hidden && store()
  window.addEventListener('beforeunload', store)
  document.addEventListener('visibilitychange', hide)
  return () => {
    window.removeEventListener('beforeunload', store)
    document.removeEventListener('visibilitychange', hide)
  }
}

/** Who waits so short a time needs no question. */
const SHORT_MS = 1000

let finishing: Promise<ClosingAnswer> | undefined

/** However often the window is closed, each question is asked once. */
export function finishOnce(app: App): Promise<ClosingAnswer> {
  finishing ??= finish(app).finally(() => {
    finishing = undefined
  })
  return finishing
}

/** A lesson may go on in another program, with this one out of the way. */
async function mayEndRecording(): Promise<boolean> {
  const { on, live } = recordingNow.get()
  return (
    !on ||
    agree({
      title: live ? 'Đang phát trực tiếp' : 'Đang quay màn hình',
      text: `Đóng phần mềm thì ${live ? 'buổi phát' : 'video'} dừng tại đây.`,
      yes: live ? 'Dừng phát và đóng' : 'Lưu video và đóng',
      no: live ? 'Phát tiếp' : 'Quay tiếp',
      isLoss: true,
    })
  )
}

/** Stores all that needs no question, and waits for what is being made. */
async function finish(app: App): Promise<ClosingAnswer> {
  if (!(await mayEndRecording())) return 'stay'
  try {
    await storeWhatIsLeft()
  } catch (error) {
    const answer = await ask({
      title: 'Còn dữ liệu chưa lưu được',
      text: reasonOf(error, 'Thầy/cô hãy thử lại.'),
      buttons: ['Thử lại', 'Vẫn đóng', 'Ở lại'],
    })
    if (answer === 0) return finish(app)
    if (answer === 2) return 'stay'
  }
  await Promise.race([whenMade(), new Promise((resolve) => setTimeout(resolve, SHORT_MS))])
  if (isMaking()) {
    const answer = await ask({
      title: 'Còn việc đang làm dở',
      text: 'Phần mềm đang tạo file, nhập hoặc gửi dữ liệu. Nếu đóng ngay, thầy/cô phải làm lại việc ấy.',
      buttons: ['Đợi xong rồi đóng', 'Đóng ngay', 'Ở lại'],
    })
    if (answer === 2) return 'stay'
    if (answer === 0) {
      const { opened } = app.state.get()
      // One thing may follow the other: files that are made are written next.
      while (isMaking()) {
        const made = whenMade()
        notify('Phần mềm sẽ tự đóng khi làm xong.', made)
        await made
      }
      // Who has opened a document meanwhile goes on working.
      if (app.state.get().opened !== opened) return 'stay'
      // It may have brought something that is to be stored.
      return finish(app)
    }
  }
  return app.state.get().changed ? 'ask' : 'close'
}
