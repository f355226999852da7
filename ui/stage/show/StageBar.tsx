import { useStore } from '../../common/store'
import { BarButton } from '../../live/slides/BarButton'
import { recordingNow } from '../../recorder/now'
import { useServiceAddress } from '../../service/useServiceAddress'
import { platformApi } from '../../shell/platformApi'
import { useRemote } from '../phone/remote'
import type { Playback } from './playback'
import { stopRecording } from './record'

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
  /** An AI composes what the phone has asked for. */
  isThinking: boolean
  onPhone: () => void
  onSims: () => void
  onRecord: () => void
  onLive: () => void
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
    <BarButton title="Phòng mô phỏng – toán thực tế chạy thử (M)" icon="science" onClick={props.onSims}>
      Mô phỏng
    </BarButton>
    <hr />
    <RecordButtons onRecord={props.onRecord} onLive={props.onLive} />
    <PhoneButton isThinking={props.isThinking} onPhone={props.onPhone} />
    <output>{props.place}</output>
    <BarButton title="Thoát (Esc)" icon="close" onClick={props.onExit} />
  </nav>
)

/** Begins and ends the video of the lesson, which may go to pupils at once; a browser can't make one. */
function RecordButtons({ onRecord, onLive }: Pick<StageBarProps, 'onRecord' | 'onLive'>) {
  const { on, live } = useStore(recordingNow, (now) => now)
  if (!platformApi.recStart) return null
  if (on)
    return (
      <BarButton
        title={`${live ? 'Kết thúc phát trực tiếp' : 'Dừng và lưu video'} (Ctrl+Alt+R)`}
        icon="stop"
        isOn
        onClick={stopRecording}
      >
        {live ? 'Kết thúc phát' : 'Lưu video'}
      </BarButton>
    )
  return (
    <>
      <BarButton title="Quay video bài giảng" icon="video" onClick={onRecord}>
        Quay
      </BarButton>
      <BarButton title="Phát trực tiếp lên Facebook / YouTube / TikTok" icon="online" onClick={onLive}>
        Phát
      </BarButton>
    </>
  )
}

/** Tells whether the phone is there; without the maker's service there is none. */
function PhoneButton({ isThinking, onPhone }: Pick<StageBarProps, 'isThinking' | 'onPhone'>) {
  const { isPhoneOn } = useRemote()
  if (!useServiceAddress()) return null
  return (
    <BarButton title="Điện thoại điều khiển" icon="phone" isOn={isPhoneOn} onClick={onPhone}>
      {isPhoneOn ? 'Điện thoại đang nối' : 'Chưa nối điện thoại'}
      {isThinking && ' · AI đang soạn…'}
    </BarButton>
  )
}
