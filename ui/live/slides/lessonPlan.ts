import {
  hasContent,
  isTextblock,
  lineOf,
  nodeAt,
  nodeText,
  replaceText,
  textblocksAt,
  walk,
} from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { TASK_RESULT } from '../../editor/reading/headings'
import {
  ABILITY,
  ADMIN_LINE,
  ADMIN_SECTION,
  activityHeading,
  DURATION,
  END_SECTION,
  KNOWLEDGE,
  NAMES_ONLY,
  PROCEDURE,
  PROCESS,
  QUOTED,
  STAGES,
  SUBITEM,
  TASK,
  TITLE,
  TITLE_WORDS,
} from './planLines'

/** What a class sees of a lesson plan: its title, the activities and their content. */
export interface Lecture {
  nodes: EditorNode[]
  title: string
  /** How many activities it has, and how many pieces for teachers alone were left out. */
  activities: number
  removed: number
}

const textblocksOf = (nodes: readonly EditorNode[]): EditorNode[] =>
  nodes.flatMap((_, i) => textblocksAt(nodes, [i]).map((path) => nodeAt(nodes, path)))

/** Whether a document is a plan for a lesson, with everything that only its teacher reads. */
export function isLessonPlan(nodes: readonly EditorNode[]): boolean {
  const lines = textblocksOf(nodes).map(lineOf)
  const count = (pattern: RegExp) => lines.filter((line) => line.length < 160 && pattern.test(line)).length
  const activities = lines.filter((line) => activityHeading(line, 1)).length
  return (activities > 1 || count(PROCESS) > 0) && count(SUBITEM) + count(ADMIN_SECTION) > 1
}

/** Whether a document is for a lesson: such a plan, or one that only goes from activity to activity. */
export function isLesson(nodes: readonly EditorNode[]): boolean {
  const stages = textblocksOf(nodes).flatMap((node) => {
    const line = lineOf(node)
    const isNamed = node.type === 'heading' || /hoạt động/iu.test(line)
    return isNamed && activityHeading(line, 1) ? (STAGES.find(([words]) => words.test(line))?.[1] ?? []) : []
  })
  return new Set(stages).size > 1 || isLessonPlan(nodes)
}

const PEOPLE = /hoạt động của\s+(?:gv|giáo viên|thầy|hs|học sinh)|gv\s*(?:và|[-–,])\s*hs|tổ chức thực hiện/iu
const PRODUCT = /sản phẩm|nội dung|ghi bảng|kiến thức|dự kiến/iu

/** The content of a table with what people do beside what comes of it; null for other tables. */
function contentOfActivities(table: EditorNode): EditorNode[] | null {
  const [head, ...rows] = table.content ?? []
  const titles = (head?.content ?? []).map(lineOf)
  if (titles.length < 2 || titles.length > 4 || !titles.some((title) => PEOPLE.test(title))) return null
  const column = titles.findIndex((title) => !PEOPLE.test(title) && PRODUCT.test(title))
  if (column < 0) return null
  return rows.flatMap(
    ({ content = [] }) => (content.length === 1 ? content[0] : content[column])?.content ?? [],
  )
}

const heading = (level: number, text: string): EditorNode => ({
  type: 'heading',
  attrs: { level },
  content: [{ type: 'text', text }],
})

const isBold = (node: EditorNode) =>
  [...walk([node])].some(({ marks }) => marks?.some(({ type }) => type === 'bold'))

