import { agree, tell } from '../../common/ask'
import { fileName } from '../../common/fileNames'
import { notify } from '../../common/notice'
import { readPictureFile } from '../../common/pictures'
import { reasonOf } from '../../common/reason'
import { pageToPrint } from '../../editor/page/printCopy'
import { chooseFiles } from '../../shell/fileChooser'
import { platformApi } from '../../shell/platformApi'
import { rasterizeImageDataUrl } from '../../word/write/pictures'
import type { PreviewOptions } from '../read/preview'
import type { LatexTemplate } from '../templates/documents'
import type { LatexExport } from '../write/context'
import { readBeside } from './beside'
import { readOldText } from './encoding'
import { pictureKey } from './files'
import { type FinishedSheet, withFinishedSheet } from './finished'
import { nameOfWork } from './saving'
import { paperStyle } from './sheetStyle'
import type { SourceEditor } from './sourceEditor'
import { type LatexWork, latexWork } from './work'

/** What the open document and the program's other parts do for the studio. */
export interface StudioServices {
  /** The open document as LaTeX. */
  fromDocument: () => Promise<LatexExport>
  toWord: (html: string, name: string) => Promise<void>
  /** Answers whether it became the open document. */
  toEditor: (html: string, name: string) => Promise<boolean>
}

const isUnsaved = (): boolean => latexWork.get().isChanged && latexWork.get().source.trim() !== ''

/** Asked before another text takes the place of one that is in no file. */
const mayReplace = async (by: string): Promise<boolean> =>
  !isUnsaved() ||
  agree({
    title: 'Thay nội dung đang soạn?',
    text: `Tài liệu LaTeX đang soạn chưa lưu ra file. ${by} sẽ thay nội dung ấy.`,
    yes: 'Thay',
    isLoss: true,
  })

function take(editor: SourceEditor, text: Pick<LatexWork, 'source' | 'path'> & Partial<LatexWork>): void {
  if (text.path) editor.open(text.source)
  else editor.replace(text.source)
  latexWork.set({ isChanged: false, version: undefined, isBeside: [], texts: {}, ...text })
}

export async function takeTemplate(editor: SourceEditor, { name, tex }: LatexTemplate): Promise<boolean> {
  if (!(await mayReplace(`Mẫu “${name}”`))) return false
  take(editor, { source: tex, path: null })
  return true
}

const withLineEnds = (text: string) => text.replace(/\r\n?/g, '\n')

/** Its letters are today's now, so it's a text without a file: the old one may belong to others that are still read as it is. */
async function takeOldText(editor: SourceEditor, path: string, bytes: Uint8Array): Promise<boolean> {
  const old = readOldText(bytes)
  if (!old) {
    await tell('Không đọc được file', `“${fileName(path)}” không phải file văn bản. File vẫn còn nguyên.`)
    return false
  }
  const source = withLineEnds(old.text).replace(
    /(\\usepackage\[)[^\]]*(\]\{(?:inputenc|vietnam|vntex)\})/g,
    '$1utf8$2',
  )
  take(editor, { source, path: null, isChanged: true })
  const { texts, pictures } = await readBeside(path, source)
  latexWork.set({ texts, pictures })
  await tell(
    'File viết bằng bảng mã cũ',
    `“${fileName(path)}” viết bằng bảng mã ${old.encoding}. Phần mềm đã đổi chữ sang Unicode; khi lưu, thầy/cô chọn một file mới, file cũ giữ nguyên.`,
  )
  return true
}

export async function openTex(editor: SourceEditor): Promise<boolean> {
  const file = await platformApi.openText({ name: 'Tài liệu LaTeX', exts: ['tex'] })
  if (!file || !(await mayReplace(`File “${fileName(file.path)}”`))) return false
  if (file.bytes) return takeOldText(editor, file.path, file.bytes)
  take(editor, { source: withLineEnds(file.content), path: file.path, version: file.version })
  notify(`Đã mở ${fileName(file.path)}`)
  const { texts, pictures } = await readBeside(file.path, file.content)
  if (latexWork.get().path === file.path)
    latexWork.set({
      texts,
      pictures: { ...latexWork.get().pictures, ...pictures },
      isBeside: Object.keys(pictures),
    })
  return true
}

const MOST_NAMED = 5

