import { useWindowSize } from '../live/useWindowSize'
import { useAppState } from './context'

/** In a narrower window the top bar has room for its buttons alone. */
const LEAST_WIDTH = 1180

/** Stands in the top bar where there is room, else in the status bar. */
export function DocumentName({ bar }: { bar: 'top' | 'status' }) {
  const name = useAppState((state) => state.name)
  const changed = useAppState((state) => state.changed)
  const { w } = useWindowSize()
  if (w < LEAST_WIDTH !== (bar === 'status')) return bar === 'status' && <span className="spacer" />
  return (
    <div className="document-name" title={name}>
      <span>{name}</span>
      {changed && <small>chưa lưu</small>}
    </div>
  )
}
