import { ANSWER } from '../answers/keys'
import { composed, isTextblock, nodeText, replaceText } from '../document/nodes'
import type { EditorDoc, EditorNode } from '../document/types'
import { openQuestionRows } from './questionRows'

/*
 * A reader of one question can't know what "(D)" behind it means, nor what "Cau 1" is. The neighbours tell: where all
 * have a letter there, and not the same, it is the answer; before "Câu 2" stands the first question.
 */

/** What a line says in a way of its own, and the usual one. */
export interface Rewording {
  line: number
  from: number
  to: number
  text: string
}

/** "Cau 1", "Caau 1.", "Câu1;", "Câ u 1", "Cậu 1.", "Câu hỏi 1:" */
const LABEL =
  /^(\s*)c\s*[aăâáàảãạắằẳẵặấầẩẫậ]{1,2}\s*u(?:\s*(?:hỏi|số))?\s*[.:,]?\s*(\d{1,3})(?!\d|[.,/]\d)(?:\s*[.:;,)\]]+)?(?=\s|\p{L}|$)/iu
const USUAL_LABEL = /^\s*câu\s*\d+\s*(?:[.:)](?![.:;,)\]])|(?=\s|$|\p{L}|\())/iu

function rewordLabels(lines: readonly string[]): Rewording[] {
  const labels = lines.flatMap((text, line) => {
    const found = LABEL.exec(text)
    return found ? [{ line, found, number: Number(found[2]), isUsual: USUAL_LABEL.test(text) }] : []
  })
  return labels.flatMap(({ line, found, number, isUsual }, i) => {
    const [before, next] = [labels[i - 1]?.number, labels[i + 1]?.number]
    const follows = number === 1 || before === number - 1
    const goesOn = next === undefined || next === 1 || next === number + 1
    if (isUsual || labels.length < 2 || !follows || !goesOn) return []
    return [{ line, from: found[1].length, to: found[0].length, text: `Câu ${number}.` }]
  })
}

const QUESTION = /^\s*(?:(?:câu|bài|question)\s*\d+\s*[.:)]?|\d{1,3}\s*[.)])/iu
const FIRST_CHOICE = /^[^\p{L}\d]*A\s*[.):]/iu

const WORDS = `(?:vậy\\s+)?(?:chọn|${ANSWER})(?!\\p{L})\\s*(?:(?:đáp\\s*án|đúng|câu|là)(?!\\p{L})\\s*)*[.:=–-]?\\s*`
const POINTS = '(?:\\(\\s*[\\d.,]+\\s*(?:đ|điểm)\\s*\\)\\s*)?'
const LEVEL = '(?:NB|TH|VDC?)'
/** "(D)", "[Đáp án D]", "[NB-D]", "(D - NB)", "=> D", "– D –", "chọn D", "D" */
const NOTE = `(?<before>(?:[([{</]{1,5}\\s*(?:${LEVEL}\\s*[-–:;,]\\s*)?)?(?:${WORDS})?|[-–=/]{0,9}[>→⇒/–-]\\s*)(?<typed>[A-D])(?<after>(?:\\s*[-–:;,]\\s*${LEVEL}(?=\\s*[)\\]}>]))?[^\\p{L}\\d\\s]*(?:(?<=[–-]\\s*[A-D])\\s*[–-](?=\\s))?)`
const AT_END = new RegExp(`(?<![\\p{L}\\d])${NOTE}\\s*${POINTS}$`, 'iu')
/** Also behind its level: "Câu 1 (NB) (D)". */
const BEHIND_LABEL = new RegExp(`^\\s*(?<level>(?:[([]${LEVEL}[)\\]]\\s*)?)${NOTE}(?=\\s)`, 'iu')

/** "… đi qua điểm A": such a letter is a name. */
const NAMED = /(?:điểm|đỉnh|góc|hình|nhóm|chất|khí|loại|lớp|khối|tỉnh|biến cố|tập(?: hợp)?)\s+$/iu

