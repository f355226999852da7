import { formatDecimal } from '../../common/numbers'
import type { GameRank } from '../../service/actions'
import { Medal, Ranking } from './Ranking'

/** The second stands at the left of the first, the third at the right. */
const PLACES = [1, 0, 2]
const MOST = 15

export function Podium({ top }: { top: readonly GameRank[] }) {
  return (
    <div className="podium">
      <ol>
        {PLACES.map((place) => (
          <li key={place} className={`p${place + 1}`}>
            {top[place] && (
              <>
                <Medal rank={place + 1} />
                <b className="name">{top[place].name}</b>
                <span>{formatDecimal(top[place].s10)} điểm</span>
              </>
            )}
          </li>
        ))}
      </ol>
      {top.length > 3 && <Ranking top={top.slice(3, MOST)} />}
    </div>
  )
}
