import { isInstruction, leadsOver } from '../../editor/reading/instructions'
import { ITEM_NUMBER, QUESTION_LABEL } from './labels'

const NEXT = '\\s*(?:,|và|đến|tới|-|–|&|and|to)\\s*(?:(?:câu|question)\\s*)?\\d+'
const NAMED = `(?:câu|questions?|blanks?)(?:\\s+hỏi)?(?:\\s+(?:số|từ|from))?\\s*(\\d+)(?:${NEXT})*${NEXT.replace('\\d+', '(\\d+)')}`
const SHARED = new RegExp(NAMED, 'iu')
const MENTION = new RegExp(
  `(?:(?<!\\s)\\s+)?(?:(?:để trả lời|trả lời|cho|to answer|for)\\s*)?(?:các\\s+)?${NAMED}`,
  'iu',
)

const EACH_BLANK = /each of the numbered blanks[^.]*/iu
const EACH_QUESTION = /\s+(?:to|in|for) each of the (?:following )?questions[^.]*/iu

const MOST = 6

/** "(13) ______" in a text with gaps. */
const BLANK = /\((\d+)\)\s*__/gu

/** The questions that a text such as "Dùng thông tin sau cho câu 3 và câu 4" stands for. */
export function sharedBy(text: string): { first: number; last: number } | null {
  const [first, last] = (SHARED.exec(text) ?? []).slice(1).map(Number)
  // "Thí sinh trả lời từ câu 1 đến câu 4" is said of a whole part.
  return last > first && last - first < MOST && !/thí sinh/iu.test(text) ? { first, last } : null
}

const SAYS_NOTHING = /^\s*mark\b.*\bthe correct answer to each of the following questions\W*$/iu

/** The last question that an instruction is for, Infinity for all up to the next one, 0 when it can be left out. */
export function instructionFor(text: string): number | null {
  if (!isInstruction(text)) return null
  return SAYS_NOTHING.test(text) ? 0 : (sharedBy(text)?.last ?? Number.POSITIVE_INFINITY)
}

function* textsOf(element: Element): Generator<Text> {
  const texts = element.ownerDocument.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) yield texts.currentNode as Text
}

/** Cuts as many characters off the beginning of an element's text. */
function cutStart(element: Element, length: number): void {
  for (const text of [...textsOf(element)]) {
    const cut = Math.min(length, text.length)
    text.deleteData(0, cut)
    length -= cut
    if (!length) return
  }
}

/**
 * Gives a question the text that it shares with others, between its label and its own words, and tells how many blocks
 * stand there now.
 */
export function insertSharedText(question: Element, shared: readonly Element[], num: number): number {
  const first = question.children[0]
  const text = first?.textContent ?? ''
  const label = (QUESTION_LABEL.exec(text) ?? ITEM_NUMBER.exec(text))?.[0]
  const told = shared.filter((element) => !leadsOver(element.textContent!))
  if (!label || !told.length) return 0
  cutStart(first, label.length + /^\s*/.exec(text.slice(label.length))![0].length)
  const copies = told.map((element) => element.cloneNode(true) as Element)
  // The numbers will be others in the next paper.
  for (const text of textsOf(copies[0]))
    text.data = text.data.replace(EACH_BLANK, 'the blank (?)').replace(EACH_QUESTION, '').replace(MENTION, '')
  for (const text of copies.flatMap((copy) => [...textsOf(copy)]))
    text.data = text.data.replace(BLANK, (_blank, number) => (Number(number) === num ? '(?) __' : '__'))
  const title = question.ownerDocument.createElement('p')
  title.append(question.ownerDocument.createElement('strong'))
  title.children[0].textContent = label.trim()
  first.before(title, ...copies)
  return copies.length
}