interface Note extends Rewording {
  letter: string
  /** What stands around the letter, and where; empty behind the question when nothing does. */
  form: string
}

function noteIn(text: string, line: number, place: RegExp, start: number): Note | undefined {
  const own = text.slice(start).trimEnd()
  const found = place.exec(own)
  if (!found) return undefined
  const { level = '', before, typed, after } = found.groups!
  const letter = typed.toUpperCase()
  const end = found.index + found[0].length
  const isBare = !(before + after).trim()
  // Of "Câu 1 [NB-B]." only the point stays.
  const dot = place === BEHIND_LABEL && /\d\s*$/.test(text.slice(0, start)) ? /[.:]?\s*$/.exec(after)![0] : ''
  const isName =
    NAMED.test(own.slice(0, end - typed.length)) || (found.index === 0 && !/^\s+\p{Lu}/u.test(own.slice(end)))
  if ((isBare && isName) || (typed !== letter && !/^[([]/.test(before))) return undefined
  return {
    line,
    from: start + end - found[0].trimStart().length,
    to: start + end,
    letter,
    form: isBare ? '' : `${place === AT_END} ${before}X${after}`.replace(/(?:NB|TH|VDC?)|\s+/g, ' '),
    text: `[${letter}]${dot}${level && ` ${level.trim()}`}`,
  }
}

/** The letters that most questions have at the same place above their choices. */
export function rewordNotes(lines: readonly string[]): Rewording[] {
  const starts = lines.flatMap((text, i) => (QUESTION.test(text) ? i : []))
  const notes = starts.map((start, i) => {
    const own = lines.slice(start, starts[i + 1])
    const choices = own.findIndex((text, k) => k > 0 && FIRST_CHOICE.test(text))
    if (choices < 0) return null
    const last = start + own.findLastIndex((text, k) => k < choices && text.trim())
    const label = QUESTION.exec(lines[start])![0].length
    return [
      noteIn(lines[start], start, BEHIND_LABEL, label),
      noteIn(lines[last], last, AT_END, last === start ? label : 0),
    ].filter((note) => note !== undefined)
  })
  const asked = notes.filter((found) => found !== null)
  const all = asked.flat()
  const isHabit = (form: string) => {
    const alike = all.filter((note) => note.form === form)
    const letters = new Set(alike.map(({ letter }) => letter))
    // "(C)" behind all questions is a graph; a bare "A" may begin a sentence.
    const isTold = letters.size > (form ? 1 : 2)
    return isTold && alike.length >= 3 && alike.length * 2 >= asked.length
  }
  const habits = new Set([...new Set(all.map(({ form }) => form))].filter(isHabit))
  return all.filter(({ form }) => habits.has(form))
}

/** What the lines of an exam say in ways of their own. */
export const rewordingsOf = (lines: readonly string[]): Rewording[] => [
  ...rewordLabels(lines),
  ...rewordNotes(lines),
]

/** The paragraph with its rewordings. */
export const reworded = (node: EditorNode, rewordings: readonly Rewording[]): EditorNode =>
  rewordings
    .toSorted((a, b) => b.from - a.from)
    .reduce((block, { from, to, text }) => {
      const isSame = nodeText(block).slice(from, to) === text
      return isSame ? block : replaceText(block, from, to, text)
    }, node)

/** An exam's blocks with labels and notes as every reader knows them; `find` may look for one of the two alone. */
export function inUsualForm(nodes: readonly EditorNode[], find = rewordingsOf): EditorNode[] {
  const rewordings = find(nodes.map(nodeText))
  return nodes.map((node, i) => {
    const own = isTextblock(node) ? rewordings.filter(({ line }) => line === i) : []
    return own.length ? reworded(node, own) : node
  })
}

/** A document's blocks as all readers of questions take them. */
export const readableNodes = (doc: EditorDoc): EditorNode[] =>
  inUsualForm(openQuestionRows(doc.content ?? []).map(composed))
