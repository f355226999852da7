import { notify } from '../../common/notice'
import { selectFirstBlank } from '../../editor/document/blanks'
import { type EditorHtml, OFFICE_PAGE, type PageSetup } from '../../editor/document/types'
import type { App } from '../app'
import { loadEmptyDocument, takeHtml } from '../files/documents'
import { openHtmlAsDocument } from '../files/opening'
import { confirmDiscardChanges } from '../files/saving'
import { type Screens, screen } from './screen'

/** What a form's own page leaves open is as offices have it. */
const officePage = (page?: Partial<PageSetup>): PageSetup => ({ ...OFFICE_PAGE, ...page })

/** What a screen has made opens in its place; answers whether it does. */
const documentInstead =
  (app: App, close: () => void, isSecret?: boolean) =>
  async (html: EditorHtml, name: string, page?: Partial<PageSetup>): Promise<boolean> => {
    const isOpen = await openHtmlAsDocument(app, html, officePage(page), name, isSecret)
    if (isOpen) close()
    return isOpen
  }

export const officeScreens = {
  spreadsheet: screen(
    () => import('../../office/screen/SheetEditor'),
    (app, close) => ({
      onInsertHtml: (html) => takeHtml(app, html as EditorHtml),
      page: app.state.get().page,
      onClose: close,
    }),
  ),
  forms: screen(
    () => import('../../office/forms/FormLibrary'),
    (app, close) => ({
      async onUse({ name, html, page }) {
        if (!(await openHtmlAsDocument(app, html(), officePage(page), name))) return
        // Whoever only looks at a form is asked about none.
        app.state.set({ changed: false })
        close()
        selectFirstBlank(app.editor)
        notify(`Đã mở mẫu “${name}” – gõ vào các chỗ “……”, bấm Tab để sang chỗ tiếp theo.`)
      },
      async onBlank() {
        if (!(await confirmDiscardChanges(app))) return
        loadEmptyDocument(app, OFFICE_PAGE)
        close()
      },
      onClose: close,
    }),
  ),
  cashBook: screen(
    () => import('../../accounting/cash/CashBookScreen'),
    (app, close) => ({ onDocument: documentInstead(app, close), onClose: close }),
  ),
  accounting: screen(
    () => import('../../accounting/screen/KeToan'),
    (app, close) => ({ onDocument: documentInstead(app, close, true), onClose: close }),
  ),
} satisfies Partial<Screens>
