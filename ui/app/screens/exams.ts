import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { insertPickedQuestions } from '../../editor/questions/pickedQuestions'
import { EXAM_PAGE } from '../../exams/templates/params'
import { type App, closeScreen, openScreen } from '../app'
import { bank as bankCommands } from '../commands/bank'
import type { DoorCommand } from '../commands/command'
import { docTitle, documentText, replaceContent } from '../files/documents'
import { examSetSaved } from '../files/examSet'
import { presentLessonPlan } from '../files/lessonPlans'
import { openAsDocument, openHtmlAsDocument } from '../files/opening'
import { confirmDiscardChanges, savePlainly } from '../files/saving'
import { loadTemplate } from '../files/templates'
import { outlineToWord, papersToWord, saveWord } from '../files/wordFiles'

import { openInstead, type Screens, screen } from './screen'

/** Whoever has nothing to draw from goes on in the bank, which may lie below. */
const toBank = (app: App, close: () => void) => () => {
  close()
  if (!app.state.get().screens.some(({ id }) => id === 'bank')) openScreen(app, 'bank', {})
}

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
      async onNewDoc(content) {
        if (!(await openAsDocument(app, content, DEFAULT_PAGE))) return
        close()
        notify('Đã tạo tài liệu mới từ Kho đề – nhớ lưu (Ctrl+S).')
      },
      onSavePair: papersToWord,
      onOnline: (questions) => openScreen(app, 'publishExam', { questions }),
      makers: [bankCommands.matrix, bankCommands.outline, bankCommands.themes].map(
        (command: DoorCommand) => ({
          icon: command.icon,
          label: command.label ?? command.title,
          title: command.use,
          open: () => command.run(app),
        }),
      ),
      onClose: close,
    }),
  ),
  matrix: screen(
    () => import('../../exams/matrix/ExamMatrix'),
    (app, close, start) => ({
      ...start,
      async onNewDoc(html, name) {
        if (!(await openHtmlAsDocument(app, cleanHtml(html), EXAM_PAGE, name))) return
        close()
        closeScreen(app, 'bank')
        notify('Đã tạo đề từ ma trận – nhớ lưu (Ctrl+S).')
      },
      onSaveFiles: papersToWord,
      onBank: toBank(app, close),
      onClose: close,
    }),
  ),
  outline: screen(
    () => import('../../exams/outline/ReviewOutline'),
    (app, close, start) => ({
      ...start,
      onSave: (name, html, preXml) => outlineToWord(app, name, html, { preXml }),
      onBank: toBank(app, close),
      onClose: close,
    }),
  ),
  themes: screen(
    () => import('../../exams/themes/ThemeDocument'),
    (app, close, start) => ({
      ...start,
      onSave: (name, html) => outlineToWord(app, name, html),
      onBank: toBank(app, close),
      onClose: close,
    }),
  ),
  normalize: screen(
    () => import('../../bank/normalize/NormalizeDialog'),
    (app, close) => ({
      html: app.editor.getHTML(),
      onDone(html) {
        close()
        replaceContent(app, html)
        notify('Đã đưa bản chép lại vào bài. Ctrl+Z để quay lại bản cũ.')
      },
      onClose: close,
    }),
  ),
  newDocument: screen(
    () => import('../../exams/NewDocumentDialog'),
    (app, close) => ({
      onCancel: close,
      onOpen: openInstead(app, close),
      async onLessonPlan() {
        if (await presentLessonPlan(app)) close()
      },
      async onCreate(template, params) {
        if (!(await confirmDiscardChanges(app))) return
        close()
        loadTemplate(app, template.build(params), template.page, template.isWork)
      },
    }),
  ),
  practice: screen(
    () => import('../../exams/practice/Practice'),
    (_app, close) => ({ onClose: close }),
  ),
  examSet: screen(
    () => import('../../exams/set/SaveExamSet'),
    (app, close, { codes, savedAs }) => ({
      editor: app.editor,
      page: app.state.get().page,
      title: docTitle(app),
      original: () => documentText(app, 'Đề gốc'),
      preset: codes ? { variants: 1, codesPer: 4, shuffleQ: true } : undefined,
      savedAs,
      onPlainSave: () => savePlainly(app),
      onDone: (saved) => examSetSaved(app, saved),
      onDossier(given) {
        close()
        openScreen(app, 'dossier', { given })
      },
      onClose: close,
    }),
  ),
  dossier: screen(
    () => import('../../exams/dossier/SchoolDossier'),
    (app, close, { given }) => ({
      given,
      editor: app.editor,
      page: app.state.get().page,
      title: docTitle(app),
      onSave: (content, name, extra) => saveWord(content, app.state.get().page, name, name, extra),
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
