import { notify } from '../../common/notice'
import { type EditorHtml, OFFICE_PAGE } from '../../editor/document/types'
import { loadEmptyDocument, takeHtml } from '../documents'
import { openHtmlAsDocument } from '../opening'
import { confirmDiscardChanges } from '../saving'
import { type Screens, screen } from './screen'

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
        if (!(await openHtmlAsDocument(app, html(), page, name))) return
        close()
        notify(`Đã mở mẫu “${name}” – sửa các chỗ “……” rồi In / Xuất PDF / Xuất Word.`)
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
    () => import('../../accounting/cash/CashBook'),
    (app, close) => ({
      async onDocument(html, name) {
        const isOpen = await openHtmlAsDocument(app, html, undefined, name)
        if (isOpen) close()
        return isOpen
      },
      onClose: close,
    }),
  ),
  accounting: screen(
    () => import('../../accounting/screen/KeToan'),
    (app, close) => ({
      async onDocument(html, name, page) {
        const isOpen = await openHtmlAsDocument(app, html, page, name)
        if (isOpen) close()
        return isOpen
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
