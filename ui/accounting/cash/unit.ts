import { isRecord } from '../../common/stored'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import { type CashUnit, SLIP_RULES, type SlipRules } from './slips'

const KEY = 'qor.cashbook'

const isRules = (value: unknown): value is SlipRules =>
  typeof value === 'string' && Object.hasOwn(SLIP_RULES, value)

export const readUnit = (): CashUnit =>
  readJsonSetting(KEY, (stored) => {
    const { org, slips } = isRecord(stored) ? stored : {}
    return { org: typeof org === 'string' ? org : '', slips: isRules(slips) ? slips : 'school' }
  })

export const keepUnit = (unit: CashUnit): boolean => writeJsonSetting(KEY, unit)
