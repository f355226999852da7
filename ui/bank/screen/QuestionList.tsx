import { type KeyboardEvent, useLayoutEffect, useRef } from 'react'
import { VList, type VListHandle } from 'virtua'
import { formatNumber } from '../../common/numbers'
import type { BankQuestionMeta } from '../record'
import { useBank, useBankState } from './bankScreen'
import { QuestionCard } from './QuestionCard'

interface QuestionListProps {
  questions: readonly BankQuestionMeta[]
  onEditSolution: (question: BankQuestionMeta) => void
}

/** Beyond both edges so many pixels are drawn already, so that a turn of the wheel finds them there. */
const AHEAD = 700

/** All questions that pass the filters; only those in view exist as cards. */
export function QuestionList({ questions, onEditSolution }: QuestionListProps) {
  const bank = useBank()
  const picked = useBankState((state) => state.picked)
  const filters = useBankState((state) => state.filters)
  const list = useRef<VListHandle>(null)
  // Other filters begin at the top again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whenever they change
  useLayoutEffect(() => {
    if (list.current?.scrollOffset) list.current.scrollTo(0)
  }, [filters])
  const isAllPicked = questions.every(({ id }) => picked.has(id))
  const ids = () => questions.map(({ id }) => id)

  const toEnds = (event: KeyboardEvent) => {
    const place = { Home: 0, End: questions.length - 1 }[event.key]
    if (place === undefined || !(event.target as Element).matches('[type="checkbox"], [tabindex]')) return
    event.preventDefault()
    list.current!.scrollToIndex(place)
  }

  return (
    <>
      <div className="list-bar">
        <label className="check">
          <input
            type="checkbox"
            checked={isAllPicked}
            onChange={(event) => bank.pick(ids(), event.target.checked)}
          />
          <span>
            Chọn tất cả <b>{formatNumber(questions.length)}</b> câu đang lọc
          </span>
        </label>
        {picked.size > 0 && (
          <button type="button" className="plain" onClick={() => bank.pick([...picked], false)}>
            Bỏ chọn ({formatNumber(picked.size)})
          </button>
        )}
      </div>
      <VList
        ref={list}
        className="cards"
        data={questions as BankQuestionMeta[]}
        bufferSize={AHEAD}
        onKeyDown={toEnds}
      >
        {(question) => (
          <QuestionCard
            key={question.id}
            question={question}
            isPicked={picked.has(question.id)}
            onEditSolution={onEditSolution}
          />
        )}
      </VList>
    </>
  )
}
