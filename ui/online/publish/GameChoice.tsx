import { type CSSProperties, Fragment, useCallback, useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'
import type { GamePlay, OnlineExamSettings, OnlineGame } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import { RetryNote } from '../RetryNote'
import { ServicePicture } from '../ServicePicture'

interface GameChoiceProps {
  settings: OnlineExamSettings
  onChange: (settings: OnlineExamSettings) => void
  games: readonly OnlineGame[]
  onGames: (games: OnlineGame[]) => void
  playable: number
  total: number
}

const PLAYS: readonly [GamePlay, string, string][] = [
  ['class', 'Cả lớp cùng chơi', 'Thầy/cô bấm Bắt đầu, xếp hạng trực tiếp'],
  ['team', 'Thi theo đội', 'Mỗi đội 1 máy, xem màn hình các đội'],
  ['solo', 'Mỗi em tự chơi', 'Vào là chơi, hết giờ thì thôi'],
]

export function GameChoice({ settings, onChange, games, onGames, playable, total }: GameChoiceProps) {
  const [fault, setFault] = useState('')
  const load = useCallback(async () => {
    setFault('')
    const reply = await callExamApi('games-list', {})
    if (!reply.ok) setFault(reply.error || 'Không tải được danh sách game (kiểm tra mạng).')
    else if (reply.games.length) onGames(reply.games)
    else setFault('Trang web chưa có game nào cho thi online.')
  }, [onGames])
  useEffect(() => {
    if (!games.length) load()
  }, [games.length, load])

  return (
    <>
      {fault && <RetryNote text={fault} onRetry={load} />}
      {!games.length && !fault && <p className="hint">Đang tải danh sách game…</p>}
      <div className="games">
        {games.map(({ id, title, icon, desc, accent }) => (
          <button
            key={id}
            type="button"
            title={desc}
            aria-pressed={settings.game === id}
            style={{ '--game': accent } as CSSProperties}
            onClick={() => onChange({ ...settings, game: id })}
          >
            <ServicePicture named={icon} size={32} />
            <span>
              <b>{title}</b>
              <small>{desc}</small>
            </span>
          </button>
        ))}
      </div>
      <fieldset className="plays">
        <legend className="hint">Cách chơi</legend>
        {PLAYS.map(([play, name, about]) => (
          <Fragment key={play}>
            <label className="check" title={about}>
              <input
                type="radio"
                name="play"
                checked={(settings.play ?? 'solo') === play}
                onChange={() => onChange({ ...settings, play })}
              />
              {name}
            </label>
            {play === 'team' && settings.play === play && (
              <select
                aria-label="Số đội"
                value={settings.teams ?? 4}
                onChange={(event) => onChange({ ...settings, teams: Number(event.target.value) })}
              >
                {[2, 4, 6].map((teams) => (
                  <option key={teams} value={teams}>
                    {teams} đội
                  </option>
                ))}
              </select>
            )}
          </Fragment>
        ))}
      </fieldset>
      <p className={playable < total ? 'note' : 'hint'}>
        {playable < total && <Icon name="warning" size={18} />}
        <span>
          {playable}/{total} câu đưa vào game
          {playable < total &&
            ' – game chỉ có bàn phím số nên bỏ câu tự luận và câu trả lời ngắn có đáp án không phải số'}
          . Trắc nghiệm nhập 1–4 (A–D), đúng/sai nhập 1/0.
        </span>
      </p>
    </>
  )
}
