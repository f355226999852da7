import { isTextblock } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { Choice } from './choices'
import type { Typed } from './cuts'
import { bodyOf, inlineOf, lookOf } from './looks'
import { readValue } from './values'

const plain = (text: string): string =>
  text
    .replace(/\s+/g, ' ')
    .replace(/[\s.;,]+$/, '')
    .trim()
    .toLowerCase()

const wordsOf = (nodes: readonly EditorNode[], choice: Choice): string =>
  plain(readValue({ type: 'paragraph', content: bodyOf(choice).flatMap((span) => inlineOf(nodes, span)) }))

/** The letter of the only choice that says the same; empty when there is none. */
export function letterOfWords(
  nodes: readonly EditorNode[],
  choices: readonly Choice[],
  words: string,
): string {
  const said = plain(words)
  const same = said ? choices.filter((choice) => wordsOf(nodes, choice) === said) : []
  return same.length === 1 ? same[0].letter : ''
}

const GAP = '______'

/** The right words that a teacher has written into the gap of a sentence, in colour. */
export function filledGap(nodes: readonly EditorNode[], choices: readonly Choice[]): Typed {
  const filled: Typed = { answers: [], cuts: [] }
  const [first] = choices[0]?.spans ?? []
  for (const [i, block] of nodes.slice(0, first ? first.path[0] + 1 : 0).entries()) {
    if (!isTextblock(block)) continue
    const runs: { from: number; to: number; text: string }[] = []
    let at = 0
    for (const node of block.content ?? []) {
      const length = node.text?.length ?? Number(node.type === 'hardBreak')
      const isMarked = node.text && (lookOf('colour', node) || lookOf('highlight', node))
      if (isMarked && runs.at(-1)?.to === at)
        Object.assign(runs.at(-1)!, { to: at + length, text: runs.at(-1)!.text + node.text })
      else if (isMarked) runs.push({ from: at, to: at + length, text: node.text! })
      at += length
    }
    for (const { from, to, text } of runs) {
      const letter = i < first.path[0] || to <= first.from ? letterOfWords(nodes, choices, text) : ''
      if (!letter) continue
      filled.answers.push(letter)
      filled.cuts.push({ path: [i], from, to, text: GAP })
    }
  }
  return filled
}
