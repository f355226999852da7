import { readJsonSetting, writeJsonSetting } from './settings'

/** The authority and the school that the user's papers are headed with. */
export interface KnownSchool {
  dept: string
  school: string
}

const SCHOOL = 'qor.template.school'

/** Some templates put an examination's name in the school's place; that is no school to remember. */
const isExamination = (school: string) => /^\s*kỳ thi/i.test(school)

export function rememberedSchool(): Partial<KnownSchool> {
  return readJsonSetting(SCHOOL, (stored) => {
    const { dept, school } = (stored ?? {}) as Record<string, unknown>
    return {
      ...(typeof dept === 'string' ? { dept } : {}),
      ...(typeof school === 'string' && !isExamination(school) ? { school } : {}),
    }
  })
}

export function rememberSchool({ dept, school }: KnownSchool): void {
  if (!isExamination(school)) writeJsonSetting(SCHOOL, { dept, school })
}

/** The name of the school, once somebody has typed more of it than "Trường THPT …". */
export function nameOfSchool(): string {
  const { school = '' } = rememberedSchool()
  return /…|\.{3}/.test(school) ? '' : school.trim()
}
