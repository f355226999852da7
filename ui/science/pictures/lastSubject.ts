import { readSetting, writeSetting } from '../../shell/settings'
import { LAB_SUBJECTS } from './catalogue'

type LabSubject = (typeof LAB_SUBJECTS)[number]

const SETTING = 'qor.labpick.s'

/** Whose pictures were looked at last, on the board or beside a document; undefined for those of all subjects. */
export const lastSubject = (): LabSubject | undefined =>
  LAB_SUBJECTS.find((id) => id === readSetting(SETTING))

export const rememberSubject = (subject: LabSubject | undefined): boolean =>
  writeSetting(SETTING, subject ?? '')
