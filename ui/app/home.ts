import { isWord } from '../common/heldKeys'
import { notify } from '../common/notice'
import { OFFICE_PAGE, THESIS_PAGE } from '../editor/document/types'
import type { ThesisTemplate } from '../latex/templates/theses'
import type { RoleId, SchoolLevel } from '../shell/roles'
import { writeSetting } from '../shell/settings'
import { type App, closeScreen, openScreen } from './app'
import { loadEmptyDocument } from './files/documents'
import { openHtmlAsDocument } from './files/opening'
import { confirmNewDocument } from './files/saving'

/** Where a user of the current role starts. */
export const homeOf = (role: RoleId | null) =>
  !role
    ? 'role'
    : role === 'vanphong'
      ? 'forms'
      : role === 'toan' || role === 'khtn'
        ? 'newDocument'
        : 'roleHome'

/** Whoever leaves the forms finds a page for office work. */
export function layPage(app: App): void {
  const { role, path, changed } = app.state.get()
  if (role === 'vanphong' && !path && !changed) loadEmptyDocument(app, OFFICE_PAGE)
}

export function showHome(app: App): void {
  layPage(app)
  openHome(app)
}

/** Whoever begins to write over an empty page wants the page alone. */
export function openHome(app: App): void {
  const { path, role } = app.state.get()
  const home = homeOf(role)
  openScreen(app, home)
  if (home === 'role' || path || !app.editor.isEmpty) return
  const writeOn = (event: KeyboardEvent) => {
    const isAtHome = app.state.get().screens.at(-1)?.id === home
    const isText = (event.target as Element).matches('textarea, select, input:not([type="radio"])')
    if (isAtHome && !isText && isWord(event)) closeScreen(app, home)
  }
  window.addEventListener('keydown', writeOn, { capture: true, once: true })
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
