import type { ReactNode } from 'react'
import { Icon } from '../../common/Icon'
import './viewer.css'

interface ViewerProps {
  className?: string
  /** What changes the model, and what is told of it. */
  side: ReactNode
  children: ReactNode
}

/** A model with its column of controls. */
export const Viewer = ({ className = '', side, children }: ViewerProps) => (
  <div className={`model-viewer ${className}`}>
    <aside>{side}</aside>
    <div className="view">{children}</div>
  </div>
)

interface ZoomsProps {
  by: number
  onZoom: (change: (zoom: number) => number) => void
}

export const Zooms = ({ by, onZoom }: ZoomsProps) => (
  <div className="zooms">
    <button type="button" title="Phóng to" onClick={() => onZoom((zoom) => zoom * by)}>
      <Icon name="plus" size={16} />
    </button>
    <button type="button" title="Thu nhỏ" onClick={() => onZoom((zoom) => zoom / by)}>
      <Icon name="minus" size={16} />
    </button>
    <button type="button" onClick={() => onZoom(() => 1)}>
      1:1
    </button>
  </div>
)
