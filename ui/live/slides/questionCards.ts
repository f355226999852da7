import { withoutLabel } from '../../bank/askedQuestion'
import { findChoices } from '../../editor/answers/choices'
import { solutionStart } from '../../editor/answers/solution'
import {
  hasContent,
  isTextblock,
  lineOf,
  nodeText,
  replaceText,
  textOf,
  walk,
} from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { questionsOf } from '../../exams/reading/givenAnswers'
import { parseExam } from '../../exams/reading/parseExam'
import { sectionQuestions } from '../../exams/reading/sharedText'
import { cardNodes, type Section } from '../cards/lesson'
import { type Card, isMedia, newCard } from './card'

/** What the exam says of its questions, by their first lines. */
export function readAnswers(nodes: readonly EditorNode[]) {
  const exam = parseExam({ type: 'doc', content: [...nodes] }, [])
  const questions = new Map(questionsOf(exam).map((question) => [question.nodes[0], question]))
  /** Texts that several questions share: by the first of them what is new, by each all that it needs. */
  const shared = new Map<EditorNode, { fresh: EditorNode[]; all: EditorNode[] }>()
  for (const section of exam.parts.flatMap(({ head, qs }) => sectionQuestions(head, qs).sections)) {
    let above = section.lead
    for (const { lead, qs } of section.groups)
      for (const [i, { nodes: own }] of qs.entries()) {
        const fresh = [...above, ...(i ? [] : lead)]
        above = []
        shared.set(own[0], { fresh, all: [...section.lead, ...lead] })
      }
  }
  return { questions, shared, isShared: new Set([...shared.values()].flatMap(({ all }) => all)) }
}

/** Whether a question asks something by itself; "20. A. has got  B. is got" needs the text above. */
function hasStem(nodes: readonly EditorNode[]): boolean {
  const [start] = findChoices(nodes, 'tn')[0]?.spans ?? []
  const above = start ? nodes.slice(0, start.path[0]) : nodes
  const beside = start ? nodeText(nodes[start.path[0]]).slice(0, start.from) : ''
  return /\p{L}/u.test(textOf(above) + beside) || [...walk(above)].some(isMedia)
}

/** The solution of a question, unless it says no more than the answer that a click has shown. */
export function solutionCards(
  { label, answer }: Pick<Card, 'label' | 'answer'>,
  nodes: readonly EditorNode[],
): Card[] {
  const said = nodes.filter(hasContent)
  const isHeading = said.length > 0 && /^(?:lời |bài |hướng dẫn )?giải\s*[.:]?$/iu.test(lineOf(said[0]))
  const own = isHeading ? said.slice(1) : said
  const isKnown =
    answer &&
    own.length < 2 &&
    ![...walk(own)].some(isMedia) &&
    /^(?:chọn|đáp án)?\W*[A-D]\W*$/iu.test(own.map(lineOf).join())
  return isKnown || !own.length ? [] : [newCard('sol', `${label} – Lời giải`, own)]
}

/** The slide's title says it. */
export function unlabelled(block: EditorNode, label: string): EditorNode {
  const text = nodeText(block)
  const own = text.trimStart().toLowerCase().startsWith(label.toLowerCase())
  const end = text.length - text.trimStart().length + label.length
  return withoutLabel(own ? replaceText(block, 0, end, '') : block)
}

/** The cards of a question: what it shares with others, itself, its solution. */
export function questionCards(
  nodes: readonly EditorNode[],
  section: Section,
  { questions, shared, isShared }: ReturnType<typeof readAnswers>,
): Card[] {
  const known = questions.get(nodes[section.from])
  const type = known?.type ?? section.type
  const answer = known?.answer ?? ''
  const own = nodes.slice(section.from, section.to).filter((node) => !isShared.has(node))
  const [first, ...rest] = cardNodes(own, { ...section, from: 0, to: own.length, type })
  const question = [isTextblock(first) ? unlabelled(first, section.label) : first, ...rest]
  const { fresh = [], all = [] } = shared.get(nodes[section.from]) ?? {}
  const lead = fresh.length || !all.length || hasStem(question) ? fresh : all
  const solution = own.slice(solutionStart(own, type)).filter(hasContent)
  return [
    ...(lead.length
      ? [
          {
            ...newCard('misc', `Phần chung từ ${section.label}`, lead),
            isShared: true as const,
            ...(!fresh.length && { isAgain: true as const }),
          },
        ]
      : []),
    { ...newCard('q', section.label, question), type, answer },
    ...solutionCards({ label: section.label, answer }, solution),
  ]
}
