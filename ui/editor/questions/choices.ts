import { Fragment, type Node } from '@tiptap/pm/model'
import { blockText } from './outline'

export interface Choice {
  letter: string
  /** Where its label stands in the document, such as "A." */
  from: number
  to: number
  /** All of the choice as blocks, the label included. */
  content: Fragment
}

/** The choices of a question, in a table, in paragraphs of their own or in one line. */
export interface ChoiceGroup {
  choices: Choice[]
  /** The top-level blocks that hold them, by index, `to` excluded. */
  from: number
  to: number
}

const LETTERS = 'ABCDEF'

/** The place of a label in a text; labels begin a line or follow a blank. */
function findLabel(text: string, letter: string, start: number): { from: number; to: number } | null {
  const label = new RegExp(`(?<=^|\\s)\\(?${letter}\\s*[.):]`, 'g')
  label.lastIndex = start
  const match = label.exec(text)
  return match && { from: match.index, to: match.index + match[0].length }
}

/** The choices that begin with the block at an index; null when none do. */
export function choicesAt(doc: Node, index: number, pos: number): ChoiceGroup | null {
  const block = doc.maybeChild(index)
  if (block?.type.name === 'table') return choicesInTable(block, index, pos)
  return block?.type.name === 'paragraph' ? choicesInParagraphs(doc, index, pos) : null
}

function choicesInTable(table: Node, index: number, pos: number): ChoiceGroup | null {
  const choices: Choice[] = []
  let isChoice = true
  table.descendants((cell, at) => {
    if (cell.type.name === 'tableRow') return true
    const paragraph = cell.firstChild!
    const isEmpty = cell.childCount === 1 && paragraph.isTextblock && !blockText(paragraph).trim()
    if (isEmpty) return false
    const letter = LETTERS[choices.length]
    const label = letter && findLabel(blockText(paragraph), letter, 0)
    if (!label || blockText(paragraph).slice(0, label.from).trim()) isChoice = false
    else {
      const start = pos + 1 + at + 2
      choices.push({ letter, from: start + label.from, to: start + label.to, content: cell.content })
    }
    return false
  })
  return isChoice && choices.length >= 2 ? { choices, from: index, to: index + 1 } : null
}

function choicesInParagraphs(doc: Node, index: number, pos: number): ChoiceGroup | null {
  const choices: Choice[] = []
  let to = index
  for (; to < doc.childCount; to++) {
    const paragraph = doc.child(to)
    if (paragraph.type.name !== 'paragraph') break
    const text = blockText(paragraph)
    const labels: { letter: string; from: number; to: number }[] = []
    for (;;) {
      const letter = LETTERS[choices.length + labels.length]
      const label = letter && findLabel(text, letter, labels.at(-1)?.to ?? 0)
      if (!label || (labels.length === 0 && text.slice(0, label.from).trim())) break
      labels.push({ letter, ...label })
    }
    if (labels.length === 0) break
    for (const [i, label] of labels.entries()) {
      const end = labels[i + 1]?.from ?? paragraph.content.size
      const trimmed = label.from + text.slice(label.from, end).trimEnd().length
      choices.push({
        letter: label.letter,
        from: pos + 1 + label.from,
        to: pos + 1 + label.to,
        content: Fragment.from(
          paragraph.type.create(
            null,
            paragraph.content.cut(label.from, i + 1 < labels.length ? trimmed : end),
          ),
        ),
      })
    }
    pos += paragraph.nodeSize
  }
  return choices.length >= 3 ? { choices, from: index, to } : null
}
