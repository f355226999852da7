import { escapeHtml } from '../../common/html'
import { drawNow } from '../document/lazyDrawing'
import { drawnHtml } from '../math/drawFormula'

/**
 * The sheet with the document as a page of its own, so that it can be printed while its user writes on.
 * It is laid out for paper alone: on a screen, there is nothing to see of it.
 */
export async function printCopy(sheet: Element): Promise<string> {
  await Promise.all([...sheet.querySelectorAll('.model-node')].map(drawNow))
  const styles = [...document.querySelectorAll('link[rel="stylesheet"], style')].map((style) =>
    style instanceof HTMLLinkElement
      ? `<link rel="stylesheet" href="${escapeHtml(style.href)}">`
      : style.outerHTML,
  )
  // What the program's page may not load, its copy may not either.
  const policy = document.querySelector('meta[http-equiv]')?.outerHTML ?? ''
  return `<!doctype html><html lang="vi"><meta charset="utf-8">${policy}<title>${escapeHtml(document.title)}</title>
${styles.join('')}
<style>@media screen { body { display: none } }</style><body>${drawnHtml(sheet)}</body></html>`
}
