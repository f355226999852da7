import { expect, test, vi } from 'vitest'
import { bankPut } from '../../bank/bank'
import { type BankQuestion, toMeta } from '../../bank/record'
import { editBook, emptyClassBook, openBook } from '../../classes/book/classBook'
import { newClass, newPupil } from '../../classes/book/pupils'
import { publishPage } from '../../classes/sync/links'
import { fromOutside } from '../../common/outsideHtml'
import type { ExamSubmission } from '../../service/actions'
import { addOnlineExam, type OnlineExamEntry } from '../../service/onlineExams'
import { platformApi } from '../../shell/platformApi'
import { type AnalysedExam, analyseGaps, rateOf } from './analyse'
import { practiceDocument } from './papers'
import { planSheets, quotas } from './planSheets'
import { sendSheets } from './sendSheets'

const question = (id: string, topicId: string, more: Partial<BankQuestion> = {}): BankQuestion => ({
  id,
  topicId,
  type: 'tn',
  grade: 12,
  level: 'TH',
  answer: 'B',
  html: '<p>Câu 9. Hỏi</p><p>A. 1</p><p><u>B.</u> 2</p><p>C. 3</p><p>D. 4</p>',
  ...more,
})
const BANK = [
  question('q1', '12-1-1'),
  question('q2', '12-1-2'),
  question('n1', '12-1-1', { level: 'VDC' }),
  question('n2', '12-1-1', { level: 'NB' }),
  question('n3', '12-1-1'),
]

/** An exam of q1 and q2; a pupil's two figures are the shares of both. */
function exam(
  code: string,
  subs: [name: string, scode: string, first: number, second: number][],
): AnalysedExam {
  const ids = ['q1', 'q2']
  const settings = {} as AnalysedExam['stats']['exam']['settings']
  const questions = ids.map((id) => ({
    id,
    type: 'tn' as const,
    answer: 'B',
    html: fromOutside('<p>Hỏi</p>'),
  }))
  const entry: OnlineExamEntry = {
    code,
    token: '',
    title: `Đề ${code} lớp 12`,
    url: '',
    created: 1,
    count: 2,
    qmap: ids.map((id) => ({ id, bankId: id, type: 'tn', snippet: 'Hỏi' })),
  }
  const submission = ([name, scode, first, second]: (typeof subs)[0], i: number): ExamSubmission => ({
    id: `${i}`,
    name,
    scode,
    cls: '12A1',
    started: 1,
    submitted: 2,
    score: 0,
    max: 2,
    answers: {},
    detail: { q1: [first, 1], q2: [second, 1] },
  })
  return {
    entry,
    stats: {
      exam: { code, title: entry.title, url: '', state: 'open', status: 1, settings, questions },
      subs: subs.map(submission),
    },
  }
}

const book = {
  ...emptyClassBook(),
  classes: [newClass('12A1', 'c')],
  students: [newPupil('c', 0, { id: 'ha', name: 'Lê Thị Hà', code: 'ha1' })],
}

const analysis = analyseGaps(
  [
    exam('1', [
      ['hà', 'HA1', 0, 1],
      ['Đỗ An', '', 0.5, 1],
    ]),
    exam('2', [['Lê Thị Hà', '', 1, 1]]),
  ],
  new Map(BANK.map((record) => [record.id, record])),
  book,
)

test('a pupil’s exams come together by the code or the name, and each topic has its share', () => {
  const rates = analysis.pupils.map(({ name, studentId, cells }) => [
    name,
    studentId,
    ...analysis.topics.map(({ id }) => rateOf(cells.get(id))),
  ])
  expect(rates).toEqual([
    ['Đỗ An', undefined, 50, 100],
    ['Lê Thị Hà', 'ha', 50, 100],
  ])
  expect(analysis.pupils[1].cells.get('12-1-1')?.wrong).toEqual([
    { exam: 'Đề 1 lớp 12', label: 'Câu 1', snippet: 'Hỏi' },
  ])
})

test('an exam that names its subject has the topics of that subject, whatever its teacher teaches', () => {
  const { entry, stats } = exam('3', [['hà', 'HA1', 0, 1]])
  const html = fromOutside('<p>Một vật rơi tự do từ độ cao 20 m. Thời gian rơi là</p>')
  const questions = stats.exam.questions.map((question) => ({ ...question, html }))
  const topicsOf = (title: string) =>
    analyseGaps(
      [{ entry: { ...entry, title }, stats: { ...stats, exam: { ...stats.exam, questions } } }],
      new Map(),
      book,
    ).topics.map(({ name }) => name)
  expect(topicsOf('KIỂM TRA GIỮA KÌ I — MÔN VẬT LÍ 10')).toEqual([expect.stringMatching(/Rơi tự do/)])
  expect(topicsOf('KIỂM TRA MÔN NGỮ VĂN 10')).toEqual(['Chưa phân loại'])
})

