import { isOfSubject, subjectCalled } from '../../bank/curriculum/subjectNames'
import type { BankQuestionMeta, CognitiveLevel } from '../../bank/record'
import { countTypes, drawQuestions, PAPER_TYPES } from '../../bank/screen/quickPaper'
import { formatNumber } from '../../common/numbers'
import { phrasePattern } from '../../common/vietnamese'
import { QTYPE_NAME } from '../../editor/questions/questionType'
import type { BankAsk } from './bankAsk'
import { ruleOut } from './ruledOut'

type Wanted = Pick<BankAsk, 'topicIds' | 'chapterIds' | 'grade'> & Partial<BankAsk>

/** The questions of which each is all that was asked for. */
export function filterBank(questions: readonly BankQuestionMeta[], ask: Wanted): BankQuestionMeta[] {
  if (ask.ruledOut) {
    const { ruledOut, ...others } = ask
    const isRuledOut = ruleOut(ruledOut)
    return filterBank(
      questions.filter((question) => !isRuledOut(question)),
      others,
    )
  }
  if (ask.parts) return [...new Set(ask.parts.flatMap((part) => filterBank(questions, part)))]
  const { topicIds, chapterIds, grade, levels = [], text } = ask
  const words = text ? phrasePattern(text) : null
  const subject = text && subjectCalled(text)
  const isWanted = <Value>(list: readonly Value[], value: Value | null | undefined) =>
    !list.length || (value !== null && value !== undefined && list.includes(value))
  return questions.filter(
    (question) =>
      !question.bad &&
      isWanted(topicIds, question.topicId) &&
      isWanted(chapterIds, question.chapterId) &&
      (!grade || question.grade === grade || (topicIds.length > 0 && !question.grade)) &&
      isWanted(levels, question.level) &&
      (!words || words.test(question.text ?? '') || (subject && isOfSubject(question.source ?? '', subject))),
  )
}

const ORDER: readonly CognitiveLevel[] = ['NB', 'TH', 'VD', 'VDC']
const easeOf = ({ level }: BankQuestionMeta) => ORDER.indexOf(level ?? 'TH')

/** Drawn by chance, each type by itself and the easier ones first; `short` tells what the bank hasn't enough of. */
export function pickQuestions(
  questions: readonly BankQuestionMeta[],
  { counts, total = 10, parts }: BankAsk,
  random?: () => number,
): { qs: BankQuestionMeta[]; short: string[] } {
  if (parts) return pickParts(questions, parts, random)
  const short: string[] = []
  const draw = (some: readonly BankQuestionMeta[], count: number, name: string) => {
    const drawn = drawQuestions(some, count, random)
    if (drawn.length < count) short.push(`${name}chỉ có ${drawn.length}/${count} câu`)
    return drawn.sort((a, b) => easeOf(a) - easeOf(b))
  }
  if (!Object.keys(counts).length) return { qs: draw(questions, total, ''), short }
  const qs = PAPER_TYPES.flatMap((type) =>
    draw(
      questions.filter((question) => question.type === type),
      counts[type] ?? 0,
      `${QTYPE_NAME[type].toLowerCase()}: `,
    ),
  )
  return { qs, short }
}

/** Each topic by itself; no question comes twice. */
function pickParts(
  questions: readonly BankQuestionMeta[],
  parts: readonly BankAsk[],
  random?: () => number,
): { qs: BankQuestionMeta[]; short: string[] } {
  const drawn = new Set<BankQuestionMeta>()
  const short = parts.flatMap((part) => {
    const left = filterBank(questions, part).filter((question) => !drawn.has(question))
    const picked = pickQuestions(left, part, random)
    for (const question of picked.qs) drawn.add(question)
    return picked.short.map((lack) => `${lack} ${part.subject}`)
  })
  return { qs: [...drawn], short }
}

/** What the bank holds of something, in a line. */
export function bankSummary(questions: readonly BankQuestionMeta[]): string {
  const sources = new Set(questions.map(({ source }) => source)).size
  const types = countTypes(questions)
  const grades = new Map<number, number>()
  for (const { grade } of questions) if (grade) grades.set(grade, (grades.get(grade) ?? 0) + 1)
  const byGrade = [...grades]
    .sort(([a], [b]) => a - b)
    .map(([grade, count]) => `lớp ${grade}: ${formatNumber(count)}`)
  const byType = PAPER_TYPES.map((type) => `${QTYPE_NAME[type].toLowerCase()} ${formatNumber(types[type])}`)
  return [
    `${formatNumber(questions.length)} câu (từ ${formatNumber(sources)} file): ${byType.join(', ')}.`,
    ...(byGrade.length ? [`Theo lớp: ${byGrade.join(' · ')}.`] : []),
  ].join(' ')
}
