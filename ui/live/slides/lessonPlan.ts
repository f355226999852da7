import { TASK_RESULT } from '../../editor/answers/headings'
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

/** What a class sees of a lesson plan: its title, the activities and their content. */
export interface Lecture {
  nodes: EditorNode[]
  title: string
  /** How many activities it has, and how many pieces for teachers alone were left out. */
  activities: number
  removed: number
}

const word = (words: string) => `(?:${words})(?!\\p{L})`
const STAGES: [RegExp, string][] = [
  [/mở đầu|khởi động|xác định (?:vấn đề|nhiệm vụ)/iu, 'MỞ ĐẦU'],
  [/hình thành|khám phá|kiến thức mới/iu, 'HÌNH THÀNH KIẾN THỨC'],
  [/luyện tập|thực hành|củng cố/iu, 'LUYỆN TẬP'],
  [/vận dụng|tìm tòi|mở rộng/iu, 'VẬN DỤNG'],
  [/tổng kết|dặn dò|hướng dẫn về nhà/iu, 'TỔNG KẾT – DẶN DÒ'],
]
const ANY_STAGE = STAGES.map(([{ source }]) => source).join('|')

const NUMERAL = '(?:[IVX]+|\\d{1,2}|[A-D])\\s*[.)]\\s*'
/** "2. Hoạt động 2: Hình thành kiến thức mới (15 phút)" */
const ACTIVITY = new RegExp(
  `^\\s*(?:${NUMERAL})?(?:hoạt động|hđ)\\s*(\\d+(?:\\.\\d+)*)?\\s*[:.–)-]?\\s*(${ANY_STAGE})?`,
  'iu',
)
const STAGE = new RegExp(
  `^\\s*(?:${NUMERAL})?(?:tiết\\s*\\d+\\s*[:.]?\\s*)?(?:${ANY_STAGE})\\s*(?:[:.(]|$)`,
  'iu',
)
const ADMIN_SECTION = new RegExp(
  `^\\s*(?:[IVX]+|\\d{1,2})\\s*[.)]\\s*(?:${word(
    'mục tiêu|yêu cầu cần đạt|thiết bị|chuẩn bị|phương pháp(?=\\s*(?:$|:|và|dạy|giảng))|điều chỉnh|rút kinh nghiệm|(?:về )?(?:kiến thức|năng lực|phẩm chất|kĩ năng|kỹ năng)(?=\\s*(?:$|[:,]))',
  )})`,
  'iu',
)
const PROCESS =
  /^\s*(?:(?:[IVX]+|\d+)\s*[.)]?\s*)?(?:các hoạt động dạy|tiến trình\s+(?:dạy|bài|lên|tiết|tổ chức))/iu
const END_SECTION = /^\s*(?:[IVX]+|\d+)\s*[.)]\s*(?:điều chỉnh|rút kinh nghiệm|phụ lục|hồ sơ dạy học)/iu
const SUBITEM = new RegExp(
  `^\\s*[a-d]\\s*[).]\\s*(${word(
    'mục tiêu|nội dung|sản phẩm|tổ chức thực hiện|tổ chức hoạt động|cách thức tổ chức',
  )})(?:[^:]{0,40}:)?\\s*`,
  'iu',
)
/** "Bước 1: Chuyển giao nhiệm vụ"; the steps of a method are what is taught. */
const PROCEDURE = new RegExp(
  `^\\s*[-–*+•]?\\s*(?:bước\\s*\\d+\\s*[:.)–-]?\\s*)?(?:(?:thực hiện|báo cáo|kết luận)(?:[, ]+(?:nhiệm vụ|thảo luận|nhận định|kết quả)|\\s*[:.]?$)|(?:(?:gv|giáo viên)\\s*)?${word(
    'giao|chuyển giao|yêu cầu|tổ chức|nhận xét|chốt|đánh giá',
  )}|(?:gv|giáo viên)(?!\\p{L})|(?:hs|học sinh)\\s*(?:suy nghĩ|thực hiện|báo cáo|trình bày|thảo luận|nhận nhiệm vụ|lắng nghe|trả lời|ghi))`,
  'iu',
)
const ADMIN_LINE =
  /^\s*(?:trường|tổ\s*:|tổ chuyên môn|họ (?:và )?tên (?:giáo viên|gv)|giáo viên\s*:|ngày (?:soạn|dạy)|tiết\s*(?:ppct|theo|thứ)|thời gian thực hiện|môn học|lớp\s*:|số tiết|kế hoạch bài dạy|cộng hòa|độc lập)/iu
