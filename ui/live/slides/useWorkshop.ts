import { useState } from 'react'
import { notify } from '../../common/notice'
import type { Undo } from '../undo'
import type { ElementStyle, Slide, SlideDeck, SlideElement } from './deck'
import {
  addElement,
  changeElement,
  changeSlide,
  copyOf,
  copySlide,
  insertSlide,
  type LayerStep,
  moveLayer,
  moveSlide,
} from './editing'

const COPY_BY = 24

/** The slide and the element that are worked on, and what is done with them. */
export function useWorkshop(deck: SlideDeck, change: Undo<SlideDeck>['change']) {
  const [at, setAt] = useState(0)
  const [selected, setSelected] = useState<string | null>(null)
  const [edited, setEdited] = useState<string | null>(null)
  const { slides } = deck
  const index = Math.min(at, slides.length - 1)
  const slide = slides[index]
  const element = slide.els.find(({ id }) => id === selected)

  const go = (to: number) => {
    setAt(Math.max(0, to))
    setSelected(null)
    setEdited(null)
  }
  // By now another screen may have changed the deck.
  const onSlide = (edit: (slide: Slide) => Slide, gesture?: string) =>
    change((now) => changeSlide(now, Math.min(index, now.slides.length - 1), edit), gesture)
  const add = (added: SlideElement) => {
    onSlide((now) => addElement(now, added))
    setSelected(added.id)
  }
  const changeChosen = (patch: Partial<SlideElement>, gesture?: string) =>
    selected && onSlide((now) => changeElement(now, selected, patch), gesture)
  const insert = (place: number, added: Slide) => {
    change((now) => insertSlide(now, place, added))
    go(place)
  }

  return {
    index,
    slide,
    element,
    selected,
    edited,
    go,
    select: setSelected,
    /** Whose text is being written. */
    write: setEdited,
    onSlide,
    add,
    changeChosen,
    style: (patch: Partial<ElementStyle>, gesture?: string) =>
      element && changeChosen({ s: { ...element.s, ...patch } }, gesture && `${gesture} ${element.id}`),
    nudge: (x: number, y: number) =>
      element && changeChosen({ x: element.x + x, y: element.y + y }, `nudge ${element.id}`),
    layer: (step: LayerStep) => selected && onSlide((now) => moveLayer(now, selected, step)),
    copy: () => element && add(copyOf(element, COPY_BY)),
    remove() {
      if (!element) return
      onSlide((now) => ({ ...now, els: now.els.filter((each) => each !== element) }))
      setSelected(null)
    },
    takeText(id: string, html: string) {
      setEdited(null)
      if (html !== slide.els.find((each) => each.id === id)?.html)
        onSlide((now) => changeElement(now, id, { html }))
    },

    insertSlide: (added: Slide) => insert(index + 1, added),
    copySlide: (place = index) => insert(place + 1, copySlide(slides[place])),
    removeSlide(place: number) {
      if (slides.length === 1) return notify('Bài chiếu cần ít nhất một trang.')
      change((now) => ({ ...now, slides: now.slides.toSpliced(place, 1) }))
      go(place < index ? index - 1 : Math.min(index, slides.length - 2))
    },
    moveSlide(from: number, to: number) {
      change((now) => moveSlide(now, from, to))
      go(to)
    },
  }
}
