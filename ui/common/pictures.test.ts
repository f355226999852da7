import { expect, test } from 'vitest'
import { readPictureFile } from './pictures'

async function paint(width: number, height: number, type: string): Promise<Blob> {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')!.fillRect(0, 0, width / 2, height)
  return canvas.convertToBlob({ type })
}

const sizeOf = async (src: string) => {
  const picture = new Image()
  picture.src = src
  await picture.decode()
  return [picture.naturalWidth, picture.naturalHeight]
}

test.each([
  ['image/jpeg', 3000, [2000, 1000]],
  ['image/png', 3000, [2000, 1000]],
  ['image/png', 200, [200, 100]],
])('%s, %d pixels wide, comes as large as a page needs it', async (type, width, size) => {
  const read = await readPictureFile(await paint(width, width / 2, type))
  expect(read).toMatchObject({ width, height: width / 2, src: expect.stringContaining(`data:${type};`) })
  expect(await sizeOf(read!.src)).toEqual(size)
})

test('what is no picture is none', async () => {
  expect(await readPictureFile(new Blob(['Câu 1'], { type: 'image/png' }))).toBeNull()
})
