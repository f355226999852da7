import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { DEFAULT_PAGE, type EditorDoc } from '../../editor/document/types'
import { closeScreen, openScreen } from '../app'
import { online } from '../commands/online'
import { openHtmlAsDocument } from '../files/opening'
import { htmlToWord } from '../files/wordFiles'
import { correctOpenExam } from '../text/questions'
import { type Screens, screen } from './screen'

export const onlineScreens = {
  publishExam: screen(
    () => import('../../online/publish/PublishDialog'),
    (app, close, { questions, title, minutes, points }) => ({
      questions,
      title,
      minutes,
      points,
      onResults: (code) => openScreen(app, 'examResults', { code }),
      onClose: close,
    }),
  ),
  examResults: screen(
    () => import('../../online/results/ExamResults'),
    (app, close, { code, isMap }) => ({
      code,
      isMap,
      onWord: htmlToWord,
      onEssay: (code) => openScreen(app, 'essays', { code }),
      onPublish() {
        close()
        online.publish.run(app)
      },
      async onDocument(html) {
        if (!(await openHtmlAsDocument(app, cleanHtml(html), DEFAULT_PAGE))) return
        close()
        notify('Đã tạo tài liệu mới – nhớ lưu (Ctrl+S).')
        // It holds the questions of the document before.
        closeScreen(app, 'publishExam')
      },
      correctOpen: (corrections) => correctOpenExam(app, corrections),
      onClose: close,
    }),
  ),
  essays: screen(
    () => import('../../online/essays/EssayScreen'),
    (app, close, { code }) => ({
      code,
      getDoc: () => app.editor.getJSON() as EditorDoc,
      onWord: htmlToWord,
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
