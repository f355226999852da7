import type { OpenedFile } from '../../../bridge/files'
import { tell } from '../../common/ask'
import { fromBase64 } from '../../common/bytes'
import { cleanHtml } from '../../common/cleanHtml'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { htmlToDoc } from '../../editor/document/html'
import { parseMathDoc, type ReadMathDoc } from '../../editor/document/mathDoc'
import {
  DEFAULT_PAGE,
  type EditorDoc,
  type EditorHtml,
  OFFICE_PAGE,
  type PageSetup,
} from '../../editor/document/types'
import { platformApi } from '../../shell/platformApi'
import type { LeftOut } from '../../word/read/context'
import { type PicturesApart, withPictures } from '../../word/read/picturesApart'
import type { App } from '../app'
import { fileTitle, type Incoming, loadDocument } from './documents'
import { confirmDiscardChanges } from './saving'

/** Answers whether it became the open document. */
export async function openAsDocument(
  app: App,
  content: EditorDoc,
  page: PageSetup = OFFICE_PAGE,
  name?: string,
  isSecret?: boolean,
): Promise<boolean> {
  if (!(await confirmDiscardChanges(app))) return false
  loadDocument(app, { content, page, name, changed: true, isSecret })
  return true
}

export const openHtmlAsDocument = (
  app: App,
  html: EditorHtml,
  page?: PageSetup,
  name?: string,
  isSecret?: boolean,
): Promise<boolean> => openAsDocument(app, htmlToDoc(html), page, name, isSecret)

/** Answers whether another document is open now. */
export async function chooseAndOpen(app: App): Promise<boolean> {
  if (!(await confirmDiscardChanges(app))) return false
  const file = await platformApi.openFile()
  return file !== null && openFile(app, file)
}

/** Answers whether the file is the open document now; one that can't be read changes nothing. */
export async function openFile(app: App, { path, version, content, binary }: OpenedFile): Promise<boolean> {
  return open(app, binary ? fromBase64(binary) : content, fileTitle(path), { path, version })
}

/** The same for a file that came without its place, by mail or dropped on the window. */
export async function open(
  app: App,
  data: string | Uint8Array,
  name: string,
  more?: Pick<Incoming, 'path' | 'version' | 'changed'>,
): Promise<boolean> {
  try {
    if (typeof data === 'string') loadRead(app, parseMathDoc(data), { name, ...more })
    else await openWord(app, data, name, more?.path)
    return true
  } catch (error) {
    await tellUnreadable(error)
    return false
  }
}

export async function tellUnreadable(error: unknown): Promise<void> {
  await tell(
    'Không mở được file',
    reasonOf(error, 'File bị hỏng hoặc thuộc loại khác. Thầy/cô thử một bản sao khác của file.'),
  )
}

/** Opens what was read of a file. When something is missing, the file stays as it is: the next save asks for a place. */
export function loadRead(app: App, read: ReadMathDoc, more: Partial<Incoming>): void {
  const { lost } = read
  loadDocument(app, { ...read, ...more, ...(lost.length ? { path: null, changed: true } : {}) })
  if (!lost.length) return
  const places = lost.slice(0, 3).map((before) => {
    const words = before.trim().slice(-40)
    return words ? `sau “${words}”` : 'ở đầu tài liệu'
  })
  tell(
    `Thiếu ${lost.length} chỗ`,
    `File bị hỏng một phần, phần mềm không đọc được nội dung ${places.join(', ')}${lost.length > 3 ? '…' : ''}. Các phần khác vẫn đủ. File cũ được giữ nguyên: khi lưu, thầy/cô đặt tên khác.`,
  )
}

/** The text takes no letters while the next document is on its way: they would go with the old one. */
export function holdTyping<T>({ editor }: App, next: Promise<T>): Promise<T> {
  const { isFocused } = editor
  editor.setEditable(false, false)
  return next.finally(() => {
    editor.setEditable(true, false)
    if (isFocused) editor.view.focus()
  })
}

const LEFT_OUT: Record<LeftOut, string> = {
  landscape: 'trang nằm ngang',
  columns: 'trang chia cột',
  firstLines: 'dòng đầu đoạn thụt vào',
  shading: 'màu nền của ô, của đoạn',
  singleLines: 'bảng chỉ kẻ một số cạnh',
  frames: 'khung kẻ quanh đoạn văn',
}

async function openWord(app: App, bytes: Uint8Array, name: string, source?: string | null): Promise<void> {
  notify('Đang đọc file Word…')
  const pictures: PicturesApart = new Map()
  const {
    html: written,
    stats,
    page,
    edges,
    leftOut,
    comments,
  } = await holdTyping(
    app,
    import('../../word/read/importDocx').then(({ importDocx }) =>
      importDocx(bytes, { isWhole: true, apart: pictures }),
    ),
  )
  const html = cleanHtml(written)
  loadDocument(app, {
    content: withPictures(htmlToDoc(html), pictures),
    page: { ...DEFAULT_PAGE, ...page },
    name,
    source,
    // Whoever only looks at old files is asked about none of them.
    changed: !source,
  })
  const counts = [
    [stats.math + stats.mathType, 'công thức'],
    [stats.images, 'hình'],
    [stats.tables, 'bảng'],
  ]
  const found = counts.filter(([count]) => count).map(([count, what]) => `${count} ${what}`)
  const texts = edges.map((edge) => `“${edge.slice(0, 60)}”`).join(', ')
  const left = [
    ...leftOut.map((part) => LEFT_OUT[part]),
    ...(texts ? [`chữ ở đầu trang, chân trang (${texts})`] : []),
  ]
  notify(
    `Đã mở file Word${found.length ? `: ${found.join(', ')}` : ''}. Sửa xong, nhớ lưu (Ctrl+S).` +
      (left.length ? ` File gốc còn có ${left.join(', ')}: ở đây chưa giữ được.` : '') +
      (comments ? ` ${comments} nhận xét bên lề vẫn ở trong file Word.` : ''),
  )
  const lost = html.split('data-lost-fig').length - 1
  if (lost)
    tell(
      `Thiếu ${lost} hình vẽ`,
      'File có biểu đồ hoặc hình vẽ của Word mà phần mềm chưa đọc được. Thầy/cô mở file trong Word, chụp hình đó rồi dán (Ctrl+V) vào đúng chỗ ở đây.',
    )
}
