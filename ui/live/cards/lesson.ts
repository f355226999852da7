import { hasContent, isTextblock, lineOf, nodeText } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { createQuestionMatcher } from '../../editor/questions/qDetect'
import type { QuestionType } from '../../editor/questions/questionType'
import { answersHeading } from '../../editor/reading/headings'
import { markKeys } from '../../editor/reading/keyLines'
import { answerOfText, TASK_WORDS } from '../../editor/reading/keys'
import { type Line, readLine, readNumbering } from '../../editor/reading/lines'
import { withoutAnswerMarks } from '../../editor/reading/marks'
import { solutionStart } from '../../editor/reading/solution'

/** A run of a document's blocks, as a lesson shows them; `to` is the first one behind it. */
export interface Section {
  is: 'question' | 'part' | 'answers' | 'text' | 'end'
  from: number
  to: number
  /** "Câu 3" of a question; of a part or answers what stands there. */
  label: string
  number: number
  /** The heading of the part that it lies in: "PHẦN II". */
  part: string
  type: QuestionType | null
}

const textOf = (node: EditorNode) => (isTextblock(node) ? lineOf(node) : '')

/** "PHẦN II. TỰ LUẬN" is PHẦN II. */
const partName = (text: string) => /^[^.:–]*/.exec(text)![0].trim() || text

const isTitle = (node: EditorNode) => node.type === 'heading' && Number(node.attrs?.level ?? 1) <= 3

/** The questions of a document and what stands between them. Whatever comes below a heading of answers belongs to these. */
export function readLesson(nodes: readonly EditorNode[]): Section[] {
  const texts = nodes.map(textOf)
  const matcher = createQuestionMatcher(texts)
  const numbering = readNumbering(nodes)
  const sections: Section[] = []
  const parts = new Set<string>()
  let part = ''
  let type: QuestionType | null = null
  let number = 0
  /**
   * Solutions below their question are left at the next one, what comes of a lesson's tasks where the lesson goes on,
   * a section of answers isn't left.
   */
  let answers: 'none' | 'of a question' | 'of tasks' | 'to the end' = 'none'
  const start = (is: Section['is'], from: number, label = '') =>
    sections.push({ is, from, to: from + 1, label, number, part, type })

  const lines = markKeys(
    nodes,
    nodes.map((node, i): Line => (texts[i] ? readLine(node, numbering) : { kind: 'text' })),
  )
  for (const [i, node] of nodes.entries()) {
    const text = texts[i]
    const line = lines[i]
    if (line.kind === 'result' && sections.some(({ is }) => is === 'question')) {
      answers = 'of tasks'
      start('answers', i, text)
    } else if (line.kind === 'lesson' || (answers === 'of tasks' && isTitle(node))) {
      answers = 'none'
      if (isTitle(node)) start('part', i, text)
      else start('text', i)
    } else if (answers === 'of tasks') {
      sections.at(-1)!.to = i + 1
    } else if (line.kind === 'listed' && line.number === number) {
      sections.at(-1)!.to = i + 1
    } else if (
      (line.kind === 'answers' || line.kind === 'listed') &&
      sections.some(({ is }) => is === 'question')
    ) {
      const isSolution = answersHeading(text) === 'solutions'
      answers = isSolution && answers !== 'to the end' ? 'of a question' : 'to the end'
      start('answers', i, text || 'Đáp án')
    } else if (line.kind === 'part') {
      const name = partName(text)
      if (answers === 'to the end' || (answers !== 'none' && parts.has(name))) {
        answers = 'to the end'
        sections.at(-1)!.to = i + 1
        continue
      }
      answers = 'none'
      parts.add(name)
      part = name
      type = line.type
      number = 0
      matcher.reset()
      start('part', i, text)
    } else {
      const question = answers === 'to the end' ? undefined : matcher.match(text)
      const isNext = answers === 'none' || question?.num === number + 1
      if (question && isNext) {
        answers = 'none'
        number = question.num
        start('question', i, matcher.en && !numbering.english ? `Câu ${number}` : question.label)
      } else {
        if (question) answers = 'to the end'
        if (answers === 'none' && isTitle(node)) start('part', i, text)
        else if (sections.length && line.kind !== 'end') sections.at(-1)!.to = i + 1
        else start(line.kind === 'end' ? 'end' : 'text', i)
      }
    }
  }
  return sections.flatMap((section, i) => {
    if (section.is !== 'question' || !/^bài/i.test(section.label) || !isLessonName(nodes[section.from]))
      return section
    const next = sections.find(({ is }, k) => k > i && is === 'question')
    return next && !/^bài/i.test(next.label) ? titleAndText(section, textOf(nodes[section.from])) : section
  })
}

const NAME = /^bài\s*\d+\s*[.:–-]?\s*(\p{L}.{2,90})$/iu
const TASK = new RegExp(`(?<!\\p{L})(?:${TASK_WORDS}|cho|điểm)(?!\\p{L})|[?:]$`, 'iu')

/** "BÀI 1. TÍNH ĐƠN ĐIỆU" above questions that are called otherwise names a lesson, and asks nothing. */
function isLessonName(node: EditorNode): boolean {
  const name = NAME.exec(textOf(node))?.[1]
  return !!name && (node.type === 'heading' || name === name.toUpperCase() || !TASK.test(name))
}

function titleAndText(lesson: Section, label: string): Section[] {
  const below = lesson.from + 1
  const title: Section = { ...lesson, is: 'part', label, to: below }
  return below < lesson.to ? [title, { ...lesson, is: 'text', label: '', from: below }] : [title]
}

/** The places of a question's own blocks: those of its solution and of lines that give its answer aren't among them. */
export function askedBlocks(
  nodes: readonly EditorNode[],
  { from, to, type }: Pick<Section, 'from' | 'to' | 'type'>,
): number[] {
  const own = nodes.slice(from, to)
  return own.slice(0, solutionStart(own, type)).flatMap((node, i) => {
    const isAnswer = i > 0 && isTextblock(node) && answerOfText(nodeText(node))
    return isAnswer ? [] : [from + i]
  })
}

/** A question as the class sees it: nothing tells its answer. */
export function cardNodes(nodes: readonly EditorNode[], section: Section): EditorNode[] {
  const own = askedBlocks(nodes, section)
    .map((i) => nodes[i])
    .filter(({ type }) => type !== 'pageBreak')
  while (own.length && !hasContent(own.at(-1)!)) own.pop()
  return withoutAnswerMarks(own, section.type)
}

/** A question as the board shows it. */
export interface QuestionCard extends Section {
  /** Its ink is kept under this. */
  key: string
}

export function questionCards(sections: readonly Section[]): QuestionCard[] {
  const used = new Map<string, number>()
  return sections
    .filter(({ is }) => is === 'question')
    .map((section) => {
      const name = `${section.part}|${section.label}`
      const before = used.get(name) ?? 0
      used.set(name, before + 1)
      return { ...section, key: before ? `${name}#${before + 1}` : name }
    })
}
