import { toBase64 } from '../../common/bytes'

/** A picture for the document, as wide in pixels as it is printed: all have letters of the same size. */
export interface Drawing {
  svg: string
  width: number
}

export const svgBase64Url = (svg: string): string =>
  `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(svg))}`
