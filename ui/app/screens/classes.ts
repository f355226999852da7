import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { DEFAULT_PAGE, type EditorHtml } from '../../editor/document/types'
import { closeScreen, openScreen } from '../app'
import { docTitle, documentText } from '../files/documents'
import { openReceived } from '../files/dropped'
import { openHtmlAsDocument } from '../files/opening'
import { LetterPaper } from '../letter/LetterPaper'

import { type Screens, screen } from './screen'

export const classesScreens = {
  classBook: screen(
    () => import('../../classes/screen/ClassBookScreen'),
    (app, close, { panel }) => ({
      panel,
      async onDocument(html) {
        if (await openHtmlAsDocument(app, html as EditorHtml)) close()
      },
      onTimetable: () => openScreen(app, 'timetable'),
      onClose: close,
    }),
  ),
  timetable: screen(
    () => import('../../classes/timetable/Timetable'),
    (app, close) => ({
      async onDocument(html) {
        if (!(await openHtmlAsDocument(app, html as EditorHtml))) return
        close()
        closeScreen(app, 'classBook')
      },
      onClose: close,
    }),
  ),
  mail: screen(
    () => import('../../mail/screen/MailBox'),
    (app, close) => ({
      Paper: LetterPaper,
      getDocHtml: () => app.editor.getHTML(),
      getDocFile: () => {
        const title = docTitle(app)
        return app.editor.isEmpty ? null : { name: `${title}.mathdoc`, text: documentText(app, title) }
      },
      async onOpenHtml(html, subject) {
        if (!(await openHtmlAsDocument(app, cleanHtml(html), DEFAULT_PAGE, subject || undefined))) return
        close()
        notify('Đã mở nội dung thư vào trang soạn – nhớ lưu (Ctrl+S).')
      },
      async onOpenDoc(name, bytes) {
        if (!(await openReceived(app, new File([bytes], name), true))) return
        close()
        notify(`Đã mở ${name} từ hộp thư – bấm Lưu (Ctrl+S) để lưu vào máy.`)
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