/** A lesson plan as a lecture: aims, equipment and organisation stay with the teacher. */
export function readLecture(plan: readonly EditorNode[]): Lecture {
  const lines = plan.flatMap((node): { node: EditorNode; isProduct?: true }[] => {
    const content = node.type === 'table' ? contentOfActivities(node) : null
    return content?.map((own) => ({ node: own, isProduct: true as const })) ?? [{ node }]
  })
  const hasProcess = plan.some((node) => isTextblock(node) && PROCESS.test(lineOf(node)))
  const nodes: EditorNode[] = []
  let title = ''
  let section: 'head' | 'admin' | 'body' | 'end' = 'head'
  let isKept = true
  let activities = 0
  let removed = 0
  /** Below "A. Khởi động", "B. Hình thành kiến thức", "Hoạt động 1" is a part. */
  let isLettered = false
  /** Where the tasks end and their result begins. */
  let result: number | undefined
  const cut = () => {
    removed++
  }
  /** Leaves out how the class works, but for what it is shown. */
  const cutProcedure = (node: EditorNode) => {
    const text = nodeText(node)
    const quote = QUOTED.exec(text)
    const isPicture = node.type === 'image' || (isTextblock(node) && !text.trim())
    if (!quote && !isPicture) return cut()
    const to = quote ? quote.index + quote[0].length - 1 : 0
    const shown = quote
      ? replaceText(replaceText(node, to, text.length, ''), 0, to - quote[1].length, '')
      : node
    nodes.splice(result ?? nodes.length, 0, shown)
    if (result !== undefined) result++
  }

  for (const { node, isProduct } of lines) {
    const text = isTextblock(node) ? lineOf(node) : ''
    const hasMore = !isTextblock(node) || (node.content ?? []).some((child) => child.text === undefined)
    if (!hasContent(node)) continue
    if (section === 'end') {
      cut()
      continue
    }
    const isTitleLine =
      TITLE.test(text) ||
      (node.type === 'heading' &&
        Number(node.attrs?.level ?? 1) < 3 &&
        !ADMIN_SECTION.test(text) &&
        !ADMIN_LINE.test(text) &&
        !PROCESS.test(text))
    if (!title && text && text.length < 140 && section !== 'body' && isTitleLine) {
      title = text.replace(TITLE_WORDS, '')
      nodes.push(heading(1, title.toUpperCase()))
      continue
    }
    if (END_SECTION.test(text)) {
      section = 'end'
      cut()
      continue
    }
    if (PROCESS.test(text)) {
      section = 'body'
      isKept = true
      cut()
      continue
    }
    // Inside the lesson "1. Phương pháp thế" is what is taught.
    if (section !== 'body' && ADMIN_SECTION.test(text) && text.length < 120) {
      section = 'admin'
      cut()
      continue
    }
    const activity = SUBITEM.test(text) ? undefined : activityHeading(text, activities + 1)
    if (activity && (section === 'body' || !hasProcess)) {
      section = 'body'
      isKept = true
      // "Hoạt động 2.1" is a part of the second one.
      isLettered ||= /^\s*[A-D]\s*[.)]/.test(text)
      const isPart = /^\D*\d+\.\d/.test(text) || (isLettered && !STAGES.some(([words]) => words.test(text)))
      result = undefined
      if (!isPart) activities++
      nodes.push(isPart ? heading(3, text.replace(DURATION, '')) : heading(2, activity))
      continue
    }
    if (section !== 'body') {
      if (section === 'admin' || hasProcess || ADMIN_LINE.test(text) || !text) {
        cut()
        continue
      }
      section = 'body'
    }
    const item = SUBITEM.exec(text)
    if (item) {
      isKept = !/mục tiêu|tổ chức/iu.test(item[1])
      if (!isKept) {
        cut()
        continue
      }
      const isProductItem = /sản phẩm/iu.test(item[1])
      result = isProductItem ? nodes.length : undefined
      if (isProductItem) nodes.push(heading(3, TASK_RESULT))
      const own = SUBITEM.exec(nodeText(node))
      const rest = own ? replaceText(node, 0, own[0].length, '') : node
      const told = lineOf(rest)
      const isEmpty = !hasMore && (NAMES_ONLY.test(told) || (isProductItem && ABILITY.test(told)))
      if (hasContent(rest) && !isEmpty) nodes.push(rest)
      continue
    }
    if (isProduct) {
      isKept = true
      // What is taught in the table isn't the result that was only named above it.
      if (nodes.length && isResult(nodes.at(-1)!)) nodes.pop()
    }
    if (!isKept && !TASK.test(text) && !KNOWLEDGE.test(text)) {
      cutProcedure(node)
      continue
    }
    isKept = true
    if (PROCEDURE.test(text) && text.length < 220 && !hasMore) {
      cutProcedure(node)
      continue
    }
    const isNumbered =
      text.length < 70 &&
      /^(?:\d+(?:\.\d+)*\s*[.)]?|[IVX]+\s*[.)])\s+\S/.test(text) &&
      !text.endsWith('?') &&
      (isBold(node) || node.type === 'heading')
    const isHeading =
      !hasMore && (node.type === 'heading' || isNumbered || (text.length < 30 && KNOWLEDGE.test(text)))
    nodes.push(isHeading ? heading(3, text) : node)
  }
  if (!title) nodes.unshift(heading(1, 'BÀI GIẢNG'))
  // A result without anything below it would be an empty slide.
  const told = nodes.filter(
    (node, i) => !(isResult(node) && (!nodes[i + 1] || nodes[i + 1].type === 'heading')),
  )
  return { nodes: told, title: title || 'Bài giảng', activities, removed }
}

/** What comes of a task; in a lecture it stands below it. */
export const isResult = (node: EditorNode): boolean =>
  node.type === 'heading' && nodeText(node) === TASK_RESULT
