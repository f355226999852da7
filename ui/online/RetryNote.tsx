import { Icon } from '../common/Icon'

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
