import type { PreviewHtml } from './preview'

const shown = new WeakMap<Element, readonly PreviewHtml[]>()

/**
 * Puts a page on the sheet. What didn't change stays, with its drawings and measured columns, and so does the place
 * that was scrolled to. Answers with the new elements: only their choices have to be measured (`fitChoiceColumns`).
 */
export function showPreview(sheet: Element, blocks: readonly PreviewHtml[]): Element[] {
  const before = shown.get(sheet) ?? []
  const shorter = Math.min(before.length, blocks.length)
  let start = 0
  while (start < shorter && before[start] === blocks[start]) start++
  let end = 0
  while (end < shorter - start && before.at(-1 - end) === blocks.at(-1 - end)) end++
  const old = [...sheet.children].slice(start, before.length - end)
  const template = document.createElement('template')
  template.innerHTML = blocks.slice(start, blocks.length - end).join('')
  const added = [...template.content.children]
  sheet.insertBefore(template.content, sheet.children[start] ?? null)
  for (const element of old) element.remove()
  shown.set(sheet, blocks)
  return added
}
