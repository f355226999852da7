import { tell } from '../../common/ask'
import { fileName } from '../../common/fileNames'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { htmlToDoc } from '../../editor/document/html'
import {
  DEFAULT_PAGE,
  type EditorDoc,
  type EditorHtml,
  type PageSetup,
  THESIS_PAGE,
} from '../../editor/document/types'
import { platformApi } from '../../shell/platformApi'
import type { DocxWriteOptions, WordPaper } from '../../word/write/buildDocx'
import type { App } from '../app'
import { fileTitle } from './documents'
import { wordBytes } from './wordDocument'

/** Null when nothing was written; then the user has cancelled, or knows why. */
async function orTell<Written>(write: () => Promise<Written | null>): Promise<Written | null> {
  try {
    return await finishBeforeClosing(write())
  } catch (error) {
    const advice = reasonOf(error, 'Thầy/cô lưu lại (Ctrl+S), đóng phần mềm, mở lại rồi xuất lần nữa.')
    await tell('Không xuất được Word', `Tài liệu vẫn còn nguyên. ${advice}`)
    return null
  }
}

/** Writes a Word file where the user wants it, and answers its path. */
export const saveWord = (
  content: EditorDoc,
  page: PageSetup,
  title: string,
  suggestedName = title,
  extra?: DocxWriteOptions,
  beside?: string | null,
): Promise<string | null> =>
  orTell(async () => {
    const data = await wordBytes(content, page, title, extra)
    return platformApi.saveBinary({ suggestedName, ext: 'docx', filterName: 'Tài liệu Word', data, beside })
  })

/** A screen's HTML as a Word file. */
export async function htmlToWord(html: EditorHtml, name: string): Promise<void> {
  const page = /<h1\b/i.test(html) ? THESIS_PAGE : DEFAULT_PAGE
  const path = await saveWord(htmlToDoc(html), page, name)
  if (!path) return
  const { getDocxMathStyle } = await import('../../word/write/math')
  const formulas = getDocxMathStyle() === 'omml' ? 'là Equation của Word, sửa được' : 'sửa được bằng MathType'
  notify(`Đã xuất Word: ${fileName(path)} – công thức ${formulas}.`)
}

/** The same on the open document's page, between parts that the screen has written for Word itself. */
export async function outlineToWord(
  { state }: App,
  name: string,
  html: EditorHtml,
  extra?: DocxWriteOptions,
): Promise<boolean> {
  const path = await saveWord(htmlToDoc(html), state.get().page, name, name, extra, state.get().source)
  if (path) notify(`Đã lưu “${fileTitle(path)}”.`)
  return path !== null
}

/** Papers that belong together, such as questions and answers, as Word files in one new folder. */
export async function papersToWord(folderName: string, papers: readonly WordPaper[]): Promise<boolean> {
  const saved = await orTell(async () => {
    const files = []
    for (const { name, html, page = DEFAULT_PAGE, preXml, ...paper } of papers) {
      const content = html ? htmlToDoc(html) : (paper.content ?? { type: 'doc', content: [] })
      files.push({ name, data: await wordBytes(content, page, name.replace(/\.docx$/i, ''), { preXml }) })
    }
    return platformApi.saveBundle({ folderName, files })
  })
  return saved !== null
}
