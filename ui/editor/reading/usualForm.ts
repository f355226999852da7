import { groupBy } from '../../common/groupBy'
import { readRoman } from '../../common/numbers'
import { composed, isTextblock, nodeText, replaceText, textWithMath } from '../document/nodes'
import type { EditorDoc, EditorNode } from '../document/types'
import { ANSWER, ASKS } from './keys'
import { readPart } from './lines'
import {
  countedLabels,
  EXERCISE_NUMBER,
  FIRST_CHOICE,
  hasExercises,
  PLAIN_LABEL,
  QUESTION_NUMBER,
  SHORT_LABEL,
} from './questionLabels'
import { openQuestionRows } from './questionRows'
import { type Rewording, runOn } from './sections'
import { rewordStatementNotes } from './statementNotes'
import { isMost, QUESTION, rewordValues } from './valueNotes'
import { levelText } from './values'

/*
 * A reader of one question can't know what "(D)" behind it means, nor what "Cau 1" is. The neighbours tell: where all
 * have a letter there, and not the same, it is the answer; before "Câu 2" stands the first question. "Tìm căn bậc hai
 * của 16", with the number on a line of its own, would lose it if it were taken for the answer.
 */

/** "Cau 1", "Caau 1.", "Câu1;", "Câ u 1", "Cậu 1.", "Câu hỏi 1:", "Câu 1. )" */
const LABEL =
  /^(\s*)c\s*[aăâáàảãạắằẳẵặấầẩẫậ]{1,2}\s*u(?:\s*(?:hỏi|số))?\s*[.:,]?\s*(\d{1,3})(?!\d|[.,/]\d)(?:\s*[.:;,)\]/]+(?:\s+\)(?=\s))?)?(?=\s|\p{L}|$)/iu
const USUAL_LABEL = /^\s*câu\s*\d+\s*(?:[.:)](?![.:;,)\]]|\s+\)\s)|(?=\s|$|\p{L}|\())/iu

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

/** Whether a question is asked in the lines below most of these numbers: others count what is told. */
function isAsking(lines: readonly string[], labels: readonly Rewording[]): boolean {
  const asking = labels.filter(({ line }) =>
    lines.slice(line, line + 4).some((text) => ASKS.test(text) || FIRST_CHOICE.test(text)),
  )
  return asking.length * 2 >= labels.length
}

/** "Bài 1/", "Bài 2 –", "Bài 3 Vẽ hình" */
const EXERCISE = /^\s*(?:[Bb]ài|BÀI)\s*(\d{1,2})(?:\s*[.:)](?!\d)|\s*[/–-]+(?=\s)|(?=\s*\(|\s+\p{Lu}))/u
/** "1/ Đặt tính rồi tính" */
const SLASHED_NUMBER = /^\s*(\d{1,2})\s*\/(?=\s)/

/** Rewords labels that count up, each time from 1 on. */
function rewordCounted(lines: readonly string[], label: RegExp, least: number, word: string): Rewording[] {
  const labels = lines.flatMap((text, line) => {
    const found = label.exec(text)
    return found ? [{ line, to: found[0].length, number: Number(found[1]) }] : []
  })
  const isCounted = labels.every(({ number }, i) => number === 1 || number === labels[i - 1]?.number + 1)
  if (labels.length < least || !isCounted) return []
  return labels.flatMap(({ line, to, number }) =>
    EXERCISE_NUMBER.test(lines[line]) ? [] : { line, from: 0, to, text: `${word}${number}.` },
  )
}

/** A solution names fewer lessons than this; as many are exercises. */
const MOST_LESSONS = 5

