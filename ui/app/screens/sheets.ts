import type { EditorDoc } from '../../editor/document/types'
import { readOpenExam } from '../../exams/reading/openExam'
import { docTitle } from '../documents'
import { type Screens, screen } from './screen'

export const sheetsScreens = {
  sheetGrading: screen(
    () => import('../../sheets/screen/SheetGrading'),
    (app, close) => ({
      docTitle: docTitle(app),
      readExam: () => readOpenExam(app.editor.getJSON() as EditorDoc),
      openBook: () => import('../../classes/book/sheetMarks').then(({ openSheetBook }) => openSheetBook()),
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
