import { docToHtml } from '../editor/document/html'
import { hasContent } from '../editor/document/nodes'
import type { EditorHtml } from '../editor/document/types'
import type { QuestionType } from '../editor/questions/questionType'
import { type PaperHabits, readHabits } from '../editor/reading/habits'
import { judgedStatements, keyFits, trueFalseKey } from '../editor/reading/keys'
import { markedAnswer, withoutAnswerMarks } from '../editor/reading/marks'
import { newQuestion, type Question } from '../editor/reading/paper'
import { partSolutions } from '../editor/reading/partSolutions'
import { getRole } from '../shell/roles'
import { cleanQuestionHtml } from '../word/read/answerMarks'
import { fixMathTypeBaseline } from '../word/read/equationBaselines'
import { postProcessImportedHtml } from '../word/read/postProcess'
import { classifyPaper, guessGradeFromName, subjectsFromName } from './curriculum/classifier'
import { subjectsForRole } from './curriculum/curriculum'
import { takeTrailingAnswer } from './reading/answerLines'
import { nodesIn, takeSolution } from './reading/answerSigns'
import { guessQuestionType, hasFourOptions, levelFromText, listsOptions } from './reading/kinds'
import { ITEM_NUMBER, QUESTION_LABEL } from './reading/labels'
import { splitPapers } from './reading/papers'
import { inUsualForm, openQuestionTable } from './reading/questionTables'
import type { Draft } from './reading/readAnswers'
import { type PaperContent, type QuestionDraft, readPaper } from './reading/readPaper'
import { insertSharedText } from './reading/sharedText'
import { type CleanSolution, cleanSolution } from './reading/solutions'
import { elementText, gather, linesOf, parseHtml, showsMore, spacedText, textWithMath } from './reading/text'
import { type AnswerValue, type BankQuestion, questionHash, SHARED_BELOW } from './record'

/** A question as a file gives it; it becomes a record with an `id` and the time. */
export type ReadQuestion = Omit<BankQuestion, 'id' | 'addedAt'>

/** Among thirty papers "Đề số 11" is the eleventh, whatever its grade. */
const PAPER_NUMBER = /(?<!\p{L})(?:(?:đề|de|số|so|mã|ma|test)[\s._-]*)+\d+/iu

/** The questions of an imported Word file, with their answers and solutions, in the file's order. */
export function splitQuestions(html: EditorHtml, fileName: string): ReadQuestion[] {
  const elements = [...parseHtml(html).children].flatMap(openQuestionTable)
  return splitPapers(elements, fileName).flatMap((paper) => {
    const content = readPaper({ ...paper, elements: inUsualForm(paper.elements) })
    const questions = toQuestions(content, paper.source)
    const grade =
      guessGradeFromName(paper.source.normalize().replace(PAPER_NUMBER, ' ')) ??
      guessGradeFromName(content.preamble)
    const subjects = subjectsFromName(fileName, content.preamble, subjectsForRole(getRole()))
    const topics = classifyPaper(questions, grade, subjects)
    return questions.map((question, i) => ({
      ...question,
      html: cleanQuestionHtml(question.html),
      solution: question.solution && fixMathTypeBaseline(question.solution),
      grade: topics[i].grade,
      chapterId: topics[i].chapterId,
      topicId: topics[i].topicId,
    }))
  })
}

function toQuestions(content: PaperContent, source: string): ReadQuestion[] {
  const used = new Set<Draft>()
  const read = content.questions.flatMap((draft) => {
    const entries = content.entries.filter(
      (entry) =>
        !used.has(entry) &&
        entry.num === draft.num &&
        (!entry.part || !draft.part || entry.part === draft.part),
    )
    const same = content.questions.filter(({ num }) => num === draft.num)
    // Where a question has no solution, that of another part's is left to it.
    const isOthers = ({ part }: Draft) =>
      !draft.part && entries.length < same.length && same.some((other) => other.part && other.part === part)
    const entry = entries.find((entry) => !isOthers(entry))
    if (!draft.solution && entry) used.add(entry)
    return readDraft(draft, draft.solution ? undefined : entry) ?? []
  })
  const asked = read.map(({ container, type, draft }) => newQuestion(nodesIn(container), type, draft.num))
  partSolutions([{ qs: asked }])
  const habits = readHabits(asked)
  return read.map((question, i) => toQuestion(question, asked[i], habits, content, source))
}

