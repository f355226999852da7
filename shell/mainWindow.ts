import type { Handlers } from '../bridge/request'
import type { ClosingAnswer, window as windowService } from '../bridge/window'
import { safeFileName } from '../ui/common/fileNames'
import type { Dialogs } from './host/dialogs'
import type { MainWindow } from './host/window'
import { writeSafely } from './safeWrite'
import { writeAnywhere } from './writeAnywhere'

export interface MainWindowServices {
  dialogs: Dialogs
  openOutside(target: string): void
  window(): Promise<MainWindow>
  /** Both are false when there is no page to ask. */
  askPageToFinish(): boolean
  askPageToSave(): boolean
  /** The open document's changes aren't wanted any more. */
  throwAway(): void
  /** The window was to be closed, and the user wants to keep it. */
  onStay(): void
}

export function createMainWindow(services: MainWindowServices) {
  const { dialogs, openOutside, window, askPageToFinish, askPageToSave, throwAway, onStay } = services
  let onSaved = (_ok: boolean) => {}
  let onReady = (_answer: ClosingAnswer) => {}

  /** Web and mail addresses open outside; anything else a page may name stays closed. */
  function openLink(address: string): boolean {
    const allowed = /^(https?|mailto):/i.test(address)
    if (allowed) openOutside(address)
    return allowed
  }

  async function savePage(): Promise<boolean> {
    const saved = new Promise<boolean>((resolve) => {
      onSaved = resolve
    })
    return askPageToSave() && saved
  }

  async function finishPage(): Promise<ClosingAnswer> {
    const ready = new Promise<ClosingAnswer>((resolve) => {
      onReady = resolve
    })
    return askPageToFinish() ? ready : 'ask'
  }

  const handlers: Handlers<typeof windowService> = {
    async fullscreen(on) {
      await (await window()).fullscreen(on)
      return true
    },

    async capture(suggestedName) {
      const picture = await (await window()).capture()
      const name = `${safeFileName(suggestedName ?? '') || 'Bang giang'}.png`
      const filter = { name: 'Ảnh PNG', extensions: ['png'] }
      return writeAnywhere(dialogs, {
        choose: () => dialogs.saveFile({ place: 'Pictures', name, filter }),
        async write(path) {
          await writeSafely(path, picture)
          return path
        },
      })
    },

    openLink,

    saved(ok) {
      onSaved(ok)
      return true
    },

    readyToClose(answer) {
      onReady(answer)
      return true
    },

    promptText: (message, value) => dialogs.askText({ message, value }),
  }

  return {
    handlers,
    openLink,

    /** The user closes the window while something in it isn't stored yet. */
    async closeWithChanges(): Promise<void> {
      // The page would wait for the answer to a dialog that nobody sees any more.
      dialogs.giveWay?.()
      const left = await finishPage()
      if (left === 'stay') return onStay()
      if (left === 'close') return (await window()).close()
      const question = {
        text: 'Tài liệu có thay đổi chưa được lưu.',
        buttons: ['Lưu', 'Không lưu', 'Hủy'],
      }
      // Where no dialog can be shown it is saved: then the page tells what is wrong, if anything is.
      const answer = await dialogs.ask(question).catch((error) => {
        console.error('dialogs', error)
        return 0
      })
      if (answer === 2 || (answer === 0 && !(await savePage()))) return onStay()
      if (answer === 1) throwAway()
      await (await window()).close()
    },
  }
}
