import { hasContent, nodeAt, nodeText, type Path, textblocksAt } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import { TASK_WORDS } from '../words/keys'
import { isRaised } from '../words/values'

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

/** A mark within the label: "a*)" */
const IN_LABEL = '[*✱✓✔☑✅√★●]{0,3}\\s*'
/** Any sign but those of ordinary sentences, or a word of one or two letters in brackets. */
const ANY_SIGN = '(?:[\\p{S}*#@!&%§•†‡]|-{1,9}>|[([{]\\s*[^\\s()[\\]{}]{0,2}\\s*[)\\]}])'
/** A sign before a label. Between blanks it could as well stand behind the choice before it. */
const WIDE_GAP = '(?<=^\\s?|\\t|\\n|\\s{2})(?<![A-F]\\s?[.):]\\s*)'
/** "hàm  số B. …" only has a blank too many: between blanks a word is a mark if it says so. */
const MARK_WORD =
  '(?:(?<=^\\s?|\\t|\\n)[^\\s.]{1,6}|[xXvđĐ]|ok|key|đúng|true|chọn|100%|[^\\p{L}\\d\\s.]{1,6})'
const SIGN_BEFORE = `(?:${ANY_SIGN}{1,9}|${WIDE_GAP}${MARK_WORD}[ \\u00a0])`
/** At the beginning of a line also "Đ B.", "100% B.", "ok B." and "- B." */
const LINE_START =
  '^[^\\p{L}\\d([]{0,40}(?:[([{][^()[\\]{}]{0,12}[)\\]}]\\s*|[^\\s.:)]{1,4}\\s+)?[^\\p{L}\\d([]{0,9}'

/** "A.", "A)", "A:", "(A)" */
const label = (letters: string, ends: string) => `(?<open>[([]?)(?<letter>[${letters}])(?<close>\\s*${ends})`

interface LabelKind {
  starts: RegExp
  within: RegExp
}
const kindOf = (pattern: string): LabelKind => ({
  starts: new RegExp(LINE_START + pattern, 'u'),
  within: new RegExp(`(?<=^|\\s)${SIGN_BEFORE}?${pattern}`, 'gu'),
})
const CAPITAL = kindOf(label('A-F', '(?:[)\\]][.:]?|[.:])'))
const SMALL = kindOf(label('A-Fa-f', '\\.'))
/** "a)" labels a statement, unless the question is known to have choices. */
const BRACKETED = kindOf(label('A-Fa-f', '[.)]'))

/** The label that a choice's text begins with, in its groups. */
export const readLabel = (text: string): Record<string, string> | undefined =>
  (CAPITAL.starts.exec(text) ?? BRACKETED.starts.exec(text))?.groups

/** One label among others may be typed in a way of its own: "Ⓑ.", "B/", "b.", "B*.", "B" */
const oddLabel = (letter: string): RegExp => {
  const circled = String.fromCharCode(letter.charCodeAt(0) - 0x41 + 0x24b6)
  return new RegExp(
    `${LINE_START}[([<]?(?:${circled}[\\s.):]*|${letter}(?:[^\\p{L}\\d\\s([“"]+\\s*|\\s+)|${letter.toLowerCase()}\\s?[.)\\]/:]\\s*)`,
    'u',
  )
}
const ODD_LABELS = [...LETTERS].map(oddLabel)

interface LabelParts {
  /** What stands before it: nothing, or a mark. */
  before: string
  open: string
  /** Its letter as typed. */
  typed: string
  close: string
}

