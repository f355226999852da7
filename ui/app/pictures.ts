import type { Editor } from '@tiptap/core'
import { dataUrl } from '../common/bytes'
import { leaveSelectedBlock } from '../editor/document/leaveBlock'

/** Sharp in print over the whole width of a page; photos are larger and would make the file heavy. */
const MAX_PIXELS = 2000
/** As wide as the text of a page. */
const MAX_SHOWN = 620

/** Null when the file isn't a picture that can be shown. */
export async function readPicture(
  file: Blob,
  maxPixels = MAX_PIXELS,
): Promise<{ src: string; width: number; height: number } | null> {
  const picture = new Image()
  picture.src = await dataUrl(file)
  try {
    await picture.decode()
  } catch {
    return null
  }
  const { naturalWidth, naturalHeight } = picture
  const shrink = maxPixels / Math.max(naturalWidth, naturalHeight)
  const shown = Math.min(1, MAX_SHOWN / naturalWidth)
  return {
    src: shrink < 1 ? await redraw(picture, shrink, file.type) : picture.src,
    width: Math.round(naturalWidth * shown),
    height: Math.round(naturalHeight * shown),
  }
}

async function redraw(picture: HTMLImageElement, scale: number, type: string): Promise<string> {
  const canvas = new OffscreenCanvas(
    Math.round(picture.naturalWidth * scale),
    Math.round(picture.naturalHeight * scale),
  )
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return dataUrl(
    await canvas.convertToBlob({ type: type === 'image/jpeg' ? type : 'image/png', quality: 0.9 }),
  )
}

/** Answers how many of the files were pictures. */
export async function insertPictures(editor: Editor, files: readonly Blob[]): Promise<number> {
  const pictures = (await Promise.all(files.map((file) => readPicture(file)))).filter(
    (picture) => picture !== null,
  )
  for (const attrs of pictures) {
    editor.view.focus()
    leaveSelectedBlock(editor)
    editor.commands.insertContent({ type: 'image', attrs })
  }
  return pictures.length
}
