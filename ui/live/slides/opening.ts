import { escapeHtml } from '../../common/html'
import { newSlideId, type Slide, type SlideElement } from './deck'
import { coverColours, type SlideTheme } from './themes'

export const textElement = (element: Omit<SlideElement, 'id' | 'type'>): SlideElement => ({
  id: newSlideId(),
  type: 'text',
  ...element,
})

export function coverSlide(title: string, html: string, theme: SlideTheme, label = 'BÀI GIẢNG'): Slide {
  const { font, titleFont = font } = theme
  const colours = coverColours(theme)
  return {
    id: newSlideId(),
    label: 'Trang bìa',
    trans: 'fade',
    kind: 'cover',
    els: [
      textElement({
        role: 'label',
        x: 140,
        y: 190,
        w: 1000,
        h: 36,
        html: escapeHtml(label),
        s: { color: colours.label, font, size: 22, bold: true, align: 'center' },
      }),
      textElement({
        role: 'title',
        x: 90,
        y: 245,
        w: 1100,
        h: 190,
        html: html || 'Bài học hôm nay',
        s: {
          color: colours.title,
          font: titleFont,
          size: title.length > 48 ? 48 : 64,
          bold: true,
          align: 'center',
          lh: 1.2,
        },
        anim: { kind: 'up', click: false },
      }),
      textElement({
        role: 'sub',
        x: 240,
        y: 470,
        w: 800,
        h: 40,
        html: 'Soạn bằng Tesselo Editor',
        s: { color: colours.sub, font, size: 22, align: 'center', opacity: 0.8 },
        anim: { kind: 'fade', click: false },
      }),
    ],
  }
}

/** The slides before a lesson: its videos, and what the class is asked after them. */
export function openingSlides(videos: readonly string[], question: string, theme: SlideTheme): Slide[] {
  const { font, titleFont = font, dark } = theme
  const slides = videos.map(
    (src, i): Slide => ({
      id: newSlideId(),
      label: videos.length > 1 ? `Video mở đầu ${i + 1}/${videos.length}` : 'Video mở đầu',
      trans: i ? 'none' : 'fade',
      kind: 'video',
      bg: '#000',
      els: [
        {
          id: newSlideId(),
          type: 'video',
          x: 0,
          y: 0,
          w: 1280,
          h: 720,
          src,
          s: {},
          ...(i < videos.length - 1 && { autoNext: true }),
        },
      ],
    }),
  )
  if (!question.trim()) return slides
  const hook: Slide = {
    id: newSlideId(),
    label: 'Câu hỏi mở đầu',
    trans: 'zoom',
    kind: 'hook',
    els: [
      {
        id: newSlideId(),
        type: 'sticker',
        x: 590,
        y: 130,
        w: 100,
        h: 100,
        emoji: '❓',
        s: {},
        anim: { kind: 'pop', click: false },
      },
      textElement({
        role: 'title',
        x: 120,
        y: 260,
        w: 1040,
        h: 260,
        html: escapeHtml(question.trim()),
        s: {
          color: dark ? '#ffffff' : theme.title,
          font: titleFont,
          size: 46,
          bold: true,
          align: 'center',
          lh: 1.3,
        },
        anim: { kind: 'up', click: false },
      }),
    ],
  }
  return [...slides, hook]
}
