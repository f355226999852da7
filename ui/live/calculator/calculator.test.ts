import { expect, test } from 'vitest'
import { keyById } from './keys'
import { type Calculator, NEW_CALCULATOR, press } from './machine'
import { formatCalcNumber, resultForm } from './results'
import { typeKey } from './typing'
import type { Value } from './values'

/** Keys by their names or as they are typed, with S and A before a key for SHIFT and ALPHA: "S sin 0 . 5 )". */
function pressed(keys: string, from: Calculator = NEW_CALCULATOR): Calculator {
  const names = keys.split(' ').map((name) => ({ S: 'shift', A: 'alpha', ')': 'rp' })[name] ?? name)
  return names.reduce((now, name) => {
    const keys = name.length === 1 ? typeKey(name, '', now.line)!.keys : []
    return (keys.length ? keys : [keyById(name)]).reduce(press, now)
  }, from)
}

function shown({ shown, isDecimal }: Calculator): string {
  if (shown.is === 'nothing') return ''
  if (shown.is === 'error') return shown.text
  return text(shown.value, isDecimal)
}

function text(value: Value, isDecimal = false): string {
  const form = resultForm(value, isDecimal)
  if (form.kind === 'dec') return form.s
  const top = form.kind === 'frac' ? form.n : `${form.k}√${form.m}`
  return `${form.sign}${top}${form.d && `/${form.d}`}`
}

test.each([
  // Order of operations
  ['2 pow 3 pow 2 R R =', '512'],
  ['neg 2 sq =', '−4'],
  ['2 pow neg 1 =', '1/2'],
  ['6 / 2 ( 1 + 2 ) =', '9'],
  ['1 / 2 S exp =', '1,570796327'],
  ['5 pow 2 R S inv =', '1,551121004×10^25'],
  ['sin 3 0 + 6 0 =', '1'],
  ['3 . 2 exp neg 1 5 R / 1 . 6 exp neg 1 9 =', '20000'],
  ['7 2 0 0 0 0 / 6 exp 2 R sq =', '2'],
  ['2 = exp 3 =', '2000'],
  ['exp 3 =', 'Syntax ERROR'],
  // Exact forms
  ['1 / 3 =', '1/3'],
  ['1 / 3 S =', '0,3333333333'],
  ['2 / 9 9 9 9 =', '2/9999'],
  ['1 / 1 0 0 0 1 =', '0,000099990001'],
  ['0 . 1 + 0 . 2 - 0 . 3 =', '0'],
  ['1 0 0 0 0 0 0 0 0 * 1 . 0 6 5 pow 1 0 =', '187713746,5'],
  ['sqrt 8 =', '2√2'],
  ['sqrt 2 R / 2 =', '√2/2'],
  ['1 / sqrt 2 =', '√2/2'],
  ['sqrt 2 R * sqrt 3 R - sqrt 6 =', '0'],
  ['sqrt 2 R + sqrt 3 =', '3,14626437'],
  ['S exp =', '3,141592654'],
  // Angles
  ['sin 3 0 =', '1/2'],
  ['cos 9 0 =', '0'],
  ['cos 1 5 0 =', '−√3/2'],
  ['tan 4 5 =', '1'],
  ['tan 9 0 =', 'Math ERROR'],
  ['S menu sin S exp =', '0'],
  ['S menu cos S exp / 3 =', '1/2'],
  ['S cos 2 =', 'Math ERROR'],
  ['S sin 0 . 5 =', '30'],
  ['2 dms 3 0 dms =', '5/2'],
  ['1 dms 3 0 dms 3 6 dms * 2 =', '151/50'],
  ['sin 2 9 dms 6 0 dms =', '1/2'],
  // Large and small
  ['1 2 3 4 5 6 7 8 9 0 1 =', '1,23456789×10^10'],
  ['0 . 0 0 0 0 0 0 0 0 0 1 =', '1×10^-10'],
  ['1 7 0 S inv =', '7,257415615×10^306'],
  ['1 7 1 S inv =', 'Math ERROR'],
  ['3 . 5 S inv =', 'Math ERROR'],
  ['5 S / 2 =', '10'],
  ['5 S / 6 =', 'Math ERROR'],
  ['2 0 0 S / 2 =', '19900'],
  ['5 S * 2 =', '20'],
  // Roots and logarithms
  ['S sqrt neg 8 =', '−2'],
  ['S pow 2 R neg 4 =', 'Math ERROR'],
  ['logb 1 R 5 =', 'Math ERROR'],
  ['logb 2 R 8 =', '3'],
  ['logb 4 R 8 =', '3/2'],
  ['ln A exp =', '1'],
  // What makes no sense
  ['1 / 0 =', 'Math ERROR'],
  ['0 pow 0 =', 'Math ERROR'],
  ['1 . 2 . 3 =', 'Syntax ERROR'],
  ['frac 1 =', 'Syntax ERROR'],
  ['2 + =', 'Syntax ERROR'],
])('%s shows %s', (keys, result) => expect(shown(pressed(keys))).toBe(result))

