/** The only picture of a text, where it may stand beside the other lines. */
export interface Aside {
  picture: HTMLElement
  /** Of its width to its height. */
  ratio: number
}

const GAP = 0.03
const WIDEST = 0.44
/** A wide picture, such as a table of variations, belongs below. */
export const WIDE = 2

export function findAside(content: HTMLElement): Aside | null {
  const blocks = [...content.children]
  const [picture, another] = blocks.filter((block) => block.matches('img, [data-model]'))
  if (!picture || another || blocks.length === 1) return null
  const { clientWidth, clientHeight } = picture.querySelector('svg') ?? picture
  const ratio = clientWidth / clientHeight
  return ratio > 0 && ratio < WIDE ? { picture: picture as HTMLElement, ratio } : null
}

/** What the picture takes of the width when it is as high as its room. */
export const asideShare = (ratio: number, room: { w: number; h: number }): number =>
  Math.min(WIDEST, (ratio * room.h) / room.w)

/** What is left of the width for the text. */
export const besideShare = (share: number): number => (share ? 1 - share - GAP : 1)

/** Sets the picture beside the text, or back among its lines without a share. */
export function setAside(
  content: HTMLElement,
  { picture, ratio }: Aside,
  width: number,
  share: number,
): void {
  picture.classList.toggle('aside', share > 0)
  content.style.setProperty('--aside', `${share * width}px`)
  content.style.paddingRight = share ? `${(1 - besideShare(share)) * width}px` : ''
  content.style.minHeight = share ? `${(share * width) / ratio}px` : ''
}
