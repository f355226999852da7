import { Icon } from '../../common/Icon'
import { stopWork, useDesk } from './desk'

/** Ends what an AI is doing as soon as its present piece has come. */
export function StopButton() {
  const isStopping = useDesk((state) => state.isStopping)
  return (
    <button type="button" disabled={isStopping} onClick={stopWork}>
      <Icon name="stop" size={17} /> {isStopping ? 'Dừng sau đoạn này…' : 'Dừng'}
    </button>
  )
}
