/** What JSON text tells up to its first fault: a file that was cut off in copying still holds its beginning. */
export function readUntilFault(text: string): unknown {
  let at = 0
  let isFaulty = false

  const meet = (sign: string): boolean => {
    while (text[at] === ' ' || text[at] === '\n' || text[at] === '\r' || text[at] === '\t') at++
    if (text[at] !== sign) return false
    at++
    return true
  }
  /** What `read` takes until the bracket closes, with commas between. */
  const readItems = (closing: string, read: () => void): void => {
    if (meet(closing)) return
    while (!isFaulty) {
      read()
      if (meet(closing)) return
      isFaulty ||= !meet(',')
    }
  }
  const readValue = (): unknown => {
    if (meet('{')) {
      const record: Record<string, unknown> = {}
      readItems('}', () => {
        const name = readValue()
        isFaulty ||= !meet(':')
        if (!isFaulty) record[String(name)] = readValue()
      })
      return record
    }
    if (meet('[')) {
      const list: unknown[] = []
      readItems(']', () => {
        const item = readValue()
        if (item !== undefined) list.push(item)
      })
      return list
    }
    const begin = at
    at = text[at] === '"' ? endOfString(text, at) : endOfWord(text, at)
    try {
      return JSON.parse(text.slice(begin, at))
    } catch {
      isFaulty = true
      return undefined
    }
  }
  return readValue()
}

function endOfString(text: string, start: number): number {
  for (let at = start + 1; at < text.length; at++) {
    if (text[at] === '\\') at++
    else if (text[at] === '"') return at + 1
  }
  return text.length
}

function endOfWord(text: string, start: number): number {
  let end = start
  while (/[\w.+-]/.test(text[end] ?? '')) end++
  return end
}
