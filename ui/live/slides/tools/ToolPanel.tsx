import type { ReactNode } from 'react'
import { Icon, type IconName } from '../../../common/Icon'
import { PictureTools, ShapeTools, TextTools } from './AddTools'
import { DesignTools } from './DesignTools'
import { EffectTools, GroundTools } from './LookTools'
import { MathTools } from './MathTools'
import type { ToolProps } from './toolProps'
import './toolPanel.css'

export type Tab = 'design' | 'elements' | 'text' | 'math' | 'upload' | 'ground' | 'effects'

const TABS: readonly { id: Tab; name: string; icon: IconName }[] = [
  { id: 'design', name: 'Thiết kế', icon: 'design' },
  { id: 'elements', name: 'Thành phần', icon: 'shapes' },
  { id: 'text', name: 'Văn bản', icon: 'text' },
  { id: 'math', name: 'Công thức', icon: 'sigma' },
  { id: 'upload', name: 'Tải lên', icon: 'image' },
  { id: 'ground', name: 'Nền', icon: 'ground' },
  { id: 'effects', name: 'Hiệu ứng', icon: 'effects' },
]

const TOOLS: Record<Tab, (props: ToolProps) => ReactNode> = {
  design: DesignTools,
  elements: ShapeTools,
  text: TextTools,
  math: MathTools,
  upload: PictureTools,
  ground: GroundTools,
  effects: EffectTools,
}

interface ToolPanelProps extends ToolProps {
  /** Null while none is open. */
  tab: Tab | null
  onTab: (tab: Tab | null) => void
}

export function ToolPanel({ tab, onTab, ...props }: ToolPanelProps) {
  const Tools = tab && TOOLS[tab]
  return (
    <>
      <nav aria-label="Công cụ">
        {TABS.map(({ id, name, icon }) => (
          <button
            key={id}
            type="button"
            className="plain"
            aria-pressed={tab === id}
            onClick={() => onTab(tab === id ? null : id)}
          >
            <Icon name={icon} size={19} />
            {name}
          </button>
        ))}
      </nav>
      {Tools && (
        <div className="tool-panel">
          <Tools {...props} />
        </div>
      )}
    </>
  )
}
