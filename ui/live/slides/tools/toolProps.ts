import type { Slide, SlideDeck, SlideElement } from '../deck'
import type { Layout } from '../editing'
import type { SlideTheme } from '../themes'

/** A picture that was added while the editor is open. */
export interface Upload {
  src: string
  width: number
  height: number
}

/** What every group of tools may use. */
export interface ToolProps {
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
