/** A page that is one picture. */
export interface JpegPage {
  jpeg: Blob
  width: number
  height: number
}

/** A PDF of A4 pages, each filled by its picture. The pictures stay where the browser keeps them until the end. */
export async function jpegPdf(
  pages: readonly JpegPage[],
  isAcross: boolean,
): Promise<Uint8Array<ArrayBuffer>> {
  const [width, height] = isAcross ? [841.89, 595.28] : [595.28, 841.89]
  const pieces: Blob[] = []
  const offsets: number[] = []
  let size = 0
  const write = (...parts: BlobPart[]) => {
    const piece = new Blob(parts)
    pieces.push(piece)
    size += piece.size
  }
  const writeObject = (...body: BlobPart[]) => {
    offsets.push(size)
    write(`${offsets.length} 0 obj\n`, ...body, '\nendobj\n')
  }
  const stream = (entries: string, length: number, content: BlobPart): BlobPart[] => [
    `<< ${entries}/Length ${length} >>\nstream\n`,
    content,
    '\nendstream',
  ]

  write('%PDF-1.4\n%âãÏÓ\n')
  writeObject('<< /Type /Catalog /Pages 2 0 R >>')
  const kids = pages.map((_, i) => `${3 + 3 * i} 0 R`).join(' ')
  writeObject(`<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`)
  for (const [i, page] of pages.entries()) {
    const first = 3 + 3 * i
    writeObject(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] ` +
        `/Resources << /XObject << /Im${i} ${first + 2} 0 R >> >> /Contents ${first + 1} 0 R >>`,
    )
    const content = `q ${width} 0 0 ${height} 0 0 cm /Im${i} Do Q`
    writeObject(...stream('', content.length, content))
    const look = `/Type /XObject /Subtype /Image /Width ${page.width} /Height ${page.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode `
    writeObject(...stream(look, page.jpeg.size, page.jpeg))
  }
  const start = size
  const count = offsets.length + 1
  const places = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`)
  write(`xref\n0 ${count}\n0000000000 65535 f \n`, ...places)
  write(`trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF`)
  return new Uint8Array(await new Blob(pieces).arrayBuffer())
}
