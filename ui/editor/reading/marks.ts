import { mapNodes, nodeAt, nodeText, replaceAt, replaceText, walk } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { answerStringOf } from './answerStringOf'
import { type Choice, findChoices, findStatements, readLabel } from './choices'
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
import { typedAnswers, withoutTypedMarks } from './typedMarks'

const isKey = (node: EditorNode) => node.marks?.some(({ type }) => type === 'ansKey') ?? false

/** What the marks of a question say. */
export interface MarkedAnswer {
  /** Empty when nothing is marked, or not clearly. */
  answer: string
  /** What the marks could mean when they aren't clear: the letters of the choices, or several answers. */
  unclear: string[]
}

const clearly = (found: readonly string[]): MarkedAnswer => {
  const answers = [...new Set(found)]
  return answers.length === 1 ? { answer: answers[0], unclear: [] } : { answer: '', unclear: answers.sort() }
}

/** How a choice's label is typed. */
function labelForm(nodes: readonly EditorNode[], { spans: [{ path, from }], labelEnd }: Choice) {
  const text = nodeText(nodeAt(nodes, path)).slice(from, labelEnd)
  const { open, close, letter: typed } = readLabel(text)!
  return { text: text.trimStart(), open, close, typed }
}

/** Which choice is marked: by the editor, else by its label or all its text, and no other one. */
function markedChoice(nodes: readonly EditorNode[]): MarkedAnswer {
  const choices = findChoices(nodes, 'tn')
  const keyed = choices.filter(({ spans }) => spans.some((span) => inlineOf(nodes, span).some(isKey)))
  if (keyed.length) return clearly(keyed.map(({ letter }) => letter))
  for (const node of walk(nodes)) {
    const letter = isKey(node) && /[A-D]/.exec(node.text ?? '')
    if (letter) return clearly([letter[0]])
  }
  const letters = typedAnswers(nodes, 'tn')
  // "[B]" among "A."; round brackets are a slip.
  const opened = outstanding(choices.map((choice) => labelForm(nodes, choice).open.replace('(', '')))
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

/** Which colours of statements say "true": red ones, else those of the only colour that some have. */
function areTrue(look: Look, values: readonly string[]): boolean[] {
  const shown = values.map((value) => (value === PARTLY ? '' : value))
  const isMixed = look === 'colour' && new Set(shown.filter(Boolean)).size > 1
  return shown.map((value) => (isMixed ? isRed(value) : value !== ''))
}

/** The marks "ĐSĐS" of a question whose true statements have another look, or signs beside them. */
function markedStatements(nodes: readonly EditorNode[]): MarkedAnswer {
  const statements = findStatements(nodes, 'ds')
  const ticked = tickedStatements(nodes)
  if (statements.length < 2) return clearly([ticked].filter(Boolean))
  const looks = TELLING.filter((look) => look !== 'bold').flatMap((look) =>
    [labelLook, bodyLook].map((read) =>
      areTrue(
        look,
        statements.map((statement) => read(look, nodes, statement)),
      ),
    ),
  )
  const found = looks
    // Statements that all look the same are a matter of style.
    .filter((marks) => new Set(marks).size === 2)
    .map((marks) => marks.map((is) => (is ? 'Đ' : 'S')).join(''))
  return clearly([...found, ...typedAnswers(nodes, 'ds'), ...(ticked ? [ticked] : [])])
}

/** The answer that a question shows: in the editor's boxes, by the look of its choices or by what is typed there. */
export function markedAnswer(nodes: readonly EditorNode[], type: QuestionType): MarkedAnswer {
  if (type === 'tn') return markedChoice(nodes)
  const boxed = answerStringOf(nodes, type)
  if (boxed || type === 'tl') return clearly(boxed ? [boxed] : [])
  if (type === 'ds') return markedStatements(nodes)
  return clearly([...typedAnswers(nodes, type), boxedValue(nodes)].filter(Boolean))
}

/** The look that all labels can have without telling anything: the most usual one, but not that of an answer. */
function plainLook(look: Look, values: readonly string[]): string {
  if (look === 'underline' || look === 'highlight') return ''
  return mostUsual(values.filter((value) => look !== 'colour' || !isRed(value)))
}

/** The choices with one look taken off wherever it tells them apart. */
function levelLook(nodes: readonly EditorNode[], choices: readonly Choice[], look: Look): EditorNode[] {
  const labels = choices.map((choice) => labelLook(look, nodes, choice))
  const bodies = choices.map((choice) => bodyLook(look, nodes, choice))
  // Where three are struck out or grey, the fourth is right.
  const isTelling = TELLING.includes(look) || look === 'grey' || look === 'strike'
  // All four statements can be true.
  const isAllTrue =
    TELLING.includes(look) &&
    look !== 'bold' &&
    /[a-d]/.test(choices[0].letter) &&
    [labels, bodies].some((values) => values.every((value) => value && value !== PARTLY))
  const isLabelled = new Set(labels).size > 1 || isAllTrue
  const isUneven = new Set(bodies).size > 1 || isAllTrue
  const usual = plainLook(look, labels)
  const isTold = bodies.map((value, i) => {
    // An underlined blank or point is seen too.
    if (!value) return isTelling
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
function levelLabels(nodes: readonly EditorNode[], choices: readonly Choice[]): readonly EditorNode[] {
  const labels = choices.map((choice) => labelForm(nodes, choice))
  const forms = labels.map(({ open, close }) => `${open}|${close}`)
  const usual = mostUsual(forms)
  const isOdd = forms.filter((form) => form !== usual).length === 1
  // From the last one on, so that the places of those before stay as they were.
  return choices.reduceRight<readonly EditorNode[]>((all, { letter, spans: [{ path }], labelEnd }, i) => {
    const { text, typed } = labels[i]
    const [open, close] = (isOdd ? usual : forms[i]).split('|')
    const own = typed === typed.toLowerCase() ? letter.toLowerCase() : letter
    const right = `${open}${own}${close}`
    if (right === text) return all
    return replaceAt(all, path, replaceText(nodeAt(all, path), labelEnd - text.length, labelEnd, right))
  }, nodes)
}

const withoutBoxes = (node: EditorNode): EditorNode =>
  mapNodes(node, (child) => {
    const plain = isKey(child)
      ? { ...child, marks: child.marks!.filter(({ type }) => type !== 'ansKey') }
      : child
    return plain.attrs?.ans == null ? plain : { ...plain, attrs: { ...plain.attrs, ans: null } }
  })

/** The question as pupils see it: nothing tells the answer. */
export function withoutAnswerMarks(
  question: readonly EditorNode[],
  type: QuestionType | null = null,
): EditorNode[] {
  const given = type ?? (findChoices(question).length ? 'tn' : 'ds')
  const nodes = withoutTypedMarks(question, given).map(withoutTicks).map(withoutBoxes)
  const labelled = levelLabels(nodes, findChoices(nodes, type))
  let levelled = [...labelled]
  for (const choices of [findChoices(labelled, type), findStatements(labelled, type)])
    for (const look of choices.length ? looksIn(labelled, ALL_LOOKS) : [])
      levelled = levelLook(levelled, choices, look)
  return levelled
}
