import { type CSSProperties, memo, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { drawFigures } from '../../editor/document/figureDrawing'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import { drawNow } from '../../editor/document/lazyDrawing'
import { renderMathElements, typesetLatex } from '../../editor/math/typeset'
import '../../editor/page/content.css'
import { platformApi } from '../../shell/platformApi'
import { shareColumns } from '../cards/shareColumns'
import type { SlideDeck, SlideElement } from './deck'
import { type Fit, fitText, showFit, spreadText } from './fit'
import { usePreferences } from './preferences'
import { readLetters } from './readDeck'
import './slideView.css'

/** What all slides of a deck have in common. */
export type DeckLook = Pick<SlideDeck, 'theme' | 'docW' | 'docStyle' | 'showNo'>

/** A text that was laid out once lies the same way in the thumbnail and before the class. */
const fits = new Map<string, Fit>()
const MOST_FITS = 2000

function remember(key: string, fit: Fit): void {
  fits.set(key, fit)
  if (fits.size > MOST_FITS) fits.delete(fits.keys().next().value!)
}

const CARD_PADDING = 22

interface DocumentBodyProps {
  element: SlideElement
  look: DeckLook
  /** Of its letters, unless it stands on a white card. */
  color: string
  /** How many answers are seen; all without it. */
  level?: number
}

/** A piece of a document, as large as its box allows. */
export const DocumentBody = memo(({ element, look, color, level }: DocumentBodyProps) => {
  const { html = '', w, h, s, aside, spread } = element
  const { docW, docStyle } = look
  const { zoom, font } = usePreferences()
  const content = useRef<HTMLDivElement>(null)
  const drawn = useMemo(() => ({ __html: renderMathElements(html) }), [html])
  const padding = s.card ? CARD_PADDING : 0
  const room = useMemo(() => ({ w: w - 2 * padding, h: h - 2 * padding }), [w, h, padding])

  useLayoutEffect(() => {
    const box = content.current!
    shareColumns(box)
    const key = [html, room.w, room.h, docW, docStyle, zoom, font, aside].join('\u0000')
    const place = (fit: Fit) => {
      showFit(box, fit)
      if (spread) spreadText(box, room.h, fit.scale)
    }
    const layOut = () => {
      if (!box.isConnected) return
      // It is measured as it stands without them.
      box.classList.remove('spread')
      const found = fitText(box, room, { docW, zoom }, aside === true)
      place(found)
      const isWhole =
        document.fonts.status === 'loaded' &&
        [...box.querySelectorAll('img')].every((image) => image.complete) &&
        [...box.querySelectorAll('[data-model]')].every((figure) => figure.hasChildNodes())
      if (isWhole) remember(key, found)
    }
    const known = fits.get(key)
    const show = () => (known ? place(known) : layOut())
    show()
    const hasFigures = html.includes('data-model')
    if (hasFigures) {
      drawFigures(htmlToDoc(html).content ?? [], documentSchema(), box)
      void drawNow(box).then(show)
    }
    if (known) return
    box.addEventListener('load', layOut, true)
    document.fonts.addEventListener('loadingdone', layOut)
    return () => {
      box.removeEventListener('load', layOut, true)
      document.fonts.removeEventListener('loadingdone', layOut)
    }
  }, [html, room, docW, docStyle, zoom, font, aside, spread])

  useLayoutEffect(() => {
    for (const answer of content.current!.querySelectorAll<HTMLElement>('[data-rv]'))
      answer.classList.toggle('on', level === undefined || Number(answer.dataset.rv) <= level)
  })

  const style = {
    ...readLetters(docStyle),
    left: padding,
    top: padding,
    color: s.card ? '#111827' : color,
    fontFamily: font || undefined,
  } as CSSProperties
  const className = html.includes('pr-ds') ? 'doc-content judged' : 'doc-content'
  return (
    <div className={`slide-doc ${s.card ? 'card' : ''}`}>
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: the document's own, or cleaned when its file was read */}
      <div ref={content} className={className} style={style} dangerouslySetInnerHTML={drawn} />
    </div>
  )
})

export const MathBody = memo(({ element }: { element: SlideElement }) => {
  const { latex = '', w, h, s } = element
  const formula = useRef<HTMLSpanElement>(null)
  const drawn = useMemo(() => ({ __html: typesetLatex(latex, true) }), [latex])
  useLayoutEffect(() => {
    const box = formula.current!
    const layOut = () => {
      const scale = Math.min(w / Math.max(1, box.offsetWidth), h / Math.max(1, box.offsetHeight))
      box.style.transform = `scale(${scale})`
    }
    if (latex) layOut()
    document.fonts.addEventListener('loadingdone', layOut)
    return () => document.fonts.removeEventListener('loadingdone', layOut)
  }, [latex, w, h])
  return (
    <div className="slide-math" style={{ color: s.color ?? '#0f172a' }}>
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: typeset from LaTeX */}
      <span ref={formula} dangerouslySetInnerHTML={drawn} />
    </div>
  )
})

/** Fired on the window when a video before the class has ended; `detail` is its element. */
export const VIDEO_ENDED = 'tesselo-video-ended'

export function VideoBody({ element, isLive }: { element: SlideElement; isLive: boolean }) {
  const { id, src = '' } = element
  const video = useRef<HTMLVideoElement>(null)
  const [address, setAddress] = useState<string | null>()
  useEffect(() => {
    let isWanted = true
    platformApi.videoAddress(src).then((found) => isWanted && setAddress(found))
    return () => {
      isWanted = false
    }
  }, [src])
  useEffect(() => {
    const player = video.current
    if (!player || !address || !isLive) return
    player.currentTime = 0
    player.muted = false
    // Without a click before it, the engine allows it only in silence.
    player.play().catch(() => {
      player.muted = true
      player.play().catch(() => {})
    })
    return () => player.pause()
  }, [address, isLive])
  if (address === null)
    return <div className="slide-video gone">Video này không còn trên máy. Thầy/cô chèn lại.</div>
  return (
    <video
      ref={video}
      className="slide-video"
      src={address}
      preload={isLive ? 'auto' : 'metadata'}
      muted={!isLive}
      playsInline
      onEnded={() => isLive && window.dispatchEvent(new CustomEvent(VIDEO_ENDED, { detail: id }))}
    >
      <track kind="captions" />
    </video>
  )
}
