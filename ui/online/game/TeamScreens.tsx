import { formatDecimal } from '../../common/numbers'
import { isOwnPicture } from '../../common/ownPicture'
import type { GameRank, TeamSnapshot } from '../../service/actions'
import { Medal } from './Ranking'

/** Seconds after which a team's picture is called old. */
const OLD = 8

interface TeamScreensProps {
  teams: number
  top: readonly GameRank[]
  pictures: Record<string, TeamSnapshot>
}

/** What each team sees at this moment. */
export function TeamScreens({ teams, top, pictures }: TeamScreensProps) {
  return (
    <ol className={`screens of${teams}`}>
      {Array.from({ length: teams }, (_, i) => {
        const team = top.find((one) => one.team === i + 1)
        const { img, age = 0 } = pictures[i + 1] ?? {}
        return (
          <li key={i} className={team ? (team.rank === 1 ? 'first' : '') : 'off'}>
            {isOwnPicture(img) ? (
              <img src={img} alt={`Màn hình đội ${i + 1}`} />
            ) : (
              <p className="hint">{team ? 'Đang chờ hình…' : 'Đội chưa vào'}</p>
            )}
            <p className="caption">
              {team && <Medal rank={team.rank} />}
              <b>{team?.name ?? `Đội ${i + 1}`}</b>
              {img && age > OLD && <small className="fault">mất tín hiệu {Math.round(age)}s</small>}
              {team && <span>{formatDecimal(team.s10)}</span>}
            </p>
          </li>
        )
      })}
    </ol>
  )
}
