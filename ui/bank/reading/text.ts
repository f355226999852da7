import type { EditorHtml } from '../../editor/document/types'

/** Belongs to no page: nothing in it loads or runs. */
const aside = document.implementation.createHTMLDocument()

export function parseHtml(html: EditorHtml): HTMLElement {
  const container = aside.createElement('div')
  container.innerHTML = html
  return container
}

/** Moves elements into a container of their own. */
export function gather(elements: readonly Element[]): HTMLElement {
  const container = aside.createElement('div')
  container.append(...elements)
  return container
}

/** One form for all ways of typing blanks and accents. */
const plain = (text: string): string =>
  text
    .normalize('NFC')
    .replace(/\s{2,}|[^\S ]/g, ' ')
    .trim()

export const elementText = (element: Element): string => plain(element.textContent ?? '')

const withMath = (text: string, element: Element): string =>
  [
    text,
    ...Array.from(element.querySelectorAll('[data-latex]'), (formula) =>
      plain(formula.getAttribute('data-latex')!),
    ),
  ].join(' ')

/** The text, then the source of every formula. */
export const textWithMath = (element: Element): string => withMath(elementText(element), element)

const BLOCKS = new Set(['TD', 'TH', 'P', 'LI', 'BR', 'DIV'])

function textOf(node: Node, end = ' '): string {
  // Called so often that a list of the children would take most of its time.
  let text = ''
  for (let child = node.firstChild; child; child = child.nextSibling)
    text += child.nodeType === Node.TEXT_NODE ? child.nodeValue : textOf(child, end)
  return BLOCKS.has(node.nodeName) ? text + end : text
}

/** The text without formulas, each paragraph on a line of its own. */
export const linesOf = (element: Element): string => textOf(element, '\n').normalize('NFC')

/** The same, with a blank between cells and between paragraphs. */
export const spacedText = (element: Element): string => withMath(plain(textOf(element)), element)

const SHOWN = 'img, svg, table, [data-latex], [data-model]'

/** Whether there is more to see than text. */
export const showsMore = (element: Element): boolean =>
  element.matches(SHOWN) || element.querySelector(SHOWN) !== null