test('what was asked from a document is known again in the bank by its words', () => {
  const { entry, stats } = exam('1', [['hà', 'HA1', 0, 1]])
  stats.exam.questions[0].html = fromOutside(
    '<p>Tính <span data-latex="x^2"></span> khi</p><p><b>A.</b> 1</p>',
  )
  const record = question('q9', '12-1-2', { text: 'Câu 7. Tính khiA. 1 x^2' })
  const found = analyseGaps([{ entry: { ...entry, qmap: [] }, stats }], new Map([['q9', record]]), null)
  expect([...found.pupils[0].done]).toEqual(['q9'])
})

test('an exam of history tells nothing of mathematics', () => {
  const { entry, stats } = exam('1', [['hà', 'HA1', 0, 1]])
  stats.exam.questions[0].html = fromOutside('<p>Nước Việt Nam độc lập từ năm nào?</p>')
  stats.exam.questions[1].html = fromOutside('<p>Sự kiện nào mở đầu phong trào Đồng khởi?</p>')
  const found = analyseGaps([{ entry: { ...entry, qmap: [] }, stats }], new Map(), null)
  expect(found.topics.map(({ id }) => id)).toEqual(['other'])
})

test('a topic without enough questions leaves the rest of the sheet to the others', () => {
  const [pupil] = analysis.pupils
  const cells = new Map(analysis.topics.map(({ id }) => [id, { got: 0, max: 1, wrong: [] }]))
  const bank = [...BANK.slice(2), question('m1', '12-1-2')].map(toMeta)
  const options = { perPupil: 4, maxTopics: 3, weakBelow: 60, types: ['tn' as const] }
  const [{ questions, short }] = planSheets(analysis.topics, [{ ...pupil, cells }], bank, options)
  expect([questions.map(({ id }) => id).sort(), short]).toEqual([['m1', 'n1', 'n2', 'n3'], 0])
})

test('a practice sheet has new questions of the weak topics, and none tells its answer', () => {
  const options = { perPupil: 4, maxTopics: 3, weakBelow: 60, types: ['tn' as const] }
  const plans = planSheets(analysis.topics, analysis.pupils, BANK.map(toMeta), options)
  expect(plans.map(({ questions, short }) => [questions.map(({ id }) => id), short])).toEqual([
    [['n3', 'n2', 'n1'], 1],
    [['n3', 'n2', 'n1'], 1],
  ])
  const html = practiceDocument(
    plans.map((plan) => ({ ...plan, questions: BANK.slice(2) })),
    false,
  )
  expect(html).toContain('<strong>Câu 3.</strong> Hỏi')
  expect(html).not.toMatch(/<u>|ans/)
})

test('a sheet goes to the page of its own pupil, with the newest marks and without an answer', async () => {
  const graph = '<div data-type="graph" data-model="{}"></div>'
  await bankPut([
    ...BANK.slice(0, 4),
    question('n3', '12-1-1', { html: `<p>Hỏi</p>${graph}<p><u>A.</u> 1</p>` }),
  ])
  await openBook()
  editBook(() => book)
  const [{ entry, stats }] = [exam('1', [['hà', 'HA1', 1, 1]])]
  addOnlineExam({ ...entry, token: 't' })
  const sent: unknown[] = []
  vi.spyOn(platformApi, 'examApi').mockImplementation(async (action, body) => {
    if (action === 'tc-ws-push') sent.push(body)
    return { ok: true, url: '', ...stats }
  })
  const options = { perPupil: 2, maxTopics: 3, weakBelow: 60, types: ['tn' as const] }
  const plans = planSheets(analysis.topics, analysis.pupils, BANK.map(toMeta), options)
  await publishPage()
  await sendSheets(plans, ['1'])
  expect(sent).toEqual([
    {
      sheets: [
        {
          sid: 'ha',
          t: expect.stringMatching(/^Phiếu luyện tập ngày \d/),
          tp: [[expect.any(String), 50]],
          ex: [[expect.any(String), expect.any(String), 0]],
          qs: [expect.objectContaining({ y: 'tn', h: expect.stringContaining('Hỏi') }), expect.anything()],
        },
      ],
    },
  ])
  expect(JSON.stringify(sent)).not.toMatch(/<u>|data-model|data-ans/)
})

test.each([
  [[20, 50], 6, [4, 2]],
  [[20, 20, 20], 3, [1, 1, 1]],
  [[0, 59], 10, [7, 3]],
])('topics at %j share %d questions as %j', (rates, total, shares) => {
  expect(quotas(rates, total)).toEqual(shares)
})
