import { GapCursor } from '@tiptap/pm/gapcursor'
import type { ResolvedPos } from '@tiptap/pm/model'
import { NodeSelection, Selection } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { type Direction, isFigure, type Line, lineAt, lineBeyond, nextLine, placeInLine } from './lines'
import { letterLength, wordEdge } from './words'

/** Where the caret stands. */
export interface Caret {
  $pos: ResolvedPos
  /** Behind the last letter of a wrapped line, not before the first one of the next: the same place in the text. */
  atEnd: boolean
  /** The column that steps up and down keep to, in pixels of the window. */
  x: number
  /** Text is being selected, so that figures are passed. */
  extend: boolean
  /** Something is selected, and this is its edge. */
  isRange: boolean
}

export interface Goal {
  to: number | Selection
  atEnd?: boolean
  x?: number
  /** The text scrolls along: the caret stays at its height in the window. */
  keepsHeight?: boolean
}

/** Where a key leads from a caret; null when there is nowhere to go. */
export type Step = (view: EditorView, caret: Caret) => Goal | null

type Steps = (way: Direction) => Step

const isNode = (place: unknown): place is NodeSelection => place instanceof NodeSelection

/** Out of a paragraph or a figure to what comes next. */
function leave(caret: Caret, way: Direction): Goal | null {
  const { $pos, extend } = caret
  const { parent } = $pos
  const outside = !parent.inlineContent ? $pos.pos : way > 0 ? $pos.after() : $pos.before()
  let next = Selection.findFrom($pos.doc.resolve(outside), way, extend)
  while (isNode(next) && !isFigure(next.node))
    next = Selection.findFrom(way > 0 ? next.$to : next.$from, way, extend)
  return next ? { to: isNode(next) ? next : next.head } : aboveAll(caret, way)
}

/** Above a table or figure that begins the document there is no line yet, but one can be written. */
const aboveAll = ({ $pos: { doc }, extend }: Caret, way: Direction): Goal | null =>
  way > 0 || extend || doc.firstChild!.isTextblock ? null : { to: new GapCursor(doc.resolve(0)) }

export const byLetter: Steps = (way) => (_, caret) => {
  const { $pos, extend } = caret
  // Without Shift, an arrow first gives up what is selected.
  if (caret.isRange && !extend && $pos.parent.inlineContent) return { to: $pos.pos }
  const length = letterLength($pos, way)
  if (length) return { to: $pos.pos + way * length }
  const beside = way > 0 ? $pos.nodeAfter : $pos.nodeBefore
  if (!beside?.isInline) return leave(caret, way)
  const from = way > 0 ? $pos.pos : $pos.pos - 1
  const isChosen = !extend && beside.isAtom && NodeSelection.isSelectable(beside)
  return { to: isChosen ? NodeSelection.create($pos.doc, from) : $pos.pos + way }
}

export const byWord: Steps = (way) => (_, caret) => {
  const to = caret.$pos.parent.inlineContent ? wordEdge(caret.$pos, way) : caret.$pos.pos
  return to === caret.$pos.pos ? leave(caret, way) : { to }
}

export const byParagraph: Steps = (way) => (_, caret) => {
  const { $pos } = caret
  if (way < 0 && $pos.parentOffset && $pos.parent.inlineContent) return { to: $pos.start() }
  const next = leave(caret, way)
  if (typeof next?.to !== 'number') return next ?? { to: toEdge($pos, way) }
  return { to: $pos.doc.resolve(next.to).start() }
}

const placeIn = (view: EditorView, line: Line, x: number): Goal => {
  const to = placeInLine(view, line, x)
  return { to, x, atEnd: line.isWrapped && to === line.to }
}

export const byLine: Steps = (way) => (view, caret) => {
  const { $pos, x, atEnd, extend } = caret
  let next = nextLine(view, $pos, way, x, atEnd)
  while (extend && isNode(next)) next = nextLine(view, way > 0 ? next.$to : next.$from, way, x)
  if (!next) return extend ? { to: toEdge($pos, way) } : aboveAll(caret, way)
  return isNode(next) ? { to: next, x } : placeIn(view, next, x)
}

/** As far as the window shows, less a little for the eye to hold on to. */
export const byPage: Steps =
  (way) =>
  (view, { $pos, x, atEnd }) => {
    const start = view.coordsAtPos($pos.pos).top
    const height = scrollerOf(view.dom).clientHeight * 0.9
    const isFar = (y: number) => Math.abs(y - start) >= height
    let next = nextLine(view, $pos, way, x, atEnd)
    while (next) {
      const $edge = $pos.doc.resolve(way > 0 ? next.to : next.from)
      if (isNode(next)) next = lineBeyond(view, $edge, way, x)
      else if (isFar(view.coordsAtPos(next.from).top)) return { ...placeIn(view, next, x), keepsHeight: true }
      else {
        const { top, bottom } = (view.nodeDOM($edge.before()) as Element).getBoundingClientRect()
        next = isFar(way > 0 ? bottom : top)
          ? nextLine(view, $edge, way, x, way > 0 && next.isWrapped)
          : lineBeyond(view, $pos.doc.resolve(way > 0 ? $edge.after() : $edge.before()), way, x)
      }
    }
    return { to: toEdge($pos, way) }
  }

export const toLineEdge: Steps =
  (way) =>
  (view, { $pos, atEnd }) => {
    if (!$pos.parent.inlineContent) return null
    const { from, to, isWrapped } = lineAt(view, $pos.pos, atEnd)
    return way < 0 ? { to: from } : { to, atEnd: isWrapped }
  }

export const toDocumentEdge: Steps =
  (way) =>
  (_, { $pos }) => ({ to: toEdge($pos, way) })

const toEdge = ({ doc }: ResolvedPos, way: Direction) =>
  (way < 0 ? Selection.atStart(doc) : Selection.atEnd(doc)).head

/** What scrolls the text: the nearest element around it that can. */
export function scrollerOf(element: Element): Element {
  const around = element.parentElement
  if (!around) return document.scrollingElement!
  return /auto|scroll/.test(getComputedStyle(around).overflowY) ? around : scrollerOf(around)
}
