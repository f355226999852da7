import { expect, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import type { EditorMark, EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import { parseExam } from '../reading/parseExam'
import { buildSet, DEFAULT_SET_OPTIONS } from './buildSet'

/** What a question says, told when it is made; papers are compared with it word for word. */
interface Truth {
  type: QuestionType
  stem: string
  choices: string[]
  /** The right choice itself for `tn`, else the answer. */
  answer: string
}

const text = (value: string, ...marks: EditorMark[]): EditorNode => ({ type: 'text', text: value, marks })
const formula = (latex: string): EditorNode => ({ type: 'mathInline', attrs: { latex } })
const paragraph = (...content: EditorNode[]): EditorNode => ({ type: 'paragraph', content })
const bold = { type: 'bold' }
const SIGNS: EditorMark[] = [
  { type: 'ansKey' },
  { type: 'underline' },
  { type: 'highlight' },
  { type: 'textStyle', attrs: { color: '#ff0000', fontSize: '12pt' } },
  { type: 'textStyle', attrs: { color: '#0070c0' } },
]
const LETTERS = 'ABCDEF'

/** Everything there is to read in a node, formulas in their places. */
const read = (node: EditorNode): string =>
  node.text ?? (node.attrs?.latex ? `$${node.attrs.latex}$` : (node.content ?? []).map(read).join(''))

/** Random exams as teachers write them, with the truth about each question. */
/** A point that only one choice of each question ends with may go: it could be a mark. */
const withoutPoint = (choice: string) => choice.replace(/\.$/, '')

function examMaker(random: () => number) {
  const below = (n: number) => Math.floor(random() * n)
  const pick = <T>(list: readonly T[]): T => list[below(list.length)]
  const chance = (share: number) => random() < share
  let serial = 0

  /** Words and a formula that occur nowhere else. */
  const phrase = () => {
    serial++
    const parts = [text(`đại lượng thứ ${serial} `), formula(`x_{${serial}}^2+\\frac{1}{2}`)]
    return pick([
      parts,
      [parts[1]],
      [parts[1], text(' mét')],
      [text(`giá trị ${serial}.`)],
      [...parts, text(' đơn vị')],
    ])
  }
  const phraseText = (nodes: EditorNode[]) => nodes.map(read).join('').trim()

  const label = (letter: string, sign: EditorMark | null): EditorNode[] => {
    const marks = [bold, ...(sign ? [sign] : [])]
    return pick([
      () => [text(`${letter}.`, ...marks), text(' ')],
      () => [text(`${letter}) `, ...marks)],
      () => [text(`${letter}: `, ...marks)],
      () => [text(`(${letter}) `, ...marks)],
      () => [text(' '), text(letter, ...marks), text('. ', bold)],
    ])()
  }

  /** The right choice in every way that teachers mark it. */
  const markedChoice = (letter: string, body: EditorNode[]): EditorNode[] => {
    const sign = pick(SIGNS)
    const signed = (node: EditorNode) => ({ ...node, marks: [...(node.marks ?? []), sign] })
    return pick([
      () => [...label(letter, sign), ...body],
      () => [...label(letter, null), ...body].map((node) => (node.text ? signed(node) : node)),
      () => [text('*'), text(`${letter}. `, bold), ...body],
      () => [...label(letter, null), ...body, text(pick([' (đáp án)', ' (Đ)', ' ✓', ' ← đúng']))],
    ])()
  }

  const choiceBlocks = (choices: EditorNode[][], answer: number | null): EditorNode[] => {
    const blocks = choices.map((body, i) =>
      paragraph(...(i === answer ? markedChoice(LETTERS[i], body) : [...label(LETTERS[i], null), ...body])),
    )
    const columns = pick([0, 1, 2, 4])
    if (!columns) return blocks
    const rows = []
    for (let i = 0; i < blocks.length; i += columns) {
      const cells = blocks.slice(i, i + columns).map((block) => ({ type: 'tableCell', content: [block] }))
      rows.push({ type: 'tableRow', content: cells })
    }
    return [{ type: 'table', attrs: { plain: true }, content: rows }]
  }

  const question = (
    type: QuestionType,
    number: number,
    inTable: boolean,
  ): { nodes: EditorNode[]; truth: Truth } => {
    const stem = [text(`Bài toán ${++serial} hỏi về `), ...phrase()]
    const first = paragraph(
      ...pick([
        [text(`Câu ${number}.`, bold), text(' ')],
        [text('Câu', bold), text(' '), text(String(number)), text(': ')],
        [text(`CÂU ${number} `)],
      ]),
      ...stem,
    )
    const truth: Truth = { type, stem: phraseText(stem), choices: [], answer: '' }
    const nodes = [first]
    if (chance(0.3)) {
      const line = [text(`Biết thêm ${++serial} `), ...phrase()]
      nodes.push(paragraph(...line))
      truth.stem += phraseText(line)
    }
    if (type !== 'tn' && type !== 'ds' && chance(0.4)) {
      const alone = formula(`\\int_0^{${++serial}} x dx`)
      nodes.push(paragraph(alone))
      truth.stem += read(alone)
    }
    if (type === 'tn') {
      const choices = Array.from({ length: pick([4, 4, 4, 3, 5]) }, phrase)
      const answer = below(Math.min(choices.length, 4))
      const isTyped = !inTable && chance(0.3)
      truth.choices = choices.map(phraseText).map(withoutPoint)
      truth.answer = truth.choices[answer]
      nodes.push(...choiceBlocks(choices, inTable || isTyped ? null : answer))
      if (isTyped)
        nodes.push(paragraph(text(`${pick(['Đáp án: ', 'Đáp án ', 'đáp án đúng là '])}${LETTERS[answer]}`)))
      if (chance(0.2))
        nodes.push(paragraph(text('Lời giải.', bold)), paragraph(text(`Chọn ${LETTERS[answer]}`)))
    }
    if (type === 'ds') {
      truth.answer = Array.from({ length: 4 }, () => pick(['Đ', 'S'])).join('')
      truth.choices = Array.from({ length: 4 }, phrase).map((body, i) => {
        nodes.push({ ...paragraph(text(`${'abcd'[i]}) `), ...body), attrs: { ans: truth.answer[i] } })
        return withoutPoint(phraseText(body))
      })
    }
    if (type === 'tln') {
      truth.answer = `${below(90) + 10},5`
      if (chance(0.5)) first.attrs = { ans: truth.answer }
      else nodes.push(paragraph(text('Đáp án: '), text(truth.answer)))
    }
    if (type === 'tl' && chance(0.5)) nodes.push(paragraph(text('Lời giải: Ta có điều phải chứng minh.')))
    return { nodes, truth }
  }

  return () => {
    const total = 1 + below(40)
    const hasParts = total > 3 && chance(0.7)
    const restarts = chance(0.5)
    const inTable = chance(0.25)
    const types: QuestionType[] = hasParts ? ['tn', 'ds', 'tln', 'tl'] : ['tn']
    const content: EditorNode[] = [paragraph(text('ĐỀ KIỂM TRA')), paragraph(text('Mã đề thi: ......', bold))]
    const truths: Truth[] = []
    const letters: string[] = []
    let number = 0
    types.forEach((type, part) => {
      const size = part === types.length - 1 ? total - truths.length : Math.ceil(total / 4)
      if (hasParts)
        content.push(paragraph(text(`PHẦN ${['I', 'II', 'III', 'IV'][part]}`, bold), text('. Nội dung')))
      if (hasParts && restarts) number = 0
      for (let i = 0; i < size; i++) {
        const { nodes, truth } = question(type, ++number, inTable)
        content.push(...nodes, ...(chance(0.2) ? [{ type: 'paragraph' }] : []))
        truths.push(truth)
        if (type === 'tn') letters.push(LETTERS[truth.choices.indexOf(truth.answer)])
      }
    })
    content.push(
      paragraph(text('------ HẾT ------')),
      paragraph(text('Thí sinh không được sử dụng tài liệu.')),
    )
    if (inTable) {
      const row = (cells: string[]) => ({
        type: 'tableRow',
        content: cells.map((cell) => ({ type: 'tableCell', content: [paragraph(text(cell))] })),
      })
      content.push(paragraph(text('BẢNG ĐÁP ÁN')))
      for (let i = 0; i < letters.length; i += 10) {
        const some = letters.slice(i, i + 10)
        content.push({ type: 'table', content: [row(some.map((_, k) => `${i + k + 1}`)), row(some)] })
      }
    }
    return { doc: { type: 'doc', content }, truths }
  }
}

/** Reads a finished paper as a pupil does, with nothing of the program's own parser. */
function readPaper(doc: EditorNode): { number: number; stem: string; choices: string[] }[] {
  const questions: { number: number; stem: string; choices: string[] }[] = []
  const lines = (node: EditorNode): string[] =>
    node.type === 'paragraph' ? [read(node).trim()] : (node.content ?? []).flatMap(lines)
  for (const line of doc.content!.flatMap(lines)) {
    const start = /^câu\s*(\d+)\s*[.:]?\s*/i.exec(line)
    if (start) questions.push({ number: Number(start[1]), stem: line.slice(start[0].length), choices: [] })
    else if (/^(PHẦN|------|Thí sinh)/.test(line) || !line) continue
    else if (questions.length) {
      const question = questions.at(-1)!
      const choice = /^\(?([A-Fa-d])[.):]\s*/.exec(line)
      if (choice) {
        if (choice[1].toUpperCase() !== LETTERS[question.choices.length]) throw new Error(`Order of ${line}`)
        question.choices.push(withoutPoint(line.slice(choice[0].length)))
      } else question.stem += line
    }
  }
  return questions
}

test('in 200 random exams every paper holds the source’s questions, and its answers name the right choices', () => {
  const random = seededRandom(20250905)
  const make = examMaker(random)
  for (let round = 0; round < 200; round++) {
    const { doc, truths } = make()
    const before = JSON.stringify(doc)
    const exam = parseExam(doc, [])
    const options = { ...DEFAULT_SET_OPTIONS, codesPer: 1 + Math.floor(random() * 6) }
    const { codes } = buildSet(exam, [], options, () => [], round)
    expect(JSON.stringify(doc)).toBe(before)
    expect(codes).toHaveLength(options.codesPer)

    const wanted = truths.map((truth) => ({ ...truth, choices: truth.choices.toSorted() }))
    for (const { doc: paper, answers, code } of codes) {
      const found = readPaper(paper).map(({ number, stem, choices }, i) => {
        const { type, ans, label } = answers[i]
        if (Number(label.split('.').at(-1)) !== number) throw new Error(`${label} names question ${number}`)
        return {
          type,
          stem,
          choices: choices.toSorted(),
          answer: type === 'tn' ? choices[LETTERS.indexOf(ans)] : ans,
        }
      })
      const byStem = (a: Truth, b: Truth) => (a.stem < b.stem ? -1 : 1)
      expect(found.sort(byStem), `exam ${round}, code ${code}`).toEqual(wanted.sort(byStem))
      expect(JSON.stringify(paper)).not.toMatch(
        /ansKey|underline|highlight|#ff0000|#0070c0|✓|←|\(đ|"ans":"|Lời giải|Đáp án|Chọn/,
      )
      expect(read(paper)).toContain(`Mã đề thi: ${code}`)
    }
    if (codes.length > 3 && truths.length > 8)
      expect(new Set(codes.map(({ doc: paper }) => read(paper).replace(/\d+/, ''))).size).toBe(codes.length)
  }
}, 120_000)
