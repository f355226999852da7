import { paragraphs } from './flow'
import type { LatexPreview, PreviewOptions } from './preview'
import { stripComments } from './reader'
import { renderInline } from './renderInline'
import type { RenderState } from './state'

const newState = (opts: PreviewOptions): RenderState => {
  const state: RenderState = {
    opts,
    macros: new Map(),
    tikz: new Map(),
    tikzPre: '',
    warnings: new Set(),
    counters: new Map(),
    lastNumber: '',
    labels: new Map(),
    footnotes: [],
    heads: [],
    stats: { questions: 0, math: 0, figures: 0 },
    meta: { title: '', author: '', date: '' },
    render: (text) => renderInline(state, text),
  }
  return state
}

/** The page that a LaTeX source makes. Whatever the source holds, there is a page. */
export function renderLatexDocument(source: string, options: PreviewOptions): LatexPreview {
  const text = stripComments(source.replace(/\r\n?/g, '\n').replace(/[\0-\x08]/g, ''))
  const [, body = text] = /\\begin\{document\}(.*?)(?:\\end\{document\}|$)/s.exec(text) ?? []
  const state = newState(options)
  const blocks = paragraphs(state.render(body))
  return {
    html: blocks.join(''),
    blocks,
    tikz: [...state.tikz.values()],
    page: { marginMm: { top: 20, right: 20, bottom: 20, left: 25 }, fontPt: 12, columns: 1 },
    title: '',
    warnings: [...state.warnings],
    stats: state.stats,
  }
}
