import { Icon } from '../../common/Icon'
import { editBook } from '../book/classBook'
import { distinctNames } from '../book/pupils'
import type { BookStudent, BookTest } from '../book/types'
import { essaysToMark, settleMarks } from '../book/unmarkedEssays'

interface UnmarkedEssaysProps {
  tests: readonly BookTest[]
  pupils: readonly BookStudent[]
}

/** Online exams whose essays only the teacher can mark: the marks are asked for where they are typed. */
export function UnmarkedEssays({ tests, pupils }: UnmarkedEssaysProps) {
  const works = tests.map((test) => ({ test, ...essaysToMark(test, pupils) }))
  const waiting = works.filter(({ waiting }) => waiting.length)
  const doubtful = works.filter(({ doubtful }) => doubtful.length)
  if (!waiting.length && !doubtful.length) return null
  const namesOf = (ids: readonly string[]) =>
    pupils
      .filter(({ id }) => ids.includes(id))
      .map(distinctNames(pupils))
      .join(', ')
  return (
    <div className="unmarked">
      {waiting.length > 0 && (
        <p>
          <Icon name="essay" size={18} />{' '}
          <b>
            Chờ điểm tự luận:{' '}
            {waiting.map(({ test, waiting }) => `${test.title} (${waiting.length} em)`).join(', ')}.
          </b>{' '}
          Số mờ trong ô là điểm các câu máy đã chấm. Thầy/cô cộng thêm điểm tự luận rồi gõ điểm cả bài vào ô.
        </p>
      )}
      {doubtful.map(({ test, doubtful }) => (
        <p key={test.id}>
          <Icon name="warning" size={18} />{' '}
          <b>
            {test.title}: điểm của {doubtful.length} em có thể chưa tính tự luận.
          </b>{' '}
          <button type="button" title={namesOf(doubtful)} onClick={() => settle(test, doubtful, false)}>
            Bỏ {doubtful.length} điểm này
          </button>{' '}
          <button type="button" className="plain" onClick={() => settle(test, doubtful, true)}>
            Điểm đúng, giữ lại
          </button>
        </p>
      ))}
    </div>
  )
}

const settle = (settled: BookTest, pupilIds: readonly string[], isKept: boolean) =>
  editBook((book) => ({
    ...book,
    tests: book.tests.map((test) => (test.id === settled.id ? settleMarks(test, pupilIds, isKept) : test)),
  }))
