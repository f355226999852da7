import type { Mark, Node } from '@tiptap/pm/model'
import type { EditorState, Transaction } from '@tiptap/pm/state'
import { isSameKey, normalizeDsAnswer } from '../../bank/answer'
import type { EditorDoc } from '../../editor/document/types'
import { type ChoiceGroup, choicesAt } from '../../editor/questions/choices'
import { correctAnswerKey } from '../../editor/questions/insertAnswerKey'
import { isStatement, markChoice } from '../../editor/questions/markAnswer'
import { startOf } from '../../editor/questions/outline'
import { questionsOf } from '../../editor/reading/paper'
import { readPaper } from '../../editor/reading/readPaper'
import type { Correction } from './answerMemo'
import { memoKey } from './identity'

const read = (doc: Node) => {
  const json = doc.toJSON() as EditorDoc
  return { json, questions: questionsOf(readPaper(json)) }
}

/**
 * Marks corrected answers in the open exam itself, which also colleagues get: as its teacher marks them. Whatever the
 * exam doesn't say afterwards is left as it was. Answers how many it says now.
 */
export function correctDocument(
  state: EditorState,
  corrections: readonly Correction[],
): { tr: Transaction; count: number } {
  const { questions } = read(state.doc)
  const wanted = new Map(
    corrections.flatMap((correction) => {
      const at = questions.findIndex((question) => memoKey(question) === correction.memo)
      return at >= 0 && questions[at].type === correction.type ? [[at, correction.answer]] : []
    }),
  )
  const done = new Map<number, string>()
  for (const [at, answer] of wanted) {
    const after = read(corrected(state, new Map([...done, [at, answer]])).doc).questions
    const isHeld = questions.every(({ type, answer }, i) =>
      isSameKey(type, after[i]?.answer ?? '', i === at ? wanted.get(at)! : (done.get(i) ?? answer)),
    )
    if (isHeld) done.set(at, answer)
  }
  return { tr: corrected(state, done), count: done.size }
}

/** The exam with these answers, by the places of their questions. */
function corrected({ tr }: EditorState, answers: ReadonlyMap<number, string>): Transaction {
  for (const [at, answer] of answers) {
    const { json, questions } = read(tr.doc)
    const { written, type, answer: before } = questions[at]
    const from = json.content!.indexOf(written[0])
    const blocks = written.map((node) => json.content!.indexOf(node)).filter((i) => i >= 0)
    const pos = startOf(tr.doc, from)
    if (type === 'tn') {
      const group = blocks.map((i) => choicesAt(tr.doc, i, startOf(tr.doc, i))).find(Boolean)
      if (group) moveMark(tr, group, before, answer)
    } else if (type === 'ds') {
      const statements = blocks.filter((i) => isStatement(tr.doc.child(i)))
      for (const [i, mark] of [...normalizeDsAnswer(answer, statements.length)].entries())
        tr.setNodeAttribute(startOf(tr.doc, statements[i]), 'ans', mark)
    } else tr.setNodeAttribute(pos, 'ans', answer)
    correctAnswerKey(tr, pos + 1)
  }
  return tr
}

/** What sets the choice apart that was right until now, such as a line below it, sets the other one apart. */
function moveMark(tr: Transaction, group: ChoiceGroup, before: string, answer: string): void {
  const choiceOf = (letter: string) => group.choices.find((choice) => choice.letter === letter)
  const [old, right] = [choiceOf(before), choiceOf(answer)]
  if (!right) return
  const isMarked = old && swapLooks(tr, old, right)
  if (old) swapLooks(tr, bodyOf(tr.doc, group, old), bodyOf(tr.doc, group, right))
  if (!isMarked) markChoice(tr, group, answer)
}

interface Span {
  from: number
  to: number
}

/** A choice's text behind its label, as far as it stands in the same line. */
function bodyOf(doc: Node, { choices }: ChoiceGroup, { to }: Span): Span {
  const end = doc.resolve(to).end()
  const next = choices.find((other) => other.from >= to && other.from <= end)
  return { from: to, to: next?.from ?? end }
}

/** The marks that all of a text has; null where they change. */
function marksOf(doc: Node, { from, to }: Span): readonly Mark[] | null {
  const found: (readonly Mark[])[] = []
  doc.nodesBetween(from, to, (node) => void (node.isText && node.text!.trim() && found.push(node.marks)))
  const [first] = found
  return first &&
    found.every((marks) => marks.length === first.length && marks.every((one, i) => one.eq(first[i])))
    ? first
    : null
}

/** Gives each of two texts the looks of the other. Answers whether they differed. */
function swapLooks(tr: Transaction, one: Span, other: Span): boolean {
  const [own, others] = [marksOf(tr.doc, one), marksOf(tr.doc, other)]
  if (!own || !others) return false
  const types = new Set([...own, ...others].map(({ type }) => type))
  let isChanged = false
  for (const type of types) {
    const [mark, otherMark] = [type.isInSet(own), type.isInSet(others)]
    if (mark && otherMark?.eq(mark)) continue
    isChanged = true
    for (const [{ from, to }, next] of [
      [one, otherMark],
      [other, mark],
    ] as const) {
      tr.removeMark(from, to, type)
      if (next) tr.addMark(from, to, next)
    }
  }
  return isChanged
}
