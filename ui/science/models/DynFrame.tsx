import { type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react'
import { Icon, type IconName } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import {
  besideQuestion,
  docked,
  dragged,
  type FrameBox,
  type Grip,
  onScreen,
  readFrameBox,
  type Size,
  usualBox,
} from './frameBox'
import './dynFrame.css'

const BOX_SETTING = 'qor.dynBox'
const EDGES: readonly Grip[] = ['e', 's', 'w', 'n', 'se', 'sw', 'ne', 'nw']

const screenSize = (): Size => ({ w: innerWidth, h: innerHeight })

function firstBox(isBesideQuestion: boolean): FrameBox {
  const screen = screenSize()
  if (isBesideQuestion) return besideQuestion(screen)
  const stored = readJsonSetting(BOX_SETTING, readFrameBox)
  return stored ? onScreen(stored, screen) : usualBox(screen)
}

interface DynFrameProps {
  icon: IconName
  title: string
  /** It then leaves the question free, and its place isn't remembered. */
  isBesideQuestion: boolean
  onClose: () => void
  children: ReactNode
}

/** A window over the board that is moved, stretched, docked to half of the screen or maximised. */
export function DynFrame({ icon, title, isBesideQuestion, onClose, children }: DynFrameProps) {
  const [box, setBox] = useState(() => firstBox(isBesideQuestion))
  const [isMaximised, setMaximised] = useState(false)
  const drag = useRef<{ grip: Grip; x: number; y: number; from: FrameBox } | null>(null)

  useEffect(() => {
    const follow = () => setBox((now) => onScreen(now, screenSize()))
    window.addEventListener('resize', follow)
    return () => window.removeEventListener('resize', follow)
  }, [])

  const keep = (next: FrameBox) => {
    if (!isBesideQuestion) writeJsonSetting(BOX_SETTING, next)
  }
  const dock = (side: 'left' | 'right') => {
    const next = docked(side, screenSize())
    setMaximised(false)
    setBox(next)
    keep(next)
  }
  const gripped = (grip: Grip) => ({
    onPointerDown(event: PointerEvent<HTMLElement>) {
      if ((event.target as Element).closest('button')) return
      event.currentTarget.setPointerCapture(event.pointerId)
      drag.current = { grip, x: event.clientX, y: event.clientY, from: box }
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      if (!drag.current) return
      const { x, y, from } = drag.current
      // A double click, which maximises, moves nothing.
      if (clientX === x && clientY === y) return
      setMaximised(false)
      setBox(dragged(grip, from, clientX - x, clientY - y, screenSize()))
    },
    onPointerUp() {
      if (drag.current) keep(box)
      drag.current = null
    },
    onPointerCancel() {
      drag.current = null
    },
  })

  return (
    <section
      className={`dyn-frame ui ${isMaximised ? 'maximised' : ''}`}
      style={isMaximised ? undefined : { left: box.x, top: box.y, width: box.w, height: box.h }}
      aria-label={title}
      // The keys stay with the board, but for what is typed.
      onMouseDown={(event) => {
        if ((event.target as Element).closest('select, input')) return
        event.preventDefault()
        const { activeElement } = document
        if (activeElement instanceof HTMLElement && event.currentTarget.contains(activeElement))
          activeElement.blur()
      }}
      onPointerUp={({ target }) => {
        if (target instanceof HTMLInputElement && /range|checkbox/.test(target.type)) target.blur()
      }}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: held to move the window, as everywhere */}
      <header
        {...gripped('move')}
        onDoubleClick={({ target }) => {
          if (!(target as Element).closest('button')) setMaximised(true)
        }}
      >
        <Icon name={icon} />
        <strong>{title}</strong>
        <IconButton
          icon="dockLeft"
          size={18}
          title="Ghim nửa trái màn hình – nửa phải để viết, gõ đề"
          onClick={() => dock('left')}
        />
        <IconButton
          icon="dockRight"
          size={18}
          title="Ghim nửa phải màn hình – nửa trái để viết, gõ đề"
          onClick={() => dock('right')}
        />
        <IconButton
          icon={isMaximised ? 'restore' : 'maximise'}
          size={18}
          title={isMaximised ? 'Thu nhỏ' : 'Phóng to toàn màn hình'}
          // The second press of an impatient double click doesn't take the first one back.
          onClick={({ detail }) => detail < 2 && setMaximised(!isMaximised)}
        />
        <IconButton icon="close" size={18} title="Đóng" onClick={onClose} />
      </header>
      <div className="dyn-body">{children}</div>
      {!isMaximised &&
        EDGES.map((edge) => <i key={edge} className={`edge edge-${edge}`} {...gripped(edge)} />)}
    </section>
  )
}
