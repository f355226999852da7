import { expect, test } from 'vitest'
import { withVideos } from '../common/videoText'
import { readDocumentFile } from './documentFile'
import { readVideo, webVideos } from './webVideos'

test('a document’s file is the same after its videos were taken out and put in again', async () => {
  const film = new Uint8Array(7_000_000).map((_, i) => i * 31).toBase64!()
  const file = JSON.stringify({ deck: { src: `data:video/webm;base64,${film}` }, text: 'Chữ' })
  const text = await readDocumentFile(webVideos.addVideo, new Blob([file]))
  expect(text.length).toBeLessThan(100)
  const pieces: Blob[] = []
  for await (const piece of withVideos(text, readVideo)) pieces.push(new Blob([piece]))
  expect((await new Blob(pieces).text()) === file).toBe(true)
})
