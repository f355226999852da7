import { cutAt, hasContent, nodeAt, replaceAt, walk } from '../../document/nodes'
import type { EditorMark, EditorNode } from '../../document/types'
import type { Choice, Span } from '../questions/choices'

/** Red, green and blue from 0 to 255, however the colour is written. */
function channels(colour: string): number[] {
  if (colour.includes('red')) return [255, 0, 0]
  const hex =
    /^#([\da-f])([\da-f])([\da-f])$/.exec(colour) ?? /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})/.exec(colour)
  return hex
    ? hex.slice(1).map((part) => Number.parseInt(part.padEnd(2, part), 16))
    : (colour.match(/\d+/g) ?? []).slice(0, 3).map(Number)
}

/** Whether a colour is meant to be seen: greys and the near blacks of copied web pages aren't. */
export function isVivid(colour: string): boolean {
  const rgb = channels(colour)
  return rgb.length === 3 && Math.max(...rgb) - Math.min(...rgb) > 0x60
}

/** Red as teachers use it for answers. */
export function isRed(colour: string): boolean {
  const [red, green, blue] = channels(colour)
  return red >= 0xc0 && green <= 0x30 && blue <= 0x30
}

/** Green or blue: beside red ones, such statements are true. */
export function isCool(colour: string): boolean {
  const [red, green, blue] = channels(colour)
  return Math.max(green, blue) > red + 0x30
}

/** The attributes of a text's style. Grey is a look of its own, for it marks nothing. */
const ATTRIBUTES = { colour: 'color', grey: 'color', fontSize: 'fontSize', fontFamily: 'fontFamily' }
const attributeOf = (look: Look): string | undefined => (ATTRIBUTES as Partial<Record<Look, string>>)[look]

const styleOf = (marks: readonly EditorMark[]) => marks.find(({ type }) => type === 'textStyle')?.attrs ?? {}

/** How a text can look unlike others, as a value; empty for ordinary text. */
export type Look = keyof typeof ATTRIBUTES | 'underline' | 'highlight' | 'bold' | 'italic' | 'strike'

/** Those by which answers are marked. The others are only evened out. */
export const TELLING: readonly Look[] = ['underline', 'highlight', 'colour', 'bold']
export const ALL_LOOKS: readonly Look[] = [...TELLING, 'grey', 'italic', 'strike', 'fontSize', 'fontFamily']

export function lookOf(look: Look, { marks = [] }: EditorNode): string {
  const attribute = attributeOf(look)
  if (!attribute) return marks.some(({ type }) => type === look) ? 'on' : ''
  const value = String(styleOf(marks)[attribute] ?? '').toLowerCase()
  if (attribute !== 'color') return value
  const isSeen = isVivid(value)
    ? look === 'colour'
    : look === 'grey' && Math.max(0, ...channels(value)) > 0x60
  return isSeen ? value : ''
}

export function withLook(look: Look, node: EditorNode, value: string): EditorNode {
  if (lookOf(look, node) === value) return node
  const { marks = [] } = node
  const attribute = attributeOf(look)
  if (!attribute) {
    const others = marks.filter(({ type }) => type !== look)
    return { ...node, marks: value ? [...others, { type: look }] : others }
  }
  // What else the style says stays.
  const attrs = { ...styleOf(marks), [attribute]: value || null }
  const others = marks.filter(({ type }) => type !== 'textStyle')
  // An empty style would still stand in the HTML.
  const isStyled = Object.values(attrs).some(Boolean)
  return { ...node, marks: isStyled ? [...others, { type: 'textStyle', attrs }] : others }
}

/** The looks that any text has; most questions have few. */
export function looksIn(nodes: readonly EditorNode[], looks: readonly Look[]): Look[] {
  const texts = [...walk(nodes)].filter(({ marks }) => marks?.length)
  return looks.filter((look) => texts.some((node) => lookOf(look, node)))
}

export const inlineOf = (nodes: readonly EditorNode[], { path, from, to }: Span): EditorNode[] =>
  cutAt(nodeAt(nodes, path), from, to)[1]

/** What stands behind a choice's label. */
export const bodyOf = ({ spans: [first, ...rest], labelEnd }: Choice): Span[] => [
  { ...first, from: labelEnd },
  ...rest,
]

/** What shows a look: letters and digits; without any what else there is. Formulas can't be coloured like text. */
function shownIn(nodes: readonly EditorNode[], choice: Choice): EditorNode[] {
  const pieces = bodyOf(choice)
    .flatMap((span) => inlineOf(nodes, span))
    .filter(hasContent)
  const words = pieces.filter(({ text }) => text && /[\p{L}\p{N}]/u.test(text))
  const texts = pieces.filter(({ text }) => text !== undefined)
  return [words, texts, pieces].find(({ length }) => length) ?? []
}

/** Stands for a look that only a part of a text has. */
export const PARTLY = 'partly'

/** The look of a choice's text: that of all of it, `PARTLY`, or nothing. */
export function bodyLook(look: Look, nodes: readonly EditorNode[], choice: Choice): string {
  const values = shownIn(nodes, choice).map((node) => lookOf(look, node))
  return values.every((value) => value === values[0]) ? (values[0] ?? '') : PARTLY
}

export const mostUsual = (values: readonly string[]): string => {
  const count = (value: string) => values.filter((other) => other === value).length
  // Of as many with a look as without one, the look tells.
  return ['', ...values].reduce((best, value) => (count(value) > count(best) ? value : best))
}

/** Where values stand out from the usual one. An underlined syllable in every choice belongs to the question. */
export function outstanding(values: readonly string[]): number[] {
  const usual = mostUsual(values)
  return usual === PARTLY ? [] : values.flatMap((value, i) => (value && value !== usual ? [i] : []))
}

export function changeSpan(
  nodes: readonly EditorNode[],
  { path, from, to }: Span,
  change: (node: EditorNode) => EditorNode,
): EditorNode[] {
  const block = nodeAt(nodes, path)
  const [before, between, after] = cutAt(block, from, to)
  const changed = between.map(change)
  if (changed.every((node, i) => node === between[i])) return [...nodes]
  return replaceAt(nodes, path, { ...block, content: [...before, ...changed, ...after] })
}
