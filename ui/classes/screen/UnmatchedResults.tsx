import { useState } from 'react'
import { formatMoment } from '../../common/dates'
import { Icon } from '../../common/Icon'
import { formatDecimal } from '../../common/numbers'
import { compareNames } from '../../common/vietnamese'
import { editBook, editInOneStep } from '../book/classBook'
import { giveResult } from '../book/giveResult'
import { likelyOwners } from '../book/likelyOwners'
import { distinctClassNames, distinctNames, pupilsOf } from '../book/pupils'
import { formatMark } from '../book/scores'
import { foldClassName, givenName, isSameName } from '../book/texts'
import type { BookClass, BookStudent, BookTest, ClassBook, UnmatchedResult } from '../book/types'
import { useBook } from './screen'

/** Results of the class's online exams that no pupil was found for: the teacher names the pupil. */
export function UnmatchedResults({ tests, cls }: { tests: readonly BookTest[]; cls: BookClass }) {
  const book = useBook()
  const exams = new Set(tests.flatMap(({ examCode }) => examCode ?? []))
  // Several classes may have had the exam: they ask the same.
  const results = book.tests
    .filter(({ examCode }) => examCode && exams.has(examCode))
    .flatMap((test) => (test.unmatched ?? []).map((result) => ({ test, result })))
  if (!results.length) return null
  const likely = likelyOwners(book, results)
  const giveAll = () =>
    editInOneStep((book) => likely.reduce((next, one) => given(next, one.test, one.result, one.pupil), book))
  return (
    <details className="unmatched" open>
      <summary>
        <Icon name="warning" size={18} /> <b>{results.length} bài thi online chưa ghép được học sinh</b> (gõ
        tên thay vì mã, hoặc mã sai) – chọn đúng em để nhận điểm
      </summary>
      {likely.length > 1 && (
        <p>
          {likely.length} bài ghi đúng họ tên của một em duy nhất trong lớp, chỉ khác tên lớp hoặc mã:{' '}
          {likely.map(({ pupil }) => pupil.name).join(', ')}.{' '}
          <button type="button" onClick={giveAll}>
            Nhận điểm cho cả {likely.length} em
          </button>
        </p>
      )}
      <ul>
        {results.map(({ test, result }) => (
          <li key={test.id + result.key}>
            <span>
              <b>{result.name || '(không ghi tên)'}</b>
              {result.cls && ` · ${result.cls}`}
              {result.scode && ` · mã ${result.scode}`}
              {result.at && ` · nộp ${formatMoment(result.at * 1000)}`} — {test.title}:{' '}
              <b>{markOf(result)}</b>
            </span>
            <PupilChoice
              cls={cls}
              examCode={test.examCode}
              result={result}
              onChoose={(pupil) => give(test, result, pupil)}
            />
          </li>
        ))}
      </ul>
    </details>
  )
}

const markOf = ({ score, essays }: UnmatchedResult): string =>
  essays ? `${essays.map((points) => formatDecimal(points)).join('/')}, chờ điểm tự luận` : formatMark(score)

function given(
  book: ClassBook,
  test: BookTest,
  result: UnmatchedResult,
  pupil: BookStudent | null,
): ClassBook {
  const now = book.tests.find(({ id }) => id === test.id)
  return now ? giveResult(book, now, result, pupil) : book
}

const give = (test: BookTest, result: UnmatchedResult, pupil: BookStudent | null) =>
  editBook((book) => given(book, test, result, pupil))

/**
 * Whose given name was typed; those of the typed class, when there are any, and namesakes elsewhere who have no mark
 * yet. First comes who has the same whole name, and among them who has no mark.
 */
function similarPupils(
  { students, classes, tests }: ClassBook,
  { name, cls }: UnmatchedResult,
  examCode?: string,
): BookStudent[] {
  const words = name.split(/\s+/).filter(Boolean)
  const named = students.filter((pupil) => words.some((word) => isSameName(word, givenName(pupil.name))))
  const typed = classes.find((one) => cls && foldClassName(one.name) === foldClassName(cls))
  const isInClass = ({ classId }: BookStudent) => classId === typed?.id
  const here = tests.filter((test) => test.examCode === examCode)
  const taken = new Set(here.flatMap(({ scores }) => Object.keys(scores)))
  const hadExam = new Set(here.map(({ classId }) => classId))
  const mayBe = (pupil: BookStudent) =>
    isInClass(pupil) || (hadExam.has(pupil.classId) && !taken.has(pupil.id) && isSameName(pupil.name, name))
  const doubt = (pupil: BookStudent) =>
    4 * Number(!isSameName(pupil.name, name)) + 2 * Number(taken.has(pupil.id)) + Number(!isInClass(pupil))
  return (named.some(isInClass) ? named.filter(mayBe) : named).sort((a, b) => doubt(a) - doubt(b))
}

interface PupilChoiceProps {
  cls: BookClass
  examCode?: string
  result: UnmatchedResult
  /** Null for somebody who is none of the book's pupils. */
  onChoose: (pupil: BookStudent | null) => void
}

const STRANGER = 'stranger'

/** All pupils of the book, listed only once somebody looks: those of a similar name first, then the class's own. */
function PupilChoice({ cls, examCode, result, onChoose }: PupilChoiceProps) {
  const book = useBook()
  const [isUsed, setUsed] = useState(false)
  const use = () => setUsed(true)
  const classes = [
    cls,
    ...book.classes.filter(({ id }) => id !== cls.id).sort((a, b) => compareNames(a.name, b.name)),
  ]
  const similar = isUsed ? similarPupils(book, result, examCode) : []
  const nameOf = distinctNames(similar)
  const names = distinctClassNames(book)
  const classOf = ({ classId }: BookStudent) => names.get(classId) ?? ''
  return (
    <select
      aria-label={`${result.name} là học sinh nào`}
      value=""
      onPointerDown={use}
      onFocus={use}
      onBlur={() => setUsed(false)}
      onChange={(event) => {
        const { value } = event.target
        const pupil = book.students.find(({ id }) => id === value)
        if (pupil || value === STRANGER) onChoose(pupil ?? null)
      }}
    >
      <option value="">— là học sinh… —</option>
      {similar.length > 0 && (
        <optgroup label="Tên giống">
          {similar.map((pupil) => (
            <option key={pupil.id} value={pupil.id}>
              {nameOf(pupil)} ({classOf(pupil)})
            </option>
          ))}
        </optgroup>
      )}
      {isUsed &&
        classes.map(({ id }) => {
          const pupils = pupilsOf(book, id)
          const nameOf = distinctNames(pupils)
          return (
            <optgroup key={id} label={`Lớp ${names.get(id)}`}>
              {pupils.map((pupil) => (
                <option key={pupil.id} value={pupil.id}>
                  {nameOf(pupil)}
                </option>
              ))}
            </optgroup>
          )
        })}
      <option value={STRANGER}>Không phải học sinh trong sổ</option>
    </select>
  )
}
