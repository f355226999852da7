import type { EditorHtml } from '../../editor/document/types'
import { openHtmlAsDocument } from '../documents'

import { type Screens, screen } from './screen'

export const classesScreens = {
  classBook: screen(
    () => import('../../classes/screen/ClassBookScreen'),
    (app, close) => ({
      async onDocument(html) {
        if (await openHtmlAsDocument(app, html as EditorHtml)) close()
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
