import { type PointerEvent, useState } from 'react'
import { Icon } from '../../../common/Icon'
import { formatDecimal } from '../../../common/numbers'
import { SimCanvas } from '../canvas/SimCanvas'
import { Check, ParamSlider } from '../controls'
import { Viewer } from '../Viewer'
import { formatGraphNumber } from './graphPicture'
import { angleAsPiFraction, angleTo, COLOURS, drawTrigCircle, trigValues } from './trigCircle'
import './trigCircle.css'

const DEGREES_PER_SECOND = 40

const told = (value: number | null) => (value === null ? 'không xác định' : formatDecimal(value, 4))

/** The trigonometric circle, whose point M is pulled or runs round. */
export function TrigCircleViewer() {
  const [angle, setAngle] = useState(60)
  const [isSnapping, setSnapping] = useState(true)
  const [hasTangents, setTangents] = useState(false)
  const [isRunning, setRunning] = useState(false)
  const shown = Math.round(angle * 10) / 10
  const { sin, cos, tan, cot } = trigValues(angle)

  const pull = ({ clientX, clientY, currentTarget }: PointerEvent) => {
    const { left, top, width, height } = currentTarget.getBoundingClientRect()
    setAngle(angleTo(clientX - left - width / 2, clientY - top - height / 2, isSnapping))
  }
  return (
    <Viewer
      className="trig-circle"
      side={
        <>
          <p className="angle">
            α = {formatGraphNumber(shown)}° = {angleAsPiFraction(shown)}
          </p>
          <p style={{ color: COLOURS.sin }}>sin α = {told(sin)}</p>
          <p style={{ color: COLOURS.cos }}>cos α = {told(cos)}</p>
          <p style={{ color: COLOURS.tan }}>tan α = {told(tan)}</p>
          <p>cot α = {told(cot)}</p>
          <ParamSlider
            label="Góc"
            v={Math.round(angle)}
            set={(value) => {
              setRunning(false)
              setAngle(value)
            }}
            min={0}
            max={360}
            unit="°"
          />
          <Check label="Bắt góc đặc biệt (30°, 45°, 60°…)" v={isSnapping} set={setSnapping} />
          <Check label="Trục tang" v={hasTangents} set={setTangents} />
          <button type="button" aria-pressed={isRunning} onClick={() => setRunning(!isRunning)}>
            <Icon name={isRunning ? 'pause' : 'play'} size={16} />
            {isRunning ? 'Dừng' : 'Cho M chạy vòng'}
          </button>
          <p className="hint">Kéo điểm M trên đường tròn. Đoạn đỏ là sin, đoạn xanh là cos.</p>
        </>
      }
    >
      <div
        className="pulled"
        onPointerDown={(event) => {
          event.currentTarget.setPointerCapture(event.pointerId)
          setRunning(false)
          pull(event)
        }}
        onPointerMove={(event) => event.buttons && pull(event)}
      >
        <SimCanvas
          draw={(ctx, w, h) => drawTrigCircle(ctx, w, h, angle, hasTangents)}
          onFrame={
            isRunning ? (seconds) => setAngle((now) => (now + seconds * DEGREES_PER_SECOND) % 360) : undefined
          }
        />
      </div>
    </Viewer>
  )
}
