import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { serializeMathDoc } from '../../editor/document/mathDoc'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { insertPickedQuestions } from '../../editor/questions/pickedQuestions'
import { openScreen } from '../app'
import { docTitle, openHtmlAsDocument, savePlainly, storedDocument } from '../documents'
import { examSetSaved } from '../examSet'
import { loadTemplate } from '../templates'
import { papersToWord } from '../wordFiles'

import { openInstead, type Screens, screen } from './screen'

export const examsScreens = {
  bank: screen(
    () => import('../../bank/screen/QuestionBank'),
    (app, close, { tool, place }) => ({
      role: app.state.get().role,
      tool,
      pickAt: place?.number ?? null,
      onInsert(html) {
        close()
        insertPickedQuestions(app.editor, html, place?.pos)
        notify('Đã chèn các câu từ Kho đề vào bài.')
      },
      async onNewDoc(html) {
        if (!(await openHtmlAsDocument(app, cleanHtml(html), DEFAULT_PAGE))) return
        close()
        notify('Đã tạo tài liệu mới từ Kho đề – nhớ lưu (Ctrl+S).')
      },
      onSavePair: papersToWord,
      onOnline: (questions) => openScreen(app, 'publishExam', { questions }),
      onClose: close,
    }),
  ),
  newDocument: screen(
    () => import('../../exams/NewDocumentDialog'),
    (app, close) => ({
      onCancel: close,
      onOpen: openInstead(app, close),
      onCreate(template, params) {
        close()
        loadTemplate(app, template.build(params), template.page)
      },
    }),
  ),
  examSet: screen(
    () => import('../../exams/SaveExamSet'),
    (app, close, { codes, savedAs }) => ({
      editor: app.editor,
      page: app.state.get().page,
      title: docTitle(app),
      original: () => serializeMathDoc(storedDocument(app, 'Đề gốc')),
      preset: codes ? { variants: 1, codesPer: 4, shuffleQ: true } : undefined,
      savedAs,
      onPlainSave: () => savePlainly(app),
      onDone: (saved) => examSetSaved(app, saved),
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
