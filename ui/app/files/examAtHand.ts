import { ask } from '../../common/ask'
import type { EditorDoc } from '../../editor/document/types'
import { hasQuestion } from '../../editor/reading/readPaper'
import { type App, openScreen } from '../app'
import { chooseAndOpen } from './opening'

/** Whether the open document has questions; where it has none, the user is asked for an exam until there is one. */
export async function haveExam(app: App, title: string): Promise<boolean> {
  if (hasQuestion(app.editor.getJSON() as EditorDoc)) return true
  const answer = await ask({
    title,
    text: 'Bài đang mở chưa có câu hỏi nào (“Câu 1.”, “Câu 2.”…). Thầy/cô lấy đề ở đâu?',
    buttons: ['Mở đề có sẵn', 'Chọn câu trong Kho đề', 'Hủy'],
  })
  if (answer === 1) openScreen(app, 'bank', {})
  return answer === 0 && (await chooseAndOpen(app)) && haveExam(app, title)
}
