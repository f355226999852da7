import type { EditorHtml } from '../editor/document/types'

/** A question with its label, "Câu 3.", at its beginning. */
export function withLabel(question: EditorHtml, label: string): EditorHtml {
  const bold = `<strong>${label}</strong> `
  return /^<p[ >]/.test(question)
    ? question.replace(/^<p[^>]*>/, (start) => start + bold)
    : `<p>${bold}</p>${question}`
}
