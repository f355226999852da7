const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/** Text made safe for HTML and XML, inside elements and inside double-quoted attributes. */
export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (c) => ENTITIES[c] ?? c)

/** Undoes `escapeHtml`. */
export const unescapeHtml = (text: string): string =>
  text
    .replace(/&quot;/g, '"')
    .replace(/&lt;/g, '<')
    .replace(/&gt;/g, '>')
    .replace(/&amp;/g, '&')

/** XML can't carry these characters at all; texts copied from other programs hold some. */
const FORBIDDEN = /[^\t\n\r\u0020-\ud7ff\ue000-\ufffd\u{10000}-\u{10ffff}]/gu

export const escapeXml = (text: string): string => escapeHtml(text.replace(FORBIDDEN, ''))

/** In the HTML of documents. */
export const PAGE_BREAK = '<div data-type="page-break"></div>'

/** A paragraph of a document in the middle of its line. */
export const centred = (html: string): string => `<p style="text-align: center">${html}</p>`
