import katexStyle from 'katex/dist/katex.min.css?inline'
import { MATHML, typesetLatex, typesetSilently } from './typeset'
import typesetStyle from './typeset.css?inline'

const look = new CSSStyleSheet()
look.replaceSync(katexStyle + typesetStyle)

/**
 * Draws a formula in a tree of its own. At every key the engine reads the text around the caret for input methods,
 * which with the letters and boxes of a thousand formulas in it takes longer than everything else together.
 */
export function drawFormula(element: Element, latex: string, display: boolean): void {
  const root = treeOf(element)
  const html = typesetLatex(latex, display)
  root.innerHTML = html.replace(MATHML, '')
  if (!silent.size) requestIdleCallback(giveVoice)
  silent.set(root, MATHML.exec(html)?.[0] ?? '')
}

/** A formula's own tree. */
export function treeOf(element: Element): ShadowRoot {
  if (element.shadowRoot) return element.shadowRoot
  const root = element.attachShadow({ mode: 'open' })
  root.adoptedStyleSheets = [look]
  return root
}

/** Formulas without what screen readers say. It takes the engine as long as the rest, so it comes when there is time. */
const silent = new Map<ShadowRoot, string>()

function giveVoice(deadline: IdleDeadline): void {
  for (const [root, mathml] of silent) {
    root.querySelector('.katex')?.insertAdjacentHTML('afterbegin', mathml)
    silent.delete(root)
    if (deadline.timeRemaining() < 2) break
  }
  if (silent.size) requestIdleCallback(giveVoice)
}

/** Stands for a formula while the text around it is written as HTML; no text contains it. */
const PLACE = '\ufdd0'

/** The HTML of content with all its formulas, also those that nobody has seen yet. */
export function drawnHtml(element: Element): string {
  const copy = element.cloneNode(true) as Element
  const formulas = [...copy.querySelectorAll<HTMLElement>('.math-node')]
  for (const formula of formulas) formula.textContent = PLACE
  const [before, ...after] = copy.outerHTML.split(PLACE)
  const drawn = formulas.map(
    ({ dataset, classList }, i) =>
      typesetSilently(dataset.latex!, classList.contains('math-block')) + after[i],
  )
  return before + drawn.join('')
}

/**
 * A copy of content, to be measured. Its formulas stand in the text itself: with a thousand trees in the document,
 * one more or less costs the engine milliseconds.
 */
export function copyDrawn(element: Element): Element {
  const copy = element.cloneNode(true) as Element
  const formulas = copy.matches('.math-node') ? [copy] : copy.querySelectorAll('.math-node')
  for (const formula of formulas as Iterable<HTMLElement>)
    formula.innerHTML = typesetSilently(formula.dataset.latex!, formula.matches('.math-block'))
  return copy
}
