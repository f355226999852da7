import { useRef } from 'react'
import { Icon, type IconName } from '../../common/Icon'
import { chooseFiles } from '../../shell/fileChooser'
import type { Slide, SlideDeck, SlideElement } from './deck'
import { LAYOUTS, type Layout } from './editing'
import { MathPanel } from './MathPanel'
import { highlightElement, mathElement, shapeElement, stickerElement, textPresets } from './presets'
import { isLine, SHAPES, Shape } from './Shape'
import { SlideThumb } from './SlideView'
import { textStyle } from './TextBody'
import { applyTheme, SLIDE_THEMES, type SlideTheme } from './themes'
import { ENTRIES, GROUNDS, HIGHLIGHTS, STICKERS, TRANSITIONS } from './vocabulary'
import './toolPanel.css'

export type Tab = 'design' | 'elements' | 'text' | 'math' | 'upload' | 'ground' | 'effects'

export const TABS: readonly { id: Tab; name: string; icon: IconName }[] = [
  { id: 'design', name: 'Thiết kế', icon: 'design' },
  { id: 'elements', name: 'Thành phần', icon: 'shapes' },
  { id: 'text', name: 'Văn bản', icon: 'text' },
  { id: 'math', name: 'Công thức', icon: 'sigma' },
  { id: 'upload', name: 'Tải lên', icon: 'image' },
  { id: 'ground', name: 'Nền', icon: 'ground' },
  { id: 'effects', name: 'Hiệu ứng', icon: 'effects' },
]

/** A picture that was added while the editor is open. */
export interface Upload {
  src: string
  width: number
  height: number
}

export interface ToolPanelProps {
  deck: SlideDeck
  slide: Slide
  theme: SlideTheme
  element?: SlideElement
  uploads: readonly Upload[]
  onTheme: (theme: SlideTheme) => void
  onLayout: (layout: Layout) => void
  onAdd: (element: SlideElement) => void
  onElement: (change: Partial<SlideElement>, gesture?: string) => void
  onSlide: (change: Partial<Slide>, gesture?: string) => void
  /** The same for every slide. */
  onAllSlides: (change: Partial<Slide>) => void
  onUpload: (files: readonly File[]) => void
  onPicture: (picture: Upload) => void
}

const PANELS: Record<Tab, (props: ToolPanelProps) => React.ReactNode> = {
  design: Design,
  elements: Elements,
  text: Texts,
  math: ({ element, theme, onAdd, onElement }) => (
    <MathPanel
      element={element}
      onAdd={(latex) => onAdd(mathElement(latex, theme))}
      onEdit={(latex, gesture) => onElement({ latex }, gesture)}
    />
  ),
  upload: Uploads,
  ground: Grounds,
  effects: Effects,
}

export function ToolPanel({ tab, ...props }: ToolPanelProps & { tab: Tab }) {
  const Panel = PANELS[tab]
  return (
    <div className="tool-panel">
      <Panel {...props} />
    </div>
  )
}

/** A slide of the deck in every theme. */
function samples({ docW, docStyle, ...deck }: SlideDeck, slide: Slide) {
  return SLIDE_THEMES.map((theme) => ({
    theme,
    slide: applyTheme({ ...deck, docW, docStyle, slides: [slide] }, theme.id).slides[0],
    look: { docW, docStyle, theme: theme.id, showNo: false },
  }))
}

function Design({ deck, theme: chosen, onTheme, onLayout }: ToolPanelProps) {
  const sample = deck.slides.find(({ kind }) => kind !== 'cover' && kind !== 'video') ?? deck.slides[0]
  const shown = useRef({ sample, themes: samples(deck, sample) })
  if (shown.current.sample !== sample) shown.current = { sample, themes: samples(deck, sample) }
  return (
    <>
      <h3>Chủ đề</h3>
      <p className="hint">Đổi màu, phông, trang trí cho cả bài; bố cục giữ nguyên.</p>
      <div className="themes">
        {shown.current.themes.map(({ theme, slide, look }) => (
          <button key={theme.id} type="button" aria-pressed={theme === chosen} onClick={() => onTheme(theme)}>
            <SlideThumb slide={slide} look={look} width={128} />
            {theme.name}
          </button>
        ))}
      </div>
      <h3>Bố cục trang mới</h3>
      <div className="layouts">
        {LAYOUTS.map(({ id, name }) => (
          <button key={id} type="button" onClick={() => onLayout(id)}>
            <i className={`layout-picture ${id}`} />
            {name}
          </button>
        ))}
      </div>
    </>
  )
}

