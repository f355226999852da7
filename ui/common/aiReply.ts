/** What an AI's reply holds of JSON; `isCut` when its end was missing, and with it the entry that was being written. */
export interface AiJson {
  value: unknown
  isCut: boolean
}

/** The JSON blocks of a reply, without the talk around them. */
export function jsonBlocks(reply: string): string[] {
  const fenced = [...reply.matchAll(/```(?:json)?([^`]*(?:`(?!``)[^`]*)*)(?:```|$)/gi)]
    .map(([, block = '']) => block)
    .filter((block) => /[{[]/.test(block))
  return fenced.length ? fenced : /[{[]/.test(reply) ? [reply] : []
}

/** The first block that can be read; null without one. */
export function readAiJson(reply: string): AiJson | null {
  for (const block of jsonBlocks(reply)) {
    const json = readLooseJson(block)
    if (json) return json
  }
  return null
}

/** Reads JSON as AIs write it: LaTeX with one backslash, raw line breaks, quotes inside texts, a comma too many, no end. */
export function readLooseJson(block: string): AiJson | null {
  const start = block.search(/\{\s*(?:\/\/.*\s*)*["“'}]|\[\s*(?:\/\/.*\s*)*[[{"“\]]/)
  if (start < 0) return null
  const { json, isCut } = mend(block, start)
  try {
    return { value: JSON.parse(json), isCut }
  } catch {
    return null
  }
}

function mend(text: string, start: number): { json: string; isCut: boolean } {
  let json = ''
  const open: string[] = []
  /** Where the last whole entry ends, and what was open around it. */
  let whole = { length: 0, open: '' }
  for (let i = start; i < text.length; i++) {
    const char = text[i]
    // Some AIs put in remarks, as prompts do, and quotes as a typesetter would.
    if (char === '/' && text[i + 1] === '/') {
      while (i < text.length && text[i] !== '\n') i++
    } else if (char === '"' || char === '“') {
      const end = endOfString(text, i + 1, char === '“' ? '”' : '"')
      if (end < 0) break
      json += `"${mendString(text.slice(i + 1, end))}"`
      i = end
    } else if (char === '{' || char === '[') {
      open.unshift(char === '{' ? '}' : ']')
      json += char
    } else if (char === '}' || char === ']') {
      json = json.replace(/,\s*$/, '') + char
      open.shift()
      if (!open.length) return { json, isCut: false }
      whole = { length: json.length, open: open.join('') }
    } else json += char
  }
  return { json: json.slice(0, whole.length) + whole.open, isCut: true }
}

/** A quote that nothing of JSON follows belongs to the text. */
function endOfString(text: string, from: number, quote: string): number {
  for (let i = from; i < text.length; i++) {
    if (text[i] === '\\') i++
    else if (text[i] === quote && /^\s*([,:}\]]|$)/.test(text.slice(i + 1, i + 40))) return i
  }
  return -1
}

/** Or an escaped sign: the dollar of "\$25" begins no formula. */
const MATH = /\\[\s\S]|(\$\$?)((?:\\[\s\S]|[^$\\])*)\1/g

function mendString(written: string): string {
  const text = written.replace(/\\[\s\S]|"/g, (found) => (found === '"' ? '\\"' : found))
  let mended = ''
  let end = 0
  for (const match of text.matchAll(MATH)) {
    const [whole, dollars, formula = ''] = match
    if (!dollars) continue
    mended += mendProse(text.slice(end, match.index)) + dollars + mendMath(formula) + dollars
    end = match.index + whole.length
  }
  return mended + mendProse(text.slice(end))
}

const ESCAPE = /\\(u[\da-f]{4}|[a-z]+|[\s\S])|[\0-\x1f]/giu

/** In a formula a backslash belongs to LaTeX, written once or, as JSON has it, twice. */
function mendMath(latex: string): string {
  const singles = latex.replace(/\\\\/g, '')
  const isWrittenOnce = /\\(?!u[\da-f]{4}|["/])\S/i.test(singles)
  if (!isWrittenOnce) return mendProse(latex)
  return latex.replace(/\\\\([a-z]*)|\\(u[\da-f]{4}|["/])|\\|[\0-\x1f]/gi, (found, word, escaped) => {
    if (escaped) return found
    if (found === '\\') return '\\\\'
    if (found[0] !== '\\') return ' '
    // Beside commands written once, two backslashes end a row unless a command follows.
    return (COMMANDS.has(word) ? '\\\\' : '\\\\\\\\') + word
  })
}

/** Outside formulas `\n` begins a new line, unless it begins a command of LaTeX. */
const mendProse = (text: string): string =>
  text.replace(ESCAPE, (found, escaped: string | undefined, at: number) => {
    if (escaped === undefined) return found === '\n' ? '\\n' : found === '\t' ? '\\t' : ''
    if (/^(u[\da-f]{4}|["\\/])$/i.test(escaped)) return found
    const isWordLonger = /^\p{L}/u.test(text.slice(at + found.length))
    if (COMMANDS.has(escaped) && !isWordLonger) return `\\${found}`
    return /^[nrt]/.test(escaped) ? found : `\\${found}`
  })

const COMMANDS = new Set(
  (
    'frac dfrac tfrac sqrt text textbf mathrm mathbb mathbf mathcal left right begin end cdot times div pm mp ' +
    'le leq ge geq neq ne approx equiv sim cong infty in notin subset subseteq cup cap setminus emptyset varnothing ' +
    'forall exists alpha beta gamma delta epsilon varepsilon theta lambda mu nu pi rho sigma tau phi varphi omega ' +
    'Delta Omega Gamma Phi Sigma sin cos tan cot sec csc log ln lim max min int iint sum prod vec overrightarrow ' +
    'overline underline widehat hat bar dot ddot angle triangle perp parallel to rightarrow leftarrow Rightarrow ' +
    'Leftrightarrow rightleftharpoons xrightarrow implies iff circ degree prime ldots cdots dots quad qquad ' +
    'limits binom nabla partial mid vert lvert rvert lfloor rfloor backslash star ast bot top tag boxed displaystyle'
  ).split(' '),
)
