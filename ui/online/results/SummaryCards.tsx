import { type CSSProperties, type ReactNode, useMemo } from 'react'
import { formatDecimal } from '../../common/numbers'
import type { ExamSubmission } from '../../service/actions'
import { summarize } from './stats'

/** How the exam went, at a glance; `children` choose whose results are meant. */
export function SummaryCards({ subs, children }: { subs: readonly ExamSubmission[]; children: ReactNode }) {
  const { entered, writing, handedIn, scores, spread } = useMemo(() => summarize(subs), [subs])
  const cards: [string | number, string][] = [
    [entered, 'đã vào làm'],
    [writing, 'đang làm'],
    [handedIn, 'đã nộp'],
    [scores ? formatDecimal(scores.mean, 1) : '–', 'điểm trung bình'],
    [scores ? formatDecimal(scores.best) : '–', 'cao nhất'],
    [scores ? formatDecimal(scores.worst) : '–', 'thấp nhất'],
    [scores ? `${scores.passed}%` : '–', 'từ 5 điểm'],
  ]
  const most = Math.max(1, ...spread)
  return (
    <section className="summary" aria-label="Tổng kết">
      <dl>
        {cards.map(([value, name]) => (
          <div key={name}>
            <dd>{value}</dd>
            <dt>{name}</dt>
          </div>
        ))}
      </dl>
      <figure>
        <figcaption className="hint">Phổ điểm (thang 10) {children}</figcaption>
        <ol>
          {spread.map((count, from) => (
            <li key={from} title={`${count} em từ ${from} đến ${from + 1} điểm`}>
              <small>{count || ''}</small>
              <span
                className={from < 5 ? 'bad' : from < 7 ? 'middling' : 'good'}
                style={{ '--share': count / most } as CSSProperties}
              />
              {/* Who has 10 stands in it too. */}
              <small>{from === spread.length - 1 ? `${from}–${from + 1}` : from}</small>
            </li>
          ))}
        </ol>
      </figure>
    </section>
  )
}
