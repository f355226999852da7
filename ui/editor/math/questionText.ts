import type { VariationTableModel } from '../../figures/types'

const ENDS_LINE = 'p, div, li, tr, h1, h2, h3, h4, h5, h6, table'

/** What stands in a variation table, column by column. */
function tableText({ labels = [], points, intervals }: VariationTableModel): string {
  const [, signed = "y'", valued = 'y'] = labels
  const columns = points.map(({ x, d, split, y, yL, yR }, i) => {
    const value = split ? `${yL || '…'} và ${yR || '…'}` : y
    const sign = intervals[i]?.d
    return `x = ${x}${d ? `, ${signed} ${d}` : ''}${value ? `, ${valued} = ${value}` : ''}${sign ? `; rồi ${signed} mang dấu ${sign}` : ''}`
  })
  return columns.join('; ')
}

/** A figure of ours in words: what it was built from, else what can be read in it. */
function figureText(element: Element): string {
  const source = element.getAttribute('data-source')?.trim()
  const isTable = element.getAttribute('data-type') === 'variationTable'
  const name = isTable ? 'bảng biến thiên' : 'hình vẽ'
  if (source) return ` [${name}: ${source}] `
  try {
    if (isTable) return ` [${name}: ${tableText(JSON.parse(element.getAttribute('data-model')!))}] `
  } catch {}
  return ' [hình/bảng trong đề] '
}

function textOf(node: Node): string {
  if (node.nodeType === Node.TEXT_NODE) return node.nodeValue!.replace(/\s+/g, ' ')
  if (!(node instanceof Element)) return ''
  const latex = node.getAttribute('data-latex')
  if (latex !== null) return ` $${latex}$ `
  if (node.matches('.katex')) return ` $${(node.querySelector('annotation') ?? node).textContent}$ `
  if (node.matches('[data-model]')) return `${figureText(node)}\n`
  if (node.matches('img')) return ` ${node.getAttribute('data-alt') || '[hình vẽ trong đề]'} `
  if (node.matches('svg')) return ' [hình/bảng trong đề] '
  if (node.matches('br')) return '\n'
  const content = [...node.childNodes].map(textOf).join('')
  if (node.matches('td, th')) return `${content.trim()} | `
  return node.matches(ENDS_LINE) ? `${content}\n` : content
}

/** A question as an AI reads it: formulas between dollars, figures in words. */
export function questionPlainText(html: string): string {
  const tree = document.createElement('template')
  tree.innerHTML = html
  return [...tree.content.childNodes]
    .map(textOf)
    .join('')
    .replace(/[ \t\u00a0]+/g, ' ')
    .replace(/ *\n[ \n]*/g, '\n')
    .trim()
}
