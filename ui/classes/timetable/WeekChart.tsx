import type { CSSProperties } from 'react'
import { shownTime } from '../../common/times'
import { type Block, inLanes, LONG_DAYS, minutesOf, SHORT_DAYS, type TeachFrame, WEEK_DAYS } from './week'

interface WeekChartProps {
  blocks: readonly Block[]
  frames: readonly TeachFrame[]
}

/** The week at a glance: days side by side, hours from top to bottom. */
export function WeekChart({ blocks, frames }: WeekChartProps) {
  const starts = frames.map(({ start }) => minutesOf(start))
  const from = Math.min(17 * 60, ...starts, ...blocks.map((block) => block.from)) - 15
  const to = Math.max(21 * 60, ...starts.map((start) => start + 90), ...blocks.map((block) => block.to)) + 15
  const share = (minutes: number) => `${(100 * minutes) / (to - from)}%`
  const first = Math.ceil(from / 60)
  const hours = Array.from({ length: Math.floor(to / 60) - first + 1 }, (_, i) => (first + i) * 60)
  return (
    <div className="week-chart">
      <div className="hours">
        {hours.map((hour) => (
          <small key={hour} style={{ top: share(hour - from) }}>
            {shownTime(hour)}
          </small>
        ))}
      </div>
      {WEEK_DAYS.map((day) => (
        <section key={day} aria-label={LONG_DAYS[day]}>
          <h4 data-short={SHORT_DAYS[day]}>
            <span>{LONG_DAYS[day]}</span>
          </h4>
          <div className="day">
            {hours.map((hour) => (
              <hr key={hour} style={{ top: share(hour - from) }} />
            ))}
            {inLanes(blocks.filter((block) => block.day === day)).map(
              ({ block: { cls, isFixed, ...block }, lane, lanes }) => (
                <p
                  key={`${cls.id} ${block.from}`}
                  className={isFixed ? 'fixed' : 'placed'}
                  title={`${cls.name}: ${shownTime(block.from)}–${shownTime(block.to)}`}
                  style={
                    {
                      top: share(block.from - from),
                      height: share(block.to - block.from),
                      left: `calc(${(100 * lane) / lanes}% + 2px)`,
                      right: `calc(${100 - (100 * (lane + 1)) / lanes}% + 2px)`,
                      '--color': cls.color,
                    } as CSSProperties
                  }
                >
                  <b>{cls.name}</b>
                  <small>
                    {shownTime(block.from)}–<wbr />
                    {shownTime(block.to)}
                  </small>
                </p>
              ),
            )}
          </div>
        </section>
      ))}
    </div>
  )
}
