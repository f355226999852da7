import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { docToHtml } from '../../editor/document/html'
import type { EditorDoc } from '../../editor/document/types'
import { questionAtCaret } from '../../editor/questions/pickedQuestions'
import { type App, openScreen } from '../app'
import { docTitle } from '../files/documents'
import type { Command } from './command'

/** The selected questions, else all of the document, come into the bank. */
async function send(app: App): Promise<void> {
  const { doc, selection } = app.editor.state
  const { $from, $to, empty } = selection
  const content = empty ? doc : doc.cut($from.before(1), $to.after(1))
  notify('Đang đưa vào Kho đề…')
  try {
    const { addHtmlToBank } = await import('../../bank/addHtmlToBank')
    const { found, added, dup, noAnswer } = await addHtmlToBank(
      docToHtml(content.toJSON() as EditorDoc),
      docTitle(app),
    )
    const known = dup ? `, ${dup} câu kho đã có` : ''
    const open = noAnswer ? `, ${noAnswer} câu chưa có đáp án` : ''
    notify(
      found
        ? `Đã đưa ${added} câu vào Kho đề${known}${open}.`
        : 'Chưa thấy câu hỏi nào: mỗi câu bắt đầu bằng “Câu 1.”, “Câu 2.”…',
    )
  } catch (error) {
    notify(reasonOf(error, 'Chưa đưa được vào Kho đề. Thầy/cô thử lại sau.'))
  }
}

/** The button at a question asks for other ones; answers how to stop listening. */
export function answerBankChip(app: App): () => void {
  const pick = ({ detail }: WindowEventMap['bank:pick']) => openScreen(app, 'bank', { place: detail })
  window.addEventListener('bank:pick', pick)
  return () => window.removeEventListener('bank:pick', pick)
}

export const bank = {
  open: {
    id: 'bank',
    title: 'Kho đề',
    icon: 'books',
    key: 'F7',
    otherKeys: ['Alt+K'],
    feature: 'bank',
    door: 'bank',
    order: 2,
    use: 'tìm câu hỏi cũ, nhập đề Word, PDF, ảnh chụp',
    screen: 'bank',
    run: (app) => openScreen(app, 'bank', {}),
  },
  draw: {
    id: 'quick',
    title: 'Tạo đề nhanh',
    icon: 'dice',
    feature: 'bank',
    door: 'bank',
    order: 3,
    use: 'cần đề ngay, phần mềm bốc câu ngẫu nhiên trong kho',
    screen: 'bank',
    run: (app) => openScreen(app, 'bank', { tool: 'drawn' }),
  },
  matrix: {
    id: 'matrix',
    title: 'Ma trận đề',
    icon: 'table',
    feature: 'bank',
    door: 'bank',
    order: 4,
    use: 'đề kiểm tra đúng chủ đề, mức độ, kèm bản đặc tả',
    screen: 'matrix',
    run: (app) => openScreen(app, 'matrix'),
  },
  outline: {
    id: 'outline',
    title: 'Đề cương',
    icon: 'papers',
    feature: 'bank',
    door: 'bank',
    order: 5,
    use: 'phát cho lớp ôn thi giữa kì, cuối kì',
    screen: 'outline',
    run: (app) => openScreen(app, 'outline'),
  },
  themes: {
    id: 'theme',
    title: 'Chuyên đề',
    icon: 'library',
    feature: 'bank',
    door: 'bank',
    order: 6,
    use: 'bài tập theo từng nội dung để dạy thêm, bồi dưỡng',
    screen: 'themes',
    run: (app) => openScreen(app, 'themes'),
  },
  pick: {
    id: 'bankPick',
    title: 'Chèn câu từ Kho đề, thay câu tại con trỏ',
    label: 'Chèn từ kho',
    icon: 'fromBank',
    feature: 'bank',
    run(app) {
      const place = questionAtCaret(app.editor.state)
      openScreen(app, 'bank', place ? { place } : {})
    },
  },
  send: {
    id: 'tobank',
    title: 'Đưa vào kho',
    icon: 'toBank',
    feature: 'bank',
    door: 'bank',
    order: 10,
    use: 'cất cả bài đang soạn, hoặc phần đang chọn, để lần sau dùng lại',
    run: send,
  },
} satisfies Record<string, Command>
