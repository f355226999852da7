import { CHAPTER_INDEX } from '../../bank/curriculum/curriculum'
import { ask } from '../../common/ask'
import { formatMoment } from '../../common/dates'
import { Empty } from '../../common/Empty'
import { notify } from '../../common/notice'
import { formatDecimal, formatDuration, formatNumber, formatWait } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { Bars, rateLook } from './Bars'
import { chapterRates, clearResults, type PracticeResult } from './records'

const LATEST = 12
const MOST_CHAPTERS = 8

/** What a pupil has practised, and how it went. */
export function ResultList({
  results,
  onForget,
}: {
  results: readonly PracticeResult[]
  onForget: () => void
}) {
  if (!results.length)
    return (
      <Empty icon="chart" title="Em chưa làm đề nào">
        <p>Kết quả hiện ở đây sau khi em nộp bài.</p>
      </Empty>
    )

  async function forget() {
    const wish = await ask({
      title: 'Xóa toàn bộ kết quả?',
      text: 'Điểm và phần gợi ý nên ôn lại sẽ mất.',
      buttons: ['Xóa', 'Giữ lại'],
      isLoss: true,
    })
    if (wish !== 0) return
    try {
      await clearResults()
      onForget()
    } catch (error) {
      notify(reasonOf(error, 'Chưa xóa được. Em thử lại nhé.'))
    }
  }

  const scores = results.map(({ on10 }) => on10)
  const figures = [
    ['bài đã làm', formatNumber(results.length)],
    ['điểm trung bình', formatDecimal(scores.reduce((sum, score) => sum + score, 0) / scores.length)],
    ['điểm cao nhất', formatDecimal(Math.max(...scores))],
    ['tổng thời gian', formatWait(results.reduce((sum, { seconds }) => sum + seconds, 0))],
  ]
  const chapters = chapterRates(results).slice(0, MOST_CHAPTERS)
  return (
    <div className="home results">
      <dl className="figures">
        {figures.map(([name, value]) => (
          <div key={name}>
            <dd>{value}</dd>
            <dt>{name}</dt>
          </div>
        ))}
      </dl>
      <div className="charts">
        <section>
          <h3>Các bài gần đây</h3>
          <ol className="latest">
            {results
              .slice(0, LATEST)
              .reverse()
              .map(({ id, title, on10 }) => (
                <li key={id} title={`${title}: ${formatDecimal(on10)}`}>
                  <small>{formatDecimal(on10, 1)}</small>
                  <i className={rateLook(on10 / 10)} style={{ height: `${Math.max(4, on10 * 10)}%` }} />
                </li>
              ))}
          </ol>
        </section>
        {chapters.length > 0 && (
          <section>
            <h3>Chương nào cần ôn nhất?</h3>
            <Bars
              bars={chapters.map(({ id, rate }) => {
                const chapter = CHAPTER_INDEX.get(id)
                return { name: chapter ? `Lớp ${chapter.grade} · ${chapter.name}` : id, rate }
              })}
            />
          </section>
        )}
      </div>
      <table>
        <thead>
          <tr>
            {['Ngày', 'Đề', 'Đúng', 'Thời gian', 'Điểm'].map((name) => (
              <th key={name}>{name}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {results.map(({ id, at, title, right, questionIds, seconds, on10 }) => (
            <tr key={id}>
              <td>{formatMoment(at)}</td>
              <td>{title}</td>
              <td>
                {right}/{questionIds.length}
              </td>
              <td>{formatDuration(seconds)}</td>
              <td className={rateLook(on10 / 10)}>{formatDecimal(on10)}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <button type="button" className="danger" onClick={forget}>
        Xóa kết quả
      </button>
    </div>
  )
}
