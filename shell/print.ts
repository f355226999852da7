import type { print } from '../bridge/print'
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
  /** A page of its own as a PDF, in which no script runs. */
  printHtml(html: string, footer: string): Promise<Buffer>
  preview(pdf: Buffer): Promise<void>
}

export function printHandlers(services: PrintServices): Handlers<typeof print> {
  const { dialogs, openOutside, printWindow, printHtml, preview } = services

  /** Asks where, makes the PDF, writes and opens it. */
  async function savePdf(suggestedName: string, make: () => Promise<Buffer>): Promise<string | null> {
    const name = `${safeFileName(suggestedName, '') || 'Tai lieu'}.pdf`
    const path = await dialogs.saveFile({ place: 'Documents', name, filter: PDF })
    if (!path) return null
    try {
      await writeSafely(path, await make())
    } catch (error) {
      console.error('pdf', error)
      const usually = 'Có thể tệp đang mở. Hãy đóng tệp rồi thử lại.'
      await tell(dialogs, 'Không xuất được PDF.', fileAdvice(error, usually))
      return null
    }
    openOutside(path)
    return path
  }

  return {
    exportPDF: ({ suggestedName, pageNumbers }) =>
      savePdf(suggestedName, () => printWindow(pageNumbers ? PAGE_NUMBERS : undefined)),

    async print({ pageNumbers } = {}) {
      try {
        await preview(await printWindow(pageNumbers ? PAGE_NUMBERS : undefined))
        return true
      } catch (error) {
        console.error('print', error)
        await tell(dialogs, 'Không in được.', 'Thầy/cô lưu tài liệu, mở lại phần mềm rồi in lần nữa.')
        return false
      }
    },

    htmlPdf: ({ html, suggestedName }) => savePdf(suggestedName, () => printHtml(html, GREY_NUMBERS)),
  }
}
