import { insertSharedText } from '../../bank/reading/sharedText'
import { parseHtml } from '../../bank/reading/text'
import type { EditorHtml } from '../../editor/document/types'
import { isInstruction, leadsOver } from '../../editor/reading/instructions'
import { readPart } from '../../editor/reading/lines'
import { literaturePart } from '../../editor/reading/questionLabels'
import type { EssayExam, EssayPart, EssayQuestion } from './essayExam'
import { parsePoints } from './essayExam'
import { partLabel, questionLabel } from './labels'
import { SchemeReader } from './readScheme'
import { firstInTable, isSchemeTable, type Line, linesOf, lineText } from './schemeLines'

interface Block {
  element: Element
  lines: Line[]
}

/** Paragraphs, tables and formulas of their own; lists and frames are opened. */
function blocksOf(container: Element): Block[] {
  return [...container.children].flatMap((element): Block[] => {
    if (element.matches('ul, ol')) return [...element.children].flatMap(blocksOf)
    const isFrame = element.matches('div:not([data-type])') && element.children.length > 0
    if (isFrame && !element.querySelector(':scope > [data-latex]')) return blocksOf(element)
    const parts = element instanceof HTMLTableElement ? [...element.querySelectorAll('td, th')] : [element]
    const lines = parts.flatMap((part) =>
      linesOf(element instanceof HTMLTableElement ? part.innerHTML : part.outerHTML),
    )
    return lines.length ? [{ element, lines }] : []
  })
}

