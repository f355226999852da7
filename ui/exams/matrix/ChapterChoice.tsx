import { useMemo } from 'react'
import { type ChapterId, TOPIC_INDEX } from '../../bank/curriculum/curriculum'
import type { BankQuestionMeta } from '../../bank/record'
import { Dropdown } from '../../common/Dropdown'
import { groupBy } from '../../common/groupBy'
import { formatNumber } from '../../common/numbers'
import type { Course } from './courses'

interface ChapterChoiceProps {
  course: Course
  questions: readonly BankQuestionMeta[]
  chosen: ReadonlySet<ChapterId>
  onChange: (chosen: ReadonlySet<ChapterId>) => void
}

/** The chapters that an exam is about, those that the bank has questions for. */
export function ChapterChoice({ course, questions, chosen, onChange }: ChapterChoiceProps) {
  const counts = useMemo(
    () => groupBy(questions, ({ topicId }) => TOPIC_INDEX.get(topicId!)?.chapter),
    [questions],
  )
  const toggle = (id: ChapterId) => {
    const next = new Set(chosen)
    if (!next.delete(id)) next.add(id)
    onChange(next)
  }
  const offered = course.chapters.filter((chapter) => counts.has(chapter))
  const own = offered.filter(({ id }) => chosen.has(id))
  return (
    <Dropdown
      className="framed"
      title="Các chương của đề"
      button={
        own.length === offered.length ? `Cả ${own.length} chương` : `${own.length}/${offered.length} chương`
      }
    >
      {() =>
        course.chapters.map((chapter) => {
          const count = counts.get(chapter)?.length ?? 0
          return (
            <label key={chapter.id} className="check">
              <input
                type="checkbox"
                checked={count > 0 && chosen.has(chapter.id)}
                disabled={!count}
                onChange={() => toggle(chapter.id)}
              />
              {chapter.name} <small className="hint">{formatNumber(count)} câu</small>
            </label>
          )
        })
      }
    </Dropdown>
  )
}
