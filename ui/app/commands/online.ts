import type { EditorDoc } from '../../editor/document/types'
import { type App, openScreen, openWhenRead } from '../app'
import { docTitle } from '../files/documents'
import { haveExam } from '../files/examAtHand'
import type { ScreenArgs } from '../screenArgs'
import type { Command } from './command'

/** The questions of the open document go online. */
async function publish(app: App): Promise<void> {
  if (await haveExam(app, 'Tạo bài thi online')) await openWhenRead(app, 'publishExam', openExam(app))
}

async function openExam(app: App): Promise<ScreenArgs['publishExam']> {
  const { examToAsk } = await import('../../exams/reading/examToAsk')
  const { editor } = app
  return { ...(await examToAsk(editor.getJSON() as EditorDoc, editor.schema)), title: docTitle(app) }
}

export const online = {
  publish: {
    id: 'online',
    title: 'Tạo bài thi online',
    icon: 'online',
    key: 'F8',
    feature: 'online',
    needsService: true,
    door: 'tests',
    order: 1,
    use: 'bài về nhà, bài kiểm tra: học sinh làm trên điện thoại, máy chấm',
    screen: 'publishExam',
    run: publish,
  },
  essays: {
    id: 'essay',
    title: 'Thi tự luận',
    icon: 'essay',
    feature: 'online',
    needsService: true,
    door: 'tests',
    order: 2,
    use: 'học sinh chụp bài làm, AI chấm từng bước, thầy/cô duyệt điểm',
    screen: 'essays',
    run: (app) => openScreen(app, 'essays', {}),
  },
  results: {
    id: 'stats',
    title: 'Kết quả thi',
    icon: 'chart',
    key: 'Shift+F8',
    feature: 'online',
    needsService: true,
    door: 'tests',
    order: 4,
    use: 'điểm thi online, câu nào sai nhiều, phiếu chữa bài',
    screen: 'examResults',
    run: (app) => openScreen(app, 'examResults', {}),
  },
  gaps: {
    id: 'gaps',
    title: 'Hổng kiến thức',
    icon: 'gaps',
    feature: 'online',
    needsService: true,
    door: 'tests',
    order: 5,
    use: 'em nào yếu phần nào, phiếu luyện riêng cho từng em',
    screen: 'examResults',
    run: (app) => openScreen(app, 'examResults', { isMap: true }),
  },
} satisfies Record<string, Command>
