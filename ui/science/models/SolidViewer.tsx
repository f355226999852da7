import { memo, useEffect, useMemo, useState } from 'react'
import { Icon } from '../../common/Icon'
import { Turnable, type View } from '../../figures/dialogs/Turnable'
import { renderSolidView } from '../../figures/render'
import { defaultSolidModel, SOLID_PRESETS } from '../../figures/solids'
import type { SolidModel } from '../../figures/types'
import './solidViewer.css'

/** A solid of the open document. */
export interface TaughtSolid {
  label: string
  spec: SolidModel
  /** Nobody drew it: the question's wording tells of it. */
  auto: boolean
}

const USUAL: View = { azimuth: -30, elevation: 18 }
const VIEWS: readonly [string, View][] = [
  ['Góc nhìn chuẩn', USUAL],
  ['Nhìn chính diện', { azimuth: 0, elevation: 0 }],
  ['Nhìn từ trên xuống', { azimuth: 0, elevation: 89 }],
]
const DEGREES_PER_MS = 0.03

interface Offered {
  solids: readonly TaughtSolid[]
  /** Offers nothing beside them. */
  only: boolean
}

interface SolidChoiceProps extends Offered {
  solid: SolidModel
  onChoose: (solid: SolidModel) => void
}

/** Stands apart because the solid beside it is drawn sixty times a second. */
const SolidChoice = memo(({ solids, only, solid, onChoose }: SolidChoiceProps) => (
  <>
    {solids.length > 0 && <h3>Hình trong bài</h3>}
    <div className="own">
      {solids.map(({ label, spec, auto }, i) => (
        <button
          key={i}
          type="button"
          title={auto ? 'Phần mềm tự dựng từ nội dung câu hỏi' : 'Hình đã vẽ trong bài'}
          aria-pressed={spec === solid}
          onClick={() => onChoose(spec)}
        >
          {auto && <Icon name="effects" size={16} />}
          <span>{label}</span>
        </button>
      ))}
    </div>
    {!only && (
      <>
        <h3>Hình mẫu</h3>
        <select
          aria-label="Hình mẫu"
          value={solids.some(({ spec }) => spec === solid) ? '' : solid.preset}
          onChange={({ target }) => onChoose(defaultSolidModel(target.value))}
        >
          <option value="" disabled>
            Chọn hình…
          </option>
          {SOLID_PRESETS.map(({ id, name }) => (
            <option key={id} value={id}>
              {name}
            </option>
          ))}
        </select>
      </>
    )}
  </>
))

interface SolidViewerProps extends Offered {
  autoSpin: boolean
}

/** A solid that turns by itself or by hand; what lies behind it is dashed from every side. */
export function SolidViewer({ solids, only, autoSpin }: SolidViewerProps) {
  const [solid, setSolid] = useState(() => solids[0]?.spec ?? defaultSolidModel())
  const [view, setView] = useState(USUAL)
  const [zoom, setZoom] = useState(1)
  const [hasNames, setNames] = useState(true)
  const [isSpinning, setSpinning] = useState(autoSpin)

  useEffect(() => {
    if (!isSpinning) return
    let before = performance.now()
    let frame = requestAnimationFrame(function turn(now) {
      const by = Math.max(0, now - before) * DEGREES_PER_MS
      before = now
      setView(({ azimuth, elevation }) => ({ azimuth: (azimuth + by) % 360, elevation }))
      frame = requestAnimationFrame(turn)
    })
    return () => cancelAnimationFrame(frame)
  }, [isSpinning])

  const { azimuth, elevation } = view
  const picture = useMemo(
    () => ({ __html: renderSolidView(solid, azimuth, elevation, { labels: hasNames }) }),
    [solid, azimuth, elevation, hasNames],
  )
  const zoomBy = (factor: number) => setZoom((now) => Math.max(0.4, Math.min(3, now * factor)))

  return (
    <div className="solid-viewer">
      <aside>
        <SolidChoice solids={solids} only={only} solid={solid} onChoose={setSolid} />
        <h3>Điều khiển</h3>
        <button type="button" aria-pressed={isSpinning} onClick={() => setSpinning(!isSpinning)}>
          <Icon name={isSpinning ? 'pause' : 'rotate'} size={16} />
          {isSpinning ? 'Dừng quay' : 'Tự quay'}
        </button>
        {VIEWS.map(([name, next]) => (
          <button
            key={name}
            type="button"
            onClick={() => {
              setSpinning(false)
              setView(next)
            }}
          >
            {name}
          </button>
        ))}
        <label className="check">
          <input type="checkbox" checked={hasNames} onChange={() => setNames(!hasNames)} />
          Tên điểm
        </label>
        <div className="zooms">
          <button type="button" title="Phóng to" onClick={() => zoomBy(1.2)}>
            <Icon name="plus" size={16} />
          </button>
          <button type="button" title="Thu nhỏ" onClick={() => zoomBy(1 / 1.2)}>
            <Icon name="minus" size={16} />
          </button>
          <button type="button" onClick={() => setZoom(1)}>
            1:1
          </button>
        </div>
        <p className="hint">Kéo chuột (hoặc ngón tay) trên hình để xoay. Nét khuất tự đổi theo góc nhìn.</p>
      </aside>
      <div
        className="view"
        onPointerDown={() => setSpinning(false)}
        onWheel={({ deltaY }) => deltaY && zoomBy(deltaY < 0 ? 1.1 : 0.9)}
      >
        <Turnable view={view} onTurn={setView}>
          {/* biome-ignore lint/security/noDangerouslySetInnerHtml: drawn by us */}
          <div className="picture" style={{ scale: zoom }} dangerouslySetInnerHTML={picture} />
        </Turnable>
      </div>
    </div>
  )
}
