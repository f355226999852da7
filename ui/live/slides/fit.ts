import { BODY_BOX } from './deck'

/** How a text lies in its box: laid out at this width, then scaled. */
export interface Fit {
  width: number
  scale: number
}

/** The widths that lines get, from the widest letters on; the first that fills the box's width is taken. */
const widths = (docW: number, zoom: number) => [
  docW / zoom,
  (1.25 * docW) / zoom,
  docW,
  1.25 * docW,
  1.6 * docW,
]
const LARGEST = 2.4
const BETTER = 0.02
const GAP = 6
const CLOSER = 3

/** Answer choices stand side by side as long as none of them breaks. */
export function arrangeChoices(content: HTMLElement): (width: number) => void {
  const tables = [...content.querySelectorAll<HTMLElement>('table[data-cols]')].map((table) => {
    table.classList.add('loose')
    const cells = [...table.querySelectorAll<HTMLElement>('td')]
    return { table, widest: GAP + Math.max(1, ...cells.map((cell) => cell.offsetWidth)) }
  })
  for (const { table } of tables) table.classList.remove('loose')
  return (width) => {
    for (const { table, widest } of tables) {
      const room = Math.floor(width / widest)
      table.style.setProperty('--columns', String(room >= 4 ? 4 : room >= 2 ? 2 : 1))
    }
  }
}

const layOutAt = (content: HTMLElement, width: number, arrange: (width: number) => void) => {
  content.style.width = `${width}px`
  arrange(width)
}

/** Shows a text as it was found to fit. */
export function showFit(content: HTMLElement, { width, scale }: Fit): void {
  layOutAt(content, width, arrangeChoices(content))
  content.style.transform = `scale(${scale})`
}

/** A picture that stands alone is as wide as it is, not as a line of text. */
function pictureWidth(content: HTMLElement): number[] | null {
  const [only, ...others] = content.children
  if (others.length || !only?.matches('img, [data-model]')) return null
  content.style.width = 'max-content'
  return [Math.max(1, content.offsetWidth)]
}

/** Finds the width at which a text is largest and still lies all inside its box. */
export function fitText(
  content: HTMLElement,
  room: { w: number; h: number },
  { docW, zoom }: { docW: number; zoom: number },
): Fit {
  const arrange = arrangeChoices(content)
  let best: Fit = { width: docW, scale: 0 }
  /** Answers whether the lines are wide enough: then their width limits the letters, else the height of all. */
  const attempt = (width: number): boolean => {
    layOutAt(content, width, arrange)
    const height = Math.max(1, content.offsetHeight)
    const [across, down] = [room.w / Math.max(width, content.scrollWidth), room.h / height]
    const scale = Math.min(LARGEST * zoom, across, down)
    if (scale > best.scale + BETTER) best = { width, scale }
    return down >= across
  }
  // In a narrower box the letters are as large, in shorter lines.
  const lines = docW * Math.min(1, room.w / BODY_BOX.w)
  const tried = pictureWidth(content) ?? widths(lines, zoom)
  const first = tried.findIndex(attempt)
  // The largest letters lie between the last lines that were too narrow and the first that weren't.
  let [narrow, wide] = [tried[first - 1], tried[first]]
  for (let i = 0; i < CLOSER && narrow; i++) {
    const width = (narrow + wide) / 2
    if (attempt(width)) wide = width
    else narrow = width
  }
  return best
}
