import type { GameBoardState, GamePlay, GameRank } from '../../service/actions'

/** What the board shows: players gathering, the game, or who has won. */
export type BoardView = 'lobby' | 'play' | 'podium'

/** Before the first news of the game, players are gathering. */
export function viewOf(board: GameBoardState | null): BoardView {
  if (board?.phase === 'ended') return board.top.length ? 'podium' : 'play'
  return board?.phase === 'play' && board.top.length ? 'play' : 'lobby'
}

/** The class starts and ends together. */
export const isTogether = (play: GamePlay): boolean => play !== 'solo'

/** By the service's clock; null when nothing runs out. */
export function secondsLeft(board: GameBoardState | null, now: number): number | null {
  if (board?.phase !== 'play' || !isTogether(board.play) || !board.duration || !board.goAt) return null
  return Math.max(0, board.goAt + board.duration * 60 - now)
}

/** Who stands higher than before. */
export function risen(before: readonly GameRank[], now: readonly GameRank[]): string[] {
  const ranks = new Map(before.map(({ id, rank }) => [id, rank]))
  return now.filter(({ id, rank }) => rank < (ranks.get(id) ?? 0)).map(({ id }) => id)
}

/** What a team calls itself behind its number: "An, Bình" of "Đội 2 – An, Bình". */
export const teamName = ({ name }: GameRank): string => name.replace(/^Đội\s*\d+\s*(?:[–-]\s*)?/, '')
