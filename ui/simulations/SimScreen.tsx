import type { ReactNode } from 'react'
import { MathText } from '../editor/math/MathText'
import { SealedFrame } from './SealedFrame'
import { formatSimNumber, MEDALS } from './simulation'
import type { Guessing } from './useGuessing'

interface SimScreenProps {
  guessing: Guessing
  /** Seconds that the class still has to guess. */
  left?: number
  /** Takes away what lies over the picture; without it that stays. */
  onUncover?: () => void
  /** What can be done when the page has failed. */
  children: ReactNode
}

/** What the class sees. */
export function SimScreen({ guessing, left, onUncover, children }: SimScreenProps) {
  const { page, meta, over, ranking } = guessing
  const { state, result, error } = page
  return (
    <main className="sim-screen" tabIndex={-1} data-autofocus>
      {!page.isStuck && <SealedFrame {...page.frame} key={page.opening} title="Mô phỏng" />}
      {state === 'loading' && <p className="sim-over">Đang mở mô phỏng…</p>}
      {state === 'error' && (
        <div className="sim-over" role="alert">
          <h3>⚠ Mô phỏng gặp lỗi</h3>
          <p className="hint">{error}</p>
          {children}
        </div>
      )}
      {over === 'question' && (
        <button type="button" className="sim-over" title="Ẩn câu hỏi (Q)" onClick={onUncover}>
          <strong>🎯 CẢ NHÀ ĐOÁN THỬ</strong>
          <MathText text={meta.cau_hoi_doan || 'Kết quả sẽ là bao nhiêu?'} />
          {!!left && <b className="sim-left">{left}</b>}
        </button>
      )}
      {over === 'answer' && (
        <button type="button" className="sim-over" title="Ẩn lời giải (A)" onClick={onUncover}>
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
  )
}
