import { QUESTION_LABEL } from './labels'

const NEXT = '\\s*(?:,|và|đến|tới|-|–|&|and|to)\\s*(?:(?:câu|question)\\s*)?\\d+'
const NAMED = `(?:câu|questions?)(?:\\s+hỏi)?(?:\\s+(?:số|từ|from))?\\s*(\\d+)(?:${NEXT})*${NEXT.replace('\\d+', '(\\d+)')}`
const SHARED = new RegExp(NAMED, 'iu')
const MENTION = new RegExp(
  `(?:(?<!\\s)\\s+)?(?:(?:để trả lời|trả lời|cho|to answer|for)\\s*)?(?:các\\s+)?${NAMED}`,
  'iu',
)

const MOST = 6

/** The questions that a text such as "Dùng thông tin sau cho câu 3 và câu 4" stands for. */
export function sharedBy(text: string): { first: number; last: number } | null {
  const [first, last] = (SHARED.exec(text) ?? []).slice(1).map(Number)
  // "Thí sinh trả lời từ câu 1 đến câu 4" is said of a whole part.
  return last > first && last - first < MOST && !/thí sinh/iu.test(text) ? { first, last } : null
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

/** Gives a question the text that it shares with others, between its label and its own words. */
export function insertSharedText(question: Element, shared: readonly Element[]): void {
  const first = question.children[0]
  const label = QUESTION_LABEL.exec(first?.textContent ?? '')?.[0]
  if (!label) return
  cutStart(first, label.length)
  const copies = shared.map((element) => element.cloneNode(true) as Element)
  // The numbers will be others in the next paper.
  for (const text of textsOf(copies[0])) text.data = text.data.replace(MENTION, '')
  const title = question.ownerDocument.createElement('p')
  title.append(question.ownerDocument.createElement('strong'))
  title.children[0].textContent = label.trim()
  first.before(title, ...copies)
}
