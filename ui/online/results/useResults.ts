import { useEffect, useRef, useState } from 'react'
import { followMarks } from '../../classes/book/onlineResults'
import type { ExamStats } from '../../service/actions'
import { callExamApi } from '../../service/callExamApi'
import { EXAMS_CHANGED, loadOnlineExams, type OnlineExamEntry } from '../../service/onlineExams'
import { countIn } from '../onlineQuestions'
import { poll } from '../poll'

const EVERY_MS = 8000

/** The exams published from this computer, as the list is by now. */
export function useOnlineExams(): OnlineExamEntry[] {
  const [exams, setExams] = useState(loadOnlineExams)
  useEffect(() => {
    const read = () => setExams(loadOnlineExams())
    window.addEventListener(EXAMS_CHANGED, read)
    return () => window.removeEventListener(EXAMS_CHANGED, read)
  }, [])
  return exams
}

interface Results {
  /** The last that came, also while the network is gone. */
  stats: ExamStats | null
  /** How many choices or statements each question has. */
  counts: ReadonlyMap<string, number>
  fault: string
  refresh: () => Promise<void>
}

const countsOf = ({ exam }: ExamStats) =>
  new Map(exam.questions.map((question) => [question.id, countIn(question)]))

/** The results of an exam, asked for again and again while `isLive`. */
export function useResults({ code, token }: OnlineExamEntry, isLive: boolean): Results {
  const [stats, setStats] = useState<ExamStats | null>(null)
  const [counts, setCounts] = useState<Results['counts']>(new Map())
  const [fault, setFault] = useState('')
  const live = useRef(isLive)
  live.current = isLive
  const refresh = useRef(() => Promise.resolve())
  useEffect(() => {
    let last: ExamStats | undefined
    const polling = poll({
      ask: () => callExamApi('exam-stats', { code, token }),
      everyMs: EVERY_MS,
      isPaused: () => !live.current || document.hidden,
      take(reply) {
        setFault(reply.ok ? '' : reply.error || 'Không tải được kết quả.')
        if (!reply.ok) return
        setStats(reply)
        if (last) followMarks(code, last, reply).catch(console.error)
        last = reply
        // Published questions stay as they are.
        setCounts((known) => (known.size ? known : countsOf(reply)))
      },
    })
    refresh.current = polling.refresh
    return polling.stop
  }, [code, token])
  return { stats, counts, fault, refresh: () => refresh.current() }
}
