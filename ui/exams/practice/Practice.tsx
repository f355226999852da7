import { useCallback, useEffect, useState } from 'react'
import { bankMeta } from '../../bank/bank'
import { syncPembraLibrary } from '../../bank/modules/syncModules'
import type { BankQuestionMeta } from '../../bank/record'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { platformApi } from '../../shell/platformApi'
import { drawTest, type PracticeTest } from './drawTest'
import { kindName, type PracticeKind } from './kinds'
import { Paper } from './Paper'
import { PracticeHome } from './PracticeHome'
import { isForPractice } from './question'
import { Review } from './Review'
import {
  endTest,
  keepTest,
  type PracticeResult,
  type Progress,
  type RunningTest,
  readResults,
  readRunning,
  recentQuestions,
} from './records'
import { isAnswered, scoreTest } from './score'
import './practice.css'

/** With so few questions the modules bring all of theirs, not only what has changed. */
const NEARLY_EMPTY = 50

interface HandedIn extends Progress {
  test: PracticeTest
}

const tellFailure = (error: unknown) => notify(reasonOf(error, 'Máy chưa lưu được bài của em.'))

/** Pupils practise mathematics by themselves: a new test each time, marked at once. */
export default function Practice({ onClose }: { onClose: () => void }) {
  const [pool, setPool] = useState<readonly BankQuestionMeta[] | null>(null)
  const [results, setResults] = useState<readonly PracticeResult[]>([])
  const [running, setRunning] = useState<RunningTest | null>(null)
  const [isWorking, setWorking] = useState(false)
  const [handedIn, setHandedIn] = useState<HandedIn | null>(null)
  const [error, setError] = useState('')
  /** More questions are on their way. */
  const [isFilling, setFilling] = useState(true)

  useEffect(() => {
    let isOpen = true
    const readPool = async () => {
      const found = (await bankMeta()).filter(isForPractice)
      if (isOpen) setPool(found)
      return found.length
    }
    const open = async () => {
      const [stored, left] = await Promise.all([readResults(), readRunning()])
      if (!isOpen) return
      setResults(stored)
      setRunning(left)
      const count = await readPool()
      if (!platformApi.pembraSync || !isOpen) return
      const synced = await syncPembraLibrary(count < NEARLY_EMPTY)
      if (synced.ok && !synced.unchanged) await readPool()
      if (!synced.ok && !count && isOpen)
        setError('Máy chưa chuẩn bị được câu hỏi. Em đóng cửa sổ này rồi mở lại.')
    }
    open()
      .catch((error) => isOpen && setError(reasonOf(error, 'Em đóng cửa sổ này rồi mở lại.')))
      .finally(() => isOpen && setFilling(false))
    return () => {
      isOpen = false
    }
  }, [])

  async function start(grade: number, kind: PracticeKind) {
    setError('')
    try {
      const test = await drawTest(pool ?? [], grade, kind, recentQuestions(results, grade))
      if (!test) {
        setError(`Kho câu hỏi chưa đủ câu cho ${kindName(kind)} lớp ${grade}. Em chọn phần khác nhé.`)
        return
      }
      const fresh = { test, answers: {}, spent: 0 }
      keepTest(fresh).catch(tellFailure)
      setHandedIn(null)
      setRunning(fresh)
      setWorking(true)
    } catch (error) {
      setError(reasonOf(error, 'Chưa ra được đề. Em thử lại nhé.'))
    }
  }

  const pause = useCallback((progress: Progress) => {
    setRunning((now) => now && { ...now, ...progress })
    setWorking(false)
  }, [])

  function handIn(progress: Progress) {
    const { test } = running!
    const { questions, id, grade, kind, title } = test
    const { on10, right, byChapter } = scoreTest(questions, progress.answers)
    const result: PracticeResult = {
      id,
      grade,
      kind,
      title,
      at: Date.now(),
      seconds: Math.round(progress.spent / 1000),
      on10,
      right,
      byChapter,
      questionIds: questions.map((question) => question.id),
    }
    // A test in which nothing was done is no result.
    const isDone = Object.values(progress.answers).some(isAnswered)
    if (isDone) setResults([result, ...results])
    endTest(isDone ? result : undefined).catch(tellFailure)
    setRunning(null)
    setWorking(false)
    setHandedIn({ ...progress, test })
  }

  if (running && isWorking)
    return <Paper key={running.test.id} running={running} onPause={pause} onHandIn={handIn} />
  if (handedIn)
    return (
      <Review
        key={handedIn.test.id}
        {...handedIn}
        error={error}
        onAgain={() => start(handedIn.test.grade, handedIn.test.kind)}
        onClose={() => {
          setError('')
          setHandedIn(null)
        }}
      />
    )
  return (
    <PracticeHome
      pool={pool}
      results={results}
      running={running}
      error={error}
      isFilling={isFilling}
      onStart={start}
      onGoOn={() => setWorking(true)}
      onGiveUp={() => {
        setRunning(null)
        endTest().catch(tellFailure)
      }}
      onForget={() => setResults([])}
      onGrade={() => setError('')}
      onClose={onClose}
    />
  )
}
