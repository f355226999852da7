import { plainAddress, QrCode } from '../../common/QrCode'
import type { GamePlay, GameRank } from '../../service/actions'
import { isTogether, teamName } from './board'

interface LobbyProps {
  url: string
  play: GamePlay
  teams: number
  top: readonly GameRank[]
}

/** Players gather: how they come in, and who is here. */
export function Lobby({ url, play, teams, top }: LobbyProps) {
  const isTeam = play === 'team'
  return (
    <div className="lobby">
      <div className="way-in">
        <QrCode url={url} pixels={560} />
        <p className="address">{plainAddress(url)}</p>
      </div>
      <div>
        <h3>
          {isTeam
            ? 'Mỗi đội quét mã, chọn số đội'
            : isTogether(play)
              ? 'Quét mã để vào phòng chơi'
              : 'Quét mã để vào chơi'}
        </h3>
        <p>
          {isTeam
            ? 'Đủ đội thì bấm Bắt đầu – các đội vào game cùng lúc, màn hình các đội hiện ngay tại đây.'
            : isTogether(play)
              ? 'Đủ học sinh thì bấm Bắt đầu – cả lớp vào game cùng lúc.'
              : 'Học sinh vào là chơi ngay – bảng xếp hạng chạy ở đây.'}
        </p>
        {isTeam ? (
          <ol className="teams">
            {Array.from({ length: teams }, (_, i) => {
              const team = top.find((one) => one.team === i + 1)
              return (
                <li key={i} className={team ? 'here' : ''}>
                  <b>Đội {i + 1}</b>
                  <span>{team ? teamName(team) || 'đã vào' : 'đang chờ…'}</span>
                </li>
              )
            })}
          </ol>
        ) : (
          <ul className="players">
            {top.map(({ id, name }) => (
              <li key={id}>{name}</li>
            ))}
          </ul>
        )}
      </div>
    </div>
  )
}
