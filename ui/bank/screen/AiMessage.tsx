import { useState } from 'react'
import { Icon } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { AiKeyDialog } from '../../shell/AiKeyDialog'
import { closeAiMessage, stopWriting, useAiWriter } from './aiWriter'

/** How far the AI is with its solutions, or what it couldn't do. */
export function AiMessage() {
  const [isAsking, setAsking] = useState(false)
  const { message, needsKey, writing, isBatch, isStopping } = useAiWriter((state) => state)
  if (!message) return null
  return (
    <div className="ai-message" role="status">
      {writing.size > 0 && <span className="spinner" />}
      <span>{message}</span>
      {needsKey && (
        <button type="button" onClick={() => setAsking(true)}>
          Nhập khóa AI
        </button>
      )}
      {isBatch ? (
        <button type="button" disabled={isStopping} onClick={stopWriting}>
          <Icon name="stop" size={17} /> {isStopping ? 'Đang dừng…' : 'Dừng'}
        </button>
      ) : (
        <IconButton icon="close" size={17} title="Ẩn dòng này" onClick={closeAiMessage} />
      )}
      {isAsking && (
        <AiKeyDialog
          onClose={() => {
            setAsking(false)
            closeAiMessage()
          }}
        />
      )}
    </div>
  )
}
