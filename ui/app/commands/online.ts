import { notify } from '../../common/notice'
import type { EditorDoc } from '../../editor/document/types'
import { bankForExam } from '../../exams/reading/examBank'
import { hasQuestion, parseExam } from '../../exams/reading/parseExam'
import { type App, openScreen } from '../app'
import { docTitle } from '../documents'
import type { Command } from './command'

/** The questions of the open document go online; where there are none, the exams made before are shown. */
async function publish(app: App): Promise<void> {
  const doc = app.editor.getJSON() as EditorDoc
  if (!hasQuestion(doc)) {
    notify('Bài đang mở chưa có câu hỏi nào. Đây là các đề đã tạo.')
    openScreen(app, 'examResults', {})
    return
  }
  const { docQuestions, statedMinutes } = await import('../../exams/reading/docQuestions')
  const { pointsInHeadings } = await import('../../exams/dossier/givenPoints')
  openScreen(app, 'publishExam', {
    questions: docQuestions(doc, await bankForExam(doc), app.editor.schema),
    title: docTitle(app),
    minutes: statedMinutes(doc),
    points: pointsInHeadings(parseExam(doc, [])),
  })
}

export const online = {
  publish: {
    id: 'online',
    title: 'Thi online: học sinh làm bài hoặc chơi game bằng điện thoại',
    label: 'Thi online',
    icon: 'online',
    key: 'F8',
    feature: 'online',
    run: publish,
  },
  results: {
    id: 'onlineResults',
    title: 'Kết quả thi online: điểm, phân tích câu hỏi, phiếu chữa bài',
    label: 'Kết quả thi',
    icon: 'chart',
    key: 'Shift+F8',
    feature: 'online',
    run: (app) => openScreen(app, 'examResults', {}),
  },
  gaps: {
    id: 'knowledgeMap',
    title: 'Bản đồ hổng kiến thức: em nào yếu chủ đề nào, phiếu luyện tập riêng',
    label: 'Hổng kiến thức',
    icon: 'gaps',
    feature: 'online',
    run: (app) => openScreen(app, 'examResults', { isMap: true }),
  },
  essays: {
    id: 'essays',
    title: 'Thi tự luận: bot chấm từng bước theo hướng dẫn chấm, thầy/cô duyệt điểm',
    label: 'Thi tự luận',
    icon: 'essay',
    feature: 'online',
    run: (app) => openScreen(app, 'essays', {}),
  },
} satisfies Record<string, Command>
