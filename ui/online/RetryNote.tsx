import { Icon } from '../common/Icon'

/** What the service has refused, until the teacher has seen it: newer results say nothing of it. */
export const RefusalNote = ({ text, onSeen }: { text: string; onSeen: () => void }) => (
  <p className="note" role="alert">
    <Icon name="warning" size={18} />
    <span>{text}</span>
    <button type="button" onClick={onSeen}>
      Đã hiểu
    </button>
  </p>
)

/** What the service didn't do, and the way to ask it again. */
export const RetryNote = ({ text, onRetry }: { text: string; onRetry: () => unknown }) => (
  <p className="note" role="alert">
    <Icon name="warning" size={18} />
    <span>{text}</span>
    <button type="button" onClick={() => onRetry()}>
      Thử lại
    </button>
  </p>
)