/** A choice's label taken apart. */
export function labelParts(nodes: readonly EditorNode[], { spans: [span], labelEnd }: Choice): LabelParts {
  const text = nodeText(nodeAt(nodes, span.path)).slice(span.from, labelEnd)
  const [, before, open, typed, close] = /^(.*?)([([<]?)([A-Fa-fⒶ-Ⓕⓐ-ⓕ])([^\p{L}]*)$/su.exec(text)!
  return { before, open, typed, close }
}

const labelOf = (node: EditorNode, { starts }: LabelKind): string | undefined =>
  starts.exec(nodeText(node))?.groups?.letter.toUpperCase()

const spanOf = (nodes: readonly EditorNode[], path: Path): Span => ({
  path,
  from: 0,
  to: nodeText(nodeAt(nodes, path)).length,
})

/** What is all the text of `size` nodes from a place on. */
function choiceAt(
  nodes: readonly EditorNode[],
  place: Path,
  { starts }: LabelKind,
  k: number,
  size = 1,
): Choice {
  const blocks =
    place.length > 1
      ? textblocksAt(nodes, place)
      : Array.from({ length: size }, (_, i) => textblocksAt(nodes, [place[0] + i])).flat()
  // A picture may stand above the label.
  const spans = blocks
    .slice(blocks.findIndex((path) => nodeText(nodeAt(nodes, path)).trim()))
    .map((path) => spanOf(nodes, path))
  const text = nodeText(nodeAt(nodes, spans[0].path))
  const found = starts.exec(text)
  const letter = found?.groups?.letter.toUpperCase() ?? LETTERS[k]
  return { letter, place, size, spans, labelEnd: (found ?? ODD_LABELS[k].exec(text)!)[0].length }
}

function choicesInTable(nodes: readonly EditorNode[], index: number, kind: LabelKind): Choice[] {
  const filled = (nodes[index].content ?? [])
    .flatMap((row, r) => (row.content ?? []).map((cell, c) => ({ cell, place: [index, r, c] })))
    .filter(({ cell }) => hasContent(cell))
  const areLabelled = (cells: typeof filled) => {
    const odd = cells.filter(({ cell }, k) => labelOf(cell, kind) !== LETTERS[k])
    if (cells.length < 2 || odd.length > 1) return false
    return (
      !odd.length || (cells.length === 4 && ODD_LABELS[cells.indexOf(odd[0])].test(nodeText(odd[0].cell)))
    )
  }

  const cells = filled.filter(({ cell }) => nodeText(cell).trim())
  // A above C in one cell, B above D in the next.
  const lines = cells
    .flatMap(({ place }) => textblocksAt(nodes, place))
    .filter((path) => labelOf(nodeAt(nodes, path), kind))
  if (lines.length > cells.length) {
    const choices = lines
      .map((path) => choiceAt(nodes, path, kind, 0))
      .sort((a, b) => (a.letter < b.letter ? -1 : 1))
    return choices.every(({ letter }, k) => letter === LETTERS[k]) ? choices : []
  }
  if (areLabelled(cells)) return cells.map(({ place }, k) => choiceAt(nodes, place, kind, k))
  // "A." may stand in a cell of its own, its text in the next one.
  const labels = filled.filter((_, i) => i % 2 === 0)
  const areAlone = labels.every(({ cell }) => nodeText(cell).replace(kind.starts, '').trim() === '')
  if (!areAlone || !areLabelled(labels) || filled.length !== 2 * labels.length) return []
  return labels.map(({ place }, i) => {
    const choice = choiceAt(nodes, place, kind, i)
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
  const letterAt = (i: number) => (nodes[i]?.type === 'paragraph' ? labelOf(nodes[i], kind) : undefined)
  /** Whether a label of another form stands between those of its neighbours. */
  const isOdd = (i: number) => {
    const k = starts.length
    const isNext = k === 3 || letterAt(i + 1) === LETTERS[k + 1]
    return isNext && k < 4 && (k > 0 || letterAt(i + 2) === 'C') && ODD_LABELS[k].test(nodeText(nodes[i]))
  }
  for (let i = index; i < nodes.length && starts.length < LETTERS.length; i++) {
    if (ENDS_CHOICES.has(nodes[i].type)) break
    const letter = letterAt(i)
    if (letter === LETTERS[starts.length] || (nodes[i].type === 'paragraph' && isOdd(i))) starts.push(i)
    else if (!starts.length || letter || i - starts.at(-1)! >= LONGEST) break
  }
  if (starts.length < 3) return []
  const last = starts.at(-1)!
  const ends = [...starts.slice(1), last + 1 + countGoingOn(nodes, last + 1)]
  return starts.map((start, k) => choiceAt(nodes, [start], kind, k, ends[k] - start))
}

/** Stands for a formula or picture. */
export const DRAWN = '\ufffc'

/** What a piece of a paragraph shows, with the place of each character in the paragraph's text. */
export function spell(
  nodes: readonly EditorNode[],
  { path, from, to }: Span,
): { text: string; places: number[] } {
  let text = ''
  const places: number[] = []
  let start = 0
  for (const node of nodeAt(nodes, path).content ?? []) {
    const own = nodeText(node)
    const shown = own || (hasContent(node) ? DRAWN : '')
    // A raised "Đ" is no part of the word before it; behind a price "đ" is.
    if (start > from && isRaised(node) && /\p{L}\n\p{L}|\d\n\p{Lu}/u.test(`${text.slice(-1)}\n${own}`)) {
      text += ' '
      places.push(start)
    }
    for (let i = 0; i < shown.length; i++)
      if (start + i >= from && start + i < to + Number(!own)) {
        text += shown[i]
        places.push(start + i)
      }
    start += own.length
  }
  return { text, places }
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

/** The fourth label among three others, typed in a way of its own. */
function withOddLabel(nodes: readonly EditorNode[], labels: readonly Label[]): Label[] {
  const typed = labels.map(({ letter }) => letter).join('')
  const k = [...'ABCD'].findIndex((letter) => !typed.includes(letter))
  const [before, next] = [labels[k - 1], labels[k]]
  if (labels.length !== 3 || !labels.every(({ letter }, i) => letter === LETTERS[i < k ? i : i + 1]))
    return [...labels]
  const first = (before ?? next).path[0]
  for (let index = first; index <= (next ?? before).path[0]; index++) {
    const { text, places } = spell(nodes, spanOf(nodes, [index]))
    for (const { index: gap, 0: blank } of text.matchAll(/^|[\t\n]+|\s{2,}/g)) {
      const at = gap + blank.length
      const found = ODD_LABELS[k].exec(text.slice(at))
      const from = places[at]
      const isBetween =
        (!before || index > before.path[0] || from >= before.end) &&
        (!next || index < next.path[0] || from < next.from)
      if (!found || !isBetween) continue
      const end = places[at + found[0].length - 1] + 1
      return labels.toSpliced(k, 0, { letter: LETTERS[k], path: [index], from, end, isApart: true })
    }
  }
  return [...labels]
}

/** Choices that share lines: "A. 1   B. 2" over "C. 3   D. 4", or all four behind the question. */
function choicesInLines(nodes: readonly EditorNode[], { within }: LabelKind): Choice[] {
  const labels = nodes.flatMap((node, index) => {
    if (node.type !== 'paragraph' || !/[A-Fa-f]\s*[.):\]]/.test(nodeText(node))) return []
    const { text, places } = spell(nodes, spanOf(nodes, [index]))
    return [...text.matchAll(within)].map((match) => ({
      letter: match.groups!.letter.toUpperCase(),
      path: [index],
      from: places[match.index],
      end: places[match.index + match[0].length - 1] + 1,
      isApart: standsApart(text, match.index),
    }))
  })
  // In "A. vitamin C.   B. vitamin D.   C. E. coli" the letters inside the texts are no labels.
  const clear = withOddLabel(
    nodes,
    labels.filter(({ isApart }) => isApart),
  )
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
const TASK = new RegExp(String.raw`^\s*(?:${TASK_WORDS}|nêu|trình bày)(?!\p{L})`, 'iu')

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

/** The statements a), b), c), d) of a true/false question; where it is known to be one, also "a." and "A)" */
export function findStatements(nodes: readonly EditorNode[], type: QuestionType | null = null): Choice[] {
  const letter = type === 'ds' ? `[a-d]|[A-D](?=\\s*${IN_LABEL}\\))` : '[a-d]'
  const starts = new RegExp(`${LINE_START}(${letter})\\s*${IN_LABEL}[${type === 'ds' ? '.' : ''})]`, 'u')
  const blocks = nodes.flatMap((_, index) => textblocksAt(nodes, [index]))
  const labels = blocks.map((path) => starts.exec(nodeText(nodeAt(nodes, path))))
  // Where a line below each statement judges it, the last one has its line too.
  const places = labels.flatMap((label, i) => (label ? [i] : []))
  const gap = Math.min(...places.slice(1).map((place, k) => place - places[k]))
  return blocks.flatMap((path, i) => {
    const label = labels[i]
    if (!label) return []
    const next = labels.findIndex((other, k) => k > i && other)
    // The last one ends where the question goes on.
    const inCell = path.slice(0, -1).join()
    const own = blocks
      .slice(i + 1, next < 0 ? (places.length > 2 ? i + gap : i + 1) : next)
      .filter((other) => other.slice(0, -1).join() === inCell)
    const spans = [path, ...own].map((own) => spanOf(nodes, own))
    return [{ letter: label[1].toLowerCase(), place: path, size: 1, spans, labelEnd: label[0].length }]
  })
}
