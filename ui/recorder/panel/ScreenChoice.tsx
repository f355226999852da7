import type { RecSource } from '../../../bridge/recorder'
import { Choice } from '../../common/Choice'
import { Icon } from '../../common/Icon'
import type { PanelPart } from '../settings'

interface ScreenChoiceProps extends PanelPart {
  displays: readonly RecSource[]
  display: RecSource | undefined
}

/** Which display is recorded, and whether all of it. */
export const ScreenChoice = ({ settings, change, displays, display }: ScreenChoiceProps) => (
  <section>
    <h3>Vùng quay</h3>
    <div className="recorder-displays">
      {displays.map(({ id, name, w, h, thumb }) => (
        <button
          key={id}
          type="button"
          aria-pressed={id === display?.id}
          onClick={() => change({ displayId: id })}
        >
          {thumb ? <img src={thumb} alt="" /> : <Icon name="slides" size={44} />}
          <span>
            {name}{' '}
            <small>
              {w}×{h}
            </small>
          </span>
        </button>
      ))}
    </div>
    <Choice
      label=""
      options={[
        [0, 'Toàn màn hình', 'Quay cả màn hình đã chọn'],
        [1, 'Kéo chọn vùng', 'Chỉ quay một phần, ví dụ trang đề'],
      ]}
      chosen={Number(settings.region)}
      onChoose={(region) => change({ region: region === 1 })}
    />
  </section>
)
