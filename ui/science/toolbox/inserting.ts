import { type Drawing, svgBase64Url } from '../drawings/drawing'

/** Where the tabs put what the teacher chooses. */
export interface Inserting {
  onMath: (latex: string) => void
  /** Takes the address of a picture and its width in pixels. */
  onImage: (source: string, width: number) => void
}

export const insertDrawing = ({ onImage }: Inserting, { svg, width }: Drawing): void =>
  onImage(svgBase64Url(svg), width)
