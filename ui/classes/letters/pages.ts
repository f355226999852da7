import bold from '../../../assets/fonts/tesselo-serif/TesseloSerif-Bold.woff2?url'
import boldItalic from '../../../assets/fonts/tesselo-serif/TesseloSerif-BoldItalic.woff2?url'
import italic from '../../../assets/fonts/tesselo-serif/TesseloSerif-Italic.woff2?url'
import regular from '../../../assets/fonts/tesselo-serif/TesseloSerif-Regular.woff2?url'
import { dataUrl } from '../../common/bytes'
import '../../editor/page/fonts.css'
import letterStyle from './letter.css?inline'

/** Letters are laid out in trees of their own, so that the program's styles and theirs never meet. */
const look = new CSSStyleSheet()
look.replaceSync(letterStyle)

export const letterRoot = (host: Element): ShadowRoot => {
  const root = host.shadowRoot ?? host.attachShadow({ mode: 'open' })
  root.adoptedStyleSheets = [look]
  return root
}

const LETTERS = [
  { file: regular, style: 'normal', weight: 'normal', name: 'Times New Roman' },
  { file: bold, style: 'normal', weight: 'bold', name: 'Times New Roman Bold' },
  { file: italic, style: 'italic', weight: 'normal', name: 'Times New Roman Italic' },
  { file: boldItalic, style: 'italic', weight: 'bold', name: 'Times New Roman Bold Italic' },
]

/** The letters' font where the program's page isn't: Times New Roman, or its twin from the given places. */
const fontFaces = (places: readonly string[]) =>
  LETTERS.map(
    ({ style, weight, name }, i) =>
      `@font-face{font-family:"Times New Roman";font-style:${style};font-weight:${weight};src:local("${name}"),url("${places[i]}")}`,
  ).join('')

const fontsReady = () =>
  Promise.all(
    LETTERS.map(({ style, weight }) => document.fonts.load(`${style} ${weight} 16px "Times New Roman"`)),
  )

let embedded: Promise<string> | undefined

/** Styles for a picture, which sees nothing of the page: only the computer's fonts, and what stands in it. */
export function pictureStyle(): Promise<string> {
  embedded ??= new FontFace('letters', 'local("Times New Roman")').load().then(
    () => letterStyle,
    async () => {
      const files = await Promise.all(LETTERS.map(async ({ file }) => (await fetch(file)).blob()))
      return fontFaces(await Promise.all(files.map(dataUrl))) + letterStyle
    },
  )
  return embedded
}

/** Lays letters out where nobody sees them, and gives what `read` finds. */
export async function layingOut<Result>(
  work: (layOut: (letter: string) => HTMLElement) => Promise<Result>,
): Promise<Result> {
  const host = document.createElement('div')
  host.style.cssText = 'position:absolute;left:-9999px;top:0;visibility:hidden;contain:layout'
  document.body.append(host)
  try {
    await fontsReady()
    const root = letterRoot(host)
    return await work((letter) => {
      root.innerHTML = letter
      return root.firstElementChild as HTMLElement
    })
  } finally {
    host.remove()
  }
}

/** Smaller letters than these would be hard to read; what is longer goes on on another page. */
const SMALLEST = 0.72
/** With several pages only a few lines are saved, so that no signature stands alone on the last one. */
const SMALLEST_LONG = 0.88
/** What stays empty at the end of a page, and the titles above the table on the next. */
const PAGE_END = 70

/** How much smaller a letter gets to end with a page, when little of it would stand on the next. */
function scaleToPages(height: number, room: number): number {
  if (room / height > SMALLEST) return room / height
  for (let pages = 2; ; pages++) {
    const scale = (pages * room - (pages - 1) * PAGE_END) / height
    if (scale > SMALLEST_LONG) return scale
  }
}

/** From its beginning to its end, in its own pixels. */
export function heightOf(letter: HTMLElement): number {
  const heightOnScreen =
    letter.lastElementChild!.getBoundingClientRect().bottom -
    letter.firstElementChild!.getBoundingClientRect().top
  return (heightOnScreen * letter.offsetWidth) / letter.getBoundingClientRect().width
}

/**
 * Makes a letter that is a little too long for its pages so much smaller that it fits, and a table that is too
 * wide. The letter stands as `layingOut` has laid it out.
 */
export function fitPage(letter: HTMLElement): void {
  const { paddingLeft, paddingRight, paddingTop, paddingBottom, minHeight } = getComputedStyle(letter)
  const table = letter.querySelector<HTMLElement>('.class')
  const width = letter.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight)
  const room = Number.parseFloat(minHeight) - Number.parseFloat(paddingTop) - Number.parseFloat(paddingBottom)
  const scale = Math.min(table ? width / table.offsetWidth : 1, scaleToPages(heightOf(letter), room))
  // A hair less, for what is rounded.
  if (scale < 0.999) letter.style.setProperty('--fit', (scale * 0.98).toFixed(3))
}

/** Letters as a page of its own to be printed, each on a sheet of paper. */
export function printedLetters(letters: readonly string[], isAcross = false): string {
  const places = LETTERS.map(({ file }) => new URL(file, location.href).href)
  const page = isAcross ? 'A4 landscape;margin:11mm 12mm 10mm' : 'A4;margin:13mm 15mm 12mm 20mm'
  return `<!doctype html><html lang="vi"><meta charset="utf-8"><title>Thông báo</title><style>${fontFaces(places)}
${letterStyle}
@page{size:${page}}
body{margin:0}
.letter,.letter.across{width:auto;min-height:0;padding:0 1px}
.letter+.letter{break-before:page}</style><body>${letters.join('\n')}</body></html>`
}
