import { fnv32 } from '../../common/fnv'
import { renderVariationTableSvg } from '../../figures/render'
import { forFigures } from './figureText'
import { type Flow, text } from './flow'
import { expandFormula } from './macros'
import type { Macros, RenderState } from './state'
import { readTkzTab } from './tkzTab'

/** Packages by the commands that only they have. */
const PACKAGES: readonly [needs: RegExp, name: string][] = [
  [/\\begin\{circuitikz\}|\\ctikzset|to\s*\[\s*(?:R|C|L|battery|american|european)\b/, 'circuitikz'],
  [/\\begin\{(?:semilogx|semilogy|loglog)?axis\}|\\addplot/, 'pgfplots'],
  [/\\tdplot/, 'tikz-3dplot'],
  [/\\chemfig|\\schemestart/, 'chemfig'],
  [/\\begin\{tikzcd\}/, 'tikz-cd'],
  [/\\tkzTab/, 'tkz-tab'],
  [/\\tkz(?!Tab)[A-Z]/, 'tkz-euclide'],
]

/** The document's own commands that a figure uses, and those that they use. */
function definitionsFor(source: string, { macros }: RenderState): string {
  const used = new Map<string, string>()
  const look = (text: string) => {
    for (const [name] of text.matchAll(/\\[a-zA-Z@]+/g)) {
      const macro = macros.get(name)
      if (!macro || used.has(name)) continue
      const parameters = Array.from({ length: macro.parameters }, (_, i) => `#${i + 1}`).join('')
      used.set(
        name,
        macro.usual === undefined
          ? `\\def${name}${parameters}{${macro.body}}`
          : `\\providecommand{${name}}{}\\renewcommand{${name}}[${macro.parameters}][${macro.usual}]{${macro.body}}`,
      )
      look(macro.body)
    }
  }
  look(source)
  return [...used.values()].reverse().join('\n')
}

const coloursFor = (source: string, { colours }: RenderState): string =>
  [...colours]
    .filter(([name, value]) => /^#[\da-f]{6}$/i.test(value) && source.includes(name))
    .map(([name, value]) => `\\definecolor{${name}}{HTML}{${value.slice(1).toUpperCase()}}`)
    .join('\n')

function jobSource(source: string, state: RenderState): string {
  const packages = PACKAGES.filter(
    ([needs, name]) => needs.test(source) && !state.tikzPre.includes(`\\usepackage{${name}}`),
  ).map(([, name]) => `\\usepackage{${name}}`)
  const lines = [
    state.tikzPre.trimEnd() + packages.join(''),
    coloursFor(source, state),
    definitionsFor(source, state),
    '\\begin{document}',
    forFigures(source),
    '\\end{document}',
  ]
  return lines.filter((line) => line.trim()).join('\n')
}

function tableSvg(source: string, macros: Macros): string | null {
  const model = source.includes('\\tkzTabInit') ? readTkzTab(expandFormula(source, macros, new Map())) : null
  if (!model) return null
  try {
    return renderVariationTableSvg(model).svg
  } catch {
    return null
  }
}

/** A table that we draw ourselves is there at once; TeX draws everything else, and its place waits for it. */
export function renderFigure(state: RenderState, source: string): Flow {
  state.stats.figures++
  const svg = tableSvg(source, state.macros)
  if (svg) return text(`<span class="tx-fig tx-vt">${svg}</span>`)
  const src = jobSource(source, state)
  const key = `${fnv32(src).toString(36)}-${src.length.toString(36)}`
  state.tikz.set(key, { key, src })
  return text(
    `<span class="tx-fig tx-tikz" data-k="${key}"><span class="tx-wait">Đang vẽ hình…</span></span>`,
  )
}
