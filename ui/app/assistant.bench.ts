import { answerAssistantQuery } from '../assistant/answer'
import { parseBankAsk } from '../assistant/bank/bankAsk'
import { solveAside } from '../assistant/maths/solver'
import { bankClear, bankPut } from '../bank/bank'
import type { BankQuestion } from '../bank/record'
import type { Bench } from '../common/bench'
import { runAssistantAction } from './assistantActions'
import { questions, showApp } from './benchTools'
import { helpsFor } from './helps'

const ASKED = [
  'muốn trộn đề thành 4 mã thì làm gì',
  'soạn 12 câu trắc nghiệm và 4 câu đúng sai tích phân lớp 12',
  'bảng biến thiên y=x^3-3x+2',
  'giải 2x^2-5x+2=0',
  '9^x+6^x=2*4^x',
  'tích phân từ 0 đến pi/2 của x*cos x',
  'con mèo của tôi ngủ ở trên mái nhà',
]

const QUESTIONS = 50_000
const BATCH = 2500

const question = (i: number): BankQuestion => ({
  id: `asked-${i}`,
  type: i % 4 ? 'tn' : 'ds',
  html: questions(3, (n) => `<p>Câu ${i}. Tính tích phân của hàm số đã cho, dòng ${n}.</p>`),
  text: `Câu ${i}. Tính tích phân của hàm số đã cho`,
  grade: 12,
  chapterId: '12-4',
  topicId: i % 3 ? '12-4-2' : '12-4-1',
  answer: 'A',
  hash: `asked-${i}`,
  chk: 1,
})

/** What a teacher waits for who asks the assistant. */
export default (async ({ row, median }) => {
  const { app, close } = await showApp()
  const context = { role: 'toan', helps: helpsFor(app.state.get()) } as const
  const times: number[] = []
  for (const text of ASKED) times.push(await median(() => answerAssistantQuery(text, context, solveAside)))
  row(`an answer, the slowest of ${ASKED.length}`, Math.max(...times), 50)

  await bankClear()
  for (let from = 0; from < QUESTIONS; from += BATCH)
    await bankPut(Array.from({ length: BATCH }, (_, i) => question(from + i)))
  const ask = parseBankAsk('chèn 12 câu trắc nghiệm và 4 câu đúng sai tích phân lớp 12 vào bài', ['toan'])
  const paper = await median(() => runAssistantAction(app, { act: 'bankBuild', arg: ask, label: '' }))
  row(`a paper out of ${QUESTIONS} questions`, paper, 1000)
  await bankClear()
  close()
}) satisfies Bench
