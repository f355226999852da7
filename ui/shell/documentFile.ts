import type { MainApi } from '../../bridge/main'
import { fromBase64 } from '../common/bytes'
import { newId } from '../common/newId'
import { type Bytes, type Letters, lettersIn, takeOutVideos } from '../common/videoText'

type AddVideo = MainApi['addVideo']

/** Large files are read in parts, so that the window answers meanwhile. In base64 each comes out even. */
const PART = 3 * 1024 * 1024

export async function* partsOf(file: Blob): AsyncGenerator<Bytes> {
  for (let at = 0; at < file.size; at += PART)
    yield new Uint8Array(await file.slice(at, at + PART).arrayBuffer())
}

/** Answers the name under which documents know the video; what fails says so in Vietnamese. */
export async function handOverVideo(
  addVideo: AddVideo,
  type: string,
  parts: AsyncIterable<Bytes>,
): Promise<string> {
  const id = newId()
  const add = async (bytes: Bytes, end?: string) => {
    const { name = '', fault } = await addVideo({ id, bytes, type: end })
    if (fault) throw new Error(fault)
    return name
  }
  for await (const part of parts) await add(part)
  return add(new Uint8Array(), type)
}

/** A damaged part costs itself alone. */
async function* decoded(letters: Letters): AsyncGenerator<Bytes> {
  for await (const part of letters) {
    try {
      yield fromBase64(lettersIn(part))
    } catch (error) {
      console.error('videos', error)
    }
  }
}

/** The text of a document's file that the page reads itself. */
export const readDocumentFile = (addVideo: AddVideo, file: Blob): Promise<string> =>
  takeOutVideos(partsOf(file), (type, letters) => handOverVideo(addVideo, type, decoded(letters)))
