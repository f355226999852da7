import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { type Choice, DRAWN, findChoices, findStatements, labelParts, type Span, spell } from './choices'
import type { Cut } from './cuts'
import { ALL_LOOKS, bodyLook, bodyOf, type Look, labelLook, looksIn, PARTLY } from './looks'

/*
 * Nobody can list all ways in which teachers mark what is right. So a choice is taken apart into everything by which it
 * could differ from its neighbours: the looks of its letter and of its text, what stands before the letter, how the label
 * is typed, and what its text begins and ends with. Where such a trait is at one choice of most questions, it is the mark.
 */

/** What a choice has, such as "end (*)" or "letter colour #ff0000", with the pieces of text that show it. */
export type Traits = Map<string, readonly Cut[]>

const MOST_TOKENS = 5
const LONGEST = 90
const TOKENS = /[\p{L}\p{N}]+|[^\p{L}\p{N}\s]/gu

const oneLine = (text: string) => text.replace(/\s+/g, ' ').trim().toLowerCase()

const BEFORE_VERDICT = String.raw`\s*(?:[([{]\s*|[-–—=]{1,9}>\s*|[→⇒:–—]\s*|\s-\s)|(?<=[.;!?])\s+|(?<=\n\s*)`
/** A single letter is one where the text ends or gives its reason. */
const VERDICTS = String.raw`đúng|sai(?!\s+số)|true|false|[ĐSTF](?!\s+(?!vì|do)\p{L})`
/** "→ Đúng vì …", "(Sai …", ". Đúng, …": from there on a text judges and explains. Its group is the verdict. */
const JUDGEMENT = new RegExp(
  String.raw`(?:${BEFORE_VERDICT})(?:(?:phát biểu|ý|câu|đáp án|phương án)(?: này)?\s+)?(${VERDICTS})(?![\p{L}\p{N}])`,
  'giu',
)

/** "… nằm ngang Đúng": the capital letter sets it apart. */
const BARE = /(?<=\S)(?:\s+là)?\s+(Đúng|Sai)\.?\s*$/u

const isTrueWord = (word: string): boolean => /^[đt]/i.test(word)

