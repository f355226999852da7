import type { EditorNode } from '../../editor/document/types'
import { modelPng } from '../../word/write/modelImage'
import { dataUrlToBytes, imageNaturalSize, rasterizeImageDataUrl } from '../../word/write/pictures'
import { type LatexExportContext, mm } from './context'

const MM_PER_PX = 0.2646

export interface PlacedPicture {
  name: string
  wMm: number
  hMm: number
}

function add({ files }: LatexExportContext, data: Uint8Array, ending = 'png'): string {
  const name = `hinh-${files.length + 1}.${ending}`
  files.push({ name, data })
  return name
}

const isPng = (bytes: Uint8Array) => bytes[0] === 0x89 && bytes[1] === 0x50
const isJpeg = (bytes: Uint8Array) => bytes[0] === 0xff && bytes[1] === 0xd8

/** LaTeX takes PNG and JPEG; every other picture is drawn anew. */
async function pictureBytes(src: string): Promise<{ data: Uint8Array; url: string }> {
  const url = await rasterizeImageDataUrl(src)
  const data = dataUrlToBytes(url)
  if (isPng(data) || isJpeg(data)) return { data, url }
  const bitmap = await createImageBitmap(new Blob([data as BlobPart]))
  const canvas = new OffscreenCanvas(bitmap.width, bitmap.height)
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, bitmap.width, bitmap.height)
  pen.drawImage(bitmap, 0, 0)
  const png = await canvas.convertToBlob({ type: 'image/png' })
  return { data: new Uint8Array(await png.arrayBuffer()), url }
}

/** A picture or figure as a file of the export; null, and told, when it can't be one. */
export async function addPicture(
  context: LatexExportContext,
  node: EditorNode,
): Promise<PlacedPicture | null> {
  const { src, width, wMm, hMm } = node.attrs ?? {}
  try {
    if (src === undefined) {
      const drawn = await modelPng(node)
      if (!drawn) throw new Error('figure')
      return { name: add(context, drawn.png), wMm: drawn.wMm, hMm: drawn.hMm }
    }
    if (!src.startsWith('data:')) throw new Error('address')
    const { data, url } = await pictureBytes(src)
    const natural = await imageNaturalSize(url)
    const ratio = natural.height / natural.width
    const wide = wMm || (width || natural.width) * MM_PER_PX
    const size = hMm && !wMm ? { wMm: hMm / ratio, hMm } : { wMm: wide, hMm: hMm || wide * ratio }
    return { name: add(context, data, isJpeg(data) ? 'jpg' : 'png'), ...size }
  } catch {
    context.missing.add('một hình ảnh')
    return null
  }
}

export const pictureLatex = ({ name, wMm }: PlacedPicture, largestMm: number): string =>
  `\\includegraphics[width=${mm(Math.min(wMm, largestMm))}]{${name}}`
