import { expect, test } from 'vitest'
import '../../editor/page/content.css'
import { docToHtml, htmlToDoc } from '../../editor/document/html'
import { OFFICE_PAGE } from '../../editor/document/types'
import { FORM_TEMPLATES, searchFormTemplates } from './library'

test('a form is found as it is typed', () => {
  const found = (query: string, group: Parameters<typeof searchFormTemplates>[1] = '') =>
    searchFormTemplates(query, group).map(({ id }) => id)
  expect(found('')).toHaveLength(51)
  expect(found('', 'th')).toHaveLength(6)
  for (const query of ['phieu thu', 'PHIẾU THU', ' thu phieu ']) expect(found(query)).toEqual(['phieu-thu'])
  expect(found('99/2025')).toHaveLength(11)
  expect(found('phieu 99')).toEqual([])
  expect(found('quyet dinh')).toEqual(['quyet-dinh', 'qd-khen-thuong'])
})

/** What stands in one line on the printed form. */
const ONE_LINE = /^(CỘNG HÒA XÃ HỘI CHỦ NGHĨA VIỆT NAM|TRƯỜNG THCS NGUYỄN TRÃI|[^…]{0,50}…{3,}|STT|TT|\d+)$/

test('the national name, dots and ordinal numbers of every form stand in one line', async () => {
  const sheet = document.body.appendChild(document.createElement('div'))
  sheet.className = 'doc-content'
  for (const { name, html, page } of FORM_TEMPLATES) {
    const { marginMm, fontPt, lineHeight } = { ...OFFICE_PAGE, ...page }
    sheet.style.cssText = `width: ${210 - marginMm.left - marginMm.right}mm; --fs: ${fontPt}pt; --lh: ${lineHeight}`
    const named = html().replace(/TÊN CƠ QUAN, TỔ CHỨC|TÊN ĐƠN VỊ|TRƯỜNG …+/, 'TRƯỜNG THCS NGUYỄN TRÃI')
    sheet.innerHTML = docToHtml(htmlToDoc(named))
    await document.fonts.ready
    const line = ((fontPt * 96) / 72) * lineHeight
    const broken = [...sheet.querySelectorAll('p')]
      .filter((each) => ONE_LINE.test(each.textContent.trim()) && each.offsetHeight > line * 1.4)
      .map((each) => each.textContent)
    expect(broken, name).toEqual([])
  }
  sheet.remove()
})
