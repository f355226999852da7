import { PAGE_BREAK } from '../../common/html'
import type { XmlElement } from '../../common/xml'
import type { Block } from './blocks'
import { child, val } from './names'

/** What the last paragraph of a section, or the end of the body, says of that section. */
export const sectionOf = (element: XmlElement): XmlElement | undefined =>
  element.name === 'w:sectPr' ? element : child(child(element, 'w:pPr'), 'w:sectPr')

/** Breaks the page before the blocks of a section that begins one, unless the text does so itself. */
export function breakBefore(blocks: Block[], start: number, section: XmlElement): void {
  const beginsPage = !/^(continuous|nextColumn)$/.test(val(section, 'w:type') ?? '')
  if (!beginsPage || start === 0 || start === blocks.length) return
  if (!blocks.slice(start - 1, start + 1).includes(PAGE_BREAK)) blocks.splice(start, 0, PAGE_BREAK)
}
