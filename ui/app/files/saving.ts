import type { Node } from '@tiptap/pm/model'
import { ask, tell } from '../../common/ask'
import { storeBeforeClosing } from '../../common/closing'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { deckInWords } from '../../live/slides/deck'
import { videoBytes } from '../../live/slides/media'
import { platformApi } from '../../shell/platformApi'
import type { App } from '../app'
import { changeable, docTitle, documentText, fileTitle, isSame, suggestedName } from './documents'
import { fitsIntoWord, ONLY_HERE, writeWord } from './wordDocument'

type Place = 'its file' | 'a new file'

let saving: Promise<boolean> | undefined

// Who saves and closes at once isn't asked about what is on its way.
storeBeforeClosing({
  isWaiting: () => saving !== undefined,
  store: async () => void (await saving),
})

/** Writes the document to its file, or to one that the user chooses. Answers whether it is stored. */
export async function savePlainly(app: App, where: Place = 'its file'): Promise<boolean> {
  const before = saving
  const save = async () => {
    // Before that it would write over a file whose version it doesn't know.
    const isSaved = await before
    return (isSaved && where === 'its file' && !app.state.get().changed) || writeDocument(app, where)
  }
  const mine = save().catch(tellUnsaved)
  saving = mine
  return mine.finally(() => {
    if (saving === mine) saving = undefined
  })
}

/** Whatever else fails than the writing itself, of which the shell has told. */
function tellUnsaved(error: unknown): false {
  tell(
    'Chưa lưu được tài liệu',
    reasonOf(error, 'Tài liệu vẫn còn nguyên. Thầy/cô lưu lại lần nữa (Ctrl+S).'),
  )
  return false
}

async function writeDocument(app: App, where: Place): Promise<boolean> {
  const { state } = app
  const { path, source, version, opened } = state.get()
  const written = changeable(app)
  if (!state.get().created) state.set({ created: new Date().toISOString() })
  const { deck } = state.get()
  const saving = platformApi.saveFile({
    path: where === 'its file' ? path : null,
    version,
    suggestedName: suggestedName(app),
    content: documentText(app, docTitle(app)),
    beside: source,
    orWord: platformApi.saveWordFile !== undefined,
  })
  if (deck && videoBytes(deck)) notify('Đang lưu tài liệu cùng video…', saving)
  const place = await saving
  const isWord = /\.docx$/i.test(place?.path ?? '')
  const saved = place && isWord ? await writeWord(app, place.path, docTitle(app)) : place
  if (!saved) return false
  const name = fileTitle(saved.path)
  const lesson = deck?.slides.length
    ? ` File có cả ${deckInWords(deck)}: chép sang máy khác là dạy được.`
    : ''
  const about = isWord ? (fitsIntoWord(app) ? '' : ONLY_HERE) : lesson
  notify(
    platformApi.openLink
      ? `Đã lưu ${isWord ? 'file Word ' : ''}“${name}”.${about}`
      : `Trình duyệt đang tải “${saved.path}” xuống máy: thầy/cô xem trong mục Tải xuống.`,
  )
  // Another document that was opened meanwhile must not get this one's file.
  if (state.get().opened !== opened) return true
  // What was typed while the file was being written isn't in it.
  const changed = !isSame(changeable(app), written) || (isWord && !fitsIntoWord(app))
  state.set({ path: saved.path, source: saved.path, version: saved.version, name, changed })
  if (!changed) await platformApi.clearAutosave()
  return true
}

/** The text that gives way to a new document, while that is being chosen. */
let givenUp: Node | undefined

/** True when the open document may be replaced. */
export async function confirmDiscardChanges(app: App): Promise<boolean> {
  if (!app.state.get().changed || app.editor.state.doc === givenUp) return true
  const answer = await ask({
    title: 'Tài liệu chưa lưu',
    text: 'Thầy/cô có muốn lưu thay đổi trước không?',
    buttons: ['Lưu', 'Không lưu', 'Hủy'],
  })
  return answer === 0 ? savePlainly(app) : answer === 1
}

/** Asks once for all that the next screen offers; whoever leaves it keeps his document. */
export async function confirmNewDocument(app: App, choose: () => void): Promise<void> {
  if (!(await confirmDiscardChanges(app))) return
  givenUp = app.editor.state.doc
  choose()
  const stop = app.state.subscribe(() => {
    if (app.state.get().screens.length) return
    givenUp = undefined
    stop()
  })
}
