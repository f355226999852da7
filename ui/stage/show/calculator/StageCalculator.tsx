import { useEffect, useMemo, useState } from 'react'
import { MathText } from '../../../editor/math/MathText'
import type { LessonCalculation } from '../../script/types'
import { type CalculatorKey, LOWER_KEYS, UPPER_KEYS } from './keys'
import { displayAfter, pressesOf } from './pressing'
import './calculator.css'

const LIT_MS = 150

const Key = ({ id, face = id, shift, alpha, look, isLit }: CalculatorKey & { isLit: boolean }) => (
  <span className={look} data-lit={isLit || undefined}>
    <small>
      <i>{shift}</i> <b>{alpha}</b>
    </small>
    <kbd>{face}</kbd>
  </span>
)

interface StageCalculatorProps {
  calc: LessonCalculation
  onPress: () => void
}

/** A calculator whose keys press themselves. It reckons nothing: the script knows the result. */
export function StageCalculator({ calc, onPress }: StageCalculatorProps) {
  const { presses } = useMemo(() => pressesOf(calc), [calc])
  const [count, setCount] = useState(0)
  const [lit, setLit] = useState<string>()

  useEffect(() => {
    const timers = presses.flatMap(({ key, at }, i) => [
      setTimeout(() => {
        setCount(i + 1)
        setLit(key)
        if (key) onPress()
      }, at),
      setTimeout(setLit, at + LIT_MS, undefined),
    ])
    return () => timers.forEach(clearTimeout)
  }, [presses, onPress])

  const { typed, expr, result, pending } = displayAfter(presses.slice(0, count), calc)
  return (
    <div className="stage-calculator" aria-hidden="true">
      <header>
        <strong>Pembra</strong> fx-AI 580 <i />
      </header>
      <div className="stage-display">
        <p>
          <span data-on={pending === 'S' || undefined}>S</span>
          <span data-on={pending === 'A' || undefined}>A</span>
          <span data-on>D</span>
          <span data-on>Math▲</span>
        </p>
        <div>{expr ? <MathText text={`$${expr}$`} /> : <span className="stage-typed">{typed}</span>}</div>
        <output>
          {/[\\^_{]/.test(result) ? (
            <MathText text={`$${result.replaceAll('$', '')}$`} />
          ) : (
            result.replaceAll('.', ',') || (!typed && !expr && '0')
          )}
        </output>
      </div>
      <div className="stage-keys upper">
        {UPPER_KEYS.map((key) => (
          <Key key={key.id} {...key} isLit={lit === key.id} />
        ))}
      </div>
      <div className="stage-keys lower">
        {LOWER_KEYS.map((key) => (
          <Key key={key.id} {...key} isLit={lit === key.id} />
        ))}
      </div>
    </div>
  )
}
