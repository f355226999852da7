import { parseNumber } from '../../common/numbers'
import type { FormulaEngine } from '../formula/engine'
import { type Box, holds, parseRange } from '../values/addresses'
import type { ConditionalRule } from '../values/sheet'

export interface Colours {
  bg?: string
  c?: string
}

type Matches = (row: number, column: number, text: string) => boolean

/** How often each text occurs in a range, capitals or not. */
function countTexts(engine: FormulaEngine, { r0, c0, r1, c1 }: Box): ReadonlyMap<string, number> {
  const counts = new Map<string, number>()
  for (let row = r0; row <= Math.min(r1, engine.height - 1); row++)
    for (let column = c0; column <= c1; column++) {
      const text = engine.knownText(row, column).toLowerCase()
      if (text) counts.set(text, (counts.get(text) ?? 0) + 1)
    }
  return counts
}

const COMPARISONS: Record<string, (value: number, limit: number) => boolean> = {
  '<': (value, limit) => value < limit,
  '<=': (value, limit) => value <= limit,
  '>': (value, limit) => value > limit,
  '>=': (value, limit) => value >= limit,
  '=': (value, limit) => value === limit,
}

function matcherOf(engine: FormulaEngine, { op, v }: ConditionalRule, box: Box): Matches {
  if (op === 'empty') return (_row, _column, text) => !text
  if (op === 'text') {
    const wanted = v.toLowerCase()
    return (_row, _column, text) => !!text && text.toLowerCase().includes(wanted)
  }
  if (op === 'dup') {
    const counts = countTexts(engine, box)
    return (_row, _column, text) => !!text && (counts.get(text.toLowerCase()) ?? 0) > 1
  }
  const limit = parseNumber(v) ?? 0
  const compare = COMPARISONS[op] ?? ((value, other) => value !== other)
  return (row, column) => {
    const value = engine.known(row, column)
    return typeof value === 'number' && compare(value, limit)
  }
}

/** The colours that the sheet's rules give a cell; the last rule that matches wins. */
export function conditionalColour(
  engine: FormulaEngine,
): (row: number, column: number, text: string) => Colours | undefined {
  const rules = (engine.sheet.cf ?? [])
    .flatMap((rule) => {
      const box = parseRange(rule.range)
      return box ? [{ rule, box, matches: matcherOf(engine, rule, box) }] : []
    })
    .reverse()
  return (row, column, text) =>
    rules.find(({ box, matches }) => holds(box, row, column) && matches(row, column, text))?.rule
}
