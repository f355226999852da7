import type { SavedFile } from '../../../bridge/files'
import { notify } from '../../common/notice'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { stampPageCount } from '../../editor/questions/pageCount'
import { isUnused } from '../../live/ink/boardData'
import { platformApi } from '../../shell/platformApi'
import type { DocxWriteOptions } from '../../word/write/buildDocx'
import type { App } from '../app'

/** The writer is only fetched now. */
export async function wordBytes(
  content: EditorDoc,
  page: PageSetup,
  title: string,
  extra?: DocxWriteOptions,
): Promise<Uint8Array<ArrayBuffer>> {
  const { buildDocx } = await import('../../word/write/buildDocx')
  return buildDocx(content, page, title, extra)
}

/** The document with its number of pages where it asks for one. */
export const withPageCount = (content: EditorDoc, page: PageSetup): Promise<EditorDoc> =>
  stampPageCount(content, async () => {
    const { countPages } = await import('../../word/write/countPages')
    return countPages(content, page)
  })

/** The open document as a Word file at this place. Null when it couldn't be written, of which the shell has told. */
export async function writeWord(
  { editor, state }: App,
  path: string,
  title: string,
): Promise<SavedFile | null> {
  const { page } = state.get()
  const writing = withPageCount(editor.getJSON() as EditorDoc, page)
    .then((content) => wordBytes(content, page, title))
    .then((data) => platformApi.saveWordFile!({ path, data }))
  notify('Đang lưu file Word…', writing)
  return writing
}

export const ONLY_HERE =
  ' Đáp án đã đánh dấu, hình sửa được và phần giảng bài chỉ có trong tài liệu .mathdoc: Thầy/cô lưu thêm một bản như vậy để giữ.'

/** Answers, figures that can be changed, ink and slides stay out of Word files. */
export function fitsIntoWord({ editor, state }: App): boolean {
  const { live, deck } = state.get()
  let fits = isUnused(live) && !deck
  editor.state.doc.descendants(({ attrs, marks }) => {
    fits &&= !attrs.ans && attrs.data === undefined && !marks.some(({ type }) => type.name === 'ansKey')
    return fits
  })
  return fits
}