/** "Bài 1 … Bài 4" behind "Câu 12" are asked too, whatever "Bài 15" names above all questions. */
function rewordLaterExercises(lines: readonly string[]): Rewording[] {
  if (hasExercises(lines)) return []
  const runs: Rewording[][] = []
  let isOpen = false
  let exercise = 0
  let last = 0
  for (const [line, text] of lines.entries()) {
    const question = Number(QUESTION_NUMBER.exec(text)?.[1] ?? 0)
    if (question) {
      // Between questions that count on, a solution names lessons.
      if (isOpen && question === last + 1 && runs.at(-1)!.length < MOST_LESSONS) {
        runs.pop()
        exercise = 0
      }
      last = question
      isOpen = false
    }
    const found = EXERCISE.exec(text)
    const number = Number(found?.[1])
    if (!found || !last || (number !== 1 && number !== exercise + 1)) continue
    if (number === 1 || !isOpen) runs.push([])
    runs.at(-1)!.push({ line, from: 0, to: found[0].length, text: `Câu ${number}.` })
    exercise = number
    isOpen = true
  }
  return runs.filter((run) => run.length > 1).flat()
}

const ANSWERS_ALONE =
  /^\s*(?:hướng dẫn chấm.*|(?:(?:bảng\s+)?đáp án|lời giải|hướng dẫn giải)(?:\s+chi tiết)?\s*[.:]?\s*)$/iu

/** "PHẦN I. LÝ THUYẾT" */
const TOLD = /l[ýí] thuyết|kiến thức|phương pháp|ghi (?:nhớ|chú)|mục tiêu/iu

/** A part may count "1.", "2." or on from "Câu 15", though the questions of the others are called "Câu 1". */
function rewordPlainParts(lines: readonly string[]): Rewording[] {
  if (!lines.some((text) => QUESTION_NUMBER.test(text))) return []
  const parts: { isKnown: boolean; labels: Rewording[] }[] = []
  let last = 0
  for (const [line, text] of lines.entries()) {
    if (ANSWERS_ALONE.test(text)) break
    if (readPart(text, false)) parts.push({ isKnown: TOLD.test(text), labels: [] })
    const part = parts.at(-1)
    const called = QUESTION_NUMBER.exec(text) ?? EXERCISE_NUMBER.exec(text)
    if (called) last = Number(called[1])
    if (!part) continue
    part.isKnown ||= called !== null
    const found = PLAIN_LABEL.exec(text)
    const number = Number(found?.[1])
    if (!found || (number !== last + 1 && (number !== 1 || part.labels.length))) continue
    part.labels.push({ line, from: 0, to: found[0].length, text: `Câu ${number}.` })
    last = number
  }
  return parts.flatMap(({ isKnown, labels }) =>
    isKnown || labels.length < 2 || !isAsking(lines, labels) ? [] : labels,
  )
}

const WORDS = `(?:vậy\\s+)?(?:chọn|${ANSWER})(?!\\p{L})\\s*(?:(?:đáp\\s*án|đúng|câu|là)(?!\\p{L})\\s*)*[.:=–-]?\\s*`
const POINTS = '(?:\\(\\s*[\\d.,]+\\s*(?:đ|điểm)\\s*\\)\\s*)?'
const LEVEL = '(?:NB|TH|VDC?)'
/** "(D)", "[Đáp án D]", "[NB-D]", "[D2.1-TH-D]", "(D - NB)", "…D…", "=> D", "– D –", "chọn D", "D" */
const NOTE = `(?<before>(?:[^\\p{L}\\d\\s]{1,9}\\s*(?:[\\p{L}\\d.]{1,6}\\s*[-–:;,]\\s*){0,3})?(?:${WORDS})?)(?<typed>[A-D])(?<after>(?:\\s*[-–:;,]\\s*${LEVEL}(?=\\s*[)\\]}>]))?(?:\\s(?:đúng|sai)(?=\\s*[)\\]}>]))?[^\\p{L}\\d\\s]*(?:(?<=[–-]\\s*[A-D])\\s*[–-](?=\\s))?)`
const AT_END = new RegExp(`(?<![\\p{L}\\d])${NOTE}\\s*${POINTS}$`, 'iu')
/** Also behind its level: "Câu 1 (NB) (D)". */
const BEHIND_LABEL = new RegExp(`^\\s*(?<level>(?:[([]${LEVEL}[)\\]]\\s*)?)${NOTE}(?=\\s)`, 'iu')

