import type { PrintOptions, print } from '../bridge/print'
import type { Handlers } from '../bridge/request'
import { safeFileName } from '../ui/common/fileNames'
import { type Dialogs, folderBeside, tell } from './host/dialogs'
import { writeSafely } from './safeWrite'
import { writeAnywhere } from './writeAnywhere'

const PDF = { name: 'PDF', extensions: ['pdf'] }
const FAILURE = 'Không xuất được PDF.'

/** The rule is short: the margins of pages differ. */
const pageNumbersHtml = (shift: number) => `
  <div style="width:100%;margin:0 ${85 - shift}mm 0 ${85 + shift}mm;padding-top:1.5mm;border-top:0.3pt solid #888;text-align:center;
    font:9.5pt 'Times New Roman',serif">
    Trang <span class="pageNumber"></span>/<span class="totalPages"></span>
  </div>`

const GREY_NUMBERS = `
  <div style="width:100%;text-align:center;font:9pt serif;color:#777">
    Trang <span class="pageNumber"></span>/<span class="totalPages"></span>
  </div>`

export interface PrintServices {
  dialogs: Dialogs
  openOutside(path: string): void
  /** The main window's page as a PDF. */
  printWindow(footer?: string): Promise<Buffer>
  /** Pages of their own as one PDF; no script runs in them. */
  printHtml(html: string | Uint8Array[], footer?: string, onCopy?: (count: number) => void): Promise<Buffer>
  tellPrinted(copies: number): void
  preview(pdf: Buffer): Promise<void>
}

export function printHandlers(services: PrintServices): Handlers<typeof print> {
  const { dialogs, openOutside, printWindow, printHtml, preview } = services
  /** The printing of several copies, which takes long. */
  let longWork: AbortController | undefined

  const toPdf = ({ copy, pageNumbers, textShift = 0 }: PrintOptions, work: AbortController) => {
    const footer = pageNumbers ? pageNumbersHtml(textShift) : undefined
    if (!copy) return printWindow(footer)
    if (typeof copy === 'string') return printHtml(copy, footer)
    longWork = work
    return printHtml(copy, footer, (count) => {
      work.signal.throwIfAborted()
      services.tellPrinted(count)
    })
  }

  /** Writes the PDF, which is being made, to where the user wants it, and opens it. */
  async function savePdf(
    suggestedName: string,
    pdf: Promise<Buffer>,
    work = new AbortController(),
    beside?: string | null,
  ): Promise<string | null> {
    // Whoever cancels isn't told of its faults.
    pdf.catch(() => {})
    const name = `${safeFileName(suggestedName, '') || 'Tai lieu'}.pdf`
    const choose = () => dialogs.saveFile({ place: folderBeside(beside), name, filter: PDF })
    const first = await choose()
    if (!first) {
      work.abort()
      return null
    }
    try {
      const data = await pdf
      work.signal.throwIfAborted()
      return await writeAnywhere(dialogs, {
        first,
        choose,
        failure: FAILURE,
        async write(path) {
          await writeSafely(path, data)
          openOutside(path)
          return path
        },
      })
    } catch (error) {
      if (work.signal.aborted) return null
      console.error('pdf', error)
      await tell(dialogs, FAILURE, 'Thầy/cô lưu tài liệu, mở lại phần mềm rồi thử lần nữa.')
      return null
    }
  }

  return {
    exportPDF(options) {
      const work = new AbortController()
      return savePdf(options.suggestedName, toPdf(options, work), work, options.beside)
    },

    async print(options = {}) {
      const work = new AbortController()
      try {
        const pdf = await toPdf(options, work)
        work.signal.throwIfAborted()
        await preview(pdf)
        return true
      } catch (error) {
        if (work.signal.aborted) return false
        console.error('print', error)
        await tell(dialogs, 'Không in được.', 'Thầy/cô lưu tài liệu, mở lại phần mềm rồi in lần nữa.')
        return false
      }
    },

    stopPrinting() {
      longWork?.abort()
      return true
    },

    htmlPdf: ({ html, suggestedName }) => savePdf(suggestedName, printHtml(html, GREY_NUMBERS)),
  }
}
