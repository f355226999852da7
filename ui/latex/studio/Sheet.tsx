import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { fitChoiceColumns } from '../../editor/questions/fitChoiceColumns'
import type { LatexPreview } from '../read/preview'
import { renderLatexDocument } from '../read/renderLatexDocument'
import { showPreview } from '../read/showPreview'
import { type FigureState, figurePainter } from './figures'
import { openFormulaLine } from './openFormula'
import { sheetStyle } from './sheetStyle'
import { useLatexWork } from './work'
import '../read/sheet.css'

/** So long nothing is typed before the sheet follows. */
const PAUSE_MS = 350
const TYPED_BLOCKS = 2
/** Formulas and pictures have their sizes by then. */
const SETTLED_MS = 400

export interface SheetState extends Pick<LatexPreview, 'title' | 'warnings' | 'stats'>, FigureState {
  ms: number
  /** The line of a formula that never ends. */
  openFormula: number | null
}

interface SheetProps {
  showAnswers: boolean
  showSolutions: boolean
  /** In percent. */
  zoom: number
  onState: (state: SheetState) => void
  onDoubleClick: () => void
}

/** The source as it was when the typing last paused. */
function usePausedSource(): string {
  const source = useLatexWork((work) => work.source)
  const [paused, setPaused] = useState(source)
  useEffect(() => {
    const timer = setTimeout(setPaused, PAUSE_MS, source)
    return () => clearTimeout(timer)
  }, [source])
  return paused
}

/** The page that the source makes. */
export function Sheet({ showAnswers, showSolutions, zoom, onState, onDoubleClick }: SheetProps) {
  const source = usePausedSource()
  const images = useLatexWork((work) => work.pictures)
  const texts = useLatexWork((work) => work.texts)
  const sheet = useRef<HTMLDivElement>(null)
  const painter = useRef<ReturnType<typeof figurePainter>>(null)
  const state = useRef<SheetState>({
    ms: 0,
    openFormula: null,
    title: '',
    warnings: [],
    stats: { questions: 0, math: 0, figures: 0 },
    waiting: 0,
    errors: [],
  })
  const tell = useRef(onState)
  tell.current = onState

  useLayoutEffect(() => {
    const update = (news: Partial<SheetState>) => {
      state.current = { ...state.current, ...news }
      tell.current(state.current)
    }
    const page = sheet.current!
    painter.current ??= figurePainter(page, update)
    const start = performance.now()
    const preview = renderLatexDocument(source, { showAnswers, showSolutions, images, texts })
    painter.current.remember()
    const added = showPreview(page, preview.blocks)
    // The page follows whoever types; more blocks are another text, or new numbers everywhere.
    if (added.length <= TYPED_BLOCKS) added.at(-1)?.scrollIntoView({ block: 'nearest' })
    Object.assign(page.style, sheetStyle(preview.page))
    const { title, warnings, stats } = preview
    const ms = Math.round(performance.now() - start)
    update({ ms, title, warnings, stats, openFormula: openFormulaLine(source) })
    painter.current.show(preview.tikz)
    const alignChoices = () => {
      for (const block of added) fitChoiceColumns(block)
    }
    alignChoices()
    const timer = setTimeout(alignChoices, SETTLED_MS)
    return () => clearTimeout(timer)
  }, [source, images, texts, showAnswers, showSolutions])

  useEffect(() => () => painter.current?.leave(), [])

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a short way back to the text, which keys reach too
    <div className="studio-desk" onDoubleClick={onDoubleClick}>
      <div ref={sheet} className="tx-sheet" style={{ zoom: zoom / 100 }} />
    </div>
  )
}
