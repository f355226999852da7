import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { docToHtml } from '../../editor/document/html'
import type { EditorDoc } from '../../editor/document/types'
import { questionAtCaret } from '../../editor/questions/pickedQuestions'
import { type App, openScreen } from '../app'
import { docTitle } from '../documents'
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
    title: 'Kho đề: tìm câu hỏi, nhập đề cũ, tạo đề',
    label: 'Kho đề',
    icon: 'books',
    key: 'Alt+K',
    feature: 'bank',
    run: (app) => openScreen(app, 'bank', {}),
  },
  draw: {
    id: 'bankDraw',
    title: 'Tạo đề nhanh: bốc câu ngẫu nhiên từ Kho đề',
    label: 'Tạo đề nhanh',
    icon: 'dice',
    feature: 'bank',
    run: (app) => openScreen(app, 'bank', { tool: 'drawn' }),
  },
  matrix: {
    id: 'bankMatrix',
    title: 'Ma trận đề: tạo đề theo chủ đề, dạng câu và mức độ, kèm bản đặc tả',
    label: 'Ma trận đề',
    icon: 'table',
    feature: 'bank',
    run: (app) => openScreen(app, 'matrix'),
  },
  outline: {
    id: 'bankOutline',
    title: 'Đề cương ôn tập học kì: ma trận, bài tập theo chuyên đề, đề minh họa, đáp án',
    label: 'Đề cương',
    icon: 'papers',
    feature: 'bank',
    run: (app) => openScreen(app, 'outline'),
  },
  themes: {
    id: 'bankThemes',
    title: 'Chuyên đề: tài liệu theo từng nội dung, kèm đáp án và lời giải',
    label: 'Chuyên đề',
    icon: 'library',
    feature: 'bank',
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
    id: 'bankSend',
    title: 'Đưa câu đang soạn vào Kho đề (cả bài, hoặc phần đang chọn)',
    label: 'Đưa vào kho',
    icon: 'toBank',
    feature: 'bank',
    run: send,
  },
} satisfies Record<string, Command>
