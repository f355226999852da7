import { KEYS } from '../../../bridge/recorder'
import { Choice } from '../../common/Choice'
import {
  type PanelPart,
  REC_FRAME_RATES,
  REC_QUALITIES,
  REC_RESOLUTIONS,
  type RecPanelSettings,
} from '../settings'

type Switch = {
  [Key in keyof RecPanelSettings]: RecPanelSettings[Key] extends boolean ? Key : never
}[keyof RecPanelSettings]

interface SwitchesProps extends PanelPart {
  switches: readonly (readonly [key: Switch, name: string, about?: string])[]
}

const Switches = ({ settings, change, switches }: SwitchesProps) =>
  switches.map(([key, name, about]) => (
    <label key={key} className="check">
      <input
        type="checkbox"
        checked={settings[key]}
        onChange={({ target }) => change({ [key]: target.checked })}
      />
      <span>
        {name} {about && <small className="hint">{about}</small>}
      </span>
    </label>
  ))

/** How large and fine the video is, and what is shown in it besides the screen. */
export const VideoChoice = ({ settings, change }: PanelPart) => (
  <>
    <section>
      <h3>Chất lượng video</h3>
      <Choice
        label="Độ phân giải"
        options={REC_RESOLUTIONS.map(({ name, about }, i) => [i, name, about] as const)}
        chosen={settings.resIdx}
        onChoose={(resIdx) => change({ resIdx })}
      />
      <div className="recorder-line">
        <Choice
          label="Khung hình mỗi giây"
          options={REC_FRAME_RATES.map((fps) => [fps, fps] as const)}
          chosen={settings.fps}
          onChoose={(fps) => change({ fps })}
        />
        <Choice
          label="Mức nét"
          options={REC_QUALITIES.map(({ name, about }, i) => [i, name, about] as const)}
          chosen={settings.qIdx}
          onChoose={(qIdx) => change({ qIdx })}
        />
      </div>
    </section>
    <section>
      <h3>Hiệu ứng trong video</h3>
      <Switches
        settings={settings}
        change={change}
        switches={[
          ['clickFx', 'Hiệu ứng click', 'vòng đỏ khi bấm chuột trái, xanh khi bấm phải'],
          ['halo', 'Quầng sáng con trỏ', 'học sinh dễ theo dõi chuột'],
          ['keysFx', 'Hiện phím tắt', 'chỉ hiện tổ hợp phím, không lộ chữ gõ'],
        ]}
      />
      <p className="hint">
        Đang quay, bấm <b>Vẽ</b> trên thanh điều khiển hoặc <kbd>{KEYS.draw}</kbd> để vẽ lên màn hình; nét vẽ
        có trong video.
      </p>
    </section>
  </>
)

export const SoundChoice = (part: PanelPart) => (
  <section>
    <h3>Âm thanh & tiện ích</h3>
    <Switches
      {...part}
      switches={[
        ['sysAudio', 'Âm thanh máy tính'],
        ['mic', 'Micro (giọng giảng)', part.settings.mic ? undefined : 'đang tắt: không thu giọng thầy/cô'],
        ['countdown', 'Đếm ngược 3 giây'],
        ['hideApp', 'Thu nhỏ phần mềm khi quay'],
      ]}
    />
  </section>
)
