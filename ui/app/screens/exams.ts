import { serializeMathDoc } from '../../editor/document/mathDoc'
import { docTitle, savePlainly, storedDocument } from '../documents'
import { examSetSaved } from '../examSet'
import { loadTemplate } from '../templates'

import { openInstead, type Screens, screen } from './screen'

export const examsScreens = {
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
