import { svgDocument } from '../../../figures/svg'
import type { LabDrawOptions, LabPictureRow } from '../picture'
import { withoutNames } from './names'

export interface Sketch extends Omit<LabPictureRow, 's' | 'cat' | 'draw'> {
  size: readonly [width: number, height: number]
  draw: (colours: Pick<LabDrawOptions, 'c' | 'c2'>) => string
}

/** The pictures of one category. */
export const picturesOf = (
  s: LabPictureRow['s'],
  cat: string,
  sketches: readonly Sketch[],
): LabPictureRow[] =>
  sketches.map(({ size: [width, height], draw, ...row }) => ({
    ...row,
    s,
    cat,
    draw({ lb, ...colours }) {
      const content = draw(colours)
      return { svg: svgDocument({ width, height }, lb ? content : withoutNames(content)), width }
    },
  }))
