import { hasContent, nodeAt, nodeText, type Path, textblocksAt } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'

export const LETTERS = 'ABCDEF'

/** A piece of a paragraph's text. */
export interface Span {
  path: Path
  from: number
  to: number
}

/** A choice of a multiple-choice question, or a statement of a true/false question. */
export interface Choice {
  /** By its place, whatever is typed: some have "a." and some a second "b." for the third. */
  letter: string
  /** The paragraph or table cell that is all its own; absent when several choices share a line. */
  place?: Path
  /** How many nodes from its place on are its own: it may go on in further paragraphs. */
  size: number
  /** Its text, the label first. */
  spans: Span[]
  labelEnd: number
}

/** What teachers set before the label of the right choice, or behind its text. */
export const SIGN = '(?:[*#+✱✓✔☑✅√★►●◉⦿]|[([]\\s*[*xX✓✔]\\s*[)\\]]|[-=]{0,9}>|[→⇒])'

/** A sign before a label. Between blanks it could as well stand behind the choice before it. */
export const SIGN_BEFORE = `(?:${SIGN}+|(?<=^\\s?|\\t|\\n|\\s{2})${SIGN}+\\s)`

/** "A.", "A)", "A:", "(A)", and a teacher's sign before it. */
const label = (letters: string, ends: string) =>
  `${SIGN_BEFORE}?(?<open>[([]?)(?<letter>[${letters}])(?<close>\\s*${ends})`

interface LabelKind {
  starts: RegExp
  within: RegExp
}
const kindOf = (pattern: string): LabelKind => ({
  starts: new RegExp(`^\\s*${pattern}`, 'u'),
  within: new RegExp(`(?<=^|\\s)${pattern}`, 'gu'),
})
const CAPITAL = kindOf(label('A-F', '(?:[)\\]][.:]?|[.:])'))
const SMALL = kindOf(label('A-Fa-f', '\\.'))
/** "a)" labels a statement, unless the question is known to have choices. */
const BRACKETED = kindOf(label('A-Fa-f', '[.)]'))

/** The label that a choice's text begins with, in its groups. */
export const readLabel = (text: string): Record<string, string> | undefined =>
  (CAPITAL.starts.exec(text) ?? BRACKETED.starts.exec(text))?.groups

const labelOf = (node: EditorNode, { starts }: LabelKind): string | undefined =>
  starts.exec(nodeText(node))?.groups?.letter.toUpperCase()

const spanOf = (nodes: readonly EditorNode[], path: Path): Span => ({
  path,
  from: 0,
  to: nodeText(nodeAt(nodes, path)).length,
})

/** What is all the text of `size` nodes from a place on. */
function choiceAt(nodes: readonly EditorNode[], place: Path, { starts }: LabelKind, size = 1): Choice {
  const blocks =
    place.length > 1
      ? textblocksAt(nodes, place)
      : Array.from({ length: size }, (_, i) => textblocksAt(nodes, [place[0] + i])).flat()
  // A picture may stand above the label.
  const spans = blocks
    .slice(blocks.findIndex((path) => nodeText(nodeAt(nodes, path)).trim()))
    .map((path) => spanOf(nodes, path))
  const found = starts.exec(nodeText(nodeAt(nodes, spans[0].path)))!
  return { letter: found.groups!.letter.toUpperCase(), place, size, spans, labelEnd: found[0].length }
}

function choicesInTable(nodes: readonly EditorNode[], index: number, kind: LabelKind): Choice[] {
  const filled = (nodes[index].content ?? [])
    .flatMap((row, r) => (row.content ?? []).map((cell, c) => ({ cell, place: [index, r, c] })))
    .filter(({ cell }) => hasContent(cell))
  const areLabelled = (cells: typeof filled) =>
    cells.length >= 2 && cells.every(({ cell }, k) => labelOf(cell, kind) === LETTERS[k])

  const cells = filled.filter(({ cell }) => nodeText(cell).trim())
  // A above C in one cell, B above D in the next.
  const lines = cells
    .flatMap(({ place }) => textblocksAt(nodes, place))
    .filter((path) => labelOf(nodeAt(nodes, path), kind))
  if (lines.length > cells.length) {
    const choices = lines
      .map((path) => choiceAt(nodes, path, kind))
      .sort((a, b) => (a.letter < b.letter ? -1 : 1))
    return choices.every(({ letter }, k) => letter === LETTERS[k]) ? choices : []
  }
  if (areLabelled(cells)) return cells.map(({ place }) => choiceAt(nodes, place, kind))
  // "A." may stand in a cell of its own, its text in the next one.
  const labels = filled.filter((_, i) => i % 2 === 0)
  const areAlone = labels.every(({ cell }) => nodeText(cell).replace(kind.starts, '').trim() === '')
  if (!areAlone || !areLabelled(labels) || filled.length !== 2 * labels.length) return []
  return labels.map(({ place }, i) => {
    const choice = choiceAt(nodes, place, kind)
    const body = textblocksAt(nodes, filled[2 * i + 1].place).map((path) => spanOf(nodes, path))
    return { ...choice, spans: [...choice.spans, ...body] }
  })
}

