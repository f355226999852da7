import { type MouseEvent, type PointerEvent, useEffect, useReducer, useState } from 'react'
import { KEYS, type RecBarInfo, type recorderBar } from '../../../bridge/recorder'
import type { Api } from '../../../bridge/request'
import { Icon } from '../../common/Icon'
import { useStore } from '../../common/store'
import { BarButton } from '../../live/slides/BarButton'
import { DrawingTools } from './DrawingTools'
import { clock } from './frame'
import { LiveBadge, useLiveLine } from './LiveRow'
import { elapsed, type Recorder, type Recording } from './recording'
import './bar.css'

export interface BarProps {
  shell: Api<typeof recorderBar>
  info: RecBarInfo
  recording: Recorder
}

const BAR = { w: 640, h: 52, drawing: 96 }

const NO_VOICE = '⚠ Không nghe thấy micro'

const soundsOf = ({ hasSystemSound, hasVoice, lacksVoice }: Recording) =>
  (lacksVoice && NO_VOICE) ||
  [hasSystemSound && '🔊 Máy tính', hasVoice && '🎙 Micro'].filter(Boolean).join(' · ') ||
  '🔇 Không tiếng'

/** The bar shows what a button does, since nothing else can stand over it. */
function useTip(): [string, { onMouseOver: (event: MouseEvent) => void; onMouseLeave: () => void }] {
  const [tip, setTip] = useState('')
  const onMouseOver = ({ target }: MouseEvent) =>
    setTip((target as Element).closest<HTMLElement>('[title]')?.title ?? '')
  return [tip, { onMouseOver, onMouseLeave: () => setTip('') }]
}

export function Bar({ shell, info, recording }: BarProps) {
  const state = useStore(recording.state, (all) => all)
  const { phase, count, fault, lacksVoice } = state
  const [isDrawing, setDrawing] = useState(false)

  useEffect(() => shell.onDraw(({ on }) => setDrawing(on)), [shell])
  const isRow = phase !== 'preparing' && phase !== 'counting' && phase !== 'failed'
  useEffect(() => {
    if (isRow) void shell.size(BAR.w, isDrawing ? BAR.drawing : BAR.h, true)
  }, [shell, isRow, isDrawing])

  const drag = ({ target, button }: PointerEvent) => {
    if (button === 0 && !(target as Element).closest('button')) void shell.drag()
  }

  if (phase === 'failed') return <p className="recorder-fault ui">⚠ {fault}</p>
  if (!isRow) {
    return (
      <div className="recorder-count ui">
        {count > 0 && (
          <div>
            <strong>{count}</strong>
            <span>Chuẩn bị quay…</span>
          </div>
        )}
        {count > 0 && lacksVoice && <p>{NO_VOICE}: video không có giọng nói.</p>}
        {count > 0 && info.isHiding && <p>Đưa chuột lên mép trên màn hình để hiện thanh điều khiển.</p>}
      </div>
    )
  }
  return (
    <div className="recorder-bar ui" onPointerDown={drag}>
      <Row shell={shell} info={info} recording={recording} state={state} isDrawing={isDrawing} />
      {isDrawing && <DrawingTools draw={shell.draw} />}
    </div>
  )
}

interface RowProps extends BarProps {
  state: Recording
  isDrawing: boolean
}

function Row({ shell, info: { live, fps = 30 }, recording, state, isDrawing }: RowProps) {
  const { phase, w, h, ext, fault } = state
  const [isLeaving, setLeaving] = useState(false)
  const [tip, tipHandlers] = useTip()
  const stream = useLiveLine(shell)
  const [, tick] = useReducer((n: number) => n + 1, 0)
  useEffect(() => {
    const timer = setInterval(tick, 250)
    return () => clearInterval(timer)
  }, [])

  if (isLeaving && phase !== 'ending') {
    return (
      <nav>
        <span className="recorder-info">
          <b>Bỏ video đang quay?</b>
          <small>Phần đã quay sẽ mất.</small>
        </span>
        <button type="button" className="danger" onClick={() => recording.stop(true)}>
          Bỏ video
        </button>
        <button type="button" className="primary" onClick={() => setLeaving(false)}>
          Quay tiếp
        </button>
      </nav>
    )
  }
  const isPaused = phase === 'paused'
  const sounds = live ? soundsOf(state) : `${soundsOf(state)} · ${KEYS.rec} để lưu`
  const usual = stream.isUrgent || (live && !state.lacksVoice) ? stream.line : sounds
  return (
    <nav {...tipHandlers} data-paused={isPaused || undefined}>
      <i />
      <time>{clock(elapsed(state))}</time>
      <span className="recorder-info">
        <span>
          {live ? (
            <LiveBadge platform={live} isOver={stream.isOver} />
          ) : (
            <b>
              {w}×{h}
            </b>
          )}{' '}
          · {live ? `${w}×${h} · ${fps} fps` : `${fps} fps · ${ext.toUpperCase()}`}
        </span>
        <small>{fault || tip || usual}</small>
      </span>
      <BarButton
        title={`Vẽ lên màn hình (${KEYS.draw})`}
        icon="pen"
        isOn={isDrawing}
        onClick={() => shell.draw({ on: !isDrawing })}
      >
        Vẽ
      </BarButton>
      {!live && (
        <BarButton
          title={`Tạm dừng / tiếp tục (${KEYS.pause})`}
          icon={isPaused ? 'play' : 'pause'}
          onClick={recording.togglePause}
        >
          {isPaused ? 'Tiếp tục' : 'Tạm dừng'}
        </BarButton>
      )}
      <button
        type="button"
        className="primary"
        title={`${live ? 'Kết thúc phát trực tiếp' : 'Dừng và lưu video'} (${KEYS.rec})`}
        disabled={phase === 'ending'}
        onClick={() => recording.stop(false)}
      >
        <Icon name={live ? 'stop' : 'save'} size={17} /> {live ? 'Kết thúc phát' : 'Lưu'}
      </button>
      {!live && <BarButton title="Hủy, không lưu" icon="close" onClick={() => setLeaving(true)} />}
    </nav>
  )
}
