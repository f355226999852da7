import type { SavedFile } from '../../../bridge/files'
import { notify } from '../../common/notice'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { answersBehind } from '../../editor/questions/answersBehind'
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

/** The open document with the number of its exam's pages where that asks for it. */
export function withPageCount({ editor, state }: App): Promise<EditorDoc> {
  const content = editor.getJSON() as EditorDoc
  const end = answersBehind(editor.state.doc)
  const paper = end === null ? content : { ...content, content: content.content?.slice(0, end) }
  const count = async () => {
    const { countPages } = await import('../../word/write/countPages')
    return countPages(paper, state.get().page)
  }
  return stampPageCount(content, count, end !== null)
}

/** The open document as a Word file at this place. Null when it couldn't be written, of which the shell has told. */
export async function writeWord(app: App, path: string, title: string): Promise<SavedFile | null> {
  const { page } = app.state.get()
  const writing = withPageCount(app)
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