/** "… đi qua điểm A": such a letter is a name. */
const NAMED = /(?:điểm|đỉnh|góc|hình|nhóm|chất|khí|loại|lớp|khối|tỉnh|biến cố|tập(?: hợp)?)\s+$/iu

/** The form of a letter behind "…?", where no sentence goes on. */
const BEHIND_QUESTION = '?'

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
  const isBehind = isBare && place === AT_END && /\?\s*$/.test(own.slice(0, end - typed.length))
  const isAlone = own.trim() === typed
  const isName =
    NAMED.test(own.slice(0, end - typed.length)) ||
    (found.index === 0 && !isAlone && !/^\s+\p{Lu}/u.test(own.slice(end)))
  if ((isBare && isName) || (typed !== letter && !/^[([]/.test(before))) return undefined
  return {
    line,
    from: start + end - found[0].trimStart().length,
    to: start + end,
    letter,
    form: isBehind
      ? BEHIND_QUESTION
      : isBare
        ? ''
        : `${place === AT_END} ${before}X${after}`.replace(/(?:NB|TH|VDC?)|[\d\s]+/g, ' '),
    text: `[${letter}]${dot}${level && ` ${level.trim()}`}`,
  }
}

/** "Bài II (1,5 điểm)", "Câu IV." */
const ROMAN_LABEL = /^(\s*(?:câu|bài)\s*)([IVX]{1,4})(?=\s*(?:[.:)(]|$))/iu

/** Questions of essay exams often have Roman numbers; they count from I on. */
function rewordRoman(lines: readonly string[]): Rewording[] {
  const labels = lines.flatMap((text, line) => {
    const [, word, numeral] = ROMAN_LABEL.exec(text) ?? []
    return numeral ? [{ line, from: word.length, to: word.length + numeral.length, numeral }] : []
  })
  const isCounted = labels.slice(0, 2).every(({ numeral }, i) => readRoman(numeral) === i + 1)
  if (labels.length < 2 || !isCounted) return []
  return labels.flatMap(({ numeral, ...place }) =>
    readRoman(numeral) ? [{ ...place, text: String(readRoman(numeral)) }] : [],
  )
}

/** "❖ Câu 3:", "(VD) Câu 3.", "[Câu 3]"; what stands in brackets before it is kept behind the number. */
const SIGNED_LABEL =
  /^\s*(?:(?<note>[([{]\s*[^()[\]{}]{1,6}\s*[)\]}])|[^\p{L}\d\s([{]{1,3}(?=\s))?\s*[([]?\s*câu\s*(?<number>\d{1,3})(?!\d|[,/]\d)(?:\s*[)\]])?(?:\s*[.:])?/iu

function rewordSigned(lines: readonly string[]): Rewording[] {
  const labels = lines.flatMap((text, line) => {
    const found = /^\s*[^\p{L}\d\s]/u.test(text) ? SIGNED_LABEL.exec(text) : null
    return found ? [{ line, found, number: Number(found.groups!.number) }] : []
  })
  const numbers = lines.map((text) => Number(SIGNED_LABEL.exec(text)?.groups?.number ?? 0))
  return labels.flatMap(({ line, found, number }) => {
    const before = numbers.slice(0, line).findLast(Boolean) ?? 0
    if (number !== 1 && number !== before + 1) return []
    const { note } = found.groups!
    return [{ line, from: 0, to: found[0].length, text: `Câu ${number}.${note ? ` ${note}` : ''}` }]
  })
}

const SLASHED = /(?<=^\s{0,9}|\t|\s{2})([a-d])\s?\/(?=\s)/giu
/** All four in one line need no more than a blank between them. */
const SLASHED_ROW = /^\s*a\s?\/\s.*\sb\s?\/\s.*\sc\s?\/\s.*\sd\s?\/\s/iu

/** "a/ … b/ … c/ …" */
function rewordSlashes(lines: readonly string[]): Rewording[] {
  const labels = lines.flatMap((text, line) =>
    Array.from(
      text.matchAll(SLASHED_ROW.test(text) ? /(?<=^|\s)([a-d])\s?\/(?=\s)/giu : SLASHED),
      ({ 0: label, 1: letter, index }) => ({
        line,
        from: index,
        to: index + label.length,
        text: `${letter}.`,
      }),
    ),
  )
  return /abc/i.test(labels.map(({ text }) => text[0]).join('')) ? labels : []
}

const RINGED = 'ⒶⒷⒸⒹ'
const OWN_CHOICE = /^\s*(?:([A-D])\s?[–—-](?=\s*[^\s–—-])|([Ⓐ-Ⓓ]))/u

const USUAL_CHOICE = /^\s*A\s?[.)]|\sA\s?[.)].*\sB\s?[.)]/u

/** Below or above "A. … B. …" such lines explain the choices, or are what they speak of. */
function hasUsualChoices(lines: readonly string[], from: number): boolean {
  const above = lines.slice(0, from)
  const question = above.slice(
    Math.max(
      0,
      above.findLastIndex((text) => QUESTION.test(text)),
    ),
  )
  const next = lines.slice(from + 4).find((text) => text.trim())
  return [...question, next ?? ''].some((text) => USUAL_CHOICE.test(text))
}

/** "A- …", "B - …", or letters in rings, where all four stand one below the other. */
function rewordChoices(lines: readonly string[]): Rewording[] {
  const labels = lines.map((text) => {
    const [label = '', letter, ringed] = OWN_CHOICE.exec(text) ?? []
    return { length: label.length, letter: letter ?? 'ABCD'[RINGED.indexOf(ringed)] }
  })
  return labels.flatMap(({ letter }, line) => {
    const four = labels.slice(line, line + 4)
    if (letter !== 'A' || four.map((label) => label.letter).join('') !== 'ABCD') return []
    if (hasUsualChoices(lines, line)) return []
    return four.map((label, i) => ({ line: line + i, from: 0, to: label.length, text: `${label.letter}.` }))
  })
}

function rewordShort(lines: readonly string[]): Rewording[] {
  if (lines.some((text) => LABEL.test(text) || QUESTION.test(text))) return []
  const asking = countedLabels(lines, SHORT_LABEL).map(({ line, length, number }) => ({
    line,
    from: 0,
    to: length,
    text: `Câu ${number}.`,
  }))
  if (asking.length || lines.some((text) => EXERCISE.test(text))) return asking
  const counted = rewordCounted(lines, SLASHED_NUMBER, 3, '')
  return isAsking(lines, counted) ? counted : []
}

/** "Question ID 1a2b3c4d" above each question of an item bank, often once more below its skills, and above its answer. */
const ITEM_ID = /^\s*(?:question\s+)?ID\s*[:#]?\s*([\da-f]{6,10})(?!\w)/i

function rewordItemIds(lines: readonly string[]): Rewording[] {
  const found = lines.flatMap((text, line) => {
    const id = ITEM_ID.exec(text)?.[1].toLowerCase()
    return id ? [{ line, id }] : []
  })
  const ids = [...new Set(found.map(({ id }) => id))]
  if (ids.length < 2 || lines.filter((text) => QUESTION.test(text)).length > 1) return []
  return found.flatMap(({ line, id }, i) => {
    const isAsked = found.findIndex((other) => other.id === id) === i
    if (!isAsked && !/\banswer\b/i.test(lines[line])) return []
    const text = isAsked ? `Question ${ids.indexOf(id) + 1}. (ID ${id})` : 'Explanation'
    return { line, from: 0, to: lines[line].length, text }
  })
}

/** Each question's lines, and where among them its choices begin. */
const questionsOf = (lines: readonly string[]) => {
  const starts = lines.flatMap((text, i) => (QUESTION.test(text) ? i : []))
  return starts.map((start, i) => {
    const own = lines.slice(start, starts[i + 1])
    // "(A)" above "A. …" is a note.
    const isFirst = (k: number) => k > 0 && FIRST_CHOICE.test(own[k] ?? '')
    return { start, own, choices: own.findIndex((_, k) => isFirst(k) && !isFirst(k + 1)) }
  })
}

/** The letters that most questions have at the same place above their choices. */
function rewordLetters(lines: readonly string[]): Rewording[] {
  const notes = questionsOf(lines).map(({ start, own, choices }) => {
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
    // Some questions end with a question mark, some don't.
    const bare = all.filter((note) => !note.form || note.form === BEHIND_QUESTION)
    const isBare = (!form || form === BEHIND_QUESTION) && new Set(bare.map(({ letter }) => letter)).size > 2
    if (isBare && isMost(bare.length, asked.length)) return true
    if (form === BEHIND_QUESTION) return isMost(alike.length, asked.length)
    const letters = new Set(alike.map(({ letter }) => letter))
    // "(C)" behind all questions is a graph; a bare "A" may begin a sentence.
    const isTold = letters.size > (form ? 1 : 2)
    return isTold && alike.length >= 3 && alike.length * 2 >= asked.length
  }
  const habits = new Set([...new Set(all.map(({ form }) => form))].filter(isHabit))
  return all.filter(({ form }) => habits.has(form))
}

/** What most questions of an exam say of their answers at the same place. */
const rewordNotes = (lines: readonly string[], whole: readonly string[]): Rewording[] => [
  ...rewordLetters(lines),
  ...rewordValues(lines, whole),
  ...rewordStatementNotes(lines),
]

/** What the lines of an exam say in ways of their own; `whole` has their formulas too. */
const rewordingsOf = (lines: readonly string[], whole: readonly string[]): Rewording[] => [
  ...runOn(lines),
  ...rewordLabels(lines),
  ...rewordCounted(lines, EXERCISE, 2, 'Bài '),
  ...rewordLaterExercises(lines),
  ...rewordPlainParts(lines),
  ...rewordRoman(lines),
  ...rewordSigned(lines),
  ...rewordShort(lines),
  ...rewordSlashes(lines),
  ...rewordChoices(lines),
  ...rewordItemIds(lines),
  ...rewordNotes(lines, whole),
]

/** The block with a part of its text changed; in a table the cell that holds it. */
function changed(node: EditorNode, { from, to, text }: Omit<Rewording, 'line'>): EditorNode {
  if (isTextblock(node)) return replaceText(node, from, to, text)
  let start = 0
  const content = node.content?.map((child) => {
    const [at, length] = [start, nodeText(child).length]
    // A blank parts the texts of blocks and cells.
    start += length + 1
    return from >= at && to <= at + length ? changed(child, { from: from - at, to: to - at, text }) : child
  })
  return { ...node, content }
}

/** The block with its rewordings. */
const reworded = (node: EditorNode, rewordings: readonly Rewording[]): EditorNode =>
  rewordings
    .toSorted((a, b) => b.from - a.from)
    .reduce((block, rewording) => {
      const isSame = nodeText(block).slice(rewording.from, rewording.to) === rewording.text
      return isSame ? block : changed(block, rewording)
    }, node)

/** An exam's blocks with labels and notes as every reader knows them. */
export function inUsualForm(nodes: readonly EditorNode[]): EditorNode[] {
  const rewordings = groupBy(
    rewordingsOf(
      nodes.map(levelText),
      nodes.map((node) => textWithMath(node)),
    ),
    ({ line }) => line,
  )
  return nodes.map((node, i) => reworded(node, rewordings.get(i) ?? []))
}

/** A document's blocks as all readers of questions take them. */
export const readableNodes = (doc: EditorDoc): EditorNode[] =>
  inUsualForm(openQuestionRows(doc.content ?? []).map(composed))
