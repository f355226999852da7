import type { EditorHtml } from '../../editor/document/types'
import { formNoHeader } from '../../office/forms/blocks'
import { blank } from '../../office/forms/lines'
import type { AcctBook } from '../books/types'

const CIRCULAR = 'Ban hành theo Thông tư số 133/2016/TT-BTC ngày 26/8/2016 của Bộ Tài chính'

/** The firm at the left, the form's number and where it comes from at the right. */
export const firmHead = ({ company }: AcctBook, form: string, basis = CIRCULAR, width?: number): EditorHtml =>
  formNoHeader(
    form,
    basis,
    [
      company.name || `Đơn vị: ${blank(8)}`,
      `Địa chỉ: ${company.address || blank(8)}`,
      ...(company.taxCode ? [`MST: ${company.taxCode}`] : []),
    ],
    width,
  )
