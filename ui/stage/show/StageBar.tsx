import { BarButton } from '../../live/slides/BarButton'
import type { Playback } from './playback'

interface StageBarProps {
  playback: Playback
  isStanding: boolean
  /** There is something to wait for. */
  isAsking: boolean
  place: string
  isCaptioned: boolean
  isUpright: boolean
  onToggle: () => void
  onCaptions: () => void
  onUpright: () => void
  onExit: () => void
}

/** What steers the lesson; it lies outside the frame and goes when the mouse rests. */
export const StageBar = (props: StageBarProps) => (
  <nav className="stage-bar ui">
    <BarButton title="Bước trước (←)" icon="backward" onClick={props.playback.previous} />
    <BarButton
      title="Bắt đầu / Tạm dừng (Space)"
      icon={props.isStanding ? 'play' : 'pause'}
      onClick={props.onToggle}
    />
    <BarButton title="Bước sau (→)" icon="forward" onClick={props.playback.next} />
    <BarButton
      title="Bỏ qua đếm ngược (S)"
      icon="skip"
      onClick={props.isAsking ? props.playback.skip : undefined}
    />
    <hr />
    <BarButton title="Phụ đề (C)" icon="captions" isOn={props.isCaptioned} onClick={props.onCaptions} />
    <BarButton
      title="Khung dọc 9:16 cho TikTok"
      icon="upright"
      isOn={props.isUpright}
      onClick={props.onUpright}
    >
      9:16
    </BarButton>
    <hr />
    <output>{props.place}</output>
    <BarButton title="Thoát (Esc)" icon="close" onClick={props.onExit} />
  </nav>
)
