import { askWindows, type WindowsQuestion } from './askWindows'
import { type Dialogs, type FileFilter, withEnding } from './dialogs'

/** Windows takes the names of kinds of files and their endings by turns. */
const pairs = (filters: FileFilter[]) =>
  filters.flatMap(({ name, extensions }) => [name, extensions.map((each) => `*.${each}`).join(';')])

/** `engine` is the process whose windows the dialogs stand over. */
export function windowsDialogs(engine: number): Dialogs {
  let isAsking = false

  /** A dialog takes a moment to come; until it holds the window, the user may ask for it again. */
  async function askOnce(question: WindowsQuestion): Promise<string | null> {
    if (isAsking) return null
    isAsking = true
    return askWindows(question).finally(() => {
      isAsking = false
    })
  }

  const dialogs: Dialogs = {
    async openFiles({ title, filters, many: isMany = false }) {
      const files = await askOnce({ is: 'open', engine, title, filter: pairs(filters), isMany })
      return files?.split('\n') ?? []
    },
    async saveFile({ place, name, filter, also }) {
      const kinds = pairs(also ? [filter, also] : [filter])
      const chosen = await askOnce({ is: 'save', engine, place, name, filter: kinds })
      return chosen && withEnding(dialogs, chosen, filter, also)
    },
    chooseFolder: ({ title, place = 'Documents' }) => askOnce({ is: 'chooseFolder', engine, title, place }),
    async ask({ text, detail = '', buttons }) {
      const show = buttons.length > 1 ? askOnce : askWindows
      const answer = await show({ is: 'ask', engine, text, detail, buttons })
      return answer === null ? buttons.length - 1 : Number(answer)
    },
    askText: ({ message, value }) => askOnce({ is: 'askText', engine, message, value }),
  }
  return dialogs
}
