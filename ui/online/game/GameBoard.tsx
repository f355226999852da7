import { useEffect, useRef, useState } from 'react'
import { agree } from '../../common/ask'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { formatDuration } from '../../common/numbers'
import { QrCode } from '../../common/QrCode'
import type { ExamChange, GameBoardState, GamePlay, TeamSnapshot } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { holdFullScreen } from '../../shell/fullScreen'
import { poll } from '../poll'
import { RefusalNote } from '../RetryNote'
import { ServicePicture } from '../ServicePicture'
import { isTogether, risen, secondsLeft, viewOf } from './board'
import { Lobby } from './Lobby'
import { Podium } from './Podium'
import { Ranking } from './Ranking'
import { TeamScreens } from './TeamScreens'
import './gameBoard.css'

const BOARD_MS = 2000
const TEAM_BOARD_MS = 1500
const PICTURES_MS = 1000
/** How long one who has risen is lit. */
const LIT_MS = 1500
const HURRY_SECONDS = 30

interface GameBoardProps {
  exam: OnlineExamEntry
  onClose: () => void
  onResults?: () => void
}

const MODES: Record<GamePlay, string> = {
  team: 'Thi theo đội',
  class: 'Cả lớp cùng chơi',
  solo: 'Mỗi em tự chơi',
}

/** The news of a game, as long as the board is shown. */
function useBoard({ code, token }: OnlineExamEntry, everyMs: number) {
  const [board, setBoard] = useState<GameBoardState | null>(null)
  const [fault, setFault] = useState('')
  const [lit, setLit] = useState<readonly string[]>([])
  /** The service's clock against the time that passes here, in seconds. */
  const offset = useRef(0)
  const refresh = useRef<() => void>(() => {})
  useEffect(() => {
    let last: GameBoardState['top'] = []
    let timer = 0
    const polling = poll({
      ask: () => callExamApi('thi-board', { code, token }),
      everyMs,
      take(reply) {
        setFault(reply.ok ? '' : reply.error || 'Mất kết nối – đang thử lại…')
        if (!reply.ok) return
        offset.current = reply.now - performance.now() / 1000
        const up = risen(last, reply.top)
        last = reply.top
        if (up.length) {
          clearTimeout(timer)
          setLit(up)
          timer = window.setTimeout(() => setLit([]), LIT_MS)
        }
        setBoard(reply)
      },
    })
    refresh.current = polling.refresh
    return () => {
      polling.stop()
      clearTimeout(timer)
    }
  }, [code, token, everyMs])
  return { board, fault, lit, offset, refresh }
}

function useTeamPictures({ code, token }: OnlineExamEntry, isPlaying: boolean) {
  const [pictures, setPictures] = useState<Record<string, TeamSnapshot>>({})
  useEffect(() => {
    if (!isPlaying) return
    const { stop } = poll({
      ask: () => callExamApi('thi-snaps', { code, token }),
      everyMs: PICTURES_MS,
      take: (reply) => reply.ok && setPictures(reply.snaps),
    })
    return stop
  }, [code, token, isPlaying])
  return pictures
}

