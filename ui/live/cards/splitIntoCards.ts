import { markedAnswer } from '../../editor/answers/marks'
import { solutionStart } from '../../editor/answers/solution'
import { hasContent, nodeText } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import { readLesson, type Section } from './lesson'

/** What fits one slide: a question, the solution of the one before it, a heading, the opening matter or anything else. */
export interface DeckCard {
  kind: 'q' | 'sol' | 'part' | 'title' | 'misc'
  label: string
  /** Its blocks, by their places in the document. */
  blocks: readonly number[]
}

const LONGEST_LABEL = 40

const KINDS = { question: 'q', part: 'part', answers: 'part', text: 'misc' } as const

/** A section as cards, before their heights are known. A page break ends whatever it stands in. */
function cardsOf(nodes: readonly EditorNode[], section: Section, isFirst: boolean): DeckCard[] {
  const { is, from, to, label, type } = section
  const solution = is === 'question' ? from + solutionStart(nodes.slice(from, to), type) : to
  const begun: DeckCard = {
    kind: isFirst && is === 'text' ? 'title' : KINDS[is],
    label: is === 'text' ? (isFirst ? 'Trang đầu' : 'Nội dung') : label.slice(0, LONGEST_LABEL),
    blocks: [],
  }
  const solved: DeckCard = {
    kind: 'sol',
    label: `${label} – ${label.startsWith('Question') ? 'Answer' : 'Lời giải'}`,
    blocks: [],
  }
  const cards = [begun]
  for (let i = from; i < to; i++) {
    if (i === solution) cards.push(solved)
    if (nodes[i].type === 'pageBreak') cards.push({ kind: 'misc', label: 'Nội dung', blocks: [] })
    else if (hasContent(nodes[i])) {
      const open = cards.at(-1)!
      cards[cards.length - 1] = { ...open, blocks: [...open.blocks, i] }
    }
  }
  return cards.filter(({ blocks }) => blocks.length)
}

/** A line that leads to the next ones, such as "Giải các phương trình sau:", goes with them. */
const LEAD_IN_SHARE = 0.18

/** Pieces of a card that fit; a block is never cut. */
function cut(
  card: DeckCard,
  nodes: readonly EditorNode[],
  heights: readonly number[],
  room: number,
): DeckCard[] {
  const heightOf = (blocks: readonly number[]) => blocks.reduce((sum, i) => sum + heights[i], 0)
  const pieces: number[][] = [[]]
  for (const block of card.blocks) {
    const piece = pieces.at(-1)!
    if (piece.length && heightOf(piece) + heights[block] > room) {
      const last = piece.at(-1)!
      const leadsOn = heights[last] < LEAD_IN_SHARE * room && /:\s*$/.test(nodeText(nodes[last]))
      pieces.push(leadsOn && piece.length > 1 ? [piece.pop()!] : [])
    }
    pieces.at(-1)!.push(block)
  }
  const isLong = heightOf(card.blocks) > room
  return pieces.map((blocks, i) => ({
    ...card,
    blocks,
    label: isLong ? `${card.label} (${i + 1})` : card.label,
  }))
}

/** A document cut into cards that are no higher than `room`, as far as its blocks allow. */
export function splitIntoCards(
  nodes: readonly EditorNode[],
  heights: readonly number[],
  room: number,
): DeckCard[] {
  const cards = readLesson(nodes).flatMap((section, i) => cardsOf(nodes, section, i === 0))
  const joined: DeckCard[] = []
  for (const [i, card] of cards.entries()) {
    const before = joined.at(-1)
    const together = [...(before?.blocks ?? []), ...card.blocks]
    const fits = together.reduce((sum, block) => sum + heights[block], 0) <= room
    if (card.kind === 'q' && before?.kind === 'part' && before === cards[i - 1] && fits)
      joined[joined.length - 1] = { ...card, blocks: together }
    else joined.push(card)
  }
  return joined.flatMap((card) => cut(card, nodes, heights, room))
}

/** The answer that a question's marks tell: "Đáp án: C", "a) Đ · b) S"; empty when they tell none. */
export function answerSummary(nodes: readonly EditorNode[], type: QuestionType | null): string {
  const types: QuestionType[] = type ? [type] : ['tn', 'ds', 'tln']
  const answer = types.map((one) => markedAnswer(nodes, one).answer).find(Boolean)
  if (!answer) return ''
  if (!/^[ĐS]{2,}$/.test(answer)) return `Đáp án: ${answer}`
  return [...answer].map((mark, i) => `${'abcdef'[i]}) ${mark}`).join(' · ')
}
