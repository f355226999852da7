import { useCallback, useEffect, useRef, useState } from 'react'
import { maybe } from '../common/readValue'
import { readParams, readResult, type SimParam, type SimResult } from './simulation'

export type SimRunState = 'loading' | 'ready' | 'running' | 'done' | 'error'

interface Shown {
  state: SimRunState
  params: readonly SimParam[]
  result?: SimResult
  error: string
  /** It did nothing for too long, perhaps in a loop: its frame goes, and the loop with it. */
  isStuck?: boolean
}

const LOADING: Shown = { state: 'loading', params: [], error: '' }

/** A page that hasn't said anything by then never will; one that runs is given up by its own clock before. */
const LONGEST: Partial<Record<SimRunState, [ms: number, error: string]>> = {
  loading: [7000, 'Mô phỏng không khởi động (không thấy window.SIM).'],
  running: [35_000, 'Mô phỏng chạy mãi không xong.'],
}

/** What the program shows after a message of the page, which others wrote: nothing in it is taken on trust. */
function afterMessage(shown: Shown, message: Record<string, unknown>): Shown {
  switch (message.sim) {
    case 'ready':
      return { ...LOADING, state: 'ready', params: maybe(readParams)(message.params) ?? [] }
    case 'running':
      return { ...shown, state: 'running', result: undefined }
    case 'done':
      return { ...shown, state: 'done', result: maybe(readResult)(message.result) }
    case 'reset':
      return { ...shown, state: 'ready', result: undefined }
    case 'error': {
      // The first is the cause of the others.
      if (shown.state === 'error') return shown
      const error = String(message.msg || 'lỗi không rõ').slice(0, 500)
      const isStopped = shown.state === 'loading' || shown.state === 'running'
      return { ...shown, state: isStopped ? 'error' : shown.state, error }
    }
    default:
      return shown
  }
}

/** No simulation has more to say in a second. */
const MOST_MESSAGES = 200

/** Tells, message by message, whether somebody sends without end. */
function floodGuard(): () => boolean {
  let since = performance.now()
  let count = 0
  return () => {
    const now = performance.now()
    if (now - since > 1000) {
      since = now
      count = 0
    }
    return ++count > MOST_MESSAGES
  }
}

export type Simulation = ReturnType<typeof useSimulation>

/** A page in its sealed frame, and what it can be asked for. */
export function useSimulation(page: string) {
  const frame = useRef<HTMLIFrameElement>(null)
  /** Each has a fresh frame: nothing else ends a page that loops. */
  const [opening, setOpening] = useState({ page, count: 0 })
  const [shown, setShown] = useState(LOADING)
  const open = () => {
    setShown(LOADING)
    setOpening({ page, count: opening.count + 1 })
  }
  if (opening.page !== page) open()

  useEffect(() => {
    const isFlood = floodGuard()
    const hear = ({ source, data }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return
      if (isFlood()) {
        // At once: before the page is drawn without it, thousands more would come.
        frame.current.src = 'about:blank'
        setShown({ ...LOADING, state: 'error', error: 'Mô phỏng gửi tin không ngừng.', isStuck: true })
      } else if (data?.__sim) setShown((before) => afterMessage(before, data))
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: a fresh frame has its whole time again
  useEffect(() => {
    const [ms, error] = LONGEST[shown.state] ?? []
    if (!error) return
    const late = setTimeout(() => setShown({ ...LOADING, state: 'error', error, isStuck: true }), ms)
    return () => clearTimeout(late)
  }, [shown.state, opening])

  const send = useCallback(
    (message: object) => frame.current?.contentWindow?.postMessage({ __host: 1, ...message }, '*'),
    [],
  )
  return {
    ...shown,
    opening: opening.count,
    frame: { ref: frame, onLoad: () => send({ page }) },
    run: () => send({ cmd: 'run' }),
    reset: () => send({ cmd: 'reset' }),
    set(id: string, value: number) {
      const params = shown.params.map((param) => (param.id === id ? { ...param, value } : param))
      const state = shown.state === 'done' ? 'ready' : shown.state
      setShown({ ...shown, params, state, result: undefined })
      send({ cmd: 'set', id, v: value })
    },
    openAgain: open,
  }
}
