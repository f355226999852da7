import { cutAt, hasContent, mapNodes, nodeAt, nodeText, replaceAt, walk } from '../document/nodes'
import type { EditorMark, EditorNode } from '../document/types'
import { type Choice, findChoices, findStatements, type Span } from './choices'
import { withoutTicks } from './tickedTable'
import { withoutTypedMarks } from './typedMarks'

/** Red as teachers use it for answers, however the colour is written. */
function isRed(colour: string): boolean {
  if (colour.includes('red')) return true
  const hex =
    /^#([\da-f])([\da-f])([\da-f])$/.exec(colour) ?? /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})/.exec(colour)
  const rgb = hex
    ? hex.slice(1).map((part) => Number.parseInt(part.padEnd(2, part), 16))
    : (colour.match(/\d+/g) ?? []).map(Number)
  return rgb[0] >= 0xc0 && rgb[1] <= 0x30 && rgb[2] <= 0x30
}

type Marks = readonly EditorMark[]

/** What can make a choice look unlike the others, as a value for its text; empty for ordinary text. */
const LOOKS = {
  underline: (marks: Marks) => (marks.some(({ type }) => type === 'underline') ? 'on' : ''),
  highlight: (marks: Marks) => (marks.some(({ type }) => type === 'highlight') ? 'on' : ''),
  bold: (marks: Marks) => (marks.some(({ type }) => type === 'bold') ? 'on' : ''),
  colour(marks: Marks): string {
    const colour = marks.find(({ type }) => type === 'textStyle')?.attrs?.color
    return colour && !/^(?:#000(?:000)?|black)$/.test(colour) ? String(colour).toLowerCase() : ''
  },
}
type Look = keyof typeof LOOKS
const ALL_LOOKS = Object.keys(LOOKS) as Look[]

const lookOf = (look: Look, node: EditorNode | undefined): string => LOOKS[look](node?.marks ?? [])

function withLook(look: Look, node: EditorNode, value: string): EditorNode {
  if (lookOf(look, node) === value) return node
  const { marks = [] } = node
  if (look !== 'colour') {
    const others = marks.filter(({ type }) => type !== look)
    return { ...node, marks: value ? [...others, { type: look }] : others }
  }
  // Font and size stay when the colour goes.
  const style = marks.find(({ type }) => type === 'textStyle') ?? { type: 'textStyle' }
  const recoloured = { ...style, attrs: { ...style.attrs, color: value || null } }
  return { ...node, marks: [...marks.filter((mark) => mark !== style), recoloured] }
}

const inlineOf = (nodes: readonly EditorNode[], { path, from, to }: Span) =>
  cutAt(nodeAt(nodes, path), from, to)[1]

const behindLabel = ({ spans: [first, ...rest], labelEnd }: Choice): Span[] => [
  { ...first, from: labelEnd },
  ...rest,
]

/** What is seen of a choice behind its label; of formulas and text only the text, which alone can be coloured. */
function bodyOf(nodes: readonly EditorNode[], choice: Choice): EditorNode[] {
  const body = behindLabel(choice)
    .flatMap((span) => inlineOf(nodes, span))
    .filter(hasContent)
  const texts = body.filter((node) => node.text !== undefined)
  return texts.length ? texts : body
}

/** The look of a choice's letter. */
function labelLook(look: Look, nodes: readonly EditorNode[], { spans: [span], letter }: Choice): string {
  const at = nodeText(nodeAt(nodes, span.path)).indexOf(letter, span.from)
  const [first] = inlineOf(nodes, { ...span, from: at, to: at + 1 })
  return lookOf(look, first)
}

/** The look that all of a choice's text has. */
function bodyLook(look: Look, nodes: readonly EditorNode[], choice: Choice): string {
  const [first, ...rest] = bodyOf(nodes, choice)
  const value = lookOf(look, first)
  return rest.every((node) => lookOf(look, node) === value) ? value : ''
}

/** The place of the one value that stands out from the others, which are alike; -1 when none does. */
function outstanding(values: readonly string[]): number {
  const places = values.flatMap((value, i) => {
    const others = values.toSpliced(i, 1)
    return value && others.every((other) => other !== value && other === others[0]) ? [i] : []
  })
  return places.length === 1 ? places[0] : -1
}

const isKey = (node: EditorNode) => node.marks?.some(({ type }) => type === 'ansKey') ?? false

/** The letter of the choice that is marked as the answer; empty when none is, or the marks don't agree. */
export function markedLetter(nodes: readonly EditorNode[]): string {
  const choices = findChoices(nodes)
  const keyed = choices.filter(({ spans }) => spans.some((span) => inlineOf(nodes, span).some(isKey)))
  if (keyed.length) return keyed.length === 1 ? keyed[0].letter : ''
  for (const node of walk(nodes)) {
    const letter = isKey(node) && /[A-D]/.exec(node.text ?? '')
    if (letter) return letter[0]
  }
  const letters = ALL_LOOKS.flatMap((look) =>
    [labelLook, bodyLook].map((read) => outstanding(choices.map((choice) => read(look, nodes, choice)))),
  ).flatMap((place) => choices[place]?.letter ?? [])
  return new Set(letters).size === 1 ? letters[0] : ''
}

/** Whether a statement whose label looks so is marked as true. */
const isTrueLook = (look: Look, value: string): boolean =>
  look === 'colour' ? isRed(value) : look !== 'bold' && value !== ''

/** The marks "ĐSĐS" of a true/false question whose true statements have labels of another look. */
export function markedStatements(nodes: readonly EditorNode[]): string {
  const statements = findStatements(nodes)
  const found = ALL_LOOKS.map((look) =>
    statements.map((statement) => (isTrueLook(look, labelLook(look, nodes, statement)) ? 'Đ' : 'S')),
  )
    // Labels that all look the same are a matter of style.
    .filter((marks) => marks.includes('Đ') && marks.includes('S'))
    .map((marks) => marks.join(''))
  return statements.length === 4 && new Set(found).size === 1 ? found[0] : ''
}

function changeSpan(
  nodes: readonly EditorNode[],
  { path, from, to }: Span,
  change: (node: EditorNode) => EditorNode,
): EditorNode[] {
  const block = nodeAt(nodes, path)
  const [before, between, after] = cutAt(block, from, to)
  return replaceAt(nodes, path, { ...block, content: [...before, ...between.map(change), ...after] })
}

/** The look that all labels can have without telling anything: the most usual one, but not that of an answer. */
function usualLook(look: Look, values: readonly string[]): string {
  if (look === 'underline' || look === 'highlight') return ''
  const count = (value: string) => values.filter((other) => other === value).length
  return values
    .filter((value) => look !== 'colour' || !isRed(value))
    .reduce((best, value) => (count(value) > count(best) ? value : best), '')
}

/** The choices with one look taken off wherever it tells them apart. */
function levelLook(nodes: readonly EditorNode[], choices: readonly Choice[], look: Look): EditorNode[] {
  const labels = choices.map((choice) => labelLook(look, nodes, choice))
  // All four statements can be true.
  const areTrue = /[a-d]/.test(choices[0]?.letter) && labels.every((value) => isTrueLook(look, value))
  const isLabelled = new Set(labels).size > 1 || areTrue
  const usual = usualLook(look, labels)
  const isWhole = choices.map((choice) => bodyLook(look, nodes, choice) !== '')
  const isTouched = choices.map((choice) =>
    behindLabel(choice).some((span) => inlineOf(nodes, span).some((node) => lookOf(look, node))),
  )
  // An underlined syllable in every choice belongs to the question; beside a marked label, or alone, it tells.
  const isAlone = look !== 'bold' && isTouched.filter(Boolean).length === 1
  const isTold = choices.map(
    (_, i) =>
      (isWhole[i] && !isWhole.every(Boolean)) ||
      (isTouched[i] && (isAlone || (isLabelled && isTouched.every((touched, k) => !touched || labels[k])))),
  )

  return choices.reduce<EditorNode[]>(
    (all, choice, i) => {
      const cleared = (isTold[i] ? behindLabel(choice) : []).reduce(
        (changed, span) => changeSpan(changed, span, (node) => withLook(look, node, '')),
        all,
      )
      const label = { ...choice.spans[0], to: choice.labelEnd }
      return isLabelled ? changeSpan(cleared, label, (node) => withLook(look, node, usual)) : cleared
    },
    [...nodes],
  )
}

/** The question as pupils see it: nothing tells the answer. */
export function withoutAnswerMarks(question: readonly EditorNode[]): EditorNode[] {
  const nodes = withoutTypedMarks(question)
    .map(withoutTicks)
    .map((node) =>
      mapNodes(node, (child) => {
        const plain = isKey(child)
          ? { ...child, marks: child.marks!.filter(({ type }) => type !== 'ansKey') }
          : child
        return plain.attrs?.ans == null ? plain : { ...plain, attrs: { ...plain.attrs, ans: null } }
      }),
    )
  const groups = [findChoices(nodes), findStatements(nodes)]
  return groups.reduce(
    (levelled, choices) => ALL_LOOKS.reduce((all, look) => levelLook(all, choices, look), levelled),
    nodes,
  )
}