const LONGEST = 5
const ENDS_CHOICES = new Set(['heading', 'table', 'pageBreak', 'horizontalRule'])

/** Whether a paragraph only goes on with the one above it. */
const goesOn = (node: EditorNode | undefined): boolean =>
  node?.type === 'paragraph' && /^(?:\s{3,}\S|\s*\p{Ll}(?!\s*[.)]))/u.test(nodeText(node))

const countGoingOn = (nodes: readonly EditorNode[], from: number): number => {
  const end = nodes.findIndex((node, i) => i >= from && !goesOn(node))
  return (end < 0 ? nodes.length : end) - from
}

/** The paragraphs from `index` on that begin with A, B, C and so on, each with those that it goes on in. */
function choicesInParagraphs(nodes: readonly EditorNode[], index: number, kind: LabelKind): Choice[] {
  const starts: number[] = []
  for (let i = index; i < nodes.length && starts.length < LETTERS.length; i++) {
    if (ENDS_CHOICES.has(nodes[i].type)) break
    const letter = nodes[i].type === 'paragraph' ? labelOf(nodes[i], kind) : undefined
    if (letter === LETTERS[starts.length]) starts.push(i)
    else if (!starts.length || letter || i - starts.at(-1)! >= LONGEST) break
  }
  if (starts.length < 3) return []
  const last = starts.at(-1)!
  const ends = [...starts.slice(1), last + 1 + countGoingOn(nodes, last + 1)]
  return starts.map((start, k) => choiceAt(nodes, [start], kind, ends[k] - start))
}

/** Whether something clearly parts a choice from what shares its line: a tab, a line break, several blanks. */
export const standsApart = (text: string, at: number): boolean =>
  at === 0 || /[\t\n]$|^\s\s$/.test(text.slice(Math.max(0, at - 2), at))

interface Label {
  letter: string
  path: Path
  from: number
  end: number
  isApart: boolean
}

/**
 * The labels that follow each other from A on. A point named A at the end of a sentence begins a chain too; the choices
 * themselves are the last one.
 */
function chainOf(labels: readonly Label[]): Label[] {
  /** What follows from the nearest A on, from the nearest B on, and so on. */
  const chains: Label[][] = []
  for (const label of labels.toReversed()) {
    const place = LETTERS.indexOf(label.letter)
    chains[place] = [label, ...(chains[place + 1] ?? [])]
    if (place === 0 && chains[0].length >= 3) return chains[0]
  }
  return []
}

/** Four labels of which one is mistyped: "a. … b. …" above "b. … d. …" */
function mistyped(labels: readonly Label[]): Label[] {
  const right = labels.filter(({ letter }, k) => letter === LETTERS[k])
  return labels.length === 4 && right.length === 3 ? [...labels] : []
}

