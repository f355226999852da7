import { createHash } from 'node:crypto'
import { safeFileName } from '../../ui/common/fileNames'
import { unescapeHtml } from '../../ui/common/html'

const LONGEST_NAME = 120
/** Vietnamese letters take up to three bytes each, and Linux takes 255 for a name. */
const MOST_BYTES = 200

/** They turn letters around, and make "fdp.exe" look like "exe.pdf". */
const TURNING = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/g

/** A file's name as every system takes it. However long it was, its ending stays: without it nothing opens the file. */
export function safeName(name: string): string {
  const safe = safeFileName(name.replace(TURNING, ''), '_') || 'tep'
  const [ending] = /(?:\.[^.\s]{1,12})?$/.exec(safe)!
  const letters = [...safe.slice(0, safe.length - ending.length)].slice(0, LONGEST_NAME - ending.length)
  while (Buffer.byteLength(letters.join('') + ending) > MOST_BYTES) letters.pop()
  return letters.join('') + ending
}

/** What a letter's files are called by. Systems that don't tell capitals from small letters still keep two ids apart. */
export const fileOf = (id: string): string =>
  /^[a-z\d-]{1,60}$/.test(id) ? id : `x-${createHash('sha256').update(id).digest('hex').slice(0, 32)}`

const LONGEST_SNIPPET = 140
const TAG = /<\/?([a-z\d]*)[^"'>]*(?:"[^"]*"[^"'>]*|'[^']*'[^"'>]*)*>/iy

/** The first words of a letter. It reads no further than that: a picture may follow. */
export function snippet(html: string): string {
  let words = ''
  let at = 0
  while (at < html.length && words.length < LONGEST_SNIPPET) {
    const next = html.indexOf('<', at)
    const end = next < 0 ? html.length : next
    let found = html.slice(at, Math.min(end, at + 10 * LONGEST_SNIPPET))
    at = end
    TAG.lastIndex = end
    const tag = TAG.exec(html)
    if (tag) {
      const latex = / data-latex="([^"]*)"/.exec(tag[0])
      // The formula is drawn between its tags once more.
      const closing = latex ? html.indexOf(`</${tag[1]}`, TAG.lastIndex) : -1
      found += ` ${latex?.[1] ?? ''} `
      at = closing < 0 ? TAG.lastIndex : closing
    } else if (next >= 0) break
    words = `${words}${unescapeHtml(found.replace(/&nbsp;/g, ' '))}`.replace(/\s+/g, ' ').trimStart()
  }
  return words.slice(0, LONGEST_SNIPPET).trim()
}
