import { NOT_FOUND, WRONG_REFERENCE } from '../formula/errors'
import type { FormulaFunction, FunctionTable } from '../formula/functionTable'
import {
  type Block,
  blockOf,
  compareValues,
  isBlock,
  isTrue,
  type Operand,
  sound,
  toNumber,
  type Value,
  wholeBelow,
} from '../formula/operands'
import { findEqual } from './criteria'

/** One column of a block, or one row of it. */
const line = (block: Block, isRow: boolean, place: number): Block =>
  isRow ? block.part(place, 0, 1, block.columns) : block.part(0, place, block.rows, 1)

/** In an ordered list: the last value that isn't beyond the wanted one. Empty cells and other kinds are passed over. */
function findLast(block: Block, wanted: Value, isFalling = false): number {
  const value = sound(wanted) ?? ''
  let last = -1
  block.each((each, index) => {
    if (typeof each === 'object' || (typeof each === 'string') !== (typeof value === 'string')) return
    const order = compareValues(each, value)
    if (isFalling ? order >= 0 : order <= 0) last = index
  })
  return last
}

function placeOf(block: Block, wanted: Value, type: number): number {
  const place = type === 0 ? (findEqual(block, wanted ?? '')[0] ?? -1) : findLast(block, wanted, type < 0)
  if (place < 0) throw NOT_FOUND
  return place
}

const table = (isAcross: boolean): FormulaFunction => ({
  least: 3,
  most: 4,
  blocks: [1],
  run([wanted, range, number, isNear = true]) {
    const block = blockOf(range)
    const from = wholeBelow(toNumber(number as Value)) - 1
    if (from < 0 || from >= (isAcross ? block.rows : block.columns)) throw WRONG_REFERENCE
    const place = placeOf(line(block, isAcross, 0), wanted as Value, isTrue(isNear as Value) ? 1 : 0)
    return isAcross ? block.at(from, place) : block.at(place, from)
  },
})

function index([operand, first = null, second]: readonly Operand[]): Operand {
  const block = blockOf(operand)
  let row = wholeBelow(toNumber(first as Value))
  let column = second === undefined ? 0 : wholeBelow(toNumber(second as Value))
  // Of a single row or column one number tells the place.
  if (second === undefined && block.rows === 1) [row, column] = [1, row]
  if (row < 0 || column < 0 || row > block.rows || column > block.columns) throw WRONG_REFERENCE
  return block.part(
    Math.max(0, row - 1),
    Math.max(0, column - 1),
    row ? 1 : block.rows,
    column ? 1 : block.columns,
  )
}

export const LOOKUP: FunctionTable = {
  VLOOKUP: table(false),
  HLOOKUP: table(true),
  MATCH: {
    least: 2,
    most: 3,
    blocks: [1],
    run([wanted, range, type = 1]) {
      const block = blockOf(range)
      if (block.rows > 1 && block.columns > 1) throw NOT_FOUND
      return placeOf(block, wanted as Value, Math.sign(toNumber(type as Value))) + 1
    },
  },
  INDEX: { least: 1, most: 3, blocks: [0], run: index },
  XLOOKUP: {
    least: 3,
    most: 4,
    blocks: [1, 2],
    run([wanted, range, results, otherwise]) {
      const [block, from] = [blockOf(range), blockOf(results)]
      const place = findEqual(block, (wanted as Value) ?? '')[0]
      if (place !== undefined) return from.at(Math.floor(place / from.columns), place % from.columns)
      if (otherwise === undefined || isBlock(otherwise)) throw NOT_FOUND
      return otherwise
    },
  },
}
