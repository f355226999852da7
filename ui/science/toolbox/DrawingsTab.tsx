import { Activity, type FunctionComponent, useState } from 'react'
import { Icon, type IconName } from '../../common/Icon'
import { DataGraphTab } from './DataGraphTab'
import type { Inserting } from './inserting'
import { PunnettTab } from './PunnettTab'
import { StructureTab } from './StructureTab'
import './drawingsTab.css'

export type DrawingTool = 'ct' | 'pn' | 'dt'

const TOOLS: { id: DrawingTool; icon: IconName; title: string; Panel: FunctionComponent<Inserting> }[] = [
  { id: 'ct', icon: 'molecule', title: 'Công thức cấu tạo (hữu cơ)', Panel: StructureTab },
  { id: 'pn', icon: 'dna', title: 'Sơ đồ lai – khung Punnett', Panel: PunnettTab },
  { id: 'dt', icon: 'chartLine', title: 'Đồ thị từ bảng số liệu', Panel: DataGraphTab },
]

export function DrawingsTab({ tool, ...inserting }: Inserting & { tool?: DrawingTool }) {
  const [open, setOpen] = useState(tool ?? 'ct')
  return (
    <div className="drawings">
      <div className="choices">
        {TOOLS.map(({ id, icon, title }) => (
          <button type="button" key={id} aria-pressed={id === open} onClick={() => setOpen(id)}>
            <Icon name={icon} size={18} /> {title}
          </button>
        ))}
      </div>
      {TOOLS.map(({ id, Panel }) => (
        <Activity key={id} mode={id === open ? 'visible' : 'hidden'}>
          <Panel {...inserting} />
        </Activity>
      ))}
    </div>
  )
}
