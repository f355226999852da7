import { MM_PER_PX } from '../document/lengths'
import { formulaWidthEm } from './formulaWidth'
import { textWidthEm } from './textWidth'

/** The width that four answer choices share, and what each leaves free at its end. */
const LINE_MM = 170
const GAP_MM = 1

/** The size of letters that these widths are for. */
export const LETTERS_PT = 13

/** Of these letters, and of those of the formulas between them. */
const EM_MM = LETTERS_PT * (25.4 / 72)
const FORMULA_EM_MM = 1.05 * EM_MM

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

export const estimateTextWidthMm = (text: string): number => textWidthEm(text.replace(/\s+/g, ' ')) * EM_MM

/** Of "A. " and its like. */
export const LABEL_MM = estimateTextWidthMm('A. ')

/** From the `style` and `width` attributes of a picture. */
export function estimatePictureWidthMm(style: string | null, width: string | null): number {
  const styled = /(?:^|[\s;])width:\s*([\d.]+)mm/.exec(style ?? '')
  if (styled) return Number(styled[1])
  return Number.parseFloat(width ?? '') * MM_PER_PX || 30
}

export const estimateLatexWidthMm = (latex: string): number => formulaWidthEm(latex) * FORMULA_EM_MM

/** How many choices stand side by side; the widths are those of the choices without their labels. */
export function pickChoiceColumns(widthsMm: number[]): 1 | 2 | 4 {
  const widest = Math.max(...widthsMm) + LABEL_MM
  if (widest <= LINE_MM / 4 - GAP_MM) return 4
  return widest <= LINE_MM / 2 - GAP_MM ? 2 : 1
}
