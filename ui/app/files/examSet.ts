import type { SavedBundle } from '../../../bridge/files'
import { notify } from '../../common/notice'
import type { EditorDoc } from '../../editor/document/types'
import { canMakeCodes } from '../../editor/reading/readPaper'
import { platformApi } from '../../shell/platformApi'
import { type App, openScreen } from '../app'
import { fileTitle } from './documents'
import { haveExam } from './examAtHand'
import { isExam } from './isExam'
import { savePlainly } from './saving'

const documentOf = ({ editor }: App) => editor.getJSON() as EditorDoc

/** The document that had the dialog for its papers: whoever saves every few minutes goes on writing. */
const offered = new WeakMap<App, number>()

/** An exam also gets the dialog that makes its papers, once; one that has its file is written to it first. */
export async function saveDocument(app: App): Promise<void> {
  const { path, opened } = app.state.get()
  if (path && !(await savePlainly(app))) return
  if (!isExam(documentOf(app))) {
    if (!path) await savePlainly(app)
  } else if (!path || offered.get(app) !== opened) {
    offered.set(app, opened)
    openScreen(app, 'examSet', { codes: false, savedAs: path ? app.state.get().name : undefined })
  }
}

export async function makeCodes(app: App): Promise<void> {
  if (!(await haveExam(app, 'Tạo mã đề'))) return
  if (canMakeCodes(documentOf(app))) openScreen(app, 'examSet', { codes: true })
  else notify('Chưa thấy đề thi: cần ít nhất 3 câu bắt đầu bằng "Câu 1.", "Câu 2."…')
}

/** The set is written: the document itself counts as saved too. */
export async function examSetSaved(app: App, { dir, paths }: SavedBundle): Promise<void> {
  const source = paths.find((path) => path.endsWith('Đề gốc.mathdoc'))
  if (app.state.get().path) await savePlainly(app)
  else if (source && /[\\/]/.test(dir)) {
    app.state.set({ path: source, version: undefined, name: fileTitle(source), changed: false })
    await platformApi.clearAutosave()
  }
  notify(`Đã lưu bộ đề vào thư mục ${fileTitle(dir)}`)
}