const METADATA =
  /^\s*(?:Assessment\b.*\b(?:Domain|Skill|Difficulty)\b|Question ID|ID\s*(?:[:#]\s*)?[\da-f]{6,10}\s*$)/i
const ITEM_ID = /(?:Question\s+)?ID\s*(?:[:#]\s*)?[\da-f]{6,10}/gi

/** Takes the lines out that an item bank puts above a question, and gives the skill that they name. */
function takeMetadata(question: Element): string {
  const texts: string[] = []
  for (const line of [...question.children]) {
    const text = spacedText(line)
    if (text.length >= 400 || !METADATA.test(text)) continue
    texts.push(text.split('Difficulty').at(-1)!)
    line.remove()
  }
  return texts.join(' ').replace(ITEM_ID, '').replace(/\s+/g, ' ').trim()
}

/** Questions with one long text differ in what stands below it: their own words come first. */
function searchText(question: Element, shared: number): string {
  if (!shared) return textWithMath(question)
  const [label, ...blocks] = Array.from(question.children, (block) => block.cloneNode(true) as Element)
  const own = textWithMath(gather([label, ...blocks.slice(shared)]))
  return `${own}${SHARED_BELOW}${textWithMath(gather(blocks.slice(0, shared)))}`
}

const NUMBER_ONLY = /^-?[\d.,/ ]+$/

/** How many blocks of an answer entry only say the question again. */
function countRepeated({ blocks }: Draft, entry: Draft): number {
  const differs = entry.blocks.findIndex(
    (block, i) => !blocks[i] || elementText(block) !== elementText(blocks[i]),
  )
  return differs < 0 ? entry.blocks.length : differs
}

/** A question with what belongs to it, before its answer is looked for. */
interface ReadDraft {
  draft: QuestionDraft
  container: HTMLElement
  type: QuestionType
  /** An essay that may ask for a value. */
  isOpen: boolean
  trailing: AnswerValue
  /** What its answer entry says of the question itself. */
  repeated: HTMLElement
  /** How many blocks it shares with others. */
  shared: number
  solution: readonly Element[]
  metadata: string
}

function readDraft(draft: QuestionDraft, entry: Draft | undefined): ReadDraft | null {
  const repeated = gather(entry?.blocks.splice(0, countRepeated(draft, entry)) ?? [])
  const container = gather(draft.blocks)
  const metadata = takeMetadata(container)
  const trailing = takeTrailingAnswer(container)
  if (wordsOf(container).length < 3 && !showsMore(container)) return null

  const shared = draft.shared ? insertSharedText(container, draft.shared, draft.num) : 0
  let type = draft.part ?? guessQuestionType(spacedText(container))
  if (type === 'tl' && !draft.part && listsOptions(linesOf(container))) type = 'tn'
  const below = takeSolution(container, type, draft.solution)
  const solution = below.length ? below : (entry?.blocks ?? [])
  const isOpen = type === 'tl' && !draft.part
  return { draft, container, type, isOpen, trailing, repeated, shared, solution, metadata }
}

const wordsOf = (container: Element): string =>
  textWithMath(container).replace(QUESTION_LABEL, '').replace(ITEM_NUMBER, '').trim()

const LOST = '<span data-lost-fig="1"></span>'

function toQuestion(
  { draft, container, type: read, isOpen, trailing, repeated, shared, solution: below, metadata }: ReadDraft,
  asked: Question,
  habits: PaperHabits,
  { keys }: PaperContent,
  source: string,
): ReadQuestion {
  let type = read
  const words = wordsOf(container)
  const more = asked.solution.length
    ? parseHtml(docToHtml({ type: 'doc', content: asked.solution })).children
    : []
  const solution = readSolution(gather([...more, ...below]))
  const kind = isOpen ? 'tln' : type
  const signed = markedAnswer(asked.nodes, kind, habits).answer
  const nodes = withoutAnswerMarks(asked.nodes, kind, habits)
  // What the editor doesn't know of a style would still tell.
  const isPlain =
    !asked.solution.length &&
    nodes.every((node, i) => node === asked.nodes[i]) &&
    !/\sstyle="(?!text-align:\s?\w+;?")/.test(container.innerHTML)
  const plain = isPlain ? container.innerHTML : docToHtml({ type: 'doc', content: nodes.filter(hasContent) })
  const lost = container.querySelector('[data-lost-fig]') ? plain.replace(/(?=<\/p>)/, LOST) : plain
  // Behind the text, choices no longer share the line of the question's number.
  const html = shared ? postProcessImportedHtml(lost) : lost
  const shown = parseHtml(html)
  const found = [
    trailing,
    type === 'tl' ? isOpen && keys.tln.get(draft.num) : keys[type].get(draft.num),
    signed,
    type === 'ds' ? solution.statements : solution.answer,
    solution.first,
    repeated.childElementCount ? markedAnswer(nodesIn(repeated), type).answer : '',
  ]
  const answer = found.find((key) => keyFits(type, key)) || undefined
  if (isOpen && answer && NUMBER_ONLY.test(answer)) type = 'tln'
  return {
    html,
    text: searchText(shown, shared).slice(0, 2000),
    type,
    num: draft.num,
    level: levelFromText(spacedText(container)) ?? solution.level,
    answer,
    solution: solution.html,
    source,
    tag: /^\[([a-z][^\]\d]{0,59})\]/i.exec(words)?.[1].trim() ?? (metadata || undefined),
    hash: questionHash(html),
  }
}

interface Solution extends CleanSolution {
  /** What it says of the statements of a true/false question. */
  statements: AnswerValue
  /** The letter that it begins with: "Câu 2. C. Vì …" */
  first?: AnswerValue
}

function readSolution(container: Element): Solution {
  const text = spacedText(container)
  const first = hasFourOptions(text) ? undefined : FIRST_LETTER.exec(text)?.[1]
  return {
    ...cleanSolution(container.innerHTML),
    statements: trueFalseKey(text) || judgedStatements(text),
    first,
  }
}

const FIRST_LETTER = /^(?:câu|bài|question|problem)?\s*\d+\s*(?:[.:)]\s*)?([A-D])\s*[.:)]\s/iu
