import { escapeHtml } from '../../common/html'
import { drawNow } from '../document/lazyDrawing'
import { drawnHtml } from '../math/drawFormula'

/** A page of its own with this content, which looks as it does in the window. */
export function pageToPrint(content: string, title: string, style: string): string {
  const styles = [...document.querySelectorAll('link[rel="stylesheet"], style')].map((own) =>
    own instanceof HTMLLinkElement ? `<link rel="stylesheet" href="${escapeHtml(own.href)}">` : own.outerHTML,
  )
  // What the program's page may not load, its copy may not either.
  const policy = document.querySelector('meta[http-equiv]')?.outerHTML ?? ''
  return `<!doctype html><html lang="vi"><meta charset="utf-8">${policy}<title>${escapeHtml(title)}</title>
${styles.join('')}
<style>${style}</style><body>${content}</body></html>`
}

/**
 * The sheet with the document as a page of its own, so that it can be printed while its user writes on.
 * It is laid out for paper alone: on a screen, there is nothing to see of it.
 */
export async function printCopy(sheet: Element, title: string): Promise<string> {
  await Promise.all([...sheet.querySelectorAll('.model-node')].map(drawNow))
  return pageToPrint(drawnHtml(sheet), title, '@media screen { body { display: none } }')
}
