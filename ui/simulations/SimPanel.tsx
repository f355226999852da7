import { type ReactNode, useState } from 'react'
import { AskWithKey } from '../bank/ai/AskWithKey'
import { CopyPrompt } from '../bank/ai/CopyPrompt'
import { Icon } from '../common/Icon'
import { MathText } from '../editor/math/MathText'
import { platformApi } from '../shell/platformApi'
import { formatSimNumber, type SimRecord } from './simulation'
import type { Guessing } from './useGuessing'
import { reviseSim, simAsker, wishPrompt } from './work'

/** The teacher's side: what is given, the run, and what came out. */
export function SimPanel({ guessing, children }: { guessing: Guessing; children: ReactNode }) {
  const { meta, page, over, toggle, canRun, run } = guessing
  const { state, params, result } = page
  return (
    <aside className="sim-panel">
      <div className="sim-run">
        <button type="button" className="primary" title="Enter" disabled={!canRun} onClick={run}>
          {state === 'running' ? 'Đang chạy…' : '▶ Chạy'}
        </button>
        <button type="button" title="Về lúc đầu" disabled={!canRun} onClick={page.reset}>
          ↺
        </button>
      </div>
      {state === 'done' && (
        <section>
          {result && <p className="sim-result">{result.text || formatSimNumber(result.value)}</p>}
          <button type="button" title="Phím A" onClick={() => toggle('answer')}>
            <Icon name="solution" size={17} /> {over === 'answer' ? 'Ẩn lời giải' : 'Hiện lời giải'}
          </button>
        </section>
      )}
      {meta.cau_hoi_doan && (
        <section>
          <h3>Câu hỏi đoán</h3>
          <p>
            <MathText text={meta.cau_hoi_doan} />
          </p>
        </section>
      )}
      {!!params.length && (
        <section>
          <h3>Số liệu</h3>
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
      )}
      {children}
    </aside>
  )
}

/** The teacher may want it otherwise. */
export function ReviseSim({ sim }: { sim: SimRecord }) {
  const [wish, setWish] = useState('')
  return (
    <details className="sim-revise">
      <summary>Nhờ AI sửa mô phỏng</summary>
      <textarea
        rows={3}
        aria-label="Muốn sửa gì"
        value={wish}
        placeholder="Ví dụ: chữ to hơn; chạy chậm hơn; thêm tham số chiều rộng…"
        onChange={({ target }) => setWish(target.value)}
      />
      {platformApi.aiText && (
        <AskWithKey
          isExtra
          asker={simAsker}
          label="AI sửa luôn"
          progress="AI đang sửa theo yêu cầu…"
          disabled={!wish.trim()}
          onStart={() => reviseSim(sim, wish)}
        />
      )}
      {wish.trim() && <CopyPrompt prompt={wishPrompt(sim, wish)} />}
    </details>
  )
}
