const SIGNS: Readonly<Record<string, string>> = {
  '=': 'bằng',
  '<': 'nhỏ hơn',
  '>': 'lớn hơn',
  '≤': 'nhỏ hơn hoặc bằng',
  '≥': 'lớn hơn hoặc bằng',
  '≠': 'khác',
  '≈': 'xấp xỉ',
  '→': 'tiến tới',
  '⇒': 'suy ra',
  '⇔': 'tương đương',
  '∈': 'thuộc',
  '+': 'cộng',
  '±': 'cộng trừ',
  '·': 'nhân',
  '×': 'nhân',
  ':': 'chia',
  '/': 'phần',
  '%': 'phần trăm',
  '°': 'độ',
  "'": 'phẩy',
  '′': 'phẩy',
  π: 'pi',
  '∞': 'vô cực',
  '∪': 'hợp',
  '∩': 'giao',
  '|': '',
  '&': '',
  '~': '',
}

const COMMANDS: Readonly<Record<string, string>> = {
  ...{
    le: '≤',
    leq: '≤',
    leqslant: '≤',
    ge: '≥',
    geq: '≥',
    geqslant: '≥',
    ne: '≠',
    neq: '≠',
    lt: '<',
    gt: '>',
  },
  ...{ approx: '≈', simeq: '≈', to: '→', rightarrow: '→', Rightarrow: '⇒', implies: '⇒', iff: '⇔' },
  ...{ Leftrightarrow: '⇔', in: '∈', pm: '±', cdot: '·', times: '×', div: ':', circ: '°', prime: "'" },
  ...{ pi: 'π', infty: '∞', cup: '∪', cap: '∩', '%': '%' },
}

/** Behind these a minus belongs to the number that follows. */
const BEFORE_NEGATIVE = /^(?:[=<>≤≥≠≈→⇒⇔∈+±·×:/([{,;^_]|)$/

/** Said as they are written. */
const NAMES =
  /^\\(sin|cos|tan|cot|log|ln|lim|max|min|alpha|beta|gamma|delta|epsilon|theta|lambda|mu|rho|sigma|tau|phi|varphi|omega|Delta|Omega)$/

const WORDS_WITHIN = String.raw`\\(?:text|textbf|textit|mathrm|operatorname|mbox)\s*\{([^{}]*)\}`
const TOKEN = new RegExp(
  String.raw`${WORDS_WITHIN}|\\(?:left|right)(?![a-z])\s*\.?|\\[a-z]+|\\.|\d+(?:(?:[.,]|\{,\})\d+)*|\S`,
  'gi',
)

/** Reads one formula aloud. */
function sayFormula(latex: string): string {
  const tokens = [...latex.matchAll(TOKEN)].map(
    ([token, words]) => words ?? (token[0] === '\\' ? (COMMANDS[token.slice(1)] ?? token) : token),
  )
  let at = 0

  const until = (end: string): string => {
    const words: string[] = []
    while (at < tokens.length && tokens[at] !== end) words.push(one())
    at++
    return words.filter(Boolean).join(' ')
  }
  /** What a command is about: a group, or the next sign alone. */
  const part = (): string => {
    if (tokens[at] !== '{') return one()
    at++
    return until('}')
  }
  const bounds = (): string => {
    const ends: Record<string, string> = {}
    while (tokens[at] === '_' || tokens[at] === '^') ends[tokens[at++]] = part()
    return `${ends._ ? ` từ ${ends._}` : ''}${ends['^'] ? ` đến ${ends['^']}` : ''}`
  }
  const power = (exponent: string): string =>
    ({ 2: 'bình phương', 3: 'lập phương', độ: 'độ', phẩy: 'phẩy' })[exponent] ?? `mũ ${exponent}`

  const one = (): string => {
    const before = tokens[at - 1] ?? ''
    const token = tokens[at++] ?? ''
    switch (token) {
      case '{':
        return until('}')
      case '^':
        return power(part())
      case '_':
        return part()
      case '-':
      case '−':
        return BEFORE_NEGATIVE.test(before) ? 'âm' : 'trừ'
      case '|':
        return bounds().trim()
      case '\\frac':
      case '\\dfrac':
      case '\\tfrac':
        return `${part()} phần ${part()}`
      case '\\sqrt': {
        if (tokens[at] !== '[') return `căn ${part()}`
        at++
        return `căn bậc ${until(']')} của ${part()}`
      }
      case '\\int':
        return `tích phân${bounds()} của`
      case '\\sum':
        return `tổng${bounds()} của`
      case '\\overline':
        return `${part()} gạch ngang`
      case '\\vec':
      case '\\overrightarrow':
        return `vectơ ${part()}`
    }
    if (token[0] === '\\') return NAMES.exec(token)?.[1] ?? ''
    return SIGNS[token] ?? token.replace('{,}', ',')
  }
  return until('')
}

/** Text with formulas between dollars as a voice reads it. */
export const latexToSpokenVietnamese = (text: string): string =>
  text
    .replace(/(\$\$?)([^$]+)\1/g, (_formula, _dollars, latex: string) => ` ${sayFormula(latex)} `)
    .replace(/\s+/g, ' ')
    .replace(/([([]) | (?=[)\],.;!?])/g, '$1')
    .trim()
