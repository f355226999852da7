import { type CSSProperties, memo, type ReactNode, useEffect, useMemo, useRef, useState } from 'react'
import { type DeckLook, DocumentBody, MathBody, VideoBody } from './bodies'
import { SLIDE_H, SLIDE_W, type Slide, type SlideDeck, type SlideElement } from './deck'
import { Shape } from './Shape'
import { TextBody } from './TextBody'
import { type Decoration, seenColour, themeById } from './themes'

export function useLook({ theme, docW, docStyle, showNo }: SlideDeck): DeckLook {
  return useMemo(() => ({ theme, docW, docStyle, showNo }), [theme, docW, docStyle, showNo])
}

export const boxStyle = ({ x, y, w, h, rot, s }: SlideElement): CSSProperties => ({
  left: x,
  top: y,
  width: w,
  height: h,
  opacity: s.opacity,
  ...(rot && { transform: `rotate(${rot}deg)` }),
})

const Layer = ({ x, y, w, h, bg, r, o, border }: Decoration) => (
  <i style={{ left: x, top: y, width: w, height: h, background: bg, borderRadius: r, opacity: o, border }} />
)

interface BodyProps {
  element: SlideElement
  /** Of the slide: titles on the theme's band are white. */
  bg?: string
  look: DeckLook
  level?: number
  isLive?: boolean
  isEdited?: boolean
  onDone?: (html: string) => void
}

/** What an element shows, without its place. */
export const ElementBody = memo(
  ({ element, bg, look, level, isLive = false, isEdited, onDone }: BodyProps) => {
    const theme = themeById(look.theme)
    const { type, w, h, s } = element
    const color = seenColour(theme, bg, element)
    switch (type) {
      case 'text':
        return <TextBody element={element} color={color} isEdited={isEdited} onDone={onDone} />
      case 'doc':
        return <DocumentBody element={element} look={look} color={color} level={level} />
      case 'math':
        return <MathBody element={element} />
      case 'shape':
        return <Shape shape={element.shape} w={w} h={h} s={s} />
      case 'image':
        return (
          <img
            className="slide-image"
            src={element.src}
            alt=""
            draggable={false}
            style={{
              borderRadius: s.radius,
              boxShadow: s.shadow ? '0 10px 24px rgb(0 0 0 / 22%)' : undefined,
            }}
          />
        )
      case 'sticker':
        return (
          <div className="slide-sticker" style={{ fontSize: 0.8 * Math.min(w, h) }}>
            {element.emoji}
          </div>
        )
      case 'video':
        return <VideoBody element={element} isLive={isLive} />
    }
  },
)

interface SlideViewProps {
  slide: Slide
  look: DeckLook
  no?: number
  total?: number
  /** Elements that clicks have shown so far; all without it. */
  shown?: ReadonlySet<string>
  /** How many answers each document shows; all without it. */
  levels?: ReadonlyMap<string, number>
  isLive?: boolean
  /** Draws an element in a frame of its own. */
  frame?: (element: SlideElement) => ReactNode
}

const FIRST_SECONDS = 0.15
const NEXT_SECONDS = 0.18

/** A slide in its own size; whoever shows it scales it. */
export const SlideView = memo(
  ({ slide, look, no, total, shown, levels, isLive = false, frame }: SlideViewProps) => {
    const theme = themeById(look.theme)
    const { bg, kind, els } = slide
    const deco = bg === undefined ? (kind === 'cover' && theme.coverDeco) || theme.deco : []
    const hasTitle = els.some(({ role, y, h }) => role === 'title' && y + h < 110)
    const entering = els.filter(({ anim }) => anim && !anim.click)
    return (
      <div
        className="slide"
        data-kind={kind}
        style={{ width: SLIDE_W, height: SLIDE_H, background: bg ?? theme.bg, fontFamily: theme.font }}
      >
        {deco
          .filter(({ isUnderline }) => !isUnderline || hasTitle)
          .map((layer) => (
            <Layer key={`${layer.x} ${layer.y}`} {...layer} />
          ))}
        {els.map((element) => {
          const { id, anim } = element
          if (frame) return frame(element)
          if (anim?.click && shown && !shown.has(id)) return null
          const turn = entering.indexOf(element)
          const delay = isLive && turn >= 0 ? `${FIRST_SECONDS + NEXT_SECONDS * turn}s` : undefined
          const entry = isLive && anim ? `enter-${anim.kind}` : ''
          return (
            <div
              key={id}
              className={`slide-element ${anim?.click ? 'on-click' : ''}`}
              style={boxStyle(element)}
            >
              <div className={`slide-body ${entry}`} style={{ animationDelay: delay }}>
                <ElementBody
                  element={element}
                  bg={bg}
                  look={look}
                  level={levels && (levels.get(id) ?? 0)}
                  isLive={isLive}
                />
              </div>
            </div>
          )
        })}
        {look.showNo && no !== undefined && kind !== 'cover' && kind !== 'video' && (
          <span
            className="slide-number"
            style={{ color: theme.dark && bg === undefined ? '#ffffffaa' : '#64748b' }}
          >
            {no}
            {total !== undefined && ` / ${total}`}
          </span>
        )}
      </div>
    )
  },
)

/** So far from the window a small slide is drawn already. */
const NEAR = '600px'

interface SlideThumbProps {
  slide: Slide
  look: DeckLook
  width: number
}

/** A small slide; drawn when it comes near, it stays. */
export const SlideThumb = memo(({ slide, look, width }: SlideThumbProps) => {
  const box = useRef<HTMLDivElement>(null)
  const [isNear, setNear] = useState(false)
  useEffect(() => {
    const observer = new IntersectionObserver(
      (entries) => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        observer.disconnect()
        setNear(true)
      },
      { rootMargin: NEAR },
    )
    observer.observe(box.current!)
    return () => observer.disconnect()
  }, [])
  const scale = width / SLIDE_W
  return (
    <div ref={box} className="slide-thumb" style={{ width, height: SLIDE_H * scale }} aria-hidden>
      {isNear && (
        <div style={{ transform: `scale(${scale})` }}>
          <SlideView slide={slide} look={look} />
        </div>
      )}
    </div>
  )
})
