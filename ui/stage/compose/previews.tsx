import { memo, useEffect, useMemo, useRef, useState } from 'react'
import { renderLessonMath } from '../../editor/math/boardMath'
import { renderStepFigure } from '../script/figures'
import type { LessonFigure } from '../script/types'

/** A line as it will stand on the board. */
export const BoardLine = memo(({ text }: { text: string }) => {
  const html = useMemo(() => renderLessonMath(text), [text])
  // biome-ignore lint/security/noDangerouslySetInnerHtml: typeset formulas and escaped text
  return <p className="teacher-board" dangerouslySetInnerHTML={{ __html: html }} />
})

/** Solids take the engine some time: they are drawn when somebody looks, and no more while a key follows the other. */
const SETTLED_MS = 500

export const StepFigure = memo(({ type, src }: LessonFigure) => {
  const box = useRef<HTMLDivElement>(null)
  const [svg, setSvg] = useState<string | null>(null)
  useEffect(() => {
    let timer = 0
    const observer = new IntersectionObserver((entries) => {
      clearTimeout(timer)
      if (!entries.at(-1)!.isIntersecting) return
      timer = window.setTimeout(() => {
        observer.disconnect()
        setSvg(renderStepFigure({ type, src }))
      }, SETTLED_MS)
    })
    observer.observe(box.current!)
    return () => {
      clearTimeout(timer)
      observer.disconnect()
    }
  }, [type, src])
  return (
    <div ref={box} className="teacher-figure">
      {svg === '' && <em>Chưa vẽ được hình – sửa lại mô tả</em>}
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: drawn by us */}
      {svg && <div dangerouslySetInnerHTML={{ __html: svg }} />}
    </div>
  )
})
