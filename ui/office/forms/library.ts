import { foldText } from '../../common/vietnamese'
import { ACCOUNTING_FORMS } from './accounting'
import { ADMINISTRATIVE_FORMS } from './administrative'
import { CONTRACT_FORMS } from './contracts'
import { PERSONAL_FORMS } from './personal'
import { SCHOOL_FORMS } from './school'
import type { FormGroupId, FormTemplate } from './template'

export const FORM_TEMPLATES: readonly FormTemplate[] = [
  ...ADMINISTRATIVE_FORMS,
  ...ACCOUNTING_FORMS,
  ...CONTRACT_FORMS,
  ...SCHOOL_FORMS,
  ...PERSONAL_FORMS,
]

/** Finds a form as an office worker types it: without marks, words in any order, or by the circular's number. */
export function searchFormTemplates(query: string, group: FormGroupId | ''): FormTemplate[] {
  const sought = foldText(query)
  const words = sought.split(' ')
  return FORM_TEMPLATES.filter((form) => {
    if (group && form.group !== group) return false
    const named = foldText(`${form.name} ${form.keys}`)
    return foldText(`${named} ${form.basis}`).includes(sought) || words.every((word) => named.includes(word))
  })
}
