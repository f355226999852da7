import { useState } from 'react'
import { Icon } from '../../common/Icon'
import { useStore } from '../../common/store'
import { AiKeyDialog } from '../../shell/AiKeyDialog'
import type { Asker } from './asker'
import './askWithKey.css'

interface AskWithKeyProps {
  asker: Asker
  label: string
  /** What is said while the AI reads. */
  progress: string
  disabled?: boolean
  /** Something else is the main thing to do here, and any AI will do: no file is to be read. */
  isExtra?: boolean
  /** Something has been read: the way on is the main button now. */
  hasRead?: boolean
  onStart: () => void
}

/** The button that has the AI read, and what becomes of it. */
export function AskWithKey({ asker, label, progress, disabled, isExtra, hasRead, onStart }: AskWithKeyProps) {
  const { isRunning, error, needsKey } = useStore(asker.store, (state) => state)
  const [isAsking, setAsking] = useState(false)
  return (
    <div className="ask-with-key">
      {isRunning ? (
        <p role="status">
          <span className="spinner" />
          {progress}
          <button type="button" onClick={asker.stop}>
            <Icon name="stop" size={17} /> Dừng
          </button>
        </p>
      ) : (
        <button
          type="button"
          className={isExtra || hasRead ? '' : 'primary'}
          data-autofocus={!isExtra || undefined}
          disabled={disabled}
          onClick={onStart}
        >
          <Icon name="ai" size={18} /> {label}
        </button>
      )}
      {error && (
        <p className="error" role="alert">
          {error}
          <button type="button" onClick={() => setAsking(true)}>
            {needsKey ? 'Nhập khóa AI' : 'Đổi khóa AI'}
          </button>
        </p>
      )}
      {isAsking && <AiKeyDialog only={isExtra ? undefined : 'gemini'} onClose={() => setAsking(false)} />}
    </div>
  )
}
