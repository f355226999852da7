import { readSetting } from './settings'

export type RoleId = 'toan' | 'khtn' | 'vanphong' | 'hocsinh' | 'sinhvien'
export type SchoolLevel = 'thcs' | 'thpt'

/** What a role sees of the program; an absent flag is off. */
export interface FeatureFlags {
  bank?: boolean
  pembra?: boolean
  exam?: boolean
  mathModels?: boolean
  online?: boolean
  teacher?: boolean
  live?: boolean
  latex?: boolean
  khtn?: boolean
  office?: boolean
  study?: boolean
}

interface Role {
  id: RoleId
  name: string
  features: FeatureFlags
}

export const ROLES: readonly [Role, ...Role[]] = [
  {
    id: 'toan',
    name: 'Giáo viên Toán',
    features: {
      bank: true,
      pembra: true,
      exam: true,
      mathModels: true,
      online: true,
      teacher: true,
      live: true,
      latex: true,
    },
  },
  {
    id: 'khtn',
    name: 'Giáo viên KHTN',
    features: {
      bank: true,
      exam: true,
      mathModels: true,
      online: true,
      teacher: true,
      live: true,
      latex: true,
      khtn: true,
    },
  },
  { id: 'vanphong', name: 'Văn phòng – kế toán', features: { office: true } },
  { id: 'hocsinh', name: 'Học sinh', features: { study: true } },
  { id: 'sinhvien', name: 'Sinh viên', features: { latex: true, mathModels: true } },
]

export const GRADES_BY_LEVEL: Record<SchoolLevel, readonly number[]> = {
  thpt: [10, 11, 12],
  thcs: [6, 7, 8, 9],
}

/** Null until a role is chosen. */
export const getRole = (): RoleId | null => ROLES.find((r) => r.id === readSetting('qor.role'))?.id ?? null

export const getLevel = (): SchoolLevel => (readSetting('qor.level') === 'thcs' ? 'thcs' : 'thpt')

/** The features of a role; no role yet counts as the maths teacher's. */
export const roleFeatures = (role: string | null): FeatureFlags =>
  (ROLES.find((r) => r.id === role) ?? ROLES[0]).features

/** The grades a role works with; null means no restriction. */
export function gradesForRole(role: string | null): readonly number[] | null {
  if (role === 'hocsinh') return [6, 7, 8, 9, 10, 11, 12]
  if (role === 'sinhvien') return []
  return role === 'toan' || !role ? GRADES_BY_LEVEL[getLevel()] : null
}