test.each([
  ['5!/3!', '20'],
  ['sin(30)+cos(60)', '1'],
  ['sin((1+2)*10)', '1/2'],
  ['arctan1', '45'],
  ['log(100)+ln(e^2)', '4'],
  ['2pi', '6,283185307'],
  ['(2^3)+sqrt(2^(1+1))*3', '14'],
])('%s typed on the keyboard is %s', (typed, result) => {
  let now = NEW_CALCULATOR
  let before = ''
  for (const sign of `${typed}=`) {
    const { keys, word } = typeKey(sign, before, now.line)!
    now = keys.reduce(press, now)
    before = word
  }
  expect(shown(now)).toBe(result)
})

test.each([
  ['x sq = 2', '0', '−√2'],
  ['x sq = 2', '1', '√2'],
  ['x sq - 4 x + 4', '0', '2'],
  ['9 x sq - 6 x + 1', '5', '1/3'],
  ['x pow 4 R - 4 x sq + 4', '1', '√2'],
  ['x S sq - 6 x sq + 1 2 x - 8 = 0', '0', '2'],
  ['( 3 x - 1 ) S sq', '1', '1/3'],
  ['( x - 5 ) pow 4 R', '0', '5'],
  // Two roots that lie close stay two.
  ['( x - 2 ) ( x - 2 . 0 0 1 )', '3', '2001/1000'],
  ['sin x = 0 . 5', '1', '30'],
  ['1 / x = 0', '0', 'Can’t Solve'],
  ['1 / ( x - 1 ) = 0', '0', 'Can’t Solve'],
  ['x sq + 1 = 0', '1', 'Can’t Solve'],
  ['2 pow x R = 7', '1', '2,807354922'],
])('SOLVE of %s from %s finds %s', (equation, from, root) => {
  const at = pressed(`${from} sto rp ac`)
  expect(shown(pressed(`${equation.replace('=', 'A calc')} S calc`, at))).toBe(root)
})

test('a double root that is no simple number is found to all shown digits', () => {
  // (x - π)²
  const now = pressed('3 sto rp ac ( x - S exp ) sq S calc')
  expect(shown(now)).toBe('3,141592654')
})

test('results, memories and old lines are used as on the device', () => {
  const three = pressed('1 + 2 =')
  expect(shown(pressed('+ 4 =', three))).toBe('7')
  expect(pressed('4', three).line.tokens).toEqual(['4'])
  expect(pressed('L L 5 =', three).line.tokens).toEqual(['1', '+', '5', '2'])
  expect(pressed('R 5 =', three).line.tokens).toEqual(['5', '1', '+', '2'])

  // Stored with one key, read with ALPHA.
  expect(shown(pressed('sto neg ac A neg * 2 =', three))).toBe('6')
  const cancelled = pressed('sto 5', three)
  expect([cancelled.message?.text, cancelled.variables]).toEqual(['Đã hủy', {}])
  expect(shown(pressed('mplus 5 = mplus S mplus ac A mplus =', three))).toBe('3')
  expect(pressed('S 7').line.tokens).toEqual(['7'])

  const two = pressed('ac 9 =', three)
  expect(pressed('U U', two).line.tokens).toEqual(['1', '+', '2'])
  expect(pressed('U U D', two).line.tokens).toEqual(['9'])
  expect(shown(pressed('sd', pressed('1 / 4 =')))).toBe('0,25')
})

test('CALC asks for each variable', () => {
  const asked = pressed('x sq + A neg A calc 5 calc')
  expect(asked.waiting).toMatchObject({ for: 'value', letters: ['X', 'A'], at: 0 })
  expect(pressed('1 . . =', asked).message?.text).toBe('Syntax ERROR')
  expect(shown(pressed('neg 3 = 0 . 5 =', asked))).toBe('19/2')
  expect(pressed('3 = ac', asked)).toMatchObject({ waiting: { for: 'anything' }, variables: { X: { x: 3 } } })
})

test('templates are written into, left and dissolved', () => {
  const { line } = pressed('1 2 frac 5')
  expect(line).toEqual({ tokens: ['⟨f', '1', '2', '|f', '5', '⟩f'], cursor: 5 })
  const numerators = {
    'S exp frac 2 R / S exp =': '1/2',
    '1 + sqrt 3 R frac sqrt 3 R R =': '2',
    '5 - 2 ( 1 + 2 ) sq frac 9 R =': '3',
    'cos 6 0 ) frac 2 R =': '1/4',
  }
  for (const [keys, result] of Object.entries(numerators)) expect(shown(pressed(keys)), keys).toBe(result)
  // Deleted at its beginning, a fraction leaves what stands in it, with the template inside whole.
  const nested = pressed('frac sqrt 2 R R 3 L L L L L del')
  expect(nested.line).toEqual({ tokens: ['⟨r', '2', '⟩r', '3'], cursor: 0 })
  // As on the device, the arrows lead from the numerator to the denominator and back; elsewhere to older lines.
  expect(shown(pressed('frac 1 D 2 U 0 D R + 1 ='))).toBe('6')
  expect(pressed('7 = 8 frac U').line.tokens).toEqual(['⟨f', '8', '|f', '⟩f'])
  expect(pressed('7 = 8 + U').line.tokens).toEqual(['7'])
  const full = pressed(Array(170).fill('1').join(' '))
  expect(full.line.tokens).toHaveLength(161)
})

