import { cutAt, mapNodes, nodeAt, replaceAt, replaceText, walk, withText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { answerStringOf } from './answerStringOf'
import { type Choice, findChoices, findStatements, labelParts, SIGN_IN_LABEL } from './choices'
import { filledGap } from './choiceWords'
import { type Typed, withoutCuts } from './cuts'
import { type Habits, NO_HABITS, type PaperHabits, statementHabits } from './habits'
import { typedInLines } from './lineAnswers'
import {
  ALL_LOOKS,
  bodyLook,
  bodyOf,
  changeSpan,
  inlineOf,
  isRed,
  type Look,
  labelLook,
  looksIn,
  mostUsual,
  outstanding,
  PARTLY,
  TELLING,
  withLook,
} from './looks'
import { boxedValue, tickedStatements, withoutTicks } from './tickedTable'
import { offeredIn } from './traits'
import { habitual, judgedByArrows, typedBeside } from './typedMarks'

const isKey = (node: EditorNode) => node.marks?.some(({ type }) => type === 'ansKey') ?? false

/** What the marks of a question say. */
interface MarkedAnswer {
  /** Empty when nothing is marked, or not clearly. */
  answer: string
  /** What the marks could mean when they aren't clear: the letters of the choices, or several answers. */
  unclear: string[]
}

const clearly = (found: readonly string[]): MarkedAnswer => {
  const answers = [...new Set(found)]
  return answers.length === 1 ? { answer: answers[0], unclear: [] } : { answer: '', unclear: answers.sort() }
}

/** Which choice is marked: by the editor, else by its label or all its text, and no other one. */
function markedChoice(nodes: readonly EditorNode[], habits: Habits): MarkedAnswer {
  const { choices } = offeredIn(nodes, 'tn')
  const keyed = choices.filter(({ spans }) => spans.some((span) => inlineOf(nodes, span).some(isKey)))
  if (keyed.length) return clearly(keyed.map(({ letter }) => letter))
  for (const node of walk(nodes)) {
    const letter = isKey(node) && /[A-D]/.exec(node.text ?? '')
    if (letter) return clearly([letter[0]])
  }
  const letters = typedIn(nodes, 'tn', habits).flatMap(({ answers }) => answers)
  // "[B]" and "Ⓑ" among "A."; round brackets are a slip.
  const enclosed = choices.map((choice) => {
    const { open, typed } = labelParts(nodes, choice)
    return /[Ⓐ-ⓩ]/.test(typed) ? typed : open.replace('(', '')
  })
  const opened = outstanding(enclosed)
  letters.push(...opened.map((i) => choices[i].letter))
  let isClear = true
  for (const look of looksIn(nodes, TELLING)) {
    const bodies = choices.map((choice) => bodyLook(look, nodes, choice))
    // Where Word numbers the choices, their letters look like the end of the line: bold ones say nothing.
    const isBold = look === 'bold'
    const labelled = isBold ? [] : outstanding(choices.map((choice) => labelLook(look, nodes, choice)))
    const told = outstanding(bodies).filter((i) => !isBold || bodies[i] !== PARTLY)
    letters.push(...[...labelled, ...told].map((i) => choices[i].letter))
    isClear &&= told.every((i) => bodies[i] !== PARTLY || labelled.includes(i))
  }
  const found = clearly(letters)
  return isClear ? found : { answer: '', unclear: [...new Set(letters)].sort() }
}

/** The marks "ĐSĐS" of a question whose statements differ in looks, or by what stands beside them. */
function markedStatements(nodes: readonly EditorNode[], habits: Habits): MarkedAnswer {
  const ticked = tickedStatements(nodes)
  const typed = typedIn(nodes, 'ds', habits).flatMap(({ answers }) => answers)
  return clearly([...typed, ...(ticked ? [ticked] : [])])
}

const typings = new WeakMap<readonly EditorNode[], { type: QuestionType; habits: Habits; typed: Typed[] }>()

/** What is typed beside the choices, and what ends the lines. First the answer is read from it, then it is cut out. */
function typedIn(nodes: readonly EditorNode[], type: QuestionType, habits: Habits): Typed[] {
  const known = typings.get(nodes)
  if (known?.type === type && known.habits === habits) return known.typed
  const { choices, traits } = offeredIn(nodes, type)
  // A question that is read alone is a paper of one.
  const own = type === 'ds' && !habits.size ? statementHabits([traits], [], habits).ds : habits
  const typed = [
    habitual(type, choices, traits, own),
    ...(type === 'tn' ? [typedBeside(nodes, choices, traits), filledGap(nodes, choices)] : []),
    ...(type === 'ds' ? [judgedByArrows(traits)] : []),
    typedInLines(nodes, type),
  ]
  typings.set(nodes, { type, habits, typed })
  return typed
}

const habitsOf = (type: QuestionType, { tn, ds }: PaperHabits): Habits => (type === 'ds' ? ds : tn)

/** The answer that a question shows: in the editor's boxes, by the look of its choices or by what is typed there. */
export function markedAnswer(
  nodes: readonly EditorNode[],
  type: QuestionType,
  habits: PaperHabits = NO_HABITS,
): MarkedAnswer {
  if (type === 'tn') return markedChoice(nodes, habits.tn)
  const boxed = answerStringOf(nodes, type)
  if (boxed || type === 'tl') return clearly(boxed ? [boxed] : [])
  if (type === 'ds') return markedStatements(nodes, habits.ds)
  const typed = typedInLines(nodes, type).answers
  return clearly([...typed, boxedValue(nodes)].filter(Boolean))
}

/** The look that all labels can have without telling anything: the most usual one, but not that of an answer. */
function plainLook(look: Look, values: readonly string[]): string {
  if (look === 'underline' || look === 'highlight') return ''
  return mostUsual(values.filter((value) => look !== 'colour' || !isRed(value)))
}

/** The choices with one look taken off wherever it tells them apart. */
function levelLook(
  nodes: readonly EditorNode[],
  choices: readonly Choice[],
  look: Look,
  isHabit: boolean,
): EditorNode[] {
  const labels = choices.map((choice) => labelLook(look, nodes, choice))
  const bodies = choices.map((choice) => bodyLook(look, nodes, choice))
  // Where three are struck out or grey, the fourth is right.
  const isTelling = isHabit || TELLING.includes(look) || look === 'grey' || look === 'strike'
  // All four statements can be true.
  const isAllTrue =
    TELLING.includes(look) &&
    look !== 'bold' &&
    /[a-d]/.test(choices[0].letter) &&
    [labels, bodies].some((values) => values.every((value) => value && value !== PARTLY))
  const isLabelled = isHabit || new Set(labels).size > 1 || isAllTrue
  const isUneven = new Set(bodies).size > 1 || isAllTrue
  // Of statements most can be true: what most have would tell.
  const usual = isHabit || /[a-d]/.test(choices[0].letter) ? '' : plainLook(look, labels)
  const isTold = bodies.map((value, i) => {
    // An underlined blank or point is seen too.
    if (!value) return isTelling
    if (isHabit) return value !== PARTLY
    if (!isUneven) return false
    // A font or an italic name belongs to the text, unless it was set together with the label.
    if (!isTelling) return value !== PARTLY && outstanding(labels).includes(i)
    if (mostUsual(bodies) === PARTLY) return false
    return value !== PARTLY || (look !== 'bold' && !bodies.every(Boolean))
  })
  return choices.reduce<EditorNode[]>(
    (all, choice, i) => {
      const cleared = (isTold[i] ? bodyOf(choice) : []).reduce(
        (changed, span) => changeSpan(changed, span, (node) => withLook(look, node, '')),
        all,
      )
      const label = { ...choice.spans[0], to: choice.labelEnd }
      return isLabelled ? changeSpan(cleared, label, (node) => withLook(look, node, usual)) : cleared
    },
    [...nodes],
  )
}

/** Labels of one form: "(B)" among "A." tells as much as a colour. A mistyped letter gets right. */
function levelLabels(
  nodes: readonly EditorNode[],
  choices: readonly Choice[],
  type: QuestionType,
): readonly EditorNode[] {
  const labels = choices.map((choice) => labelParts(nodes, choice))
  const forms = labels.map(({ open, close }) => `${open}|${close.replace(SIGN_IN_LABEL, '')}`)
  // Of statements any number can be true: which form most of them have would tell.
  const isUneven = type === 'ds' && new Set(forms).size > 1
  const usual = isUneven ? '|)' : mostUsual(forms)
  const isOdd = isUneven || forms.filter((form) => form !== usual).length === 1
  const small = labels.filter(({ typed }) => typed === typed.toLowerCase()).length
  const isSmall = type === 'ds' ? small > 0 : small * 2 > labels.length
  // From the last one on, so that the places of those before stay as they were.
  return choices.reduceRight<readonly EditorNode[]>((all, { letter, spans: [{ path }], labelEnd }, i) => {
    const { open: typedOpen, typed, close: typedClose } = labels[i]
    const [open, close] = (isOdd ? usual : forms[i]).split('|')
    const own = isSmall ? letter.toLowerCase() : letter
    const text = typedOpen + typed + typedClose.trimEnd()
    const right = `${open}${own}${close}`
    if (right === text) return all
    const end = labelEnd - (typedClose.length - typedClose.trimEnd().length)
    return replaceAt(all, path, replaceText(nodeAt(all, path), end - text.length, end, right))
  }, nodes)
}

/** What stands between a choice's label and its text, with the places of it. */
function gapOf(nodes: readonly EditorNode[], { spans: [{ path, to }], labelEnd }: Choice) {
  const block = nodeAt(nodes, path)
  const [before, body, after] = cutAt(block, labelEnd, Math.max(to, labelEnd + 1))
  const first = body.findIndex((node) => node.text === undefined || node.text.trim())
  const blank = /^\s*/.exec(body[first]?.text ?? '')![0]
  return {
    block,
    before,
    blanks: body.slice(0, Math.max(first, 0)),
    blank,
    rest: body.slice(Math.max(first, 0)),
    after,
  }
}

/** Choices in paragraphs or cells of their own, with the same blanks and in the same place on the page. */
function levelBlocks(nodes: readonly EditorNode[], choices: readonly Choice[]): readonly EditorNode[] {
  const own = choices.filter(({ place }) => place)
  const gaps = own.map((choice) => gapOf(nodes, choice))
  const textOfGap = ({ blanks, blank }: (typeof gaps)[number]) =>
    blanks.map(({ text }) => text).join('') + blank
  const isEven = new Set(gaps.map(textOfGap)).size < 2
  const usual = isEven && gaps.length ? textOfGap(gaps[0]) : ' '
  const attributes = gaps.map(({ block }) => JSON.stringify(block.attrs ?? {}))
  const usualAttributes = JSON.parse(mostUsual(attributes) || '{}')
  const isOdd = attributes.filter((value) => value !== mostUsual(attributes)).length === 1
  return own.reduce<readonly EditorNode[]>((all, { spans: [{ path }] }, i) => {
    const { block, before, rest, after } = gaps[i]
    const [first, ...others] = rest
    const hasGap = textOfGap(gaps[i]) === usual
    const body =
      hasGap || !first
        ? (nodeAt(all, path).content ?? [])
        : [
            ...before,
            ...withText({ type: 'text' }, usual),
            ...(first.text === undefined ? [first] : withText(first, first.text.trimStart())),
            ...others,
            ...after,
          ]
    const last = body.at(-1)
    const content =
      last?.text && /\s$/.test(last.text)
        ? [...body.slice(0, -1), ...withText(last, last.text.trimEnd())]
        : body
    if (content === block.content && !isOdd) return all
    return replaceAt(all, path, {
      ...block,
      content,
      ...(isOdd && { attrs: { ...block.attrs, ...usualAttributes } }),
    })
  }, nodes)
}

const withoutBoxes = (node: EditorNode): EditorNode =>
  mapNodes(node, (child) => {
    const plain = isKey(child)
      ? { ...child, marks: child.marks!.filter(({ type }) => type !== 'ansKey') }
      : child
    return plain.attrs?.ans == null ? plain : { ...plain, attrs: { ...plain.attrs, ans: null } }
  })

/** What is typed beside choices and at the ends of lines is cut out. Behind "(đáp án)*" there is another mark then. */
function withoutTyped(
  question: readonly EditorNode[],
  type: QuestionType,
  habits: Habits,
): readonly EditorNode[] {
  let nodes = question
  for (let i = 0; i < 3; i++) {
    const cuts = typedIn(nodes, type, habits).flatMap((typed) => typed.cuts)
    if (!cuts.length) break
    nodes = withoutCuts(nodes, cuts)
  }
  return nodes
}

/** The question as pupils see it: nothing tells the answer. */
export function withoutAnswerMarks(
  question: readonly EditorNode[],
  type: QuestionType | null = null,
  habits: PaperHabits = NO_HABITS,
): EditorNode[] {
  const given = type ?? (findChoices(question).length ? 'tn' : 'ds')
  const own = habitsOf(given, habits)
  const nodes = withoutTyped(question, given, own).map(withoutTicks).map(withoutBoxes)
  const offered = given === 'ds' ? findStatements(nodes, given) : findChoices(nodes, type)
  const formed = levelLabels(nodes, offered, given)
  const labelled = levelBlocks(
    formed,
    given === 'ds' ? findStatements(formed, given) : given === 'tn' ? findChoices(formed, given) : [],
  )
  const isHabit = (look: Look) => [...own.keys()].some((name) => name.split(' ')[1] === look)
  let levelled = [...labelled]
  for (const choices of [findChoices(labelled, type), findStatements(labelled, type)])
    for (const look of choices.length ? looksIn(labelled, ALL_LOOKS) : [])
      levelled = levelLook(levelled, choices, look, isHabit(look))
  return levelled
}

const KEY = { type: 'ansKey' }

/** The question with its right choice marked as the editor does, by the letter alone or with its point; null without such a choice. */
export function withMarkedChoice(
  nodes: readonly EditorNode[],
  answer: string,
  isWhole = true,
): EditorNode[] | null {
  const choice = findChoices(nodes, 'tn').find(({ letter }) => letter === answer)
  if (!choice) return null
  const { before, open, typed, close } = labelParts(nodes, choice)
  const [{ path, from }] = choice.spans
  const start = from + before.length + (isWhole ? 0 : open.length)
  const end = isWhole ? start + (open + typed + close).trimEnd().length : start + 1
  return changeSpan(nodes, { path, from: start, to: end }, (node) => ({
    ...node,
    marks: [...(node.marks ?? []), KEY],
  }))
}
