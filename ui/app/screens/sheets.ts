import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import type { EditorDoc } from '../../editor/document/types'
import { hasQuestion } from '../../editor/reading/readPaper'
import { docTitle } from '../files/documents'
import { openHtmlAsDocument } from '../files/opening'
import { correctOpenExam, openQuestions } from '../text/questions'
import { type Screens, screen } from './screen'

export const sheetsScreens = {
  sheetGrading: screen(
    () => import('../../sheets/screen/SheetGrading'),
    (app, close) => ({
      // Only an exam names its sheets.
      docTitle: hasQuestion(app.editor.getJSON() as EditorDoc) ? docTitle(app) : '',
      readExam: () =>
        import('../../exams/reading/openExam').then(({ readOpenExam }) =>
          readOpenExam(app.editor.getJSON() as EditorDoc),
        ),
      async openCorrections(id) {
        const { openCorrections } = await import('../../exams/set/corrections')
        return openCorrections(id, (corrections) => correctOpenExam(app, corrections))
      },
      async keepExam(set) {
        const [{ keepPaper, paperOfExam }, exam] = await Promise.all([
          import('../../exams/set/keptPapers'),
          openQuestions(app),
        ])
        await keepPaper(paperOfExam(set, exam))
      },
      openBook: () => import('../../classes/book/sheetScores').then(({ openSheetBook }) => openSheetBook()),
      async onLesson(set, graded) {
        const [{ findPaper }, { withKeysOf }, { sheetLesson }] = await Promise.all([
          import('../../exams/set/keptPapers'),
          import('../../exams/set/correctedKeys'),
          import('../../online/results/sheetLesson'),
        ])
        const paper = await findPaper(set, () => openQuestions(app))
        if (!paper) return notify('Máy này chưa có đề của đáp án đang chọn. Thầy/cô mở đề đó rồi bấm lại.')
        const html = await sheetLesson(set.title, graded, withKeysOf(set, paper))
        if (!html) return notify('Không có câu nào học sinh làm sai.')
        if (await openHtmlAsDocument(app, cleanHtml(html))) close()
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
