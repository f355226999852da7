import { event, request } from './request'

export interface PrintOptions {
  pageNumbers?: boolean
  /** How far right of the paper's middle the text has its own, in millimetres: the numbers stand below that. */
  textShift?: number
  /**
   * A page made to be printed; the main window stays free meanwhile. Without it, the window's own page is
   * printed as its print styles say. Hundreds of pages come as several copies, encoded, which are printed one after the
   * other into one file: the engine then needs no more memory than for one.
   */
  copy?: string | Uint8Array[]
}

export const print = {
  exportPDF: request<
    [options: PrintOptions & { suggestedName: string; beside?: string | null }],
    string | null
  >('print:pdf'),
  /** Shows a preview to print from. */
  print: request<[options?: PrintOptions], boolean>('print:preview'),
  /** After each of several copies, how many are printed. */
  onPrinted: event<number>('print:progress'),
  /** Gives up the printing of several copies, whose file isn't written then. */
  stopPrinting: request<[], boolean>('print:stop'),
  /** Prints a page of its own, in which no script runs. */
  htmlPdf: request<[page: { html: string; suggestedName: string }], string | null>('print:html'),
}
