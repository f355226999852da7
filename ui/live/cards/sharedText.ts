import { withoutLabel } from '../../bank/askedQuestion'
import { findChoices } from '../../editor/answers/choices'
import { isTextblock, nodeText, textOf, walk } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { ownQuestions } from '../../exams/reading/sharedText'
import type { ParsedExam } from '../../exams/reading/types'
import { choicesInTable } from './choicesInTable'
import { cardNodes, type Section } from './lesson'

/** A text that several questions share, as one of them has it above itself. */
export interface SharedText {
  /** What no question before it had. */
  fresh: EditorNode[]
  /** All that it needs. */
  all: EditorNode[]
}

/** The texts that questions share, by the first line of each question. */
export function sharedTexts(exam: ParsedExam): Map<EditorNode, SharedText> {
  const shared = new Map<EditorNode, SharedText>()
  const seen = new Set<EditorNode>()
  for (const { nodes, shared: all } of ownQuestions(exam)) {
    shared.set(nodes[0], { fresh: all.filter((node) => !seen.has(node)), all: [...all] })
    for (const node of all) seen.add(node)
  }
  return shared
}

export const isMedia = ({ type }: EditorNode): boolean =>
  !['text', 'hardBreak', 'pageBreak', 'horizontalRule'].includes(type) &&
  !/^(?:table|paragraph|heading)/.test(type)

/** Whether a question asks something by itself; "20. A. has got  B. is got" needs the text above. */
function hasStem(question: readonly EditorNode[]): boolean {
  const [start] = findChoices(question, 'tn')[0]?.spans ?? []
  const above = start ? question.slice(0, start.path[0]) : question
  const beside = start ? nodeText(question[start.path[0]]).slice(0, start.from) : ''
  return /\p{L}/u.test(textOf(above) + beside) || [...walk(above)].some(isMedia)
}

/** What the class sees above a question: what is new, or all where the question asks nothing by itself. */
export const textAbove = (
  { fresh, all }: SharedText = { fresh: [], all: [] },
  question: readonly EditorNode[],
): EditorNode[] => (fresh.length || hasStem(question) ? fresh : all)

/** A question as the board shows it, with the text above it that it shares with others. */
export function withSharedText(
  nodes: readonly EditorNode[],
  section: Section,
  shared: ReadonlyMap<EditorNode, SharedText>,
): EditorNode[] {
  const isShared = new Set([...shared.values()].flatMap(({ all }) => all))
  const own = nodes.slice(section.from, section.to).filter((node) => !isShared.has(node))
  const question = cardNodes(own, { ...section, from: 0, to: own.length })
  const [first, ...rest] = question
  const asked = [isTextblock(first) ? withoutLabel(first) : first, ...rest]
  const shown = hasStem(asked) ? question : asked
  return [
    ...textAbove(shared.get(nodes[section.from]), asked),
    ...(section.type === 'ds' ? shown : choicesInTable(shown)),
  ]
}
