import { toBase64 } from '../../common/bytes'
import { escapeHtml } from '../../common/html'
import { remember } from '../../common/remember'
import type { EditorHtml } from '../../editor/document/types'
import { latexToMathType } from '../equations/latexToMathType'
import { renderWmf } from '../read/metafile/wmf'
import { modelPng } from './modelImage'
import { latexToOmml } from './omml'
import { rasterizeImageDataUrl, svgToPng } from './pictures'

const FIGURES = '[data-type="variationTable"], [data-type="graph"], [data-type="solid"], [data-type="figure"]'

/**
 * Copied editor HTML as other programs can read it: formulas as equations for Word, which finds its own in comments,
 * and as pictures for the rest, like all drawings. Pasted here it is what it was.
 */
export async function copiedForOthers(html: EditorHtml, fontPt: number): Promise<string> {
  const tree = document.createElement('template')
  tree.innerHTML = html
  const each = <E extends HTMLElement>(selector: string, fill: (element: E) => Promise<unknown>) =>
    Promise.all([...tree.content.querySelectorAll<E>(selector)].map(fill))
  // Others know nothing of our style sheet.
  for (const table of tree.content.querySelectorAll('table')) {
    table.setAttribute('width', '100%')
    table.setAttribute('cellspacing', '0')
    if (!table.matches('.plain')) table.setAttribute('border', '1')
  }
  const equations: string[] = []
  await Promise.all([
    each('[data-latex]', async (element) => {
      const { latex = '', type } = element.dataset
      const display = type === 'mathBlock'
      element.textContent = PLACE + equations.length + PLACE
      if (display) element.style.textAlign = 'center'
      const index = equations.push('') - 1
      equations[index] = equationHtml(latex, display, fontPt, await formulaPicture(latex, fontPt))
    }),
    each(FIGURES, async (element) => {
      const { type = '', model = 'null', scale, align } = element.dataset
      const attrs = { data: JSON.parse(model), scale: Number(scale) || 100 }
      const picture = await modelPng({ type, attrs })
      if (!picture) return
      element.style.textAlign = align ?? 'center'
      const { png, wMm, hMm } = picture
      element.innerHTML = pictureHtml(png, wMm * PX_PER_MM, hMm * PX_PER_MM)
    }),
    each<HTMLImageElement>('img[src^="data:"]', async (image) => {
      image.src = await rasterizeImageDataUrl(image.src)
    }),
  ])
  const body = tree.innerHTML.replace(EQUATION_PLACE, (_, index) => equations[index])
  return `<html xmlns:m="http://schemas.microsoft.com/office/2004/12/omml"><body>${body}</body></html>`
}

/** Stands around the number of an equation, whose comments no tree of elements can hold; no text contains it. */
const PLACE = '\ufdd0'
const EQUATION_PLACE = new RegExp(`${PLACE}(\\d+)${PLACE}`, 'g')

const PX_PER_PT = 4 / 3
const PX_PER_MM = 96 / 25.4

function pictureHtml(png: Uint8Array, width: number, height: number, more = ''): string {
  const size = `width="${Math.round(width)}" height="${Math.round(height)}"`
  return `<img ${size} ${more} src="data:image/png;base64,${toBase64(png)}">`
}

/** The equation as Word writes it into HTML: the letters stand right in their runs. */
function equationHtml(latex: string, display: boolean, fontPt: number, picture: string): string {
  const omml = latexToOmml(latex, display, fontPt)
    .replace(/<m:ctrlPr>.*?<\/m:ctrlPr>|<w:rPr>.*?<\/w:rPr>/gs, '')
    .replace(/<m:t\b[^>]*>(.*?)<\/m:t>/gs, '$1')
    .replace(/<m:r>.*?<\/m:r>/gs, (run) => `<span style='font-family:"Cambria Math",serif'>${run}</span>`)
  const equation = display ? `<m:oMathPara>${omml}</m:oMathPara>` : omml
  return `<!--[if gte msEquation 12]>${equation}<![endif]--><![if !msEquation]>${picture}<![endif]>`
}

const formulaPicture = remember(async (latex: string, fontPt: number): Promise<string> => {
  const equation = latexToMathType(latex, { sizePt: fontPt })
  const drawing = equation && renderWmf(equation.wmf)
  if (!drawing) return escapeHtml(latex)
  const [width, height] = [equation.wPt * PX_PER_PT, equation.hPt * PX_PER_PT]
  const png = await svgToPng(drawing.svg, Math.round(width), Math.round(height), 4)
  const depth = `align="absmiddle" style="vertical-align: -${Math.round(equation.depthPt * PX_PER_PT)}px" alt="${escapeHtml(latex)}"`
  return pictureHtml(png, width, height, depth)
}, 1000)