function Elements({ theme, onAdd }: ToolPanelProps) {
  return (
    <>
      <h3>Hình khối</h3>
      <div className="shapes">
        {SHAPES.map(({ id, name }) => (
          <button key={id} type="button" title={name} onClick={() => onAdd(shapeElement(id, theme))}>
            <Shape
              shape={id}
              w={60}
              h={44}
              s={{ fill: '#64748b', ...(isLine(id) && { stroke: '#64748b', sw: 3 }) }}
            />
          </button>
        ))}
      </div>
      <h3>Nhãn dán</h3>
      <div className="stickers">
        {STICKERS.map((emoji) => (
          <button key={emoji} type="button" className="plain" onClick={() => onAdd(stickerElement(emoji))}>
            {emoji}
          </button>
        ))}
      </div>
      <h3>Khung nổi bật</h3>
      {HIGHLIGHTS.map((box) => (
        <button
          key={box.name}
          type="button"
          className="text-preset"
          style={{ background: box.ground, color: box.color }}
          onClick={() => onAdd(highlightElement(box, theme))}
        >
          {box.name}
        </button>
      ))}
    </>
  )
}

function Texts({ theme, onAdd }: ToolPanelProps) {
  const presets = textPresets(theme)
  const plain = 3
  return (
    <>
      <h3>Thêm chữ</h3>
      {presets.slice(0, plain).map(({ name, element }) => (
        <button key={name} type="button" className="text-preset" onClick={() => onAdd(element())}>
          {name}
        </button>
      ))}
      <h3>Kiểu chữ có sẵn</h3>
      {presets.slice(plain).map(({ name, element }) => (
        <button
          key={name}
          type="button"
          className="text-preset"
          style={{ ...textStyle(element()), fontSize: 18 }}
          onClick={() => onAdd(element())}
        >
          {name}
        </button>
      ))}
    </>
  )
}

function Uploads({ uploads, onUpload, onPicture }: ToolPanelProps) {
  return (
    <>
      <h3>Ảnh của thầy/cô</h3>
      <button
        type="button"
        className="primary"
        onClick={async () => onUpload(await chooseFiles({ accept: 'image/*', multiple: true }))}
      >
        <Icon name="image" size={17} /> Tải ảnh lên
      </button>
      <p className="hint">Hoặc kéo thả / dán (Ctrl+V) ảnh vào trang chiếu.</p>
      <div className="uploads">
        {uploads.map((picture) => (
          <button
            key={picture.src}
            type="button"
            title="Thêm ảnh này vào trang"
            onClick={() => onPicture(picture)}
          >
            <img src={picture.src} alt="" />
          </button>
        ))}
      </div>
    </>
  )
}

function Grounds({ slide, theme, onSlide, onAllSlides }: ToolPanelProps) {
  return (
    <>
      <h3>Nền trang</h3>
      <div className="grounds">
        {[['Theo chủ đề', undefined] as const, ...GROUNDS].map(([name, css]) => (
          <button
            key={name}
            type="button"
            aria-pressed={slide.bg === css}
            onClick={() => onSlide({ bg: css })}
          >
            <i style={{ background: css ?? theme.bg }} />
            {name}
          </button>
        ))}
      </div>
      <label className="check">
        Màu tùy chọn
        <input
          type="color"
          value={/^#[\da-f]{6}$/i.test(slide.bg ?? '') ? slide.bg : '#ffffff'}
          onChange={(event) => onSlide({ bg: event.target.value }, 'ground')}
        />
      </label>
      <button type="button" onClick={() => onAllSlides({ bg: slide.bg })}>
        Áp dụng nền này cho mọi trang
      </button>
    </>
  )
}

function Effects({ slide, element, onSlide, onAllSlides, onElement }: ToolPanelProps) {
  const anim = element?.anim
  return (
    <>
      <h3>Chuyển trang</h3>
      <div className="effects">
        {TRANSITIONS.map(([id, name]) => (
          <button
            key={id}
            type="button"
            aria-pressed={slide.trans === id}
            onClick={() => onSlide({ trans: id })}
          >
            {name}
          </button>
        ))}
      </div>
      <button type="button" onClick={() => onAllSlides({ trans: slide.trans })}>
        Áp dụng cho mọi trang
      </button>
      <h3>Hiệu ứng thành phần</h3>
      {element ? (
        <>
          <div className="effects">
            <button type="button" aria-pressed={!anim} onClick={() => onElement({ anim: undefined })}>
              Không
            </button>
            {ENTRIES.map(([kind, name]) => (
              <button
                key={kind}
                type="button"
                aria-pressed={anim?.kind === kind}
                onClick={() => onElement({ anim: { kind, click: anim?.click ?? false } })}
              >
                {name}
              </button>
            ))}
          </div>
          {anim && (
            <label className="check">
              <input
                type="checkbox"
                checked={anim.click}
                onChange={(event) => onElement({ anim: { ...anim, click: event.target.checked } })}
              />
              Chỉ hiện khi bấm (che đáp án, gợi ý…)
            </label>
          )}
        </>
      ) : (
        <p className="hint">Chọn một thành phần trên trang để thêm hiệu ứng xuất hiện.</p>
      )}
      <p className="hint">
        Khi trình chiếu, bấm chuột hoặc Space để hiện lần lượt các thành phần “hiện khi bấm”, hết rồi mới sang
        trang.
      </p>
    </>
  )
}
