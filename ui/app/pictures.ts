import type { Editor } from '@tiptap/core'
import { readPictureFile } from '../common/pictures'
import { leaveSelectedBlock } from '../editor/document/leaveBlock'

/** As wide as the text of a page. */
const MAX_SHOWN = 620

/** Answers how many of the files were pictures. */
export async function insertPictures(editor: Editor, files: readonly Blob[]): Promise<number> {
  const read = await Promise.all(files.map((file) => readPictureFile(file)))
  const pictures = read.filter((picture) => picture !== null)
  for (const { src, width, height } of pictures) {
    const shown = Math.min(1, MAX_SHOWN / width)
    const attrs = { src, width: Math.round(width * shown), height: Math.round(height * shown) }
    editor.view.focus()
    leaveSelectedBlock(editor)
    editor.commands.insertContent({ type: 'image', attrs })
  }
  return pictures.length
}
