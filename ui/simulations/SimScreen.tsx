import type { ReactNode } from 'react'
import { Icon } from '../common/Icon'
import { MathText } from '../editor/math/MathText'
import { Place } from './Place'
import { SealedFrame } from './SealedFrame'
import { formatSimNumber } from './simulation'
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
          <strong>
            <Icon name="target" size={30} /> CẢ NHÀ ĐOÁN THỬ
          </strong>
          <MathText text={meta.cau_hoi_doan || 'Kết quả sẽ là bao nhiêu?'} />
          <small>Bình luận con số của em!</small>
          {!!left && <b className="sim-left">{left}</b>}
        </button>
      )}
      {over === 'answer' && (
        <button type="button" className="sim-over" title="Ẩn lời giải (A)" onClick={onUncover}>
          <strong>
            <Icon name="solution" size={30} /> LỜI GIẢI
          </strong>
          {result?.text && <b>{result.text}</b>}
          <MathText text={meta.loi_giai_ngan} />
        </button>
      )}
      {!!ranking?.length && !over && (
        <div className="sim-nearest">
          <strong>
            <Icon name="trophy" size={22} /> ĐOÁN GẦN NHẤT
          </strong>
          {ranking.slice(0, 3).map(({ id, name, v }, i) => (
            <span key={id}>
              <Place at={i + 1} /> {name}: {formatSimNumber(v)}
            </span>
          ))}
        </div>
      )}
    </main>
  )
}
