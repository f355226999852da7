import { type KeyboardEvent, useState } from 'react'
import { Dialog } from '../common/Dialog'
import { newId } from '../common/newId'
import { MathText } from '../editor/math/MathText'
import { Guesses } from './Guesses'
import { SealedFrame } from './SealedFrame'
import { formatSimNumber, MEDALS, type PupilGuess, ranked, type SimRecord, withGuess } from './simulation'
import { useSimulation } from './useSimulation'

interface SimPlayerProps {
  sim: SimRecord
  onLibrary: () => void
  onClose: () => void
}

/** One simulation before the class: the question, the guesses, the run, and who came nearest. */
export function SimPlayer({ sim, onLibrary, onClose }: SimPlayerProps) {
  const { meta } = sim
  const page = useSimulation(sim.html)
  const { state, params, result } = page
  const [hasPanel, setHasPanel] = useState(true)
  const [over, setOver] = useState<'question' | 'answer' | null>(null)
  const [guesses, setGuesses] = useState<readonly PupilGuess[]>([])
  const isDone = state === 'done'
  const canRun = isDone || state === 'ready'
  const target = result?.doan ?? meta.dap_an_so
  const ranking = isDone && target !== null ? ranked(guesses, target) : null
  const guessed = params.find(({ id }) => id === meta.tham_so_hoc_sinh)

  const run = () => {
    if (!canRun) return
    setOver(null)
    page.run()
  }
  const tryOut = (v: number) => {
    page.set(guessed!.id, Math.min(guessed!.max, Math.max(guessed!.min, v)))
    run()
  }
  const toggle = (shown: 'question' | 'answer') => setOver(over === shown ? null : shown)

  const KEYS: Record<string, () => void> = {
    escape: onLibrary,
    enter: run,
    r: run,
    h: () => setHasPanel(!hasPanel),
    q: () => toggle('question'),
    a: () => isDone && toggle('answer'),
  }
  const keyDown = (event: KeyboardEvent) => {
    const target = event.target as HTMLElement
    const act = KEYS[event.key.toLowerCase()]
    if (!act || event.ctrlKey || event.altKey || event.metaKey || event.defaultPrevented) return
    if (target.matches('input:not([type="range"])')) {
      if (event.key !== 'Escape') return
      event.preventDefault()
      return target.blur()
    }
    // Whoever goes from button to button by keys presses them so.
    if (event.key === 'Enter' && target.matches('button:focus-visible')) return
    event.preventDefault()
    act()
  }

  const tools = (
    <div className="sim-tools">
      <button
        type="button"
        aria-pressed={over === 'question'}
        title="Hiện câu hỏi đoán (Q)"
        onClick={() => toggle('question')}
      >
        🎯 Câu hỏi
      </button>
      <button
        type="button"
        aria-pressed={hasPanel}
        title="Ẩn/hiện bảng điều khiển (H)"
        onClick={() => setHasPanel(!hasPanel)}
      >
        ⚙ Điều khiển
      </button>
      <button type="button" title="Về thư viện (Esc)" onClick={onLibrary}>
        📚 Thư viện
      </button>
    </div>
  )

  return (
    <Dialog
      isFull
      title={sim.title}
      className="sim-player"
      tools={tools}
      onClose={onClose}
      onKeyDown={keyDown}
    >
      <main className="sim-screen" tabIndex={-1} data-autofocus>
        <SealedFrame {...page.frame} key={page.opening} title="Mô phỏng" />
        {state === 'loading' && <p className="sim-over">Đang mở mô phỏng…</p>}
        {state === 'error' && (
          <div className="sim-over" role="alert">
            <h3>⚠ Mô phỏng gặp lỗi</h3>
            <p>{page.error}</p>
            <button type="button" className="primary" onClick={page.openAgain}>
              ↻ Tải lại
            </button>
          </div>
        )}
        {over === 'question' && (
          <button type="button" className="sim-over" title="Ẩn câu hỏi (Q)" onClick={() => setOver(null)}>
            <strong>🎯 CẢ NHÀ ĐOÁN THỬ</strong>
            <MathText text={meta.cau_hoi_doan} />
          </button>
        )}
        {over === 'answer' && (
          <button type="button" className="sim-over" title="Ẩn lời giải (A)" onClick={() => setOver(null)}>
            <strong>💡 LỜI GIẢI</strong>
            {result?.text && <b>{result.text}</b>}
            <MathText text={meta.loi_giai_ngan} />
          </button>
        )}
        {!!ranking?.length && !over && (
          <div className="sim-nearest">
            <strong>🏆 ĐOÁN GẦN NHẤT</strong>
            {ranking.slice(0, 3).map(({ id, name, v }, i) => (
              <span key={id}>
                {MEDALS[i]} {name}: {formatSimNumber(v)}
              </span>
            ))}
          </div>
        )}
      </main>
      {hasPanel && (
        <aside className="sim-panel">
          <div className="sim-run">
            <button type="button" className="primary" title="Enter" disabled={!canRun} onClick={run}>
              {state === 'running' ? '⏳ Đang chạy…' : '▶ Chạy'}
            </button>
            <button type="button" title="Về lúc đầu" disabled={!canRun} onClick={page.reset}>
              ↺
            </button>
          </div>
          {isDone && (
            <section>
              {result && <p className="sim-result">✅ {result.text || formatSimNumber(result.value)}</p>}
              <button type="button" title="Phím A" onClick={() => toggle('answer')}>
                {over === 'answer' ? '💡 Ẩn lời giải' : '💡 Hiện lời giải'}
              </button>
            </section>
          )}
          <section>
            <h3>🎚 Số liệu</h3>
            {params.map(({ id, label, unit, ...range }) => (
              <label key={id}>
                <span>{label}</span>
                <b>
                  {formatSimNumber(range.value)} {unit}
                </b>
                <input
                  type="range"
                  {...range}
                  disabled={state === 'running'}
                  onChange={({ target }) => page.set(id, target.valueAsNumber)}
                />
              </label>
            ))}
          </section>
          <Guesses
            guesses={ranking ?? guesses}
            answer={ranking && formatSimNumber(target!)}
            onAdd={(name, typed) => {
              const more = withGuess(guesses, newId('s'), name, typed)
              setGuesses(more)
              return more !== guesses
            }}
            onRemove={(id) => setGuesses(guesses.filter((guess) => guess.id !== id))}
            onClear={() => setGuesses([])}
            tryLabel={guessed?.label}
            onTry={canRun && guessed ? tryOut : undefined}
          />
        </aside>
      )}
    </Dialog>
  )
}
