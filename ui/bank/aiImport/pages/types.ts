/** A page as it was drawn. */
export interface DrawnPage {
  canvas: HTMLCanvasElement
  /** The pixels of the canvas that stand for one of the page on the screen, 1/96 inch on paper. */
  scale: number
}

/** A file of the document that an AI reads: a PDF file or a photographed page. */
export interface PageSource {
  name: string
  kind: 'pdf' | 'picture'
  pages: number
  /** Its pages count from 1; one beyond the end is the last. */
  draw(page: number): Promise<DrawnPage>
  /** As it goes to an AI: photos no larger than they need to be. */
  content: Blob
}
