import { useRef, useState } from 'react'
import { SimCanvas } from '../canvas/SimCanvas'
import { Viewer } from '../Viewer'
import { SideColumn } from './SideColumn'
import { moved, passed, type Simulation, type Values } from './simulation'

interface SimViewProps {
  sim: Simulation
  run: boolean
}

/** A simulation with its column; its clock begins at 0 and stands while it is paused. */
export function SimView({ sim, run }: SimViewProps) {
  const [values, setValues] = useState(sim.start)
  const clock = useRef(0)
  const [, setChapter] = useState(0)

  const set = (now: number) => {
    clock.current = now
    setChapter(sim.chapter?.(now) ?? 0)
  }
  const change = (changed: Values) => {
    const next = { ...values, ...changed }
    setValues(next)
    set(moved(sim, next, clock.current, run))
  }
  const moves = run && sim.pace?.(values) !== 0
  return (
    <Viewer
      className="sim-view"
      side={<SideColumn items={sim.side(values, clock.current)} values={values} onChange={change} />}
    >
      <SimCanvas
        draw={(ctx, w, h) => sim.draw(ctx, w, h, values, clock.current)}
        onFrame={moves ? (seconds) => set(passed(sim, values, clock.current, seconds)) : undefined}
      />
    </Viewer>
  )
}
