import type { IconName } from '../../common/Icon'
import { notify } from '../../common/notice'
import { insertAnswerKey } from '../../editor/questions/insertAnswerKey'
import { insertQuestion } from '../../editor/questions/insertQuestion'
import { layoutChoices } from '../../editor/questions/layoutChoices'
import { renumberQuestions } from '../../editor/questions/renumberQuestions'
import type { StubKind } from '../../editor/questions/stubs'
import { openScreen } from '../app'
import { haveExam } from '../files/examAtHand'
import { makeCodes } from '../files/examSet'
import { newDocument } from '../home'
import type { Command, DocumentCommand } from './command'

const question = (
  kind: StubKind,
  key: string,
  title: string,
  label: string,
  icon: IconName,
): DocumentCommand => ({
  id: `${kind}Question`,
  title,
  label,
  icon,
  key,
  isNew: true,
  feature: 'exam',
  run({ editor }) {
    insertQuestion(editor, kind)
    editor.view.focus()
  },
})

const choices = (columns: 0 | 1 | 2 | 4, title: string, label: string, icon: IconName): DocumentCommand => ({
  id: `choices${columns}`,
  title,
  label,
  icon,
  feature: 'exam',
  run({ editor }) {
    const count = layoutChoices(editor, columns)
    notify(count ? `Đã căn đáp án cho ${count} câu.` : 'Chưa thấy câu trắc nghiệm nào có A, B, C, D để căn.')
  },
})

export const exam = {
  template: {
    id: 'templates',
    title: 'Mẫu đề',
    icon: 'new',
    feature: 'exam',
    door: 'bank',
    order: 7,
    use: 'soạn đề mới, giáo án mới từ khung có sẵn',
    run: newDocument,
  },
  normalize: {
    id: 'ainorm',
    title: 'Gõ lại đề bằng AI: công thức là ảnh hay bị lỗi thành công thức sửa được',
    label: 'AI gõ lại đề',
    icon: 'ai',
    feature: 'exam',
    run: (app) => openScreen(app, 'normalize', undefined),
  },
  mcq: question('mcq', 'Alt+1', 'Câu trắc nghiệm 4 phương án', 'Trắc nghiệm', 'mcq'),
  tf: question('tf', 'Alt+2', 'Câu đúng – sai 4 ý', 'Đúng – Sai', 'trueFalse'),
  short: question('short', 'Alt+3', 'Câu trả lời ngắn', 'Trả lời ngắn', 'short'),
  essay: question('essay', 'Alt+4', 'Câu tự luận', 'Tự luận', 'essay'),
  solution: question('solution', 'Alt+5', 'Lời giải của câu', 'Lời giải', 'solution'),
  markAnswer: {
    id: 'markAnswer',
    title: 'Đánh dấu phương án đúng tại con trỏ (hoặc bấm vào chữ cái A, B, C, D)',
    label: 'Đáp án đúng',
    icon: 'check',
    key: 'Alt+Enter',
    editorKey: true,
    feature: 'exam',
    run({ editor }) {
      if (!editor.chain().focus().markAnswer().run())
        notify('Đặt con trỏ vào phương án đúng của câu, rồi bấm lại.')
    },
  },
  renumber: {
    id: 'renumber',
    title: 'Đánh lại số câu theo thứ tự trong đề',
    label: 'Đánh lại số câu',
    icon: 'renumber',
    feature: 'exam',
    run({ editor: { state, view } }) {
      view.dispatch(renumberQuestions(state.tr))
      notify('Đã đánh lại số câu.')
    },
  },
  choicesAuto: choices(0, 'Tự căn tất cả câu trắc nghiệm theo độ dài phương án', 'Tự căn', 'columnsAuto'),
  choices4: choices(4, 'Căn 4 phương án trên một hàng', '4 cột', 'columns4'),
  choices2: choices(2, 'Căn 2 phương án trên một hàng', '2 cột', 'columns2'),
  choices1: choices(1, 'Căn mỗi phương án một hàng', '1 cột', 'columns1'),
  answerKey: {
    id: 'answerKey',
    title: 'Tạo bảng đáp án ở cuối đề',
    label: 'Bảng đáp án',
    icon: 'answerKey',
    isNew: true,
    feature: 'exam',
    run({ editor }) {
      notify(
        insertAnswerKey(editor)
          ? 'Đã tạo bảng đáp án ở cuối đề.'
          : 'Chưa thấy câu hỏi nào để tạo bảng đáp án.',
      )
    },
  },
  dossier: {
    id: 'dossier',
    title: 'Đề nộp trường',
    icon: 'form',
    feature: 'exam',
    door: 'bank',
    order: 8,
    use: 'ma trận, đặc tả, đề, hướng dẫn chấm của đề đang mở, thành hồ sơ nộp tổ',
    screen: 'dossier',
    async run(app) {
      if (await haveExam(app, 'Đề nộp trường')) openScreen(app, 'dossier', {})
    },
  },
  codes: {
    id: 'codes',
    title: 'Tạo mã đề',
    icon: 'codes',
    feature: 'online',
    door: 'bank',
    order: 9,
    use: 'trộn đề đang mở thành nhiều mã, mỗi mã kèm đáp án',
    screen: 'examSet',
    run: makeCodes,
  },
} satisfies Record<string, Command>
