import type { FunctionTable } from '../formula/functionTable'
import { AGGREGATES } from './aggregates'
import { ARITHMETIC } from './arithmetic'
import { CRITERIA } from './criteria'
import { DATES } from './dates'
import { LOOKUP } from './lookup'
import { TEXTS } from './texts'
import { VIETNAMESE } from './vietnamese'

/** All that formulas can call, but for those that choose what to compute, such as IF. */
export const FUNCTIONS: FunctionTable = {
  ...AGGREGATES,
  ...ARITHMETIC,
  ...CRITERIA,
  ...DATES,
  ...LOOKUP,
  ...TEXTS,
  ...VIETNAMESE,
}
