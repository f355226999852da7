import type { EditorHtml, PageSetup } from '../../editor/document/types'

/** A form that opens as a document of its own. */
export interface FormTemplate {
  id: string
  group: FormGroupId
  name: string
  /** The law or circular that it follows. */
  basis: string
  /** What people search it by, without marks. */
  keys: string
  /** Made anew each time. */
  html: () => EditorHtml
  /** Where it differs from the office's page. */
  page?: Partial<PageSetup>
}

export const FORM_GROUPS = [
  { id: 'hc', name: 'Văn bản hành chính', icon: 'city' },
  { id: 'ns', name: 'Nhân sự – Lao động', icon: 'classes' },
  { id: 'kt', name: 'Kế toán – Tài chính', icon: 'fees' },
  { id: 'hd', name: 'Hợp đồng – Biên bản', icon: 'office' },
  { id: 'th', name: 'Trường học', icon: 'school' },
  { id: 'cn', name: 'Đơn từ cá nhân', icon: 'edit' },
] as const

export type FormGroupId = (typeof FORM_GROUPS)[number]['id']

/** Tables of a whole month or year take nearly the whole sheet. */
export const WIDE_PAGE: Partial<PageSetup> = {
  marginMm: { top: 12, right: 10, bottom: 12, left: 12 },
  fontPt: 11,
}

/** For a form that would need a second sheet for its signatures alone. */
export const ONE_SHEET: Partial<PageSetup> = { lineHeight: 1.15 }

/** The names of the places in which a form differs from its neighbours, one row a form. */
export const form = (
  group: FormGroupId,
  id: string,
  name: string,
  basis: string,
  keys: string,
  html: () => EditorHtml,
  page?: Partial<PageSetup>,
): FormTemplate => ({ id, group, name, basis, keys, html, ...(page ? { page } : {}) })
