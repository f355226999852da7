import { TOPIC_INDEX, type TopicId } from '../../bank/curriculum/curriculum'
import type { Term } from '../../bank/curriculum/terms'
import { buildDocument } from '../../bank/papers'
import type { BankQuestion, BankQuestionMeta } from '../../bank/record'
import { drawQuestions, kindOf, PAPER_TYPES } from '../../bank/screen/quickPaper'
import { groupBy } from '../../common/groupBy'
import { escapeHtml, PAGE_BREAK } from '../../common/html'
import type { EditorHtml } from '../../editor/document/types'
import { formParagraphXml } from '../../word/write/form'
import {
  type DossierHeader,
  type DossierQuestion,
  MATRIX_LEVELS,
  matrixLevel,
  type QuestionPoints,
} from '../dossier/dossier'
import { matrixXml, specificationXml } from '../dossier/forms'
import { answerGuide, answerTables } from '../dossier/guide'
import type { CourseTopic } from '../matrix/courses'
import { type Cell, cellKey, type DrawnQuestion, dossierOf, type Stock } from '../matrix/matrix'

const chapterOf = (topicId?: TopicId | null) => TOPIC_INDEX.get(topicId ?? '')?.chapter

export interface Papers {
  papers: DrawnQuestion[][]
  /** How many questions don't fit the matrix, or come twice, because the bank has no others. */
  strayed: number
}

/** Draws papers that follow one matrix; none has a question of another while the chosen chapters have unused ones. */
export function drawPapers(cells: readonly Cell[], stock: Stock, count: number): Papers {
  const byType = groupBy([...stock.values()].flat(), ({ type }) => type)
  const chapters = new Set(cells.map(({ topicId }) => chapterOf(topicId)))
  const used = new Set<string>()
  let strayed = 0
  const draw = ({ topicId, type, level }: Cell, kinds: Set<string>): BankQuestionMeta | undefined => {
    const own = byType.get(type) ?? []
    const onTopic = own.filter((question) => question.topicId === topicId)
    const fitting = stock.get(cellKey(topicId, type, level)) ?? []
    const inChapter = own.filter((question) => chapterOf(question.topicId) === chapterOf(topicId))
    const inChapters = own.filter((question) => chapters.has(chapterOf(question.topicId)))
    for (const some of [fitting, onTopic, inChapter, inChapters]) {
      const free = some.filter(({ id }) => !used.has(id))
      if (!free.length) continue
      if (some !== fitting) strayed++
      const others = free.filter((question) => !kinds.has(kindOf(question)))
      return drawQuestions(others.length ? others : free, 1)[0]
    }
    strayed++
    return drawQuestions(onTopic, 1)[0]
  }
  const papers = Array.from({ length: count }, () => {
    const kinds = new Set<string>()
    return cells.flatMap((cell) =>
      Array.from({ length: cell.count }).flatMap(() => {
        const record = draw(cell, kinds)
        if (!record) return []
        used.add(record.id)
        kinds.add(kindOf(record))
        return [{ record, level: cell.level }]
      }),
    )
  })
  return { papers, strayed }
}

export interface Exercises<Question extends BankQuestion = BankQuestionMeta> {
  topic: CourseTopic
  questions: Question[]
}

const byDifficulty = (a: BankQuestion, b: BankQuestion): number => {
  const place = ({ type, level }: BankQuestion) =>
    PAPER_TYPES.indexOf(type) * 10 + MATRIX_LEVELS.indexOf(matrixLevel(level) ?? 'H')
  return place(a) - place(b)
}

/** Up to so many questions on each topic that no paper has, the easy ones first. */
export const drawExercises = (
  topics: readonly CourseTopic[],
  questions: readonly BankQuestionMeta[],
  { papers }: Papers,
  most: number,
): Exercises[] => {
  const used = new Set(papers.flat().map(({ record }) => record.id))
  const free = groupBy(
    questions.filter(({ id }) => !used.has(id)),
    ({ topicId }) => topicId,
  )
  return topics.flatMap((topic) => {
    const own = free.get(topic.topic.id)
    return own ? [{ topic, questions: drawQuestions(own, most).sort(byDifficulty) }] : []
  })
}

