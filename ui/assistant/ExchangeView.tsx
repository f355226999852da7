import { Formula } from '../editor/math/Formula'
import type { AssistantAction } from './card'
import type { Exchange } from './conversation'

interface ExchangeViewProps {
  exchange: Exchange
  actions: readonly AssistantAction[]
  /** Enter does its first action. */
  isNewest: boolean
  onAct: (action: AssistantAction) => void
}

export function ExchangeView({ exchange, actions, isNewest, onAct }: ExchangeViewProps) {
  const { question, card, isBusy, done } = exchange
  return (
    <>
      <p className="assistant-question">{question}</p>
      {card ? (
        <div className="assistant-answer">
          <p>{card.text}</p>
          {card.math && (
            <div className="assistant-math">
              <Formula latex={card.math} display />
            </div>
          )}
          {card.steps && (
            <ol>
              {card.steps.map((step) => (
                <li key={step}>{step}</li>
              ))}
            </ol>
          )}
          {isBusy && <output className="hint">Đang làm…</output>}
          {done?.text && (
            <output className={done.isFailed ? 'assistant-failed' : 'assistant-done'}>{done.text}</output>
          )}
          {card.tip && <small>{card.tip}</small>}
          {actions.length > 0 && (
            <div className="assistant-acts">
              {actions.map((action, i) => (
                <button
                  key={action.label}
                  type="button"
                  className={isNewest && !i ? 'primary' : ''}
                  onClick={() => onAct(action)}
                >
                  {action.label}
                  {isNewest && !i && <kbd>Enter</kbd>}
                </button>
              ))}
            </div>
          )}
        </div>
      ) : (
        <output className="hint">Đang tìm…</output>
      )}
    </>
  )
}
