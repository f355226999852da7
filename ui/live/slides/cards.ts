import { withoutLabel } from '../../bank/askedQuestion'
import { solutionStart } from '../../editor/answers/solution'
import {
  composed,
  hasContent,
  isTextblock,
  lineOf,
  nodeText,
  replaceText,
  textOf,
  walk,
} from '../../editor/document/nodes'
import { findTitle } from '../../editor/document/title'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { openQuestionRows } from '../../editor/questions/questionRows'
import type { QuestionType } from '../../editor/questions/questionType'
import { questionsOf } from '../../exams/reading/givenAnswers'
import { parseExam } from '../../exams/reading/parseExam'
import { sectionQuestions } from '../../exams/reading/sharedText'
import { cardNodes, readLesson, type Section } from '../cards/lesson'
import type { SlideKind } from './deck'
import { isLessonPlan, isResult, readLecture } from './lessonPlan'

/** What belongs on a slide, or on several when it is long. */
export interface Card {
  kind: SlideKind
  label: string
  nodes: EditorNode[]
  /** Of a question. */
  type: QuestionType | null
  answer: string
}

export interface Cards {
  title: string
  /** Such as "TOÁN". */
  subject: string
  cards: Card[]
}

/** A line for pupils to write on, which says nothing on a slide. */
const LEADERS = /^[\s.…_–·:-]*[.…_]{6}[\s.…_–·:-]*$/

const MOST_LINES = 5

/** A paragraph of many lines, line by line. */
function lineByLine(node: EditorNode): EditorNode[] {
  const content = node.content ?? []
  const ends = content.flatMap(({ type }, i) => (type === 'hardBreak' ? [i] : []))
  if (ends.length < MOST_LINES) return [node]
  return [...ends, content.length]
    .map((end, i) => ({ ...node, content: content.slice(i ? ends[i - 1] + 1 : 0, end) }))
    .filter(hasContent)
}

/** Lists and long paragraphs in pieces, so that they go on on the next slide. */
function itemByItem(node: EditorNode): EditorNode[] {
  if (node.type === 'paragraph') return lineByLine(node)
  if (node.type !== 'bulletList' && node.type !== 'orderedList') return [node]
  const first = Number(node.attrs?.start ?? 1)
  return (node.content ?? []).map((item, i) => ({
    ...node,
    ...(node.type === 'orderedList' && { attrs: { ...node.attrs, start: first + i } }),
    content: [item],
  }))
}

const SUBJECT = / ?(?:[-–] ?)?MÔN ?(?:THI ?)?:? ?(\p{L}+(?: \p{L}+)*?)(?: LỚP)?(?: ?\d+)?$/iu

const isMedia = ({ type }: EditorNode) =>
  !['text', 'hardBreak', 'pageBreak', 'horizontalRule'].includes(type) &&
  !/^(?:table|paragraph|heading)/.test(type)

/** School, time and the lines for a name: nobody reads them on a slide. */
const isPreamble = (nodes: readonly EditorNode[]) =>
  textOf(nodes).trim().length < 700 && ![...walk(nodes)].some((node) => isMedia(node) && !node.content)

const cut = (label: string, most: number) =>
  label.length > most ? `${label.slice(0, most - 1).trimEnd()}…` : label

/** What the exam says of its questions, by their first lines. */
function readAnswers(nodes: EditorNode[]) {
  const exam = parseExam({ type: 'doc', content: nodes }, [])
  const questions = new Map(questionsOf(exam).map((question) => [question.nodes[0], question]))
  /** Texts that several questions share, by the first of them. */
  const shared = new Map(
    exam.parts
      .flatMap(({ head, qs }) => sectionQuestions(head, qs).sections)
      .flatMap((section) => {
        const groups = section.groups.filter(({ qs }) => qs.length)
        return groups.map(
          ({ lead, qs }, i) => [qs[0].nodes[0], [...(i ? [] : section.lead), ...lead]] as const,
        )
      })
      .filter(([, lead]) => lead.length),
  )
  return { questions, shared, isShared: new Set([...shared.values()].flat()) }
}

const newCard = (kind: SlideKind, label: string, nodes: readonly EditorNode[]): Card => ({
  kind,
  label: cut(label, 60),
  nodes: nodes.filter(hasContent).flatMap(itemByItem),
  type: null,
  answer: '',
})

const solutionCard = (asked: string, nodes: readonly EditorNode[]): Card => {
  const [first, ...rest] = nodes.filter(hasContent)
  const isHeading = first && /^(?:lời |bài |hướng dẫn )?giải\s*[.:]?$/iu.test(lineOf(first))
  return newCard('sol', `${asked} – Lời giải`, isHeading ? rest : [first, ...rest])
}

