import { DEFAULT_PAGE, type EditorDoc, THESIS_PAGE } from '../../editor/document/types'
import { docTitle } from '../files/documents'
import { openHtmlAsDocument } from '../files/opening'
import { htmlToWord } from '../files/wordFiles'
import { type Screens, screen } from './screen'

export const latexScreens = {
  latexStudio: screen(
    () => import('../../latex/studio/LatexStudio'),
    (app, close, { start }) => ({
      start,
      async fromDocument() {
        const { documentToLatex } = await import('../../latex/write/documentToLatex')
        return documentToLatex(app.editor.getJSON() as EditorDoc, app.state.get().page, docTitle(app))
      },
      toWord: htmlToWord,
      toEditor: (html, name) =>
        openHtmlAsDocument(app, html, /<h1\b/i.test(html) ? THESIS_PAGE : DEFAULT_PAGE, name),
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
