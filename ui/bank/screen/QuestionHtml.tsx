import { memo, useEffect, useMemo, useRef } from 'react'
import { cleanHtml } from '../../common/cleanHtml'
import type { OutsideHtml } from '../../common/outsideHtml'
import { drawFigures } from '../../editor/document/figureDrawing'
import { documentSchema, htmlToDoc } from '../../editor/document/html'
import type { EditorHtml } from '../../editor/document/types'
import { fitFormulas } from '../../editor/math/fitFormulas'
import { renderMathElements } from '../../editor/math/typeset'
import '../../editor/page/content.css'
import './questionHtml.css'

/** A question or solution as it looks on paper. */
export const QuestionHtml = memo((props: { html: EditorHtml | OutsideHtml }) => {
  const html = useMemo(() => cleanHtml(props.html), [props.html])
  const shown = useMemo(() => renderMathElements(html), [html])
  const box = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (html.includes('data-model'))
      drawFigures(htmlToDoc(html).content ?? [], documentSchema(), box.current!)
  }, [html])
  useEffect(() => {
    if (!shown.includes('katex')) return
    // It is told once more when it's taken off the page, where the ref is empty already.
    const content = box.current!
    const observer = new ResizeObserver(() => content.isConnected && fitFormulas(content))
    observer.observe(content)
    return () => observer.disconnect()
  }, [shown])
  return (
    <div
      ref={box}
      className="doc-content question-html"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned just now
      dangerouslySetInnerHTML={{ __html: shown }}
    />
  )
})
