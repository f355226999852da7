import { type RefObject, useEffect, useRef, useState } from 'react'
import { REAL_WORLD_MODEL_NAMES, type RealWorldModelSpec, type RealWorldModelType } from '../script/types'
import { arch, can, fence, river } from './bestPlaces'
import { growth, urn } from './counting'
import { ModelLabel } from './drawing'
import type { Film } from './film'
import { drone, ferris, motion, projectile } from './movement'
import { ladder, shadow, tower } from './triangles'
import { box, cone, tank } from './vessels'
import './realWorldModel.css'

export const REAL_WORLD_MODELS: Record<RealWorldModelType, Film> = {
  ladder,
  shadow,
  tower,
  river,
  box,
  fence,
  tank,
  cone,
  projectile,
  arch,
  growth,
  motion,
  can,
  urn,
  ferris,
  drone,
}

const ENDLESS = new Set<RealWorldModelType>(['river', 'projectile', 'motion', 'ferris', 'drone'])
/** After this the others stand still. */
const LENGTH_S = 6
const FRAME_MS = 33

/** While somebody types, no key waits for a picture. */
const REST_MS = 700
let typedAt = Number.NEGATIVE_INFINITY
window.addEventListener(
  'keydown',
  ({ target }) => {
    if (target instanceof Element && target.matches('input, textarea')) typedAt = performance.now()
  },
  { capture: true, passive: true },
)

/** Seconds of a film that begins anew with each `film`, and runs only while `box` is in view. */
function useModelClock(film: string, isEndless: boolean, box: RefObject<Element | null>): number {
  const [time, setTime] = useState({ film, t: 0 })
  useEffect(() => {
    let frame = 0
    let before = 0
    let t = 0
    let shown = 0
    const run = (now: number) => {
      // A window that was covered goes on where it was.
      if (now - typedAt > REST_MS) t += Math.min(100, now - before) / 1000
      before = now
      if (t - shown > FRAME_MS / 1000) {
        shown = t
        setTime({ film, t })
      }
      if (isEndless || t < LENGTH_S) frame = requestAnimationFrame(run)
    }
    const observer = new IntersectionObserver((entries) => {
      cancelAnimationFrame(frame)
      before = performance.now()
      if (entries.at(-1)!.isIntersecting) frame = requestAnimationFrame(run)
    })
    observer.observe(box.current!)
    return () => {
      observer.disconnect()
      cancelAnimationFrame(frame)
    }
  }, [film, isEndless, box])
  return time.film === film ? time.t : 0
}

function draw({ type, p }: RealWorldModelSpec, t: number, isSolved: boolean) {
  try {
    return REAL_WORLD_MODELS[type](p, t, isSolved)
  } catch {
    return <ModelLabel at={[200, 200]}>Không vẽ được mô hình</ModelLabel>
  }
}

interface RealWorldModelProps {
  spec: RealWorldModelSpec
  /** The class has the answer: the model may tell it too. */
  isSolved: boolean
}

/** A problem from life as a small film with its own numbers. */
export function RealWorldModel({ spec, isSolved }: RealWorldModelProps) {
  const box = useRef<HTMLElement>(null)
  const t = useModelClock(JSON.stringify([spec, isSolved]), ENDLESS.has(spec.type), box)
  return (
    <figure ref={box} className="tk-real">
      <figcaption className="tk-real-t">{spec.note || REAL_WORLD_MODEL_NAMES[spec.type]}</figcaption>
      <svg viewBox="0 0 400 412" fill="none" role="img" aria-label={REAL_WORLD_MODEL_NAMES[spec.type]}>
        {draw(spec, t, isSolved)}
      </svg>
    </figure>
  )
}
