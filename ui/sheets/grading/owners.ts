import { groupBy } from '../../common/groupBy'
import { fullName, type OmrClassEntry, type OmrClassList } from '../classList'
import { SBD_GRID } from '../geometry'

export const plainNumber = (number: string): string => number.replace(/^0+(?=\d)/, '')

const pupilsByNumber = new WeakMap<OmrClassList, ReadonlyMap<string, readonly OmrClassEntry[]>>()

function withNumber(list: OmrClassList, sbd: string): readonly OmrClassEntry[] {
  const pupils = pupilsByNumber.get(list) ?? groupBy(list.rows, (pupil) => plainNumber(pupil.sbd))
  pupilsByNumber.set(list, pupils)
  return pupils.get(plainNumber(sbd)) ?? []
}

/** Who may have marked a number whose last columns are empty: it may be a short one, or miss digits. */
function possibleOwners({ rows }: OmrClassList, marked: string): OmrClassEntry[] {
  const digits = marked.replace(/_+$/, '')
  return rows.filter(({ sbd }) =>
    [sbd, sbd.padStart(SBD_GRID.columns, '0')].some((own) => own.startsWith(digits)),
  )
}

/** The pupil with a candidate number; one that isn't read for certain, or that several have, is nobody's. */
export function pupilOf(list: OmrClassList | null, sbd: string): OmrClassEntry | undefined {
  if (!list || !/^\d+_*$/.test(sbd)) return undefined
  const isWhole = /^\d+$/.test(sbd)
  const [pupil, ...others] = isWhole ? withNumber(list, sbd) : possibleOwners(list, sbd)
  const isCertain = !others.length && (isWhole || pupil?.sbd === sbd.replace(/_+$/, ''))
  return isCertain ? pupil : undefined
}

export function nameOf(list: OmrClassList | null, sbd: string): string {
  const pupil = pupilOf(list, sbd)
  return pupil ? fullName(pupil) : ''
}

const MOST_NAMED = 3

/** Why a number that was read whole tells no pupil of the class; empty when it does. */
export function ownerDoubt(list: OmrClassList, sbd: string): string {
  if (!/^\d+$/.test(sbd)) return ''
  const pupils = withNumber(list, sbd)
  if (!pupils.length) return 'không có em nào trong danh sách lớp mang số này'
  const names = pupils.slice(0, MOST_NAMED).map(fullName).join(', ')
  return pupils.length > 1 ? `${pupils.length} em cùng mang số này (${names})` : ''
}
