import { type CSSProperties, memo, useMemo } from 'react'
import { nodesToHtml } from '../../editor/document/html'
import { letterStyle } from '../../editor/page/paper'
import type { TemplateDef, TemplateParams } from './params'
import '../../editor/page/content.css'

/** The first page of what a template makes, drawn small. */
export const PagePreview = memo(({ template, params }: { template: TemplateDef; params: TemplateParams }) => {
  const { marginMm } = template.page
  const html = useMemo(() => {
    const { content = [] } = template.build(params)
    const end = content.findIndex(({ type }) => type === 'pageBreak')
    return nodesToHtml(end < 0 ? content : content.slice(0, end))
  }, [template, params])
  const style = {
    padding: `${marginMm.top}mm ${marginMm.right}mm ${marginMm.bottom}mm ${marginMm.left}mm`,
    ...letterStyle(template.page),
  } as CSSProperties
  return (
    <span className="page-preview on-paper" aria-hidden="true">
      {/* biome-ignore lint/security/noDangerouslySetInnerHtml: written by the document's own schema */}
      <div className="doc-content" style={style} dangerouslySetInnerHTML={{ __html: html }} />
    </span>
  )
})
