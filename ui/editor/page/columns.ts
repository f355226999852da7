import type { Node } from '@tiptap/pm/model'
import { repeatTitles, titlesOf } from '../document/titles'
import { copyDrawn } from '../math/drawFormula'
import { isWhole, KEPT, WHOLE } from '../questions/keepWithNext'

/** A top-level block of the document, in pixels from the top of the text. */
export interface Block {
  element: Element
  node: Node
  top: number
  bottom: number
}

/** A picture or figure beside the text. */
export const isFloat = ({ node }: Block) => node.attrs.align === 'left' || node.attrs.align === 'right'

/** The room that text has on paper, and the text on screen. */
export interface Paper {
  text: HTMLElement
  height: number
  /** No line is lower. */
  lineHeight: number
}

/** A copy, and the element whose page ends it shows. */
type Copied = [copy: Element, original: Element]

/** From here on, the rows of a table or list that lie in the middle of a page aren't copied: that would take seconds. */
const MANY = 200

/**
 * Where pages end among blocks of which the first begins `room` pixels below the upper edge of its page: pixels below its
 * own upper edge. The engine itself splits copies, as it will in print. Stops behind every page of a long table.
 */
export function* splitInColumns(
  blocks: Block[],
  kept: boolean[],
  room: number,
  paper: Paper,
): Generator<void, number[]> {
  const { element } = blocks.at(-1)!
  const rows = blocks.some(isFloat) ? [] : rowsOf(element)
  const isLong = rows.length >= MANY
  const copies = blocks.slice(0, isLong ? -1 : undefined).map((block, i) => {
    const copy = copyDrawn(block.element)
    copy.classList.toggle(KEPT, kept[i])
    copy.classList.toggle(WHOLE, isWhole(block.node))
    repeatTitles(copy)
    return copy
  })
  const copied = copies.map((copy, i): Copied => [copy, blocks[i].element])
  const from = blocks[0].element
  if (!isLong)
    return endsInColumns(
      copies,
      copied.filter((_, i) => !isFloat(blocks[i])),
      from,
      room,
      paper,
    )

  const zoom = paper.text.currentCSSZoom
  const origin = from.getBoundingClientRect().top
  const [block, ...places] = [element, ...rows].map((one) => {
    const { top, bottom } = one.getBoundingClientRect()
    return { top: (top - origin) / zoom, bottom: (bottom - origin) / zoom }
  })
  const frame = places[0].top - block.top
  const table = rows[0].closest('table')
  const titles = table && titlesOf(table) ? places[0].bottom - places[0].top : 0
  const ends: number[] = []
  let start = -room
  for (let i = 0; i < rows.length; i++) {
    const { top, bottom } = places[i]
    /** From the second page on the titles of columns take some of the room. */
    const repeated = ends.length ? titles : 0
    const pageEnd = start + paper.height - repeated
    if (bottom <= pageEnd + 0.01) continue
    if (ends.length && top > start + 1 && bottom > pageEnd + 2 && isOneLine(rows[i])) {
      ends.push(top)
      start = top
      continue
    }
    // What stands above the rows is kept with the first of them.
    const above = ends.length ? 0 : copies.length
    const first = above ? 0 : i && places[i - 1].top >= start ? i - 1 : i
    const [part, copiedRows] = copyRows(element, rows.slice(first, i + 1))
    const found = endsInColumns(
      [...copies.slice(0, above), part],
      [...copied.slice(0, above), ...copiedRows],
      from,
      above ? room : Math.max(0, places[first].top - frame - start) + repeated,
      paper,
    ).filter((end) => end > start + 1)
    if (!found.length) continue
    ends.push(...found)
    start = found.at(-1)!
    // What is left of the row may still be higher than a page.
    i--
    yield
  }
  return ends
}

/** The rows of a table whose cells belong to one row each, or the items of a list. */
function rowsOf(block: Element): Element[] {
  const parent = block.matches('ul, ol')
    ? block
    : block.querySelector(':scope > table:not([data-cols]) > tbody')
  return !parent || parent.querySelector(':scope > tr > [rowspan]:not([rowspan="1"])')
    ? []
    : [...parent.children]
}

/** The engine parts no line, so it needn't be asked. */
function isOneLine(row: Element): boolean {
  const content = document.createRange()
  content.selectNodeContents(row)
  const lines = [...content.getClientRects()]
  const tops = lines.map(({ top }) => top)
  const lowest = Math.min(...lines.map(({ height }) => height))
  return Math.max(...tops) - Math.min(...tops) < lowest / 2 && row.getBoundingClientRect().height < 2 * lowest
}

/** The block with these rows alone. */
function copyRows(block: Element, rows: Element[]): [part: Element, copied: Copied[]] {
  const copied = rows.map((row): Copied => [copyDrawn(row), row])
  let inner = rows[0].parentElement!
  let part = inner.cloneNode() as Element
  part.append(...copied.map(([copy]) => copy))
  while (inner !== block) {
    const outer = inner.parentElement!
    const copy = outer.cloneNode() as Element
    copy.append(...Array.from(outer.children, (child) => (child === inner ? part : child.cloneNode(true))))
    part = copy
    inner = outer
  }
  part.classList.add('some-rows')
  return [part, copied]
}

function endsInColumns(
  copies: Element[],
  copied: Copied[],
  origin: Element,
  room: number,
  { text, height }: Paper,
): number[] {
  const zoom = text.currentCSSZoom
  const { width } = text.getBoundingClientRect()
  const probe = document.createElement('div')
  probe.className = 'doc-content page-probe'
  probe.style.cssText = `width: ${width / zoom}px; height: ${height}px; columns: 1; zoom: ${1 / zoom}`
  const before = document.createElement('div')
  before.style.height = `${room}px`
  probe.append(before, ...copies)
  text.parentElement!.append(probe)

  const left = probe.getBoundingClientRect().left
  const columnOf = (box: DOMRect) => Math.round((box.left - left) / (width / zoom))
  const ends: number[] = []

  /** Looks for the places where the copy goes on in a new column, and finds them in the original. */
  const follow = (copy: Element, original: Element): void => {
    const pieces = copy.matches('colgroup, thead') ? [] : [...copy.getClientRects()]
    if (!pieces.length || columnOf(pieces.at(-1)!) <= ends.length) return
    const box = original.getBoundingClientRect()
    if (columnOf(pieces[0]) > ends.length) ends.push(box.top)
    if (pieces.length === 1) return
    if (copy.matches('p, h1, h2, h3, pre, tr')) {
      // Only the last piece ends where its content ends; the others reach down to the end of their page.
      const rest = pieces.slice(1).map((piece) => piece.height)
      rest.forEach((_, i) => {
        ends.push(box.bottom - rest.slice(i).reduce((sum, piece) => sum + piece, 0) * zoom)
      })
    } else
      [...copy.children].forEach((child, i) => {
        follow(child, original.children[i])
      })
  }
  for (const [copy, original] of copied) follow(copy, original)
  // Where it stands at this moment: what is still being loaded may have moved the text meanwhile.
  const top = origin.getBoundingClientRect().top
  probe.remove()
  return ends.map((end) => (end - top) / zoom)
}
