import { formatDecimal } from '../../common/numbers'
import type { GameRank } from '../../service/actions'

const MOST = 12

export const Medal = ({ rank }: { rank: number }) => (
  <b className={`medal ${rank <= 3 ? `m${rank}` : ''}`}>{rank}</b>
)

interface RankingProps {
  top: readonly GameRank[]
  /** Who has just risen. */
  lit?: readonly string[]
}

/** Rows that slide to their new places; they stay in one order in the page, so that none is made anew. */
export function Ranking({ top, lit = [] }: RankingProps) {
  const shown = top.slice(0, MOST)
  const best = Math.max(10, ...top.map(({ s10 }) => s10))
  const places = new Map(shown.map(({ id }, place) => [id, place]))
  return (
    <ol className="ranking" style={{ '--rows': shown.length } as React.CSSProperties}>
      {shown
        .toSorted((a, b) => (a.id < b.id ? -1 : 1))
        .map(({ id, rank, name, cls, done, s10 }) => (
          <li
            key={id}
            className={lit.includes(id) ? 'lit' : ''}
            style={{ '--place': places.get(id) } as React.CSSProperties}
          >
            <Medal rank={rank} />
            <span className="name">
              {name}
              {cls && <small> · {cls}</small>}
              {done && <small className="done"> xong</small>}
            </span>
            <span className="bar">
              <span style={{ width: `${(s10 / best) * 100}%` }} />
            </span>
            <b className="score">{formatDecimal(s10)}</b>
          </li>
        ))}
    </ol>
  )
}
