import { type CSSProperties, useEffect, useRef } from 'react'
import type { PageSetup } from '../editor/document/types'
import { letterStyle, textHeight } from '../editor/page/paper'
import { useApp, useAppState } from './context'
import { Watermark } from './Watermark'
import './workspace.css'

/** The page that is written on. */
export function Workspace() {
  const { editor } = useApp()
  const page = useAppState((state) => state.page)
  const zoom = useAppState((state) => state.zoom)
  const sheet = useRef<HTMLDivElement>(null)

  useEffect(() => {
    editor.mount(sheet.current!)
    editor.view.focus()
    return () => editor.unmount()
  }, [editor])

  const margins = pageMargins(page)
  const style = {
    '--margins': margins,
    '--text-top': `${page.marginMm.top}mm`,
    '--overhang': `${OVERHANG}px`,
    '--text-left': `${page.marginMm.left}mm`,
    '--text-width': `${210 - page.marginMm.left - page.marginMm.right}mm`,
    ...letterStyle(page),
    '--zoom': zoom / 100,
  } as CSSProperties
  return (
    <main className="workspace">
      <style>{`@page document { size: A4; margin: ${printMargins(page)} }`}</style>
      <div ref={sheet} className={`page ${page.asBefore ? '' : 'on-paper'}`} style={style}>
        <Watermark />
      </div>
    </main>
  )
}

/** Print cuts what rises above a page's first line or hangs below its last, so both have this room outside the text. */
const OVERHANG = 8

const printMargins = ({ marginMm: { top, right, bottom, left } }: PageSetup) =>
  `calc(${top}mm - ${OVERHANG}px) ${right}mm calc(${297 - top}mm - ${textHeight(top, bottom) + OVERHANG - 0.1}px) ${left}mm`

const pageMargins = ({ marginMm: { top, right, bottom, left } }: PageSetup) =>
  `${top}mm ${right}mm ${bottom}mm ${left}mm`
