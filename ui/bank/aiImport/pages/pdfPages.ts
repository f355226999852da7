import { GlobalWorkerOptions, getDocument } from 'pdfjs-dist'
import worker from 'pdfjs-dist/build/pdf.worker.min.mjs?url'
import dingbats from 'pdfjs-dist/standard_fonts/FoxitDingbats.pfb?url'
import symbols from 'pdfjs-dist/standard_fonts/FoxitSymbol.pfb?url'
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm?url'
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm?url'
import colours from 'pdfjs-dist/wasm/qcms_bg.wasm?url'
import type { PageSource } from './types'

GlobalWorkerOptions.workerSrc = worker

/** What some files need: the pictures of scanners, and signs that no computer has as letters. */
const PARTS: Record<string, string> = {
  'jbig2.wasm': jbig2,
  'openjpeg.wasm': openjpeg,
  'qcms_bg.wasm': colours,
  'FoxitSymbol.pfb': symbols,
  'FoxitDingbats.pfb': dingbats,
}

class OwnParts {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const address = PARTS[filename]
    if (!address) throw new Error(`No ${filename}`)
    return new Uint8Array(await (await fetch(address)).arrayBuffer())
  }
}

/** Sharp enough to be printed: 216 pixels an inch. */
const SCALE = 2.25
/** A poster is drawn less sharply: a canvas takes four bytes for each. */
const MOST_POINTS = 2 ** 26
/** Larger pictures in a page are left out; a scanner's have half as many. */
const MOST_IN_PICTURE = 2 ** 27

/** The pages of a PDF file, read in a worker of the library's own. */
export async function openPdfPages(data: ArrayBuffer): Promise<Pick<PageSource, 'pages' | 'draw'>> {
  const pdf = await getDocument({
    data,
    BinaryDataFactory: OwnParts,
    useWorkerFetch: false,
    isEvalSupported: false,
    maxImageSize: MOST_IN_PICTURE,
  }).promise
  return {
    pages: pdf.numPages,
    async draw(number) {
      const page = await pdf.getPage(Math.min(Math.max(number, 1), pdf.numPages))
      // A page's own measure is 1/72 inch.
      const { width, height } = page.getViewport({ scale: (SCALE * 96) / 72 })
      const scale = SCALE * Math.min(1, Math.sqrt(MOST_POINTS / (width * height)))
      const viewport = page.getViewport({ scale: (scale * 96) / 72 })
      const canvas = document.createElement('canvas')
      canvas.width = Math.round(viewport.width)
      canvas.height = Math.round(viewport.height)
      await page.render({ canvas, viewport }).promise
      page.cleanup()
      return { canvas, scale }
    },
  }
}
