import { notify } from '../common/notice'
import { OFFICE_PAGE, THESIS_PAGE } from '../editor/document/types'
import type { ThesisTemplate } from '../latex/templates/theses'
import type { RoleId, SchoolLevel } from '../shell/roles'
import { writeSetting } from '../shell/settings'
import { type App, openScreen } from './app'
import { loadEmptyDocument } from './files/documents'
import { openHtmlAsDocument } from './files/opening'
import { confirmNewDocument } from './files/saving'

/** Where a user of the current role starts. */
export function showHome(app: App): void {
  const { role } = app.state.get()
  if (!role) openScreen(app, 'role')
  else if (role === 'toan' || role === 'khtn') openScreen(app, 'newDocument')
  else if (role === 'vanphong') {
    // Whoever leaves the forms finds a page for office work.
    if (!app.state.get().path && !app.state.get().changed) loadEmptyDocument(app, OFFICE_PAGE)
    openScreen(app, 'forms')
  } else openScreen(app, 'roleHome')
}

export const newDocument = (app: App): Promise<void> => confirmNewDocument(app, () => showHome(app))

export function chooseRole(app: App, role: RoleId, level: SchoolLevel): void {
  writeSetting('qor.role', role)
  writeSetting('qor.level', level)
  app.state.set({ role, tab: 'home' })
  // What is offered beside the text depends on the role.
  app.editor.commands.setTextSelection(app.editor.state.selection)
  if (!app.state.get().changed) showHome(app)
}

/** A thesis begins as a new document, or in the studio; the start screen closes with it. */
export async function openThesis(app: App, template: ThesisTemplate): Promise<void> {
  if ('latex' in template) return openScreen(app, 'latexStudio', { start: { template: template.latex } })
  const { name, html } = template
  if (await openHtmlAsDocument(app, html(), THESIS_PAGE, name))
    notify(
      `Đã mở mẫu “${name}” – sửa tên đề tài, thông tin; chương là Tiêu đề 1, mục là Tiêu đề 2. Xong có thể Xuất Word hoặc chuyển sang LaTeX.`,
    )
}