/** A calculation by chance, as keys and as a fraction that was reckoned in another way: whole numbers, never shortened. */
function anyCalculation(
  random: (below: number) => number,
  depth: number,
): [keys: string, n: bigint, d: bigint] {
  if (!depth || !random(4)) {
    const places = random(3)
    const digits = String(1 + random(10 ** (1 + random(4)))).padStart(places + 1, '0')
    const typed = places ? `${digits.slice(0, -places)}.${digits.slice(-places)}` : digits
    return [[...typed].join(' '), BigInt(digits), 10n ** BigInt(places)]
  }
  const [a, n, d] = anyCalculation(random, depth - 1)
  const [b, m, e] = anyCalculation(random, depth - 1)
  const put = (sign: string) => `( ${a} ${sign} ${b} )`
  switch (random(5)) {
    case 0:
      return [put('+'), n * e + m * d, d * e]
    case 1:
      return [put('-'), n * e - m * d, d * e]
    case 2:
      return [put('*'), n * m, d * e]
    case 3:
      return m === 0n ? [a, n, d] : [`frac ${a} R ${b} R`, n * e, d * m]
    default:
      return [`( ${a} ) sq`, n * n, d * d]
  }
}

/** Ten digits of a fraction, by long division. */
function tenDigits(n: bigint, d: bigint): string {
  const [top, bottom] = [n < 0n ? -n : n, d < 0n ? -d : d]
  let power = 0
  while (top >= bottom * 10n ** BigInt(Math.max(0, power + 1))) power++
  while (power <= 0 && top * 10n ** BigInt(-power) < bottom) power--
  const scale = 9 - power
  const [a, b] = scale >= 0 ? [top * 10n ** BigInt(scale), bottom] : [top, bottom * 10n ** BigInt(-scale)]
  return `${(2n * a + b) / (2n * b)}e${power - 9}`
}

test('thousands of calculations come to what whole numbers say', () => {
  let seed = 20_270_101
  const random = (below: number) => {
    seed = (seed * 48_271) % 2_147_483_647
    return seed % below
  }
  let fractions = 0
  for (let i = 0; i < 4000; i++) {
    const [keys, n, d] = anyCalculation(random, 3)
    const now = pressed(`${keys} =`)
    if (now.line.tokens.length > 160) continue
    const { shown: result } = now
    if (result.is !== 'value') throw new Error(`${keys}: ${shown(now)}`)
    if (n === 0n) {
      expect(shown(now), keys).toBe('0')
      continue
    }
    const isNegative = n < 0n !== d < 0n
    const wanted = formatCalcNumber(Number(tenDigits(n, d)) * (isNegative ? -1 : 1))
    expect(text(result.value, true), keys).toBe(wanted)
    const [, sign, top, bottom] = /^(−?)(\d+)\/(\d+)$/.exec(shown(now)) ?? []
    if (!top) continue
    fractions++
    expect(BigInt(`${sign && '-'}${top}`) * d, keys).toBe(n * BigInt(bottom))
    expect((top + bottom).length, keys).toBeLessThanOrEqual(10)
  }
  expect(fractions).toBeGreaterThan(300)
})

test('functions and their inverses lead back to the same whole number', () => {
  const spaced = (n: number) => [...String(n)].join(' ')
  for (let n = 1; n < 90; n++) {
    const d = spaced(n)
    const ways = {
      [`sin ${d} ) sq + cos ${d} ) sq =`]: '1',
      [`S sin sin ${d} =`]: String(n),
      [`S cos cos ${d} =`]: String(n),
      [`S tan tan ${d} =`]: String(n),
      [`sin ${d} ) / cos ${d} ) - tan ${d} =`]: '0',
      [`ln S ln ${d} =`]: String(n),
      [`logb 3 R 3 pow ${d} =`]: String(n),
      [`S pow 5 R ${d} pow 5 =`]: String(n),
      [`S sqrt ${d} S sq =`]: String(n),
      [`sqrt ${d} R sq =`]: String(n),
      [`${d} S inv / ( ${d} - 1 ) S inv =`]: String(n),
    }
    for (const [keys, result] of Object.entries(ways)) expect(shown(pressed(keys)), keys).toBe(result)
  }
})

test('SOLVE finds the very roots that an equation was made of', () => {
  const signed = (n: number) => `${n < 0 ? '-' : '+'} ${[...String(Math.abs(n))].join(' ')}`
  for (let a = -12; a <= 12; a++)
    for (let b = a; b <= 12; b += 3) {
      // (2x - a)(x - b)
      const keys = `2 x sq ${signed(-a - 2 * b)} x ${signed(a * b)} S calc`
      const roots = [a % 2 ? `${a < 0 ? '−' : ''}${Math.abs(a)}/2` : String(a / 2), String(b)]
      expect(
        roots.map((root) => root.replace('-', '−')),
        keys,
      ).toContain(shown(pressed(keys)))
    }
})
