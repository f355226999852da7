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
import { findTitle } from '../../editor/document/title'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import { readableNodes } from '../../editor/questions/usualForm'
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
  /** A text that the next question shares with others. */
  isShared?: true
  /** Said before: it stands above the next question again if there is room, and nowhere else. */
  isAgain?: true
}

export interface Cards {
  title: string
  /** Such as "TOÁN". */
  subject: string
  cards: Card[]
}

/** A line for pupils to write on, which says nothing on a slide. */
const LEADERS = /^[\s.…_–·:-]*(?:…|[._]{6})[\s.…_–·:-]*$/

const MOST_LINES = 5

/** A paragraph of many lines, line by line. */
function lineByLine(node: EditorNode): EditorNode[] {
  const content = node.content ?? []
  const ends = content.flatMap(({ type }, i) => (type === 'hardBreak' ? [i] : []))
  if (ends.length < MOST_LINES) return [node]
  const lines = [...ends, content.length].map((end, i) => ({
    ...node,
    content: content.slice(i ? ends[i - 1] + 1 : 0, end),
  }))
  // An empty line parts the stanzas of a poem.
  return lines.flatMap((line, i) => {
    if (!hasContent(line)) return []
    const isStanza = i > 0 && !hasContent(lines[i - 1])
    return [isStanza ? { ...line, content: [{ type: 'hardBreak' }, ...line.content] } : line]
  })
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

/** "Chú ý:" as a title. */
export const titleOf = (text: string): string => text.replace(/\s*[:：]$/, '')

const cut = (label: string, most: number) =>
  label.length > most ? `${label.slice(0, most - 1).trimEnd()}…` : label

/** What the exam says of its questions, by their first lines. */
function readAnswers(nodes: readonly EditorNode[]) {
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

const newCard = (kind: SlideKind, label: string, nodes: readonly EditorNode[]): Card => ({
  kind,
  label: cut(titleOf(label), 60),
  nodes: nodes.filter(hasContent).flatMap(itemByItem),
  type: null,
  answer: '',
})

/** The solution of a question, unless it says no more than the answer that a click has shown. */
function solutionCards(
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

/** The cards of a run of blocks. */
function cardsOf(
  nodes: readonly EditorNode[],
  title: string,
  isFirst: boolean,
  answers = readAnswers(nodes),
): Card[] {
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
    if (section.is === 'end' && isPreamble(own)) return []
    if (section.is === 'answers')
      return asked && i < sections.length - 1
        ? solutionCards({ label: asked, answer: '' }, own)
        : [newCard('sol', section.label, own)]
    // The cover says it.
    const rest = own.filter((node) => lineOf(node).toUpperCase() !== title.toUpperCase())
    if (!rest.length) return []
    if (section.is === 'part' && rest.length === own.length)
      return [newCard('part', section.label || lineOf(own[0]), own)]
    const isOpening = isFirst && i === 0
    if (isOpening && title && sections.length > 1 && isPreamble(own)) return []
    if (sections.length === 1 && title) return [newCard('title', title, rest)]
    return [newCard(isOpening ? 'title' : 'misc', isOpening ? 'Giới thiệu' : 'Nội dung', rest)]
  })
}

/** Puts what comes of the tasks behind the questions that it names; the rest stands by itself. */
function addResult(cards: Card[], nodes: readonly EditorNode[]): void {
  const rest: EditorNode[] = []
  for (const { is, label, from, to } of readLesson(nodes)) {
    const own = nodes.slice(from, to)
    const asked = cards.findLastIndex((card) => card.kind === 'q' && card.label === label)
    if (is === 'question' && asked >= 0)
      cards.splice(asked + 1, 0, ...solutionCards(cards[asked], own.with(0, unlabelled(own[0], label))))
    else rest.push(...own)
  }
  if (!rest.some(hasContent)) return
  const isOfAll = cards.filter(({ kind }) => kind === 'q').length > 1
  const above = (isOfAll ? cards[0] : cards.at(-1)!).label.replace(/ – (?:Lời giải|Kết quả)$/, '')
  cards.push(newCard('sol', `${above} – Kết quả`, rest))
}

const splitAt = (nodes: readonly EditorNode[], isStart: (node: EditorNode) => boolean): EditorNode[][] => {
  const starts = nodes.flatMap((node, i) => (!i || isStart(node) ? [i] : []))
  return starts.map((start, i) => nodes.slice(start, starts[i + 1]))
}

const isActivity = ({ type, attrs }: EditorNode) => type === 'heading' && Number(attrs?.level ?? 1) < 3

/** A lecture heading by heading: what comes of its tasks isn't asked. */
function lectureCards(nodes: readonly EditorNode[], title: string): Card[] {
  const isCover = (node: EditorNode) => lineOf(node).toUpperCase() === title.toUpperCase()
  return splitAt(
    nodes.filter((node) => !isCover(node)),
    isActivity,
  ).flatMap((activity, i) => {
    const answers = readAnswers(activity)
    const cards: Card[] = []
    for (const run of splitAt(activity, ({ type }) => type === 'heading'))
      if (cards.length && isResult(run[0])) addResult(cards, run.slice(1))
      else cards.push(...cardsOf(run, title, !i && !cards.length, answers))
    return cards
  })
}

/** Reads a document for the class: what stands on a slide of its own, in order. */
export function readCards(doc: EditorDoc): Cards {
  const all = readableNodes(doc).filter((node) => !isTextblock(node) || !LEADERS.test(nodeText(node)))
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
  const asked = cards.filter(({ kind }) => kind === 'q').map(({ label }) => label)
  const labels = new Set(asked)
  if (labels.size === asked.length) return [...cards]
  let part = ''
  return cards.map((card) => {
    if (card.kind === 'part')
      part = /^phần\s+\S+?(?=[\s.:–-]|$)/iu.exec(card.label)?.[0].toUpperCase() ?? part
    const isOfQuestion = labels.has(card.label.replace(/ – Lời giải$/, ''))
    return isOfQuestion && part ? { ...card, label: `${part} · ${card.label}` } : card
  })
}
