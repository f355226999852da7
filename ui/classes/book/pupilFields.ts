import { formatDateVn } from '../../common/dates'

/**
 * What the list of a class tells of each pupil, in its order: on the screen, in files, in letters and to parents. A
 * width is in pixels.
 */
export const PUPIL_FIELDS = {
  code: { title: 'Mã HS', width: 116 },
  name: { title: 'Họ và tên', width: 220 },
  dob: { title: 'Ngày sinh', width: 112 },
  gender: { title: 'Giới tính', width: 86 },
  parent: { title: 'Phụ huynh', width: 170 },
  phone: { title: 'SĐT phụ huynh', width: 128 },
  address: { title: 'Địa chỉ', width: 190 },
  note: { title: 'Ghi chú', width: 170 },
} as const

export type PupilField = keyof typeof PUPIL_FIELDS

export const FIELD_NAMES = Object.keys(PUPIL_FIELDS) as PupilField[]

export const EMPTY_FIELDS = Object.fromEntries(FIELD_NAMES.map((field) => [field, ''])) as Record<
  PupilField,
  ''
>

export const fieldText = (pupil: Record<PupilField, string>, field: PupilField): string =>
  field === 'dob' ? formatDateVn(pupil.dob) : pupil[field]
