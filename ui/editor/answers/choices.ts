import { hasContent, nodeAt, nodeText, type Path, textblocksAt } from '../document/nodes'
import type { EditorNode } from '../document/types'

export const LETTERS = 'ABCDEF'

/** A piece of a paragraph's text. */
export interface Span {
  path: Path
  from: number
  to: number
}

/** A choice of a multiple-choice question, or a statement of a true/false question. */
export interface Choice {
  letter: string
  /** The paragraph or table cell that is all its own; absent when several choices share a line. */
  place?: Path
  /** Its text, the label first. */
  spans: Span[]
  labelEnd: number
}

/** "A.", "A)", "A:", "(A)" and the white space before it. */
export const CHOICE_LABEL = /^\s*(\()?([A-F])\s*([.):])/

const labelOf = (node: EditorNode) => CHOICE_LABEL.exec(nodeText(node))

const spanOf = (nodes: readonly EditorNode[], path: Path): Span => ({
  path,
  from: 0,
  to: nodeText(nodeAt(nodes, path)).length,
})

function choiceAt(nodes: readonly EditorNode[], place: Path): Choice {
  const blocks = textblocksAt(nodes, place)
  // A picture may stand above the label.
  const spans = blocks
    .slice(blocks.findIndex((path) => nodeText(nodeAt(nodes, path)).trim()))
    .map((path) => spanOf(nodes, path))
  const label = labelOf(nodeAt(nodes, spans[0].path))!
  return { letter: label[2], place, spans, labelEnd: label[0].length }
}

function choicesInTable(nodes: readonly EditorNode[], index: number): Choice[] {
  const filled = (nodes[index].content ?? [])
    .flatMap((row, r) => (row.content ?? []).map((cell, c) => ({ cell, place: [index, r, c] })))
    .filter(({ cell }) => hasContent(cell))
  const areLabelled = (cells: typeof filled) =>
    cells.length >= 2 && cells.every(({ cell }, k) => labelOf(cell)?.[2] === LETTERS[k])

  const cells = filled.filter(({ cell }) => nodeText(cell).trim())
  // A above C in one cell, B above D in the next.
  const lines = cells
    .flatMap(({ place }) => textblocksAt(nodes, place))
    .filter((path) => labelOf(nodeAt(nodes, path)))
  if (lines.length > cells.length) {
    const choices = lines.map((path) => choiceAt(nodes, path)).sort((a, b) => (a.letter < b.letter ? -1 : 1))
    return choices.every(({ letter }, k) => letter === LETTERS[k]) ? choices : []
  }
  if (areLabelled(cells)) return cells.map(({ place }) => choiceAt(nodes, place))
  // "A." may stand in a cell of its own, its text in the next one.
  const labels = filled.filter((_, i) => i % 2 === 0)
  const areAlone = labels.every(({ cell }) => nodeText(cell).replace(CHOICE_LABEL, '').trim() === '')
  if (!areAlone || !areLabelled(labels) || filled.length !== 2 * labels.length) return []
  return labels.map(({ place }, i) => {
    const choice = choiceAt(nodes, place)
    const body = textblocksAt(nodes, filled[2 * i + 1].place).map((path) => spanOf(nodes, path))
    return { ...choice, spans: [...choice.spans, ...body] }
  })
}

/** The paragraphs from `index` on that begin with A, B, C and so on. */
function choicesInParagraphs(nodes: readonly EditorNode[], index: number): Choice[] {
  let count = 0
  while (
    count < LETTERS.length &&
    nodes[index + count]?.type === 'paragraph' &&
    labelOf(nodes[index + count])?.[2] === LETTERS[count]
  )
    count++
  return count >= 3 ? Array.from({ length: count }, (_, k) => choiceAt(nodes, [index + k])) : []
}

/** What clearly parts choices that share a line: a tab, a line break, several blanks. */
export const APART = /(?:^|[\t\n]|\s{2,})$/

interface Label {
  letter: string
  path: Path
  from: number
  end: number
  isApart: boolean
}

/** The labels that follow each other from A on. */
function chainOf(labels: readonly Label[]): Label[] {
  const chains = labels
    .map((label, start) => {
      const chain: Label[] = []
      if (label.letter === 'A')
        for (const next of labels.slice(start)) if (next.letter === LETTERS[chain.length]) chain.push(next)
      return chain
    })
    .filter((chain) => chain.length >= 3)
  // A point named A at the end of a sentence begins a chain too; the choices themselves are the last one.
  return chains.at(-1) ?? []
}

/** Choices that share lines: "A. 1   B. 2" over "C. 3   D. 4", or all four behind the question. */
function choicesInLines(nodes: readonly EditorNode[]): Choice[] {
  const labels = nodes.flatMap((node, index) => {
    const text = node.type === 'paragraph' ? nodeText(node) : ''
    return [...text.matchAll(/(?<=^|\s)\(?([A-F])\s*[.):]/g)].map((match) => ({
      letter: match[1],
      path: [index],
      from: match.index,
      end: match.index + match[0].length,
      isApart: APART.test(text.slice(0, match.index)),
    }))
  })
  // In "A. vitamin C.   B. vitamin D.   C. E. coli" the letters inside the texts are no labels.
  const apart = chainOf(labels.filter(({ isApart }) => isApart))
  const all = chainOf(labels.filter(({ isApart, letter }) => isApart || letter < 'E'))
  const chosen = apart.length >= Math.min(all.length, 4) ? apart : all
  return chosen.map(({ letter, path, from, end }, k) => {
    const next = chosen[k + 1]
    const to = next?.path[0] === path[0] ? next.from : nodeText(nodes[path[0]]).length
    return { letter, spans: [{ path, from, to }], labelEnd: end }
  })
}

/** Every group of choices that has places of its own; more than one is rare and ambiguous. */
export const placedChoices = (nodes: readonly EditorNode[]): Choice[][] => {
  const groups: Choice[][] = []
  for (let i = 0; i < nodes.length; i++) {
    const group = nodes[i].type === 'table' ? choicesInTable(nodes, i) : choicesInParagraphs(nodes, i)
    if (group.length) groups.push(group)
    if (nodes[i].type !== 'table') i += Math.max(group.length - 1, 0)
  }
  return groups.sort((a, b) => b[0].place!.length - a[0].place!.length)
}

/** The choices of a multiple-choice question: those in a table, else in paragraphs, else in shared lines. */
export const findChoices = (nodes: readonly EditorNode[]): Choice[] =>
  placedChoices(nodes)[0] ?? choicesInLines(nodes)

/** The statements a), b), c), d) of a true/false question. */
export function findStatements(nodes: readonly EditorNode[]): Choice[] {
  return nodes
    .flatMap((_, index) => textblocksAt(nodes, [index]))
    .flatMap((path) => {
      const label = /^\s*([a-d])\s*\)/.exec(nodeText(nodeAt(nodes, path)))
      return label
        ? [{ letter: label[1], place: path, spans: [spanOf(nodes, path)], labelEnd: label[0].length }]
        : []
    })
}
