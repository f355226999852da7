import { Activity, type ComponentType, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import type { IconName } from '../../common/Icon'
import { late } from '../../common/late'
import { Tabs } from '../../common/Tabs'
import { ConstantsTab } from './ConstantsTab'
import { DrawingsTab, type DrawingTool } from './DrawingsTab'
import { ElementsTab } from './ElementsTab'
import { EquationTab } from './EquationTab'
import type { Inserting } from './inserting'
import './khtnLib.css'

export type KhtnTab = 'pthh' | 'bth' | 'hangso' | 'hinh' | 've'

/** What the tabs begin with. */
export interface KhtnStart {
  equation?: string
  /** What stands above its arrow, for `\ce`. */
  condition?: string
  tool?: DrawingTool
}

interface KhtnLibProps extends Inserting, KhtnStart {
  /** The tab to begin with. */
  tab: KhtnTab
  onClose: () => void
}

/** The catalogue is large, and the other tabs don't wait for it. */
const PicturesTab = late(() => import('./PicturesTab'))

const TABS: {
  id: KhtnTab
  icon: IconName
  title: string
  Panel: ComponentType<Inserting & KhtnStart>
}[] = [
  { id: 'pthh', icon: 'balance', title: 'Phương trình hóa học', Panel: EquationTab },
  { id: 'bth', icon: 'atom', title: 'Bảng tuần hoàn', Panel: ElementsTab },
  { id: 'hangso', icon: 'sigma', title: 'Hằng số – công thức', Panel: ConstantsTab },
  { id: 'hinh', icon: 'science', title: 'Hình thí nghiệm', Panel: PicturesTab },
  { id: 've', icon: 'molecule', title: 'Cấu tạo – Lai – Đồ thị', Panel: DrawingsTab },
]

/** What science teachers need beside the text; whatever they choose comes to the caret. */
export default function KhtnLib({ tab, onClose, ...inserting }: KhtnLibProps) {
  const [open, setOpen] = useState(tab)
  const [visited, setVisited] = useState([tab])
  return (
    <Dialog title="Công cụ Khoa học tự nhiên" width={1180} className="khtn-lib" onClose={onClose}>
      <Tabs
        label="Công cụ"
        tabs={TABS}
        open={open}
        onOpen={(id) => {
          setOpen(id)
          setVisited([...visited, id])
        }}
      />
      {/* What was typed in a tab is there again when the teacher comes back to it. */}
      {TABS.filter(({ id }) => visited.includes(id)).map(({ id, Panel }) => (
        <Activity key={id} mode={id === open ? 'visible' : 'hidden'}>
          <Panel {...inserting} />
        </Activity>
      ))}
    </Dialog>
  )
}
