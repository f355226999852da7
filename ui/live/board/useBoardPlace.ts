import { useState } from 'react'
import type { QuestionCard } from '../cards/lesson'
import {
  type BoardGround,
  changedPlaces,
  EMPTY_LAYER,
  type LiveBoardData,
  type Place,
} from '../ink/boardData'
import type { Undo } from '../undo'

/** What the class sees: a question, the document's page or a board beside it; and the ways from one to the other. */
export function useBoardPlace(
  { boards }: LiveBoardData,
  cards: readonly QuestionCard[],
  change: Undo<LiveBoardData>['change'],
  /** Only the document's own page is typed on. */
  onOtherThanPage: () => void,
) {
  const [chosenBoard, setBoard] = useState(-1)
  const [question, setQuestion] = useState<number | null>(0)

  // What was undone may have taken the board on show with it.
  const board = Math.min(chosenBoard, boards.length - 1)
  const card = board < 0 && question !== null ? cards[Math.min(question, cards.length - 1)] : undefined
  const place: Place =
    board >= 0 ? { on: 'board', index: board } : card ? { on: 'card', key: card.key } : { on: 'page' }

  const keys = cards.map(({ key }) => key)

  const showQuestion = (index: number) => {
    setBoard(-1)
    setQuestion(Math.max(0, Math.min(cards.length - 1, index)))
    onOtherThanPage()
  }
  const showBoard = (index: number) => {
    setBoard(index)
    onOtherThanPage()
  }
  return {
    place,
    board,
    card,
    showQuestion,
    leaveQuestion: () => setQuestion(null),
    showPage() {
      setBoard(-1)
      setQuestion(null)
    },
    showBoard,
    addBoard(bg: BoardGround) {
      const title = `Bảng ${boards.length + 1}`
      change((now) => ({ ...now, boards: [...now.boards, { bg, title, ...EMPTY_LAYER }] }))
      showBoard(boards.length)
    },
    removeBoard() {
      change((now) => ({ ...now, boards: now.boards.toSpliced(board, 1) }))
      setBoard(board - 1)
    },
    /** Goes to what has changed, unless that is seen already. */
    showChange(before: LiveBoardData, after: LiveBoardData) {
      const changed = changedPlaces(before, after)
      const isSeen = changed.some((at) => JSON.stringify(at) === JSON.stringify(place))
      const [first] = changed
      if (isSeen || !first) return
      if (first.on === 'page') this.showPage()
      else if (first.on === 'board') showBoard(first.index)
      else if (keys.includes(first.key)) showQuestion(keys.indexOf(first.key))
    },
    step(by: number) {
      if (card) showQuestion(cards.indexOf(card) + by)
      else if (board >= 0) setBoard(Math.max(-1, Math.min(boards.length - 1, board + by)))
    },
  }
}
