import { type CSSProperties, useEffect, useRef } from 'react'
import type { PageSetup } from '../editor/document/types'
import { letterStyle, textHeight } from '../editor/page/paper'
import { useApp, useAppState } from './context'
import { Watermark } from './Watermark'
import './workspace.css'

const NUMBERS_ON_TOP = `
@page document { @top-center { content: counter(page); font: 13pt 'Times New Roman', serif } }
@page document:first { @top-center { content: '' } }`

/** The page that is written on. */
export function Workspace() {
  const { editor } = useApp()
  const page = useAppState((state) => state.page)
  const zoom = useAppState((state) => state.zoom)
  const sheet = useRef<HTMLDivElement>(null)

  useEffect(() => {
    editor.mount(sheet.current!)
    // Else React would look through the whole text for its selection at every change of the bars.
    Object.defineProperty(editor.view.dom, 'contentEditable', { value: 'inherit' })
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
  const numbers = page.pageNumbers && page.numbersOnTop ? NUMBERS_ON_TOP : ''
  return (
    <main className="workspace">
      <style>{`@page document { size: A4; margin: ${printMargins(page)} }${numbers}`}</style>
      <div ref={sheet} className={`page ${page.asBefore ? '' : 'on-paper'}`} style={style}>
        <Watermark />
      </div>
    </main>
  )
}

/** Print cuts what rises above a page's first line or hangs below its last, so both have this room outside the text. */
const OVERHANG = 8

function printMargins(page: PageSetup): string {
  const { top, right, bottom, left } = page.marginMm
  const font = page.fontPt / 0.75
  const height = textHeight(top, bottom, font, font * letterStyle(page)['--lh'])
  const below = `calc(${297 - top}mm - ${height + OVERHANG - 0.1}px)`
  return `calc(${top}mm - ${OVERHANG}px) ${right}mm ${below} ${left}mm`
}

const pageMargins = ({ marginMm: { top, right, bottom, left } }: PageSetup) =>
  `${top}mm ${right}mm ${bottom}mm ${left}mm`
