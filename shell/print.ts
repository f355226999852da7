import type { PrintOptions, print } from '../bridge/print'
import type { Handlers } from '../bridge/request'
import { safeFileName } from '../ui/common/fileNames'
import { fileAdvice } from './fileAdvice'
import { type Dialogs, tell } from './host/dialogs'
import { writeSafely } from './safeWrite'

const PDF = { name: 'PDF', extensions: ['pdf'] }

const PAGE_NUMBERS = `
  <div style="width:100%;margin:0 15mm;padding-top:1.5mm;border-top:0.3pt solid #888;text-align:center;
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
  printHtml(html: string | Uint8Array[], footer?: string): Promise<Buffer>
  preview(pdf: Buffer): Promise<void>
}

export function printHandlers(services: PrintServices): Handlers<typeof print> {
  const { dialogs, openOutside, printWindow, printHtml, preview } = services

  const toPdf = ({ copy, pageNumbers }: PrintOptions) => {
    const footer = pageNumbers ? PAGE_NUMBERS : undefined
    return copy ? printHtml(copy, footer) : printWindow(footer)
  }

  /** Writes the PDF, which is being made, to where the user wants it, and opens it. */
  async function savePdf(suggestedName: string, pdf: Promise<Buffer>): Promise<string | null> {
    // Whoever cancels isn't told of its faults.
    pdf.catch(() => {})
    const name = `${safeFileName(suggestedName, '') || 'Tai lieu'}.pdf`
    const path = await dialogs.saveFile({ place: 'Documents', name, filter: PDF })
    if (!path) return null
    try {
      await writeSafely(path, await pdf)
    } catch (error) {
      console.error('pdf', error)
      const usually = 'Có thể file đang mở. Hãy đóng file rồi thử lại.'
      await tell(dialogs, 'Không xuất được PDF.', fileAdvice(error, usually))
      return null
    }
    openOutside(path)
    return path
  }

  return {
    exportPDF: (options) => savePdf(options.suggestedName, toPdf(options)),

    async print(options = {}) {
      try {
        await preview(await toPdf(options))
        return true
      } catch (error) {
        console.error('print', error)
        await tell(dialogs, 'Không in được.', 'Thầy/cô lưu tài liệu, mở lại phần mềm rồi in lần nữa.')
        return false
      }
    },

    htmlPdf: ({ html, suggestedName }) => savePdf(suggestedName, printHtml(html, GREY_NUMBERS)),
  }
}
