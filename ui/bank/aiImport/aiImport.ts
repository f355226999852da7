import { createStore, useStore } from '../../common/store'
import { GRADES_BY_LEVEL, getLevel, getRole } from '../../shell/roles'
import { type AiImportContext, type AiReviewItem, issuesOf, normalizeAiQuestions } from '../ai/aiQuestions'
import { aiQuestionToRecord } from '../ai/aiRecord'
import { parseAiReply } from '../ai/aiReplies'
import { bankPut } from '../bank'
import { type SubjectCode, subjectsForRole } from '../curriculum/curriculum'
import type { BankQuestion } from '../record'
import type { TopicSet } from '../topicSets/topicSets'
import type { PageSource } from './pages/types'

/** What became of a reply. */
export interface ReadReport {
  added: number
  /** The question that the AI would go on with. */
  next: number | null
  errors: string[]
}

/** A document on its way into the bank. */
export interface AiImport {
  /** Of the document; its questions are found by it. */
  name: string
  /** The id of the topic set that the questions belong to; empty for the school programme. */
  set: string
  grades: readonly number[]
  subjects: readonly SubjectCode[]
  pairFiles: boolean
  sources: readonly PageSource[]
  items: readonly AiReviewItem[]
  report: ReadReport | null
}

const firstState = (): AiImport => {
  const role = getRole()
  return {
    name: '',
    set: '',
    grades: role === 'khtn' ? GRADES_BY_LEVEL.thpt : GRADES_BY_LEVEL[getLevel()],
    subjects: subjectsForRole(role).slice(0, 1),
    pairFiles: false,
    sources: [],
    items: [],
    report: null,
  }
}

/** Stays when the dialog is closed: reading and correcting a document takes long. */
export const aiImport = createStore<AiImport>(firstState())

export const useAiImport = <Value>(select: (state: Readonly<AiImport>) => Value): Value =>
  useStore(aiImport, select)

export const beginAnew = (): void => aiImport.set(firstState())

const DEFAULT_NAME = 'Tài liệu nạp bằng AI'
export const nameOf = ({ name }: Pick<AiImport, 'name'>): string => name.trim() || DEFAULT_NAME

export function contextOf(
  { name, set, grades, subjects, pairFiles, sources }: Omit<AiImport, 'items' | 'report'>,
  sets: readonly TopicSet[],
): AiImportContext {
  const own = sets.find(({ id }) => id === set)
  return {
    mode: own ? 'set' : 'vn',
    set: own,
    grades,
    subjects,
    grade: !own && grades.length === 1 ? grades[0] : null,
    source: name.trim() || undefined,
    pairFiles,
    files: sources.map((source) => source.name),
  }
}

/** Two questions may ask the same and differ in their choices alone. */
const wording = ({ stemHtml, options, statements }: AiReviewItem): string =>
  [stemHtml, ...options, ...statements].join('\n')

/** Takes the questions of an AI's reply that aren't there yet. */
export function addReply(text: string, context: AiImportContext): ReadReport {
  const { items, name } = aiImport.get()
  const { questions, source, next, errors } = parseAiReply(text)
  const known = new Set(items.map(wording))
  const fresh = normalizeAiQuestions(questions, context, items.length).filter(
    (item) => !known.has(wording(item)),
  )
  if (!questions.length && !errors.length) errors.push(refusal(text))
  else if (!fresh.length && !errors.length) errors.push('Các câu này đã đọc rồi.')
  const report = { added: fresh.length, next, errors }
  aiImport.set({ items: [...items, ...fresh], report, name: name.trim() ? name : source })
  return report
}

/** An AI that copies nothing says why. */
function refusal(text: string): string {
  const words = text.replace(/\s+/g, ' ').trim()
  const said = words.length > 200 ? `${words.slice(0, 200)}…` : words
  return `Không thấy câu hỏi nào trong câu trả lời của AI: “${said}”`
}

export function changeItem(key: string, change: Partial<AiReviewItem>): void {
  const items = aiImport.get().items.map((item) => {
    if (item.key !== key) return item
    const changed = { ...item, ...change }
    return { ...changed, issues: issuesOf(changed) }
  })
  aiImport.set({ items })
}

export const removeItem = (key: string): void =>
  aiImport.set({ items: aiImport.get().items.filter((item) => item.key !== key) })

/** A question as the bank will hold it. */
export const toRecord = (
  item: AiReviewItem,
  context: AiImportContext,
  name: string,
  now?: number,
): BankQuestion => aiQuestionToRecord(item, context, name, context.set?.lang === 'en' ? 'en' : 'vi', now)

/** Answers under which name the questions stand in the bank now. */
export async function storeQuestions(context: AiImportContext): Promise<{ count: number; name: string }> {
  const { items } = aiImport.get()
  const name = nameOf(aiImport.get())
  const now = Date.now()
  // Each a moment later: the bank keeps their order.
  await bankPut(items.map((item, i) => toRecord(item, context, name, now + i)))
  beginAnew()
  return { count: items.length, name }
}
