import { expect, test } from 'vitest'
import { CURRICULUM, TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import { buildDocument } from '../../bank/papers'
import type { BankQuestion, BankQuestionMeta, CognitiveLevel } from '../../bank/record'
import { PAPER_TYPES, type PaperCounts } from '../../bank/screen/quickPaper'
import { breather } from '../../common/breathe'
import { seededRandom } from '../../common/seededRandom'
import { htmlToDoc } from '../../editor/document/html'
import type { QuestionType } from '../../editor/questions/questionType'
import { coursesOf, topicsOf } from '../matrix/courses'
import { cellsOf, distribute, dossierOf, drawExam, stockOf } from '../matrix/matrix'
import { parseExam } from '../reading/parseExam'
import { type DossierQuestion, MATRIX_LEVELS, type QuestionPoints } from './dossier'
import { matrixXml, specificationXml } from './forms'
import { answerGuide } from './guide'
import { numeralsOf, proposeRows } from './rows'

/** The texts of a Word table; a cell over several columns stands in each of them. */
const readTable = (xml: string): string[][] =>
  xml
    .split('<w:tr>')
    .slice(1)
    .map((row) =>
      row
        .split('<w:tc>')
        .slice(1)
        .flatMap((cell) => {
          const columns = Number(/<w:gridSpan w:val="(\d+)"/.exec(cell)?.[1] ?? 1)
          const text = [...cell.matchAll(/<w:t [^>]*>([^<]*)/g)].map(([, run]) => run).join('')
          return Array<string>(columns).fill(text)
        }),
    )

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
const read = (text: string) => Number(text.replace('%', '').replace(',', '.'))
/** Of cells that each stand for three columns. */
const everyThird = (cells: readonly string[]) => cells.filter((_, i) => i % 3 === 0).map(read)

const ANSWERS: Record<QuestionType, string[]> = {
  tn: ['A', 'B', 'C', 'D'],
  ds: ['ĐSSĐ', 'SĐSĐ', 'ĐĐSS'],
  tln: ['2,5', '-3', '12'],
  tl: [''],
}
const BELOW: Record<QuestionType, string> = {
  tn: '<p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>',
  ds: '<p>a) một</p><p>b) hai</p><p>c) ba</p><p>d) bốn</p>',
  tln: '',
  tl: '',
}

function randomBank(random: () => number, pick: <Item>(items: readonly Item[]) => Item): BankQuestion[] {
  const grade = pick([10, 11, 12])
  const topics = CURRICULUM.filter((chapter) => !chapter.subject && chapter.grade === grade).flatMap(
    ({ topics }) => topics,
  )
  const some = topics.filter(() => random() < 0.5)
  return (some.length ? some : topics).flatMap(({ id: topicId }) =>
    PAPER_TYPES.flatMap((type) =>
      Array.from({ length: 6 }, (): BankQuestion => {
        const name = Math.floor(random() * 1e9).toString(36)
        const html = `<p>Câu 7. Bài ${name} về ${name}</p>${BELOW[type]}`
        return {
          id: name,
          type,
          topicId,
          grade,
          level: pick<CognitiveLevel>(['NB', 'TH', 'VD', 'VDC']),
          text: html.replace(/<[^>]*>/g, ' '),
          html,
          answer: pick(ANSWERS[type]),
        }
      }),
    ),
  )
}

/** So many questions of each type, the essay questions being worth what is left of the 10 points. */
function randomPlan(pick: <Item>(items: readonly Item[]) => Item): [PaperCounts, QuestionPoints] {
  const counts = {
    tn: pick([0, 6, 12, 16]),
    ds: pick([0, 1, 2, 4]),
    tln: pick([0, 3, 6]),
    tl: pick([1, 2, 4]),
  }
  const points = { tn: pick([0.2, 0.25]), ds: pick([0.5, 1]), tln: pick([0.25, 0.5]), tl: 0 }
  const rest = 10 - sum(PAPER_TYPES.map((type) => counts[type] * points[type]))
  if (rest < 0.1)
    return [
      { tn: 12, ds: 4, tln: 6, tl: 0 },
      { tn: 0.25, ds: 1, tln: 0.5, tl: 1 },
    ]
  return [counts, { ...points, tl: rest / counts.tl }]
}

/** The numbers and answers that a guide lists for each type, and the points that it gives for them. */
function readGuide(html: string): { listed: string[][]; total: number } {
  const guide = new DOMParser().parseFromString(html, 'text/html')
  const listed: string[][] = []
  let total = 0
  let worth = 0
  for (const element of guide.body.children) {
    const told = /(?:được|câu hỏi là) ([\d,]+) điểm/.exec(element.textContent!)
    if (told) worth = read(told[1])
    if (element.tagName !== 'TABLE') continue
    const rows = [...element.querySelectorAll('tr')].map((row) =>
      [...row.children].flatMap((cell) => cell.textContent || []),
    )
    const isAcross = rows[1][0] === 'Đáp án'
    const found = isAcross ? rows[0].slice(1).map((number, i) => [number, rows[1][i + 1]]) : rows.slice(1)
    listed.push(...found)
    total += rows[0][2] === 'Điểm' ? sum(found.map((row) => read(row[2]))) : found.length * worth
  }
  return { listed, total }
}

test('matrix, specification, paper and guide of 300 random exams agree, with 10 points and 100 %', async () => {
  const breathe = breather()
  const random = seededRandom(19)
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)]
  const header = { school: '', term: 'Giữa học kì I', year: '', subject: 'Toán', grade: 12, minutes: 90 }

  for (let exam = 0; exam < 300; exam++) {
    await breathe()
    const bank = randomBank(random, pick)
    const [counts, points] = randomPlan(pick)
    const light = bank as BankQuestionMeta[]
    const [course] = coursesOf(light, ['toan'])
    const topics = topicsOf(course, new Set(course.chapters.map(({ id }) => id)), light)
    const stock = stockOf(light, true)
    const drawn = drawExam(cellsOf(topics, distribute(topics, counts, stock)), stock, random)
    expect(PAPER_TYPES.map((type) => drawn.filter(({ record }) => record.type === type).length)).toEqual(
      PAPER_TYPES.map((type) => counts[type]),
    )
    const planned = dossierOf(drawn)

    // The paper by itself leads to the same dossier.
    const paper = buildDocument(
      drawn.map(({ record }) => record),
      { groupByType: true, markAnswer: true },
    )
    const parsed = parseExam(htmlToDoc(paper), bank)
    const { rows } = proposeRows(parsed, '', ['toan'])
    const plain = ({ number, type, topicId, levels, answer }: DossierQuestion) =>
      [type, number, topicId, levels.join(''), answer].join(' ')
    expect(rows.map(plain)).toEqual(planned.map(plain))

    const matrix = readTable(matrixXml(rows, points, header))
    const body = matrix.slice(4, -3)
    const [totals, totalPoints, shares] = matrix.slice(-3)
    const added = totals.slice(3, 18).map((_, i) => sum(body.map((row) => read(row[i + 3]))))
    expect(added).toEqual(totals.slice(3, 18).map(read))
    expect(totals[18]).toBe(`${drawn.length} câu`)
    expect(sum(everyThird(totalPoints.slice(3, 15)))).toBeCloseTo(10, 6)
    expect(sum(totalPoints.slice(15, 18).map(read))).toBeCloseTo(10, 6)
    expect(read(totalPoints[18])).toBe(10)
    expect(sum(everyThird(shares.slice(3, 15)))).toBeCloseTo(100, 6)
    expect(sum(shares.slice(15, 18).map(read))).toBeCloseTo(100, 6)
    expect(sum(body.map((row) => read(row[18])))).toBeCloseTo(100, 6)

    // Each name stands where the paper's question and statement belong, and nowhere else.
    const specification = readTable(specificationXml(rows, header)).slice(4)
    const named = specification.flatMap((row) =>
      row.slice(4).flatMap((names, i) =>
        names
          .split(', ')
          .filter(Boolean)
          .map((name) => [PAPER_TYPES[Math.floor(i / 3)], name, row[2], MATRIX_LEVELS[i % 3]].join(' ')),
      ),
    )
    const asked = parsed.parts.flatMap(({ qs }) =>
      qs.flatMap(({ number, type, bank }) => {
        const place = drawn.find(({ record }) => record === bank)!
        const topic = TOPIC_INDEX.get(bank!.topicId!)!.topic.name
        const statements = { B: 'BBHH', H: 'BHHV', V: 'HHVV' }[place.level]
        return type === 'ds'
          ? [...statements].map((level, i) => `${type} C${number}${'abcd'[i]} ${topic} ${level}`)
          : `${type} C${number} ${topic} ${place.level}`
      }),
    )
    expect(named.sort()).toEqual(asked.sort())
    const counted = specification.map((row) =>
      row.slice(4).map((names) => (names ? String(names.split(', ').length) : '')),
    )
    expect(counted).toEqual(body.map((row) => row.slice(3, 15)))

    const guide = readGuide(answerGuide(rows, points, numeralsOf(parsed)))
    expect(guide.total).toBeCloseTo(10, 6)
    expect(guide.listed.map(([number]) => number)).toEqual(drawn.map((_, i) => planned[i].number))
    expect(
      guide.listed.map(([, ...key]) =>
        key.length === 4 ? key.map((word) => (word === 'Đúng' ? 'Đ' : 'S')).join('') : key[0],
      ),
    ).toEqual(drawn.map(({ record }) => record.answer || expect.stringContaining('Giáo viên bổ sung')))
  }
})
