import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { drawNow } from '../../editor/document/lazyDrawing'
import { pageToPrint } from '../../editor/page/printCopy'
import { platformApi } from '../../shell/platformApi'
import type { DeckLook } from './bodies'
import { SLIDE_H, SLIDE_W, type Slide, type SlideDeck } from './deck'
import { SlideView } from './SlideView'
import { onPaper } from './stillPicture'

const PAPER = `
  @page { size: ${SLIDE_W}px ${SLIDE_H}px; margin: 0 }
  html, body { margin: 0; print-color-adjust: exact; -webkit-print-color-adjust: exact }
  .slide { break-after: page; break-inside: avoid }
  .slide *, .slide *::after { animation: none !important }
  @media screen { body { display: none } }`

/** So many slides are drawn at once: the engine finds its way through them faster than through all. */
const AT_ONCE = 20

/** A slide drawn as HTML, when all that it shows is there. */
async function drawSlides(
  slides: readonly Slide[],
  from: number,
  total: number,
  look: DeckLook,
): Promise<string> {
  const host = document.createElement('div')
  host.style.cssText = `position:fixed;left:0;top:0;width:${SLIDE_W}px;visibility:hidden;z-index:-1`
  document.body.append(host)
  const root = createRoot(host)
  try {
    flushSync(() =>
      root.render(
        slides.map((slide, i) => (
          <SlideView key={slide.id} slide={slide} look={look} no={from + i + 1} total={total} />
        )),
      ),
    )
    await document.fonts.ready
    await Promise.all([...host.querySelectorAll('img')].map((image) => image.decode().catch(() => {})))
    await drawNow(host)
    // What has just come changes how texts fit; that is reckoned before the next picture.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    return host.innerHTML
  } finally {
    root.unmount()
    host.remove()
  }
}

/** The slides as pages of a PDF, with all answers. Answers the file's path. */
async function printSlides(deck: SlideDeck, title: string): Promise<string | null> {
  const slides: Slide[] = []
  for (const slide of deck.slides) slides.push({ ...slide, els: await Promise.all(slide.els.map(onPaper)) })
  const { theme, docW, docStyle, showNo } = deck
  let drawn = ''
  for (let at = 0; at < slides.length; at += AT_ONCE)
    drawn += await drawSlides(slides.slice(at, at + AT_ONCE), at, slides.length, {
      theme,
      docW,
      docStyle,
      showNo,
    })
  return platformApi.exportPDF({
    suggestedName: `${title} – trang chiếu`,
    pageNumbers: false,
    copy: pageToPrint(drawn, title, PAPER),
  })
}

/** The same, and tells what comes of it. */
export async function exportSlides(deck: SlideDeck, title: string): Promise<void> {
  const printing = printSlides(deck, title)
  notify('Đang tạo PDF các trang chiếu…', printing)
  const path = await printing.catch((error) => {
    notify(`Không tạo được PDF: ${reasonOf(error, 'thầy/cô thử lại')}`)
    return null
  })
  if (path) notify('Đã xuất PDF các trang chiếu.')
}