const listed = (missing: readonly string[]): string => {
  const more = missing.length - MOST_NAMED
  return missing.slice(0, MOST_NAMED).join('; ') + (more > 0 ? `; và ${more} chỗ khác` : '')
}

export async function importDocument(
  editor: SourceEditor,
  { fromDocument }: Pick<StudioServices, 'fromDocument'>,
): Promise<boolean> {
  if (!(await mayReplace('Bài đang soạn'))) return false
  try {
    const { tex, files, missing } = await fromDocument()
    const pictures = await Promise.all(
      files.map(async ({ name, data }) => {
        const picture = await readPictureFile(new Blob([data as Uint8Array<ArrayBuffer>]))
        return [name, picture?.src ?? ''] as const
      }),
    )
    take(editor, { source: tex, path: null, isChanged: true, pictures: Object.fromEntries(pictures) })
    const left = missing.length ? ` Chưa chuyển được: ${listed(missing)}.` : ''
    notify(`Đã chuyển bài đang soạn sang LaTeX – sửa tiếp ở bên trái.${left}`)
    return true
  } catch (error) {
    await tell('Không chuyển được', reasonOf(error, 'Bài đang soạn vẫn còn nguyên. Thầy/cô thử lại lần nữa.'))
    return false
  }
}

export async function addPictures(editor: SourceEditor): Promise<void> {
  const files = await chooseFiles({ accept: 'image/*', multiple: true })
  const pictures = { ...latexWork.get().pictures }
  const added: string[] = []
  for (const file of files) {
    const picture = await readPictureFile(file)
    if (!picture) {
      notify(`Không đọc được ảnh ${file.name}.`)
      continue
    }
    const key = pictureKey(file.name, pictures)
    // TeX takes no other kinds.
    pictures[key] = await rasterizeImageDataUrl(picture.src)
    added.push(key)
  }
  if (!added.length) return
  latexWork.set({ pictures })
  const lines = added.map((key) => `\\includegraphics[width=0.5\\textwidth]{${key}}\n`)
  editor.insert(`\\begin{center}\n${lines.join('')}\\end{center}\n`)
}

/** The text as it is now, with all its figures; what is missing is told before anything leaves. */
async function handOver(
  options: Omit<PreviewOptions, 'images'>,
  use: (finished: FinishedSheet) => Promise<boolean>,
): Promise<boolean> {
  const { source, pictures, texts } = latexWork.get()
  try {
    return await withFinishedSheet(source, { ...options, images: pictures, texts }, async (finished) => {
      const { missing } = finished
      const isFine =
        !missing.length ||
        (await agree({
          title: 'Còn thiếu trong tài liệu',
          text: `${listed(missing)}.`,
          yes: 'Vẫn chuyển',
          no: 'Quay lại sửa',
        }))
      return isFine && use(finished)
    })
  } catch (error) {
    await tell('Không chuyển được', reasonOf(error, 'Nội dung vẫn còn nguyên. Thầy/cô thử lại lần nữa.'))
    return false
  }
}

export const toPdf = (options: Omit<PreviewOptions, 'images'>): Promise<boolean> =>
  handOver(options, async ({ sheet, preview }) => {
    const name = nameOfWork(preview.title)
    const path = await platformApi.htmlPdf({
      html: pageToPrint(sheet.outerHTML, name, paperStyle(preview.page)),
      suggestedName: name,
    })
    if (path) notify(`Đã xuất PDF: ${fileName(path)}`)
    return path !== null
  })

export const toWord = (
  options: Omit<PreviewOptions, 'images'>,
  services: Pick<StudioServices, 'toWord'>,
): Promise<boolean> =>
  handOver(options, async ({ sheet, preview }) => {
    const { previewToEditorHtml } = await import('../read/latexToDoc')
    await services.toWord(await previewToEditorHtml(sheet), nameOfWork(preview.title))
    return true
  })

/** The editor gets all answers and solutions, whatever the sheet shows. */
export const toEditor = (services: Pick<StudioServices, 'toEditor'>): Promise<boolean> =>
  handOver({ showAnswers: true, showSolutions: true }, async ({ sheet, preview }) => {
    const { previewToEditorHtml } = await import('../read/latexToDoc')
    return services.toEditor(await previewToEditorHtml(sheet), nameOfWork(preview.title))
  })