/** A class game on the wall: who has joined, who leads, who has won. */
export function GameBoard({ exam, onClose, onResults }: GameBoardProps) {
  const { code, token, url, title, game } = exam
  const [refusal, setRefusal] = useState<{ text: string; phase?: GameBoardState['phase'] }>({ text: '' })
  const { board, fault, lit, offset, refresh } = useBoard(
    exam,
    game?.play === 'team' ? TEAM_BOARD_MS : BOARD_MS,
  )
  const [isBusy, setBusy] = useState(false)
  useEffect(holdFullScreen, [])
  const play = board?.play ?? game?.play ?? 'solo'
  const teams = board?.teams ?? game?.teams ?? 4
  const phase = board?.phase
  const view = viewOf(board)
  const pictures = useTeamPictures(exam, play === 'team' && phase === 'play')
  const players = board?.players ?? 0
  const top = board?.top ?? []

  async function send(command: ExamChange) {
    setBusy(true)
    setRefusal({ text: '' })
    const reply = await callExamApi('exam-update', { code, token, ...command })
    setBusy(false)
    if (reply.ok) refresh.current()
    else setRefusal({ text: reply.error || 'Không gửi được lệnh.', phase })
  }
  const sendAfter = async (question: string, text: string, button: string, command: ExamChange) => {
    if (await agree({ title: question, text, yes: button })) await send(command)
  }

  return (
    <Dialog
      className="game-board"
      isFull
      title={game?.title || 'Trò chơi'}
      onClose={onClose}
      tools={
        <>
          {game?.icon && <ServicePicture named={game.icon} size={30} />}
          <span className="hint about">
            {title} · mã <b>{code}</b> · {MODES[play]}
          </span>
          <span className="spacer" />
          <span className="count">
            <b>{players}</b>
            {play === 'team' ? `/${teams} đội` : ' học sinh'}
          </span>
          {phase === 'ended' ? <b className="over">KẾT THÚC</b> : <TimeLeft board={board} offset={offset} />}
          {isTogether(play) && phase === 'lobby' && (
            <button
              type="button"
              className="primary"
              data-autofocus
              disabled={isBusy || !players}
              onClick={() => send({ gameStart: 1 })}
            >
              <Icon name="play" size={18} /> Bắt đầu
            </button>
          )}
          {phase === 'play' && (
            <button
              type="button"
              disabled={isBusy}
              onClick={() =>
                sendAfter('Kết thúc trò chơi?', 'Cả lớp dừng chơi ngay.', 'Kết thúc', { gameStop: 1 })
              }
            >
              <Icon name="stop" size={18} /> Kết thúc
            </button>
          )}
          {phase === 'ended' && isTogether(play) && (
            <button
              type="button"
              disabled={isBusy}
              onClick={() =>
                sendAfter('Chơi lại từ đầu?', 'Điểm vừa rồi vẫn giữ trong kết quả.', 'Chơi lại', {
                  gameStart: 1,
                })
              }
            >
              <Icon name="refresh" size={18} /> Chơi lại
            </button>
          )}
          {onResults && (
            <button type="button" onClick={onResults}>
              <Icon name="chart" size={18} /> Chi tiết
            </button>
          )}
        </>
      }
    >
      <div className="board">
        {/* When only the answer was lost, the game has gone on. */}
        {refusal.text && refusal.phase === phase && (
          <RefusalNote text={refusal.text} onSeen={() => setRefusal({ text: '' })} />
        )}
        {fault && (
          <p className="note" role="alert">
            <Icon name="warning" size={18} /> {fault}
          </p>
        )}
        {view === 'lobby' && <Lobby url={url} play={play} teams={teams} top={top} />}
        {view === 'podium' && <Podium top={top} />}
        {view === 'play' && (
          <div className="playing">
            <Ranking top={top} lit={lit} />
            {play === 'team' ? (
              <TeamScreens teams={teams} top={top} pictures={pictures} />
            ) : (
              <aside className="way-in">
                <QrCode url={url} pixels={560} />
                <p>Vào muộn? Quét mã</p>
              </aside>
            )}
          </div>
        )}
      </div>
    </Dialog>
  )
}

function TimeLeft({ board, offset }: { board: GameBoardState | null; offset: { current: number } }) {
  const [, tick] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => tick((count) => count + 1), 250)
    return () => clearInterval(timer)
  }, [])
  const seconds = secondsLeft(board, performance.now() / 1000 + offset.current)
  if (seconds === null) return null
  return (
    <span className={`time-left ${seconds <= HURRY_SECONDS ? 'hurry' : ''}`}>
      <Icon name="timer" size={20} /> {formatDuration(seconds)}
    </span>
  )
}
