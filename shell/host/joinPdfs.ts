import { PDFDocument } from 'pdf-lib'

/** One PDF of several, which are made one after another; `onPart` hears how many are in it. */
export async function joinPdfs<Part>(
  parts: readonly Part[],
  make: (part: Part) => Promise<Buffer>,
  onPart: (count: number) => void,
): Promise<Buffer> {
  const whole = await PDFDocument.create()
  for (const [i, part] of parts.entries()) {
    const pdf = await PDFDocument.load(await make(part))
    for (const sheet of await whole.copyPages(pdf, pdf.getPageIndices())) whole.addPage(sheet)
    onPart(i + 1)
  }
  return Buffer.from(await whole.save())
}
