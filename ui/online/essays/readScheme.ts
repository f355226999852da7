import { type EssayPart, type EssayQuestion, type EssayStep, isSame, roundPoints } from './essayExam'
import { lineHtml, lineText, readLine, readTable, type SchemeLine, type SchemePlace } from './schemeLines'
import { keyResults } from './typed'

type PlacedLine = SchemeLine & { part: string }

/** Takes the lines of a marking scheme to the questions that their labels name. */
export class SchemeReader implements SchemePlace {
  readonly notes: string[] = []
  private readonly lines = new Map<EssayQuestion, PlacedLine[]>()
  private current: EssayQuestion | null = null
  /** The number that letters belong to, as in "1a". */
  private group = ''
  private label = ''
  /** Whether questions are called "Câu 1": then a bare number names a part. */
  private isNamed = false
  private missing = 0

  constructor(private readonly questions: readonly EssayQuestion[]) {}

  /** What follows belongs to this question until a label says otherwise. */
  begin(question: EssayQuestion | null): void {
    this.current = question
    this.isNamed = question !== null
    // When the parts above have their solutions, this is the last one's.
    const solved = new Set(question && this.lines.get(question)?.map(({ part }) => part))
    const labels = question?.parts.map(({ label }) => label) ?? []
    this.group = ''
    this.label = labels.slice(0, -1).every((label) => solved.has(label)) ? (labels.at(-1) ?? '') : ''
  }

  read(element: Element, lines: readonly { text: string; keep: Record<string, string> }[]): void {
    if (element instanceof HTMLTableElement) readTable(element, this)
    else for (const line of lines) readLine(line, this)
  }

  question(number: number, want: number): void {
    this.isNamed = true
    this.goTo(number, want)
  }

  private goTo(number: number, want: number): void {
    const at = this.current ? this.questions.indexOf(this.current) : -1
    const next = this.questions.find((question, i) => i > at && question.number === number)
    if (this.current?.number === number && !(next && this.isFull(this.current))) return
    const found = next ?? this.questions.find((question) => question.number === number) ?? null
    if (!found && this.missing !== number) {
      this.missing = number
      this.notes.push(`Hướng dẫn chấm có Câu ${number} nhưng đề không có câu này.`)
    }
    if (found && want && !found.want) found.want = want
    this.current = found
    this.group = this.label = ''
  }

  /** Whether the scheme of a question is complete, so that its number now means another one. */
  private isFull(question: EssayQuestion): boolean {
    const points = (this.lines.get(question) ?? []).reduce((sum, line) => sum + line.points, 0)
    return points > 0 && points > question.want - 0.001
  }

  private known(label: string): boolean {
    return !!this.current?.parts.some((part) => part.label === label || part.label.startsWith(label))
  }

  part(sign: string, want: number): boolean {
    if (!this.current) return false
    if (Number(sign)) this.group = this.label = sign
    else {
      if (!this.known(this.group + sign) && this.known(sign)) this.group = ''
      this.label = this.group + sign
    }
    const part = this.current.parts.find(({ label }) => label === this.label)
    if (part && want && !part.want) part.want = want
    return true
  }

  either(sign: string, want: number): boolean {
    const number = Number(sign)
    if (!number || this.known(sign)) return this.part(sign, want)
    if (!this.isNamed && this.questions.some((question) => question.number === number)) {
      this.goTo(number, want)
      return true
    }
    return !this.current?.parts.length && this.part(sign, want)
  }

  add(line: SchemeLine): void {
    if (this.current) {
      const lines = this.lines.get(this.current) ?? []
      this.lines.set(this.current, [...lines, { ...line, part: this.label }])
    } else if (line.points && !this.missing)
      this.notes.push(`Không rõ dòng chấm “${lineText(line).slice(0, 60)}” thuộc câu nào.`)
  }

  /** The question with the steps of all its parts. */
  marked(question: EssayQuestion): EssayQuestion {
    const lines = this.lines.get(question) ?? []
    const labels = [...new Set(lines.map(({ part }) => part))]
    const named = labels.filter(Boolean)
    if (!question.parts.length || !named.length) {
      if (!named.length) return { ...question, parts: [asOne(question, lines)] }
    }
    const parts = [...question.parts]
    const general: PlacedLine[] = []
    for (const label of labels) {
      const inside = parts.filter((part) => part.label !== label && part.label.startsWith(label))
      if (parts.some((part) => part.label === label)) continue
      if (!label || inside.some((part) => labels.includes(part.label)))
        general.push(...lines.filter(({ part }) => part === label))
      else if (inside.length)
        parts.splice(parts.indexOf(inside[0]), inside.length, { ...emptyPart(label), stem: stemsOf(inside) })
      else parts.push(emptyPart(label))
    }
    const marked = parts.map((part) =>
      withLines(
        part,
        lines.filter((line) => line.part === part.label),
      ),
    )
    // Points for all of a question, as for its figure, stand before those of its first part.
    const shared = withLines(emptyPart(''), general, false)
    if (shared.steps.length) marked[0] = { ...marked[0], steps: [...shared.steps, ...marked[0].steps] }
    return { ...question, parts: marked }
  }
}

const emptyPart = (label: string): EssayPart => ({ label, stem: '', solution: '', want: 0, steps: [] })

const stemsOf = (parts: readonly EssayPart[]) =>
  parts.map(({ label, stem }) => `${label}) ${stem}`).join('\n')

const asOne = (question: EssayQuestion, lines: readonly PlacedLine[]): EssayPart =>
  withLines({ ...emptyPart(''), stem: stemsOf(question.parts), want: question.want }, lines)

function stepOf(lines: readonly PlacedLine[], points: number): EssayStep {
  const text = lines.map(lineText).join('\n').trim()
  return { text, html: lines.map(lineHtml).join(''), points: roundPoints(points), keys: keyResults(text) }
}

/** A part whose scheme names no points is one step, worth what the exam says. */
function withLines(part: EssayPart, all: readonly PlacedLine[], isWhole = true): EssayPart {
  const lines = withoutTotal(all)
  const steps: PlacedLine[][] = [[]]
  for (const line of lines) {
    steps.at(-1)!.push(line)
    if (line.points) steps.push([])
  }
  const open = steps.pop()!
  if (steps.length) steps.at(-1)!.push(...open)
  else if (open.length && isWhole) steps.push(open)
  return {
    ...part,
    solution: lines.map(lineText).join('\n').trim(),
    steps: steps.map((step) => stepOf(step, step.find(({ points }) => points)?.points ?? part.want)),
  }
}

/** "a) Giải phương trình (0,75 điểm)" names the sum of the steps below it. */
function withoutTotal(lines: readonly PlacedLine[]): readonly PlacedLine[] {
  const [first, ...others] = lines.filter(({ points }) => points)
  const rest = others.reduce((sum, { points }) => sum + points, 0)
  if (!first?.isTitle || others.length < 2 || !isSame(first.points, rest)) return lines
  return lines.map((line) => (line === first ? { ...line, points: 0 } : line))
}
