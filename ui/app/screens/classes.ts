import type { EditorHtml } from '../../editor/document/types'
import { closeScreen, openScreen } from '../app'
import { openHtmlAsDocument } from '../documents'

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
} satisfies Partial<Screens>
