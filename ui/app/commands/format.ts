import type { IconName } from '../../common/Icon'
import { changeCase, resizeText } from '../../editor/document/retouch'
import { copyLook, paintNext, pasteLook } from '../text/painter'
import { type Change, changeAgain, changeText } from '../text/repeat'
import type { SelectionInfo } from '../text/selection'
import type { Command, DocumentCommand } from './command'

/** A change of the text at the selection; its first key is the one that is shown. */
const edit = (
  id: string,
  title: string,
  icon: IconName | undefined,
  keys: string,
  change: Change,
  isOn?: (selection: SelectionInfo) => boolean,
): DocumentCommand => {
  const [key, ...otherKeys] = keys.split(' ')
  return {
    id,
    title,
    icon,
    key,
    otherKeys,
    inText: true,
    active: isOn && ((state) => isOn(state.selection)),
    run: (app) => changeText(app, change),
  }
}

const mark = (name: string) => (selection: SelectionInfo) => selection.marks.includes(` ${name} `)
const aligned = (align: string) => (selection: SelectionInfo) => selection.align === align

const lineHeight = (factor: string, key: string): DocumentCommand =>
  edit(`lineHeight${factor}`, `Giãn dòng ${factor.replace('.', ',')}`, undefined, key, (c) =>
    c.setLineHeight(factor),
  )

const fontSize = (points: 1 | -1, title: string, keys: string): DocumentCommand => ({
  ...edit(`fontSize${points}`, title, undefined, keys, (chain) => chain),
  run: (app) =>
    changeText(app, (chain) =>
      chain.command(({ tr }) => resizeText(tr, points, app.state.get().page.fontPt)),
    ),
})

type Side = 'left' | 'center' | 'right' | 'justify'

const align = (side: Side, title: string, key: string): DocumentCommand =>
  edit(`align-${side}`, title, side, key, (chain) => chain.alignHere(side), aligned(side))

/** The editor itself obeys these keys, and a field that is being filled in has its own. */
const history = (way: 'undo' | 'redo', title: string, key: string): DocumentCommand => ({
  id: way,
  title,
  icon: way,
  key,
  editorKey: true,
  when: (state) => (way === 'undo' ? state.canUndo : state.canRedo),
  run: ({ editor }) => editor.chain().focus()[way]().run(),
})

/** Without a selection, what is typed next is plain. */
const plainText: Change = (chain) =>
  chain.unsetAllMarks().command(({ tr }) => {
    if (tr.selection.empty) tr.setStoredMarks([])
    return true
  })

export const format = {
  undo: history('undo', 'Hoàn tác', 'Ctrl+Z'),
  redo: history('redo', 'Làm lại', 'Ctrl+Y'),
  again: {
    id: 'again',
    title: 'Lặp lại thao tác định dạng hoặc chèn vừa làm',
    key: 'F4',
    run: changeAgain,
  },
  bold: edit('bold', 'Chữ đậm', 'bold', 'Ctrl+B Ctrl+Shift+B', (c) => c.toggleBold(), mark('bold')),
  italic: edit(
    'italic',
    'Chữ nghiêng',
    'italic',
    'Ctrl+I Ctrl+Shift+I',
    (c) => c.toggleItalic(),
    mark('italic'),
  ),
  underline: edit(
    'underline',
    'Gạch chân',
    'underline',
    'Ctrl+U Ctrl+Shift+U',
    (c) => c.toggleUnderline(),
    mark('underline'),
  ),
  strike: edit('strike', 'Gạch ngang chữ', 'strike', '', (c) => c.toggleStrike(), mark('strike')),
  superscript: edit(
    'superscript',
    'Chỉ số trên',
    'superscript',
    'Ctrl+Shift+= Ctrl+.',
    (c) => c.unsetSubscript().toggleSuperscript(),
    mark('superscript'),
  ),
  subscript: edit(
    'subscript',
    'Chỉ số dưới',
    'subscript',
    'Ctrl+= Ctrl+,',
    (c) => c.unsetSuperscript().toggleSubscript(),
    mark('subscript'),
  ),
  clearFormat: edit('clearFormat', 'Xóa định dạng chữ', 'clearFormat', 'Ctrl+Space', plainText),
  painter: {
    id: 'painter',
    title: 'Chổi định dạng: chép kiểu chữ ở đây sang chỗ quét chuột tiếp theo; nháy đúp để quét nhiều chỗ',
    icon: 'painter',
    run: paintNext,
  },
  copyLook: {
    id: 'copyLook',
    title: 'Chép định dạng',
    key: 'Ctrl+Shift+C',
    otherKeys: ['Ctrl+Alt+C'],
    inText: true,
    run: copyLook,
  },
  pasteLook: {
    id: 'pasteLook',
    title: 'Dán định dạng đã chép',
    key: 'Ctrl+Alt+V',
    inText: true,
    run: pasteLook,
  },
  larger: fontSize(1, 'Chữ to thêm 1 cỡ', 'Ctrl+] Ctrl+Shift+.'),
  smaller: fontSize(-1, 'Chữ nhỏ đi 1 cỡ', 'Ctrl+[ Ctrl+Shift+,'),
  changeCase: edit('changeCase', 'Đổi chữ hoa, chữ thường', undefined, 'Shift+F3', (chain) =>
    chain.command(({ tr }) => changeCase(tr)),
  ),
  alignLeft: align('left', 'Căn trái', 'Ctrl+L'),
  alignCenter: align('center', 'Căn giữa', 'Ctrl+E'),
  alignRight: align('right', 'Căn phải', 'Ctrl+R'),
  alignJustify: align('justify', 'Căn đều hai bên', 'Ctrl+J'),
  lineHeight1: lineHeight('1', 'Ctrl+1'),
  lineHeight15: lineHeight('1.5', 'Ctrl+5'),
  lineHeight2: lineHeight('2', 'Ctrl+2'),
  clearParagraph: edit('clearParagraph', 'Xóa định dạng đoạn: căn lề, giãn dòng', undefined, 'Ctrl+Q', (c) =>
    c.unsetTextAlign().unsetLineHeight(),
  ),
  bulletList: edit(
    'bulletList',
    'Danh sách dấu chấm',
    'bulletList',
    'Ctrl+Shift+L Ctrl+Shift+8',
    (c) => c.toggleBulletList(),
    (selection) => selection.list === 'bulletList',
  ),
  orderedList: edit(
    'orderedList',
    'Danh sách đánh số',
    'orderedList',
    'Ctrl+Shift+7',
    (c) => c.toggleOrderedList(),
    (selection) => selection.list === 'orderedList',
  ),
  quote: edit(
    'quote',
    'Khối trích dẫn',
    'quote',
    '',
    (c) => c.toggleBlockquote(),
    (selection) => selection.quote,
  ),
} satisfies Record<string, Command>