const TITLE = /^\s*(?:bài\s*\d|chủ đề|chuyên đề|tên bài|bài dạy|§\s*\d|tiết\s*\d+\s*[:.–-])/iu
const TITLE_WORDS = /^\s*(?:tên bài(?: dạy)?|bài dạy)\s*[:.]\s*/iu
const KNOWLEDGE = new RegExp(
  `^\\s*(?:\\d+\\s*[.)]\\s*)?${word(
    'định nghĩa|định lí|định lý|tính chất|hệ quả|chú ý|nhận xét|quy tắc|công thức|kết luận|ghi nhớ|tổng kết|phương pháp giải|cách giải',
  )}`,
  'iu',
)
const TASK = /^\s*(?:(?:câu|bài|ví dụ|luyện tập|hđ|vd)\s*\d|phiếu học tập|nhiệm vụ\s*\d)/iu

/** "Câu trả lời của HS.", "Phiếu học tập đã hoàn thành.", "HS làm các bài tập sau:" name something and don't tell it. */
const NAMES_ONLY = new RegExp(
  `^\\s*(?:(?:các\\s+)?(?:${word(
    'câu trả lời|bài (?:làm|viết|giải|trình bày)|lời giải|phần trình bày|phiếu (?:học tập|trả lời)|kết quả|sản phẩm|vở ghi',
  )})[^:;=]*(?:${word('hs|học sinh|các nhóm|nhóm|hoàn thành')})(?!\\s+là(?!\\p{L}))[^:;,=\\d]*[.:]?|(?:hs|học sinh)(?!\\p{L})[^.?;]*sau\\s*:?)\\s*$`,
  'iu',
)
const DURATION = /\s*\(\s*(?:khoảng\s*)?\d+\s*(?:phút|['’′])\s*\)/iu

/** Whether a document is a plan for a lesson, with everything that only its teacher reads. */
export function isLessonPlan(nodes: readonly EditorNode[]): boolean {
  const lines = nodes.flatMap((_, i) => textblocksAt(nodes, [i]).map((path) => lineOf(nodeAt(nodes, path))))
  const count = (pattern: RegExp) => lines.filter((line) => line.length < 160 && pattern.test(line)).length
  const activities = lines.filter((line) => activityHeading(line, 1)).length
  return (activities > 1 || count(PROCESS) > 0) && count(SUBITEM) + count(ADMIN_SECTION) > 1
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

/** The heading of an activity; undefined for other lines. */
function activityHeading(text: string, count: number): string | undefined {
  const activity = ACTIVITY.exec(text)
  if (text.length >= 160 || !(activity ?? STAGE.test(text))) return undefined
  const stage = STAGES.find(([words]) => words.test(text))?.[1]
  // "Hoạt động nhóm: thảo luận" is a way to work.
  if (activity && !activity[1] && !activity[2]) return undefined
  if (!stage) return activity?.[1] ? text.toUpperCase() : undefined
  const rest = activity
    ? text
        .slice(activity[0].length)
        .replace(DURATION, '')
        .replace(/^[\s:.)–/-]+/, '')
        .replace(/^(?:kiến thức(?: mới)?|bài mới|vấn đề)$/iu, '')
        .trim()
    : ''
  const isNew = rest && !STAGES.some(([words]) => words.test(rest))
  return `HOẠT ĐỘNG ${count}. ${stage}${isNew ? ` – ${rest}` : ''}`
}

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
  const cut = () => {
    removed++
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
      const isPart = /^\D*\d+\.\d/.test(text)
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
      if (/sản phẩm/iu.test(item[1])) nodes.push(heading(3, TASK_RESULT))
      const own = SUBITEM.exec(nodeText(node))
      const rest = own ? replaceText(node, 0, own[0].length, '') : node
      if (hasContent(rest) && (hasMore || !NAMES_ONLY.test(lineOf(rest)))) nodes.push(rest)
      continue
    }
    if (isProduct) isKept = true
    if (!isKept && !TASK.test(text) && !KNOWLEDGE.test(text)) {
      cut()
      continue
    }
    isKept = true
    if (PROCEDURE.test(text) && text.length < 220 && !hasMore) {
      cut()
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