export interface Outline {
  header: DossierHeader
  term: Term
  points: QuestionPoints
  chapters: readonly string[]
  /** Of one paper. */
  planned: readonly DossierQuestion[]
  papers: readonly DrawnQuestion<BankQuestion>[][]
  exercises: readonly Exercises<BankQuestion>[]
}

const heading = (level: 1 | 2 | 3, text: string, centred = false): EditorHtml =>
  `<h${level}${centred ? ' style="text-align: center"' : ''}>${escapeHtml(text)}</h${level}>`

/** The outline's first two parts for Word: matrix and specification of its papers. */
export function outlineForms({ header, term, points, chapters, planned }: Outline): string {
  const { school, year, subject, grade } = header
  const titles = [
    { text: school.toUpperCase(), bold: true, points: 12 },
    {
      text: `ĐỀ CƯƠNG ÔN TẬP HỌC KÌ ${'I'.repeat(term)} – NĂM HỌC ${year}`,
      bold: true,
      align: 'center' as const,
      points: 16,
    },
    { text: `MÔN ${subject.toUpperCase()} – LỚP ${grade}`, bold: true, align: 'center' as const, points: 14 },
    { text: `Nội dung: ${chapters.join('; ')}`, italic: true, align: 'center' as const, after: 8 },
  ]
  // The school stands once over everything.
  const form = { ...header, school: '' }
  return (
    titles
      .filter(({ text }) => text)
      .map(formParagraphXml)
      .join('') +
    matrixXml(planned, points, form, 'PHẦN 1. BẢNG MA TRẬN ĐỀ KIỂM TRA') +
    specificationXml(planned, form, 'PHẦN 2. BẢN ĐẶC TẢ ĐỀ KIỂM TRA')
  )
}

function exercisesHtml(exercises: Outline['exercises']): { questions: EditorHtml; answers: EditorHtml } {
  let startAt = 1
  let questions = ''
  let answers = ''
  for (const [i, { topic, questions: own }] of exercises.entries()) {
    if (exercises[i - 1]?.topic.chapter !== topic.chapter) questions += heading(2, topic.chapter.name)
    const title = heading(3, `Chuyên đề: ${topic.topic.name}`)
    const first = startAt
    questions += title + buildDocument(own, { startAt: first, lang: 'vi' })
    answers += title + answerTables(own.map(({ answer = '' }, n) => ({ number: String(first + n), answer })))
    startAt += own.length
  }
  return { questions, answers }
}

/** The parts that follow: exercises and papers, then all answers. */
export function outlineHtml({ header, points, papers, exercises }: Outline): EditorHtml {
  const hasExercises = exercises.length > 0
  const { questions, answers } = exercisesHtml(exercises)
  const b = hasExercises ? 'B. ' : ''
  const exams = papers.map(
    (paper, k) =>
      (k || hasExercises ? PAGE_BREAK : '') +
      (k ? '' : hasExercises ? heading(2, 'B. ĐỀ MINH HỌA') : '') +
      heading(2, `ĐỀ MINH HỌA SỐ ${k + 1}`, true) +
      `<p style="text-align: center"><em>Thời gian làm bài: ${header.minutes} phút</em></p>` +
      buildDocument(
        paper.map(({ record }) => record),
        { groupByType: true, lang: 'vi', withoutPoints: true, isExam: true },
      ),
  )
  const guides = papers.map((paper, k) =>
    answerGuide(dossierOf(paper), points, undefined, `${b}ĐÁP ÁN ĐỀ MINH HỌA SỐ ${k + 1}`),
  )
  return [
    heading(1, hasExercises ? 'PHẦN 3. BÀI TẬP THEO CHUYÊN ĐỀ VÀ ĐỀ MINH HỌA' : 'PHẦN 3. ĐỀ MINH HỌA'),
    hasExercises ? heading(2, 'A. BÀI TẬP THEO CHUYÊN ĐỀ') + questions : '',
    ...exams,
    PAGE_BREAK,
    heading(1, 'PHẦN 4. ĐÁP ÁN'),
    hasExercises ? heading(2, 'A. ĐÁP ÁN BÀI TẬP THEO CHUYÊN ĐỀ') + answers : '',
    ...guides,
  ].join('')
}
