/*
 * Draws the state of a long piece of work: a heading with a percentage, the list of steps, a bar
 * with a line of text about the time, and the figures reached so far. The caller passes everything
 * in as props, and the panel stores none of it. Its one piece of state is a counter that redraws
 * it every second.
 */
import { type ReactNode, useEffect, useReducer } from 'react'
import { Icon } from '../../common/Icon'
import { formatNumber } from '../../common/numbers'
import { type Progress, progressText } from './progress'
import './workPanels.css'

export interface Step {
  /**
   * Serves as the React key of the list item, so two steps of one panel must not share a name.
   */
  name: string
  detail?: string
  isDone: boolean
}

export interface Figure {
  name: string
  /**
   * A number goes through formatNumber; a string is shown as it stands.
   */
  value: number | string
  look?: 'good' | 'warning'
}

export const Figures = ({ figures }: { figures: Figure[] }) => (
  <dl className="work-figures">
    {figures.map(({ name, value, look = '' }) => (
      <div key={name} className={look}>
        <dt>{name}</dt>
        <dd>{typeof value === 'number' ? formatNumber(value) : value}</dd>
      </div>
    ))}
  </dl>
)

interface ProgressPanelProps {
  title: string
  steps: Step[]
  progress: Progress
  /** What is counted. */
  unit: string
  figures: Figure[]
  /** What is being worked on. */
  current?: string
  children?: ReactNode
}

/** Long work as the teacher sees it: how far it is, how long it still takes, and what came of it so far. */
export function ProgressPanel({
  title,
  steps,
  progress,
  unit,
  figures,
  current,
  children,
}: ProgressPanelProps) {
  // The count itself is not read. Raising it forces a redraw, so that progressText gets a fresh
  // performance.now() even when no new progress has arrived.
  const [, tick] = useReducer((count: number) => count + 1, 0)
  // The empty dependency list keeps one timer for the life of the panel; without the cleanup it
  // would go on ticking after the panel is gone.
  useEffect(() => {
    const timer = setInterval(tick, 1000)
    return () => clearInterval(timer)
  }, [])
  // While total is 0 there is neither percentage nor bar, which also avoids dividing by zero. With
  // done 37 and total 80 the heading says 46%; a done above total stops at 100%.
  const { done, total } = progress
  return (
    <section className="work-panel" aria-label={title}>
      <h3>
        {title} {total > 0 && <span>{Math.min(100, Math.round((100 * done) / total))}%</span>}
      </h3>
      <ol className="work-steps">
        {steps.map(({ name, detail, isDone }) => (
          <li key={name}>
            {isDone ? <Icon name="check" size={16} /> : <span className="spinner" />} {name}{' '}
            {detail && <b>{detail}</b>}
          </li>
        ))}
      </ol>
      {total > 0 && (
        <>
          <progress value={done} max={total} />
          <p className="hint">{progressText(progress, unit, performance.now())}</p>
        </>
      )}
      <Figures figures={figures} />
      {current && (
        <p className="hint current" title={current}>
          {current}
        </p>
      )}
      {children}
    </section>
  )
}
