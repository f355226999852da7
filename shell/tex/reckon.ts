const DEGREES = Math.PI / 180

const rounded =
  (how: (n: number) => number) =>
  (n: number, places = 0) =>
    how(n * 10 ** places) / 10 ** places

const FUNCTIONS: Record<string, (...values: number[]) => number> = {
  abs: Math.abs,
  sqrt: Math.sqrt,
  exp: Math.exp,
  ln: Math.log,
  sign: Math.sign,
  min: Math.min,
  max: Math.max,
  rand: Math.random,
  round: rounded((n) => Math.sign(n) * Math.round(Math.abs(n))),
  trunc: rounded(Math.trunc),
  floor: rounded(Math.floor),
  ceil: rounded(Math.ceil),
  sin: Math.sin,
  cos: Math.cos,
  tan: Math.tan,
  asin: Math.asin,
  acos: Math.acos,
  atan: (y, x = 1) => Math.atan2(y, x),
  sind: (n) => Math.sin(n * DEGREES),
  cosd: (n) => Math.cos(n * DEGREES),
  tand: (n) => Math.tan(n * DEGREES),
  asind: (n) => Math.asin(n) / DEGREES,
  acosd: (n) => Math.acos(n) / DEGREES,
  atand: (y, x = 1) => Math.atan2(y, x) / DEGREES,
}

const CONSTANTS: Record<string, number> = {
  pi: Math.PI,
  deg: DEGREES,
  pt: 1,
  inf: Number.POSITIVE_INFINITY,
  true: 1,
  false: 0,
}

const TESTS: Record<string, (a: number, b: number) => boolean> = {
  '<': (a, b) => a < b,
  '>': (a, b) => a > b,
  '=': (a, b) => a === b,
  '==': (a, b) => a === b,
  '<=': (a, b) => a <= b,
  '>=': (a, b) => a >= b,
  '!=': (a, b) => a !== b,
}

const WORD = /\d+\.?\d*(?:e[+-]?\d+)?|\.\d+|[a-z]+|[<>=!]=?|&&|\|\||\*\*|\S/g

/** The value of an expression as LaTeX's \fpeval takes it: lengths in points, comparisons, `a ? b : c`, functions. */
export function reckon(text: string): string {
  const words = text.match(WORD) ?? []
  let at = 0
  const take = (...wanted: string[]) => wanted.includes(words[at]) && at++ >= 0

  function single(): number {
    if (take('-')) return -power()
    if (take('+')) return power()
    if (take('!')) return power() ? 0 : 1
    if (take('(')) {
      const value = choice()
      take(')')
      return value
    }
    const word = words[at++] ?? '0'
    if (Object.hasOwn(FUNCTIONS, word)) return FUNCTIONS[word](...(take('(') ? list() : [single()]))
    const value = Object.hasOwn(CONSTANTS, word) ? CONSTANTS[word] : Number(word)
    take('pt')
    return value
  }
  function list(): number[] {
    const values: number[] = []
    while (at < words.length && !take(')')) {
      values.push(choice())
      take(',')
    }
    return values
  }
  function power(): number {
    const base = single()
    return take('^', '**') ? base ** power() : base
  }
  function product(): number {
    let value = power()
    for (;;) {
      if (take('*')) value *= power()
      else if (take('/')) value /= power()
      else return value
    }
  }
  function sum(): number {
    let value = product()
    for (;;) {
      if (take('+')) value += product()
      else if (take('-')) value -= product()
      else return value
    }
  }
  function test(): number {
    const value = sum()
    const compare = Object.hasOwn(TESTS, words[at] ?? '') && TESTS[words[at++]]
    return compare ? Number(compare(value, sum())) : value
  }
  function choice(): number {
    let value = test()
    for (;;) {
      // Both sides are read, whatever the first says.
      if (take('&&')) value = Math.min(Number(test() !== 0), Number(value !== 0))
      else if (take('||')) value = Math.max(Number(test() !== 0), Number(value !== 0))
      else break
    }
    if (!take('?')) return value
    const yes = choice()
    take(':')
    const no = choice()
    return value ? yes : no
  }

  const value = choice()
  if (!Number.isFinite(value)) return '0'
  return value
    .toFixed(10)
    .replace(/\.?0+$/, '')
    .replace(/^-0$/, '0')
}
