import { parseNumber, typedNumber } from '../../common/numbers'
import type { ColourRule } from '../../common/workbook/look'
import { quoted } from '../formula/tokens'
import { cellAddress, parseRange } from '../values/addresses'
import type { ConditionalRule } from '../values/sheet'

const COMPARED = /^AND\(ISNUMBER\((\w+)\),\1(<=|>=|<>|<|>|=)(-?[\d.]+)\)$/
const FOUND = /^ISNUMBER\(SEARCH\("((?:[^"]|"")*)",\w+\)\)$/
const EMPTY = /^LEN\(\w+\)=0$/

/** Only numbers are compared: Excel's own comparison takes an empty cell for 0. */
export function ruleToFile({ range, op, v, bg, c }: ConditionalRule): ColourRule {
  const look = { range, fill: bg, color: c }
  if (op === 'dup') return { ...look, type: 'duplicateValues' }
  const { r0, c0 } = parseRange(range)!
  const cell = cellAddress(r0, c0)
  const formula =
    op === 'empty'
      ? `LEN(${cell})=0`
      : op === 'text'
        ? `ISNUMBER(SEARCH(${quoted(v.replace(/[~*?]/g, '~$&'))},${cell}))`
        : `AND(ISNUMBER(${cell}),${cell}${op}${parseNumber(v) ?? 0})`
  return { ...look, type: 'expression', formula }
}

const OPERATORS: Readonly<Record<string, ConditionalRule['op']>> = {
  lessThan: '<',
  lessThanOrEqual: '<=',
  greaterThan: '>',
  greaterThanOrEqual: '>=',
  equal: '=',
  notEqual: '<>',
}

function conditionOf({
  type,
  formula = '',
  operator = '',
  text,
}: ColourRule): Pick<ConditionalRule, 'op' | 'v'> | null {
  const [, , op, limit] = COMPARED.exec(formula) ?? []
  if (op) return { op: op as ConditionalRule['op'], v: typedNumber(Number(limit)) }
  const [, found = text] = FOUND.exec(formula) ?? []
  if (found) return { op: 'text', v: found.replaceAll('""', '"').replace(/~([~*?])/g, '$1') }
  if (type === 'containsBlanks' || EMPTY.test(formula)) return { op: 'empty', v: '' }
  if (type === 'duplicateValues') return { op: 'dup', v: '' }
  const own = type === 'cellIs' && /^-?[\d.]+$/.test(formula) && OPERATORS[operator]
  return own ? { op: own, v: typedNumber(Number(formula)) } : null
}

/** The rule as this program has it; null for one that it doesn't know. */
export function ruleFromFile(rule: ColourRule): ConditionalRule | null {
  const condition = parseRange(rule.range) && conditionOf(rule)
  return condition && (rule.fill || rule.color)
    ? {
        range: rule.range,
        ...condition,
        ...(rule.fill && { bg: rule.fill }),
        ...(rule.color && { c: rule.color }),
      }
    : null
}
