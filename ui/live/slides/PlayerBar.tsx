import { useEffect, useState } from 'react'
import type { IconName } from '../../common/Icon'
import { showTime } from '../clock/countdown'
import type { Ink } from '../ink/gestures'
import { BarButton } from './BarButton'
import { TextSize } from './TextSize'

export type PlayerTool = 'none' | 'pen' | 'hl' | 'eraser' | 'laser' | 'spotlight'

export const PLAYER_TOOLS: readonly { tool: PlayerTool; name: string; icon: IconName; key?: string }[] = [
  { tool: 'pen', name: 'Bút', icon: 'pen', key: 'V' },
  { tool: 'hl', name: 'Bút dạ quang', icon: 'highlight', key: 'H' },
  { tool: 'eraser', name: 'Tẩy từng nét', icon: 'eraser' },
  { tool: 'laser', name: 'Laser', icon: 'laser', key: 'L' },
  { tool: 'spotlight', name: 'Đèn rọi: làm tối xung quanh con trỏ', icon: 'spotlight', key: 'S' },
]

const COLOURS = [
  ['#e11d48', 'Đỏ'],
  ['#f59e0b', 'Vàng cam'],
  ['#16a34a', 'Xanh lá'],
  ['#2563eb', 'Xanh dương'],
  ['#111827', 'Đen'],
  ['#ffffff', 'Trắng'],
] as const
const PEN_WIDTHS = [3, 6, 10] as const

interface PlayerBarProps {
  place: string
  tool: PlayerTool
  ink: Ink
  isGrid: boolean
  isBlank: boolean
  isTimed: boolean
  /** When the lesson began, and whether its time stays on the screen. */
  begun: number
  isTimeKept: boolean
  onStep: (by: 1 | -1) => void
  onGrid: () => void
  onTool: (tool: PlayerTool) => void
  onInk: (ink: Ink) => void
  onClear: () => void
  onTimer: () => void
  onKeepTime: () => void
  onWheel?: () => void
  onGroup?: () => void
  onSim: () => void
  onBlank: () => void
  onExit: () => void
}

/** How long the lesson has lasted. */
export function LessonTime({ begun }: { begun: number }) {
  const [now, setNow] = useState(() => performance.now())
  useEffect(() => {
    const timer = setInterval(() => setNow(performance.now()), 250)
    return () => clearInterval(timer)
  }, [])
  return <output title="Đã dạy được">{showTime(now - begun)}</output>
}

/** What the teacher reaches for during the lesson. */
export function PlayerBar(props: PlayerBarProps) {
  const { place, tool, ink, isGrid, isBlank, isTimed, onStep, onGrid, onTool, onInk } = props
  const isDrawing = tool === 'pen' || tool === 'hl'
  return (
    <>
      <BarButton title="Lùi (←)" icon="backward" onClick={() => onStep(-1)} />
      <output>{place}</output>
      <BarButton title="Tiếp (→, Space, bấm chuột)" icon="forward" onClick={() => onStep(1)} />
      <BarButton title="Xem tất cả trang (G)" icon="allSlides" isOn={isGrid} onClick={onGrid} />
      <hr />
      {PLAYER_TOOLS.map(({ tool: own, name, icon, key }) => (
        <BarButton
          key={own}
          title={key ? `${name} (${key})` : name}
          icon={icon}
          isOn={tool === own}
          onClick={() => onTool(own)}
        />
      ))}
      {isDrawing && (
        <span className="player-ink">
          {COLOURS.map(([color, name]) => (
            <button
              key={color}
              type="button"
              className="swatch"
              title={name}
              aria-pressed={ink.color === color}
              style={{ background: color }}
              onClick={() => onInk({ ...ink, color })}
            />
          ))}
          {PEN_WIDTHS.map((width) => (
            <button
              key={width}
              type="button"
              className="plain"
              title={`Nét ${width}`}
              aria-pressed={ink.width === width}
              onClick={() => onInk({ ...ink, width })}
            >
              <i style={{ width: width + 3, height: width + 3 }} />
            </button>
          ))}
        </span>
      )}
      <BarButton title="Xóa hết nét trên trang (E)" icon="broom" onClick={props.onClear} />
      <hr />
      <BarButton
        title="Bấm giờ: thời gian đã dạy luôn hiện trên màn hình"
        icon="clock"
        isOn={props.isTimeKept}
        onClick={props.onKeepTime}
      >
        <LessonTime begun={props.begun} />
      </BarButton>
      <BarButton title="Đồng hồ đếm ngược (T)" icon="hourglass" isOn={isTimed} onClick={props.onTimer} />
      {props.onWheel && (
        <BarButton title="Dò bài: vòng quay gọi tên học sinh (D)" icon="wheel" onClick={props.onWheel}>
          Dò bài
        </BarButton>
      )}
      {props.onGroup && (
        <BarButton
          title="Hoạt động nhóm: chiếu mã QR của một đề online (N)"
          icon="classes"
          onClick={props.onGroup}
        >
          Nhóm
        </BarButton>
      )}
      <BarButton
        title="Thư viện mô phỏng (M: mở mô phỏng đã ghim ở trang này)"
        icon="science"
        onClick={props.onSim}
      />
      <TextSize />
      <BarButton title="Màn hình đen (B)" icon="blank" isOn={isBlank} onClick={props.onBlank} />
      <BarButton title="Thoát (Esc)" icon="close" onClick={props.onExit}>
        Thoát
      </BarButton>
    </>
  )
}