/** Choices that share lines: "A. 1   B. 2" over "C. 3   D. 4", or all four behind the question. */
function choicesInLines(nodes: readonly EditorNode[], { within }: LabelKind): Choice[] {
  const labels = nodes.flatMap((node, index) => {
    const text = node.type === 'paragraph' ? nodeText(node) : ''
    return [...text.matchAll(within)].map((match) => ({
      letter: match.groups!.letter.toUpperCase(),
      path: [index],
      from: match.index,
      end: match.index + match[0].length,
      isApart: standsApart(text, match.index),
    }))
  })
  // In "A. vitamin C.   B. vitamin D.   C. E. coli" the letters inside the texts are no labels.
  const clear = labels.filter(({ isApart }) => isApart)
  const apart = chainOf(clear)
  const all = chainOf(labels.filter(({ isApart, letter }) => isApart || letter < 'E'))
  const chain = apart.length >= Math.min(all.length, 4) ? apart : all
  const chosen = chain.length < 4 && mistyped(clear).length ? clear : chain
  return chosen.map(({ path: [index], from, end }, k) => {
    const next = chosen[k + 1]
    const last = next?.path[0] ?? index + countGoingOn(nodes, index + 1)
    const spans = Array.from({ length: last - index + 1 }, (_, i) => spanOf(nodes, [index + i]))
    spans[0].from = from
    if (next) spans.at(-1)!.to = next.from
    const isOwn = ({ path, from, to }: Span) => nodeText(nodeAt(nodes, path)).slice(from, to).trim()
    return {
      letter: LETTERS[k],
      size: 1,
      spans: spans.filter((span, i) => !i || (nodes[span.path[0]].type === 'paragraph' && isOwn(span))),
      labelEnd: end,
    }
  })
}

/** Every group of choices that has places of its own; more than one is rare and ambiguous. */
function placedIn(nodes: readonly EditorNode[], kind: LabelKind): Choice[][] {
  const groups: Choice[][] = []
  for (let i = 0; i < nodes.length; i++) {
    const group =
      nodes[i].type === 'table' ? choicesInTable(nodes, i, kind) : choicesInParagraphs(nodes, i, kind)
    if (group.length) groups.push(group)
    if (nodes[i].type !== 'table') i += Math.max(group.reduce((sum, { size }) => sum + size, 0) - 1, 0)
  }
  return groups.sort((a, b) => b[0].place!.length - a[0].place!.length)
}

/** Items that ask for work are no choices. */
const TASK =
  /^\s*(?:hãy|chứng minh|tính|tìm|giải|vẽ|xác định|rút gọn|viết|lập|so sánh|nêu|trình bày|prove|find|solve|show|calculate)(?!\p{L})/iu

function choiceGroups(nodes: readonly EditorNode[], type: QuestionType | null): Choice[][] {
  for (const kind of type === 'tn' ? [CAPITAL, SMALL, BRACKETED] : type ? [CAPITAL] : [CAPITAL, SMALL]) {
    const placed = placedIn(nodes, kind)
    const groups = placed.length ? placed : [choicesInLines(nodes, kind)]
    const isTask = ({ spans: [{ path, to }], labelEnd }: Choice) =>
      TASK.test(nodeText(nodeAt(nodes, path)).slice(labelEnd, to))
    const isSure = type === 'tn' || kind === CAPITAL || (groups[0].length === 4 && !groups[0].some(isTask))
    if (groups[0].length && isSure) return groups
  }
  return []
}

/** The same for a question that is known to be one of multiple choice. */
export const placedChoices = (nodes: readonly EditorNode[]): Choice[][] =>
  choiceGroups(nodes, 'tn').filter(([{ place }]) => place)

/** The choices of a multiple-choice question: those in a table, else in paragraphs, else in shared lines. */
export const findChoices = (nodes: readonly EditorNode[], type: QuestionType | null = null): Choice[] =>
  choiceGroups(nodes, type)[0] ?? []

/** The statements a), b), c), d) of a true/false question; where it is known to be one, also "a." */
export function findStatements(nodes: readonly EditorNode[], type: QuestionType | null = null): Choice[] {
  const starts = new RegExp(`^\\s*${SIGN_BEFORE}?([a-d])\\s*[${type === 'ds' ? '.' : ''})]`, 'u')
  const blocks = nodes.flatMap((_, index) => textblocksAt(nodes, [index]))
  const labels = blocks.map((path) => starts.exec(nodeText(nodeAt(nodes, path))))
  return blocks.flatMap((path, i) => {
    const label = labels[i]
    if (!label) return []
    const next = labels.findIndex((other, k) => k > i && other)
    // The last one ends where the question goes on.
    const inCell = path.slice(0, -1).join()
    const own = blocks
      .slice(i + 1, next < 0 ? i + 1 : next)
      .filter((other) => other.slice(0, -1).join() === inCell)
    const spans = [path, ...own].map((own) => spanOf(nodes, own))
    return [{ letter: label[1], place: path, size: 1, spans, labelEnd: label[0].length }]
  })
}
