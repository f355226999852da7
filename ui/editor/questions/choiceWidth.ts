import { MM_PER_PX } from '../document/lengths'

/** The width that four answer choices share, and what a label such as "A. " takes of it. */
const LINE_MM = 170
const LABEL_MM = 7

const CHARACTER_MM = 2.05
const LATEX_CHARACTER_MM = 2.3

/**
 * The width of an answer choice set in one line, from its characters, formulas and pictures.
 * An estimate: nothing is rendered, so it also works on content that is not in the page.
 */
export function estimateChoiceWidthMm(element: Element): number {
  const latex = element.getAttribute('data-latex')
  if (latex !== null) return estimateLatexWidthMm(latex)
  if (element.localName === 'img')
    return estimatePictureWidthMm(element.getAttribute('style'), element.getAttribute('width'))
  if (element.localName === 'table') return LINE_MM
  let width = 0
  for (const child of element.childNodes) {
    if (child.nodeType === Node.TEXT_NODE) width += estimateTextWidthMm(child.textContent ?? '')
    else if (child.nodeType === Node.ELEMENT_NODE) width += estimateChoiceWidthMm(child as Element)
  }
  return width
}

export const estimateTextWidthMm = (text: string): number => text.replace(/\s+/g, ' ').length * CHARACTER_MM

/** From the `style` and `width` attributes of a picture. */
export function estimatePictureWidthMm(style: string | null, width: string | null): number {
  const styled = /(?:^|[\s;])width:\s*([\d.]+)mm/.exec(style ?? '')
  if (styled) return Number(styled[1])
  return Number.parseFloat(width ?? '') * MM_PER_PX || 30
}

export function estimateLatexWidthMm(latex: string): number {
  const characters = latex
    .replace(/\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g, (_, top: string, bottom: string) =>
      top.length > bottom.length ? top : bottom,
    )
    .replace(/\\(left|right|limits|displaystyle|mathrm|text|operatorname)(?![A-Za-z])/g, '')
    .replace(/\\[A-Za-z]+/g, 'x')
    .replace(/[{}^_\s]/g, '')
  const tall = /\\(int|sum|lim)(?![A-Za-z])/.test(latex)
  return characters.length * LATEX_CHARACTER_MM + (tall ? 4 : 0)
}

/** How many choices stand side by side; the widths are those of the choices without their labels. */
export function pickChoiceColumns(widthsMm: number[]): 1 | 2 | 4 {
  const widest = Math.max(...widthsMm) + LABEL_MM
  if (widest <= LINE_MM / 4 - 2) return 4
  return widest <= LINE_MM / 2 - 3 ? 2 : 1
}
