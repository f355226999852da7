import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { questionCards, readLesson } from '../cards/lesson'
import { emptyLiveBoardData, type LiveLayer, layerAt, readLiveBoard, withLayer } from '../ink/boardData'
import { followQuestions, sayingsOf, withSayings } from './questionInk'

const lesson = (...questions: string[]) => {
  const { content = [] } = htmlToDoc(questions.map((text, i) => `<p>Câu ${i + 1}. ${text}</p>`).join(''))
  const cards = questionCards(readLesson(content))
  return { cards, said: sayingsOf(content, cards) }
}
const layer = (color: string): LiveLayer => ({
  strokes: [{ tool: 'pen', color, width: 4, pts: [[0, 0]] }],
  items: [],
})

const EXAM = ['Tìm cực trị của hàm số', 'Giải phương trình bậc hai', 'Tính thể tích khối chóp']

test.each([
  ['a question above', ['Một câu mới', ...EXAM], ['', '#111111', '#222222', '']],
  ['a question taken out', EXAM.slice(1), ['#222222', '']],
  ['another order', EXAM.toReversed(), ['', '#222222', '#111111']],
  ['other words', ['Tìm cực đại của hàm số', 'Mới', ...EXAM.slice(1)], ['#111111', '', '#222222', '']],
])('ink stays on its question after %s, and is back after undo', (_, edited, colours) => {
  const before = lesson(...EXAM)
  const drawn = ['#111111', '#222222'].reduce(
    (data, color, i) => withLayer(data, { on: 'card', key: before.cards[i].key }, layer(color)),
    emptyLiveBoardData(),
  )
  const kept = readLiveBoard(JSON.parse(JSON.stringify(withSayings(drawn, before.said))))
  const seenOn = ({ cards, said }: typeof before, data = kept) =>
    cards.map(({ key }) => layerAt(followQuestions(data, said), { on: 'card', key }).strokes[0]?.color ?? '')

  const after = lesson(...edited)
  expect(seenOn(after)).toEqual(colours)
  const taught = withSayings(followQuestions(kept, after.said), after.said)
  expect(seenOn(before, taught)).toEqual(['#111111', '#222222', ''])
})