const SCHEME =
  /^(?:(?:[A-Z]|[IVX]+|PHẦN\s+(?:[IVX]+|\d))\s*[.:]?\s*)?(?:HƯỚNG DẪN(?: CHẤM| GIẢI)?|(?:SƠ LƯỢC )?ĐÁP ÁN|BIỂU ĐIỂM|THANG ĐIỂM|LỜI GIẢI|BÀI GIẢI|GỢI Ý(?: LỜI)?(?: GIẢI)?|GIẢI)(?=$|\s*[:.(–-]|\s+(?:CHẤM|CHI TIẾT|VÀ|ĐỀ|THI|KỲ|KÌ|MÔN|BÀI|CÂU|BIỂU|THANG|SƠ LƯỢC|TUYỂN|VẮN)(?!\p{L}))/u
const WHOLE_SCHEME = /CHẤM|BIỂU ĐIỂM|THANG ĐIỂM/

/** The line with which a block opens solutions: all of a short paragraph, or a cell of the sheet's head. */
const schemeHeading = ({ element, lines }: Block): string =>
  lines.length > 12 || isSchemeTable(element)
    ? ''
    : (lines
        .map(({ text }) => text.normalize().toUpperCase().trim())
        .find((text) => text.length < 180 && SCHEME.test(text)) ?? '')

const END = /^[\s\-–—_.*]*HẾT[\s\-–—_.*]*$/iu
const REMARK =
  /^(?:ghi chú\s*:|thí sinh (?:không|được)|(?:cán bộ|giám thị) coi thi|giám thị|họ (?:và )?tên thí sinh)/iu

/** The number of the question that a block begins; 0 when it begins none. */
const questionAt = ({ element, lines }: Block): number =>
  isSchemeTable(element) ? firstInTable(element) : (questionLabel(lines[0].text)?.number ?? 0)

/**
 * Whether the marking scheme of the whole exam begins here, and not the solution of the question above: then its
 * questions are counted anew.
 */
function beginsScheme(blocks: readonly Block[], at: number, questions: readonly EssayQuestion[]): boolean {
  const after = blocks.slice(at + 1)
  const next = after.findIndex((block) => questionAt(block))
  if (next < 0) return false
  const number = questionAt(after[next])
  if (number > questions.at(-1)!.number || !questions.some((question) => question.number === number))
    return false
  return (
    WHOLE_SCHEME.test(schemeHeading(blocks[at])) ||
    isSchemeTable(after[next].element) ||
    !after.slice(next + 1).some((block) => schemeHeading(block))
  )
}

const LETTERS = 'abcdefgh'

/** Takes the lines of a question apart into its parts; "1) a) b) 2)" gives 1a, 1b and 2. */
class QuestionReader {
  private group = ''
  /** What stands before a) under 1), and belongs to each of its letters. */
  private intro = ''

  constructor(readonly question: EssayQuestion) {}

  private isNext(sign: string): boolean {
    const labels = this.question.parts.map(({ label }) => label)
    if (Number(sign))
      return labels.every((label) => /^\d/.test(label)) && Number(sign) === Number(this.group) + 1
    const siblings = labels.filter((label) => label.slice(0, -1) === this.group && /[a-h]$/.test(label))
    return sign === LETTERS[siblings.length]
  }

  /** Whether a line opens the next part, and no step of a solution. */
  opensPart({ text }: Line): boolean {
    const label = partLabel(text)
    return !!label && this.isNext(label.sign)
  }

  add(line: Line): void {
    const { parts } = this.question
    const label = partLabel(line.text)
    if (!label || !this.isNext(label.sign)) {
      this.addText(line)
      return
    }
    const { sign, want, rest } = label
    if (Number(sign)) {
      this.group = sign
      this.intro = ''
    } else if (this.group && parts.at(-1)?.label === this.group) this.intro = parts.pop()!.stem
    parts.push({
      label: Number(sign) ? sign : this.group + sign,
      stem: Number(sign) ? '' : this.intro,
      solution: '',
      want,
      steps: [],
    })
    this.add({ ...line, text: rest })
  }

  /** Parts may stand side by side in one line. */
  private addText(line: Line): void {
    const last = this.question.parts.at(-1)
    const next = last && /[a-h]$/.test(last.label) ? LETTERS[LETTERS.indexOf(last.label.slice(-1)) + 1] : ''
    const at = next ? line.text.search(new RegExp(`(?<=[\\s;.])${next}\\)(?=\\s|\\$)`)) : -1
    const text = lineText(at < 0 ? line : { ...line, text: line.text.slice(0, at) })
    const want = parsePoints(/\(\s*(\d+(?:[.,]\d+)?)\s*(?:điểm|đ)\s*\)\s*\.?$/u.exec(text)?.[1] ?? '')
    const place: EssayPart | EssayQuestion = last ?? this.question
    place.want ||= want
    if (last) last.stem = `${last.stem}\n${text}`.trim()
    else this.question.text = `${this.question.text}\n${text}`.trim()
    if (at >= 0) this.add({ ...line, text: line.text.slice(at) })
  }
}

function readHead(blocks: readonly Block[]): Pick<EssayExam, 'title' | 'minutes' | 'school'> {
  const lines = blocks
    .flatMap((block) => block.lines.map((line) => lineText(line).replace(/\s+/g, ' ')))
    .filter((line) => !/^\(?đề.*\strang\)?$/iu.test(line))
  const office = (names: RegExp) => lines.find((line) => names.test(line))?.slice(0, 120)
  const title =
    lines.find((line) => /k[ỳì] thi|đề (?:thi|kiểm tra)|kiểm tra|môn/iu.test(line) && line.length < 120) ??
    lines.find((line) => line.length > 8 && line.length < 100)
  return {
    title: title ?? 'Đề tự luận',
    minutes: Number(/(\d{2,3})\s*phút/iu.exec(lines.join('\n'))?.[1] ?? 0),
    school: office(/^trường(?!\p{L})/iu) ?? office(/^(?:sở|phòng)(?!\p{L})/iu) ?? '',
  }
}

/** Reads an exam with its marking scheme; what can't be read is named in its notes. */
export function readEssay(html: EditorHtml): EssayExam {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const blocks = blocksOf(body)
  const isQuestion = (block: Block) => !isSchemeTable(block.element) && questionLabel(block.lines[0].text)
  const first = blocks.findIndex(isQuestion)
  const head = readHead(first < 0 ? blocks.slice(0, 12) : blocks.slice(0, first))
  if (first < 0)
    return {
      ...head,
      questions: [],
      notes: ['Không tìm thấy câu hỏi: mỗi câu cần bắt đầu bằng “Câu 1”, “Câu 2”… (hoặc “Bài 1”).'],
    }

  const questions: EssayQuestion[] = []
  const scheme = new SchemeReader(questions)
  /** What a part's questions are about, "Đọc văn bản sau: …". */
  const told = blocks.findIndex((block, i) => i < first && isInstruction(block.lines[0].text))
  let shared = told < 0 ? [] : blocks.slice(told, first).map((block) => block.element)
  const sharedBy = new Map<EssayQuestion, Element[]>()
  let isPartHead = false
  let isWriting = false
  let reader: QuestionReader | null = null
  let mode: 'question' | 'solution' | 'scheme' | 'end' = 'question'
  let hasScheme = false
  for (const [i, block] of blocks.entries()) {
    if (i < first) continue
    const { element, lines } = block
    const label = isQuestion(block)
    if (mode === 'scheme') {
      if (!schemeHeading(block) || label) scheme.read(element, lines)
      continue
    }
    if (reader && schemeHeading(block)) {
      hasScheme = true
      mode = beginsScheme(blocks, i, questions) ? 'scheme' : 'solution'
      scheme.begin(mode === 'scheme' ? null : reader.question)
      const [line] = lines
      const rest = /^[^:.]{4,30}[:.]\s*(.+)/.exec(line.text)?.[1]
      if (mode === 'solution' && rest) scheme.read(element, [{ ...line, text: rest }, ...lines.slice(1)])
      continue
    }
    if (lines.length === 1 && END.test(lines[0].text)) {
      mode = 'end'
      continue
    }
    // Behind the end only a marking scheme counts its questions anew.
    const isAgain = mode === 'end' && questions.some(({ number }) => number === questionAt(block))
    if (isAgain || (isSchemeTable(element) && mode !== 'solution')) {
      hasScheme = true
      mode = 'scheme'
      scheme.begin(questions.length === 1 ? questions[0] : null)
      scheme.read(element, lines)
      continue
    }
    const isUnlabelled = isPartHead && isWriting && !label && !isNumbered(blocks, i)
    if (label || isUnlabelled) {
      const { number, want, rest } = label || { number: 1, want: 0, rest: lines[0].text }
      const same = questions.filter((question) => question.number === number).length
      const id = `c${number}${same ? `-${same + 1}` : ''}`
      reader = new QuestionReader({ id, number, html: element.outerHTML, text: '', want, parts: [] })
      questions.push(reader.question)
      sharedBy.set(reader.question, shared)
      mode = 'question'
      isPartHead = false
      for (const line of [{ ...lines[0], text: rest }, ...lines.slice(1)]) if (line.text) reader.add(line)
      continue
    }
    if (!reader || mode === 'end' || REMARK.test(lines[0].text) || leadsOver(lines[0].text)) continue
    if (readPart(lines[0].text, false)) {
      isPartHead = true
      isWriting = literaturePart(lines[0].text)?.isReading === false
      shared = []
      continue
    }
    if (isPartHead) {
      shared.push(element)
      continue
    }
    // Solutions may stand under each part: then the next part is asked before its own solution.
    const isTask = mode === 'solution' && reader.opensPart(lines[0]) && hasOwnSolution(blocks, i)
    if (isTask) mode = 'question'
    if (mode === 'solution') scheme.read(element, lines)
    else {
      reader.question.html += element.outerHTML
      for (const line of lines) reader.add(line)
    }
  }
  const notes = hasScheme
    ? scheme.notes
    : [
        'Không thấy phần HƯỚNG DẪN CHẤM / ĐÁP ÁN trong bài. Thêm tiêu đề “HƯỚNG DẪN CHẤM” rồi ghi lời giải kèm điểm từng bước (ví dụ “… 0,25”).',
      ]
  return {
    ...head,
    questions: questions.map((question) => withShared(scheme.marked(question), sharedBy.get(question))),
    notes,
  }
}

function withShared(question: EssayQuestion, shared: readonly Element[] = []): EssayQuestion {
  if (!shared.length) return question
  const asked = parseHtml(question.html)
  insertSharedText(asked, shared, question.number)
  return { ...question, html: asked.innerHTML }
}

/** Whether a question with its number comes before the end. */
function isNumbered(blocks: readonly Block[], at: number): boolean {
  const next = blocks
    .slice(at)
    .find((block) => questionAt(block) || schemeHeading(block) || END.test(block.lines[0].text))
  return !!next && !isSchemeTable(next.element) && questionAt(next) > 0
}

/** Whether a solution is announced before the next question. */
function hasOwnSolution(blocks: readonly Block[], at: number): boolean {
  const next = blocks.slice(at + 1).find((block) => questionAt(block) || schemeHeading(block))
  return !!next && !questionAt(next)
}