/** The slide's title says it. */
function unlabelled(block: EditorNode, label: string): EditorNode {
  const text = nodeText(block)
  const own = text.trimStart().toLowerCase().startsWith(label.toLowerCase())
  const end = text.length - text.trimStart().length + label.length
  return withoutLabel(own ? replaceText(block, 0, end, '') : block)
}

/** The cards of a question: what it shares with others, itself, its solution. */
function questionCards(
  nodes: readonly EditorNode[],
  section: Section,
  { questions, shared, isShared }: ReturnType<typeof readAnswers>,
): Card[] {
  const known = questions.get(nodes[section.from])
  const type = known?.type ?? section.type
  const own = nodes.slice(section.from, section.to).filter((node) => !isShared.has(node))
  const [first, ...rest] = cardNodes(own, { ...section, from: 0, to: own.length, type })
  const question = [isTextblock(first) ? unlabelled(first, section.label) : first, ...rest]
  const lead = shared.get(nodes[section.from]) ?? []
  const solution = own.slice(solutionStart(own, type)).filter(hasContent)
  return [
    ...(lead.length ? [newCard('misc', `Phần chung từ ${section.label}`, lead)] : []),
    { ...newCard('q', section.label, question), type, answer: known?.answer ?? '' },
    ...(solution.length ? [solutionCard(section.label, solution)] : []),
  ]
}

/** The cards of a run of blocks. */
function cardsOf(nodes: EditorNode[], title: string, isFirst: boolean): Card[] {
  const answers = readAnswers(nodes)
  const sections = readLesson(nodes)
  let asked = ''
  return sections.flatMap((section, i): Card[] => {
    const own = nodes
      .slice(section.from, section.to)
      .filter((node) => hasContent(node) && !answers.isShared.has(node))
    if (!own.length) return []
    if (section.is === 'question') {
      asked = section.label
      return questionCards(nodes, section, answers)
    }
    if (section.is === 'answers')
      return [
        asked && i < sections.length - 1 ? solutionCard(asked, own) : newCard('sol', section.label, own),
      ]
    // The cover says it.
    const rest = own.filter((node) => lineOf(node).toUpperCase() !== title.toUpperCase())
    if (!rest.length) return []
    if (section.is === 'part' && rest.length === own.length)
      return [newCard('part', section.label || lineOf(own[0]), own)]
    const isOpening = isFirst && i === 0
    if (isOpening && title && sections.length > 1 && isPreamble(own)) return []
    return [newCard(isOpening ? 'title' : 'misc', isOpening ? 'Giới thiệu' : 'Nội dung', rest)]
  })
}

/** A lecture heading by heading: what comes of a task isn't asked. */
function lectureCards(nodes: readonly EditorNode[], title: string): Card[] {
  const starts = nodes.flatMap((node, i) => (node.type === 'heading' || !i ? [i] : []))
  let above = ''
  return starts.flatMap((start, i) => {
    const run = nodes.slice(start, starts[i + 1])
    if (isResult(run[0])) return [newCard('sol', above ? `${above} – Kết quả` : 'Kết quả', run.slice(1))]
    const cards = cardsOf(run, title, !i)
    above = cards.at(-1)?.label ?? above
    return cards
  })
}

/** Reads a document for the class: what stands on a slide of its own, in order. */
export function readCards(doc: EditorDoc): Cards {
  const all = openQuestionRows(doc.content ?? [])
    .map(composed)
    .filter((node) => !isTextblock(node) || !LEADERS.test(nodeText(node)))
  const lecture = isLessonPlan(all)
    ? readLecture(all)
    : all.some(isResult) && { nodes: all, title: findTitle(all) }
  if (lecture) {
    const { nodes, title } = lecture
    return { title: title.toUpperCase(), subject: '', cards: lectureCards(nodes, title) }
  }
  const title = findTitle(all.slice(0, readLesson(all).find(({ is }) => is === 'question')?.from))
  const subject = SUBJECT.exec(title)?.[1] ?? ''
  return {
    title: title.replace(SUBJECT, ''),
    subject: subject.toUpperCase(),
    cards: withParts(cardsOf(all, title, true)),
  }
}

/** Where numbers begin anew in each part, a question says in which it stands. */
function withParts(cards: readonly Card[]): Card[] {
  const count = new Map<string, number>()
  for (const { kind, label } of cards) if (kind === 'q') count.set(label, (count.get(label) ?? 0) + 1)
  let part = ''
  return cards.map((card) => {
    if (card.kind === 'part')
      part = /^phần\s+\S+?(?=[\s.:–-]|$)/iu.exec(card.label)?.[0].toUpperCase() ?? part
    const name = card.label.replace(/ – Lời giải$/, '')
    const isTwice = (card.kind === 'q' || card.kind === 'sol') && (count.get(name) ?? 0) > 1
    return isTwice && part ? { ...card, label: `${part} · ${card.label}` } : card
  })
}