/** The verdict that ends a choice, with its reason, perhaps in paragraphs of its own. */
function verdictIn(nodes: readonly EditorNode[], choice: Choice): [string, Cut[]][] {
  const spans = bodyOf(choice)
  for (const [i, span] of spans.entries()) {
    const { text, places } = spell(nodes, span)
    // What a text begins with judges it too, but the text itself has to stay.
    const found =
      [...`${i ? '\n' : ''}${text}`.matchAll(JUDGEMENT)].find(
        ({ 1: word, index }) => !/^[đst]$/.test(word) && (i || text.slice(0, index).trim()),
      ) ?? (i ? null : BARE.exec(text))
    if (!found) continue
    const at = Math.max(found.index - (i ? 1 : 0), 0)
    // The tab before the next choice of the line stays.
    const end = places[text.trimEnd().length - 1] + 1
    const cuts = spans
      .slice(i)
      .map(({ path, from, to }, k) => (k ? { path, from, to } : { path, from: places[at] ?? from, to: end }))
    const word = isTrueWord(found[1]) ? 'đúng' : 'sai'
    // Behind an arrow or in brackets nothing else can be meant.
    return [`verdict ${word}`, ...(/[([{>→⇒]/.test(found[0]) ? [`verdict → ${word}`] : [])].map((name) => [
      name,
      cuts,
    ])
  }
  return []
}

/** "A. *" is an operator, "B. N*" a set of numbers; behind "=" a point is still one. */
const isText = (rest: string, piece = '') =>
  (/[\p{L}\p{N}\ufffc]/u.test(rest) && !/^\s*[NZQR]\s*$/.test(rest)) || (piece === '.' && rest.trim() !== '')

/** ") *" takes the end of "5 (N) *" with it; ":)" and ":(" are signs, but "∞)" and "%)" are none. */
const isWhole = (piece: string) =>
  (piece.split(/[([{“]/).length === piece.split(/[)\]}”]/).length && !/^[^([{“]*[)\]}”]/.test(piece)) ||
  /^\s*[^\p{L}\d\s()[\]{}∞%‰°]{1,2}[()[\]{}]$/u.test(piece)

/** Behind "Sai" in "Sai số là 2", behind "-" in "- 5", "-x" and "-AB", behind "√" in "√2", but not behind the tick in "√ Huế". */
const TERM = `[\\d(∞√${DRAWN}]|\\p{L}(?!\\p{L})`
const SIGNED = new RegExp(
  `^\\s*(?:\\p{Lu}\\p{L}[\\p{L} ]*\\n\\s+\\p{Ll}|\\p{L}(?:\\s*[<>=≤≥≠≈]\\n|\\n\\s*[<>=≤≥≠≈])|["‘]\\n|[-–−]\\n\\p{L}|(?:[-–−±<>≤≥≠≈~]|[<>]=)\\n\\s*(?:${TERM})|[-–−+±√]{1,2}\\n(?:${TERM}))`,
  'u',
)
/** The charge of "OH-" and "Fe3+", the unit of "5%", "5 s" and "5 m/s", the end of a quotation. */
const CLOSED = new RegExp(
  `(?:[\\d)\\]${DRAWN}]|\\p{Lu}\\p{Ll}?)\\n[-–−+][.,;]?(?:\\s|$)|(?:\\n\\s*[%‰°”’"']|\\d\\s*\\n\\s*[sđ]|\\p{L}(?:/\\n|\\n/)\\p{L}+)[.,;]?\\s*$`,
  'u',
)

/** Whether a text would say something else without the signs that it begins or ends with. */
const needsSigns = (text: string, at: number) => {
  const parted = `${text.slice(0, at)}\n${text.slice(at)}`
  return SIGNED.test(parted) || CLOSED.test(parted)
}

/** What a text begins with, up to its first formula. */
function addStarts(traits: Traits, nodes: readonly EditorNode[], span: Span): void {
  const { text, places } = spell(nodes, span)
  const start = text.search(/\S/)
  for (const token of [...text.slice(0, LONGEST).split(DRAWN)[0].matchAll(TOKENS)].slice(0, MOST_TOKENS)) {
    const end = token.index + token[0].length
    // Right behind the label the blank stays.
    const blank = start ? /^\s*/.exec(text.slice(end))![0].length : 0
    if (isWhole(text.slice(0, end)) && isText(text.slice(end)) && !needsSigns(text, end))
      traits.set(`start ${oneLine(text.slice(0, end))}`, [
        { path: span.path, from: places[start], to: places[end + blank - 1] + 1 },
      ])
  }
}

/** What it ends with, behind its last formula. */
function addEnds(traits: Traits, nodes: readonly EditorNode[], span: Span, isOnly: boolean): void {
  const { text, places } = spell(nodes, span)
  const skipped = Math.max(text.lastIndexOf(DRAWN) + 1, text.length - LONGEST)
  for (const token of [...text.slice(skipped).matchAll(TOKENS)].slice(-MOST_TOKENS)) {
    const at = text.slice(0, skipped + token.index).trimEnd().length
    if (needsSigns(text, at)) continue
    if (isWhole(text.slice(at)) && (!isOnly || isText(text.slice(0, at), text.slice(at).trim())))
      traits.set(`end ${oneLine(text.slice(at))}`, [
        { path: span.path, from: places[at], to: places[text.trimEnd().length - 1] + 1 },
      ])
  }
}

/** What a question's choice can be told by. */
function traitsOf(nodes: readonly EditorNode[], choice: Choice, looks: readonly Look[]): Traits {
  const traits: Traits = new Map()
  for (const look of looks) {
    const [letter, text] = [labelLook(look, nodes, choice), bodyLook(look, nodes, choice)]
    if (letter) traits.set(`letter ${look} ${letter}`, [])
    if (text && text !== PARTLY) traits.set(`text ${look} ${text}`, [])
  }
  const { before, open, typed, close } = labelParts(nodes, choice)
  const [{ path, from }] = choice.spans
  if (before.trim()) traits.set(`before ${oneLine(before)}`, [{ path, from, to: from + before.length }])
  traits.set(`label ${open}${typed === typed.toLowerCase() ? 'x' : 'X'}${close.replace(/\s/g, '')}`, [])

  const body = bodyOf(choice)
  addStarts(traits, nodes, body[0])
  const last = body.findLast((span) => /\S/.test(spell(nodes, span).text))
  // Below the last choice of a paper there may stand "Chúc các em làm bài tốt!"
  if (last !== body[0]) addEnds(traits, nodes, body[0], true)
  if (last) addEnds(traits, nodes, last, last === body[0])
  for (const [name, cuts] of verdictIn(nodes, choice)) traits.set(name, cuts)
  return traits
}

/** What a question offers: its choices or statements, and by what they can be told. */
export interface Offer {
  choices: Choice[]
  traits: Traits[]
}

const offers = new WeakMap<readonly EditorNode[], Map<QuestionType, Offer>>()

/** The same nodes are asked for it again and again: for the paper's habits, for the answer, for what pupils get. */
export function offeredIn(nodes: readonly EditorNode[], type: QuestionType): Offer {
  const known = offers.get(nodes) ?? new Map<QuestionType, Offer>()
  offers.set(nodes, known)
  let offer = known.get(type)
  if (!offer) {
    const choices =
      type === 'ds' ? findStatements(nodes, type) : type === 'tn' ? findChoices(nodes, type) : []
    const looks = looksIn(nodes, ALL_LOOKS)
    offer = { choices, traits: choices.map((choice) => traitsOf(nodes, choice, looks)) }
    known.set(type, offer)
  }
  return offer
}

const SAYS_TRUE =
  /^\S+ [^\p{L}\d]*(?:(?:đúng|đ|true|t|v|đáp án(?: đúng)?|đ\/?a|chọn|key|ok|(?<=[([]\s*)(?:[1x]|[\d.,]*[1-9]\s*(?:đ|điểm)))(?![\p{L}\d])[^\p{L}\d]*|[+✓✔☑✅√★●◉*]+[^\p{L}\d]*|[:;=]-?\))$/u
const SAYS_FALSE =
  /^\S+ [^\p{L}\d]*(?:(?:sai|s|false|wrong|f|(?<=[([]\s*)0(?:\s*(?:đ|điểm))?)(?![\p{L}\d])[^\p{L}\d]*|[-–✗✘☒☐❌○]+[^\p{L}\d]*|[:;=]-?\()$/u

/** What a word or sign says of a statement; undefined when it says nothing by itself. */
export const saysTrue = (name: string): boolean | undefined =>
  SAYS_TRUE.test(name) ? true : SAYS_FALSE.test(name) ? false : undefined

const VERDICT = '(?:đúng|đ|t|true|correct|đáp án(?: đúng)?|đ\\/?a|chọn|key|sai|s|f|false|wrong)'
const SIGNS = '(?:[*✱✓✔☑✅√★●✗✘☒←]|<[-=]+|\\(\\*\\)|\\[x\\])+'
const IN_SIGNS = `(?:[([{]\\s*|(?:[-–=]+>|<[-–=]+|[→⇒←]|\\/\\/)\\s*)${VERDICT}(?:\\s*[)\\]}])?[.:]?`
const KNOWN = new RegExp(
  `^(?:before (?![-–—.,;:…"'“”_]+$).*|(?:letter|text) (?:underline|highlight|colour) .*|(?:start|end) (?:${SIGNS}|${IN_SIGNS})|start [-=]+>|verdict → .*)$`,
  'u',
)

/** Whether a trait is a mark even where only one question has it. */
export const isKnownMark = (name: string): boolean => KNOWN.test(name)
