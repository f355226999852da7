import { type PageSetup, USUAL_BELOW_PT } from '../../editor/document/types'
import { DISPLAY_STYLE } from '../equations/displayStyle'

const halfPoints = (size: number): string => `<w:sz w:val="${size}"/><w:szCs w:val="${size}"/>`

function heading(level: number, before: number, after: number, run: string): string {
  return (
    `<w:style w:type="paragraph" w:styleId="Heading${level}"><w:name w:val="heading ${level}"/>` +
    '<w:basedOn w:val="Normal"/><w:next w:val="Normal"/><w:qFormat/>' +
    `<w:pPr><w:keepNext/><w:spacing w:before="${before}" w:after="${after}"/><w:outlineLvl w:val="${level - 1}"/></w:pPr>` +
    `<w:rPr><w:b/><w:bCs/>${run}</w:rPr></w:style>`
  )
}

/** The styles part for a document on this page. */
export function stylesXml({ fontPt, lineHeight, belowPt = USUAL_BELOW_PT }: PageSetup): string {
  const base = Math.round(fontPt * 2)
  const font = 'Times New Roman'
  return (
    '<w:styles xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"' +
    ' xmlns:m="http://schemas.openxmlformats.org/officeDocument/2006/math"><w:docDefaults><w:rPrDefault><w:rPr>' +
    `<w:rFonts w:ascii="${font}" w:hAnsi="${font}" w:eastAsia="${font}" w:cs="${font}"/>${halfPoints(base)}` +
    '<w:lang w:val="vi-VN"/></w:rPr></w:rPrDefault>' +
    `<w:pPrDefault><w:pPr><w:widowControl/><w:spacing w:after="${Math.round(belowPt * 20)}" w:line="${Math.round(lineHeight * 240)}" w:lineRule="auto"/></w:pPr></w:pPrDefault>` +
    '</w:docDefaults>' +
    '<w:style w:type="paragraph" w:default="1" w:styleId="Normal"><w:name w:val="Normal"/><w:qFormat/></w:style>' +
    heading(1, 200, 120, `<w:color w:val="12365F"/>${halfPoints(base + 6)}`) +
    heading(2, 160, 80, `<w:color w:val="1D5FA8"/>${halfPoints(base + 2)}`) +
    heading(3, 120, 60, '<w:i/><w:iCs/>') +
    `<w:style w:type="paragraph" w:customStyle="1" w:styleId="${DISPLAY_STYLE}"><w:name w:val="${DISPLAY_STYLE}"/>` +
    '<w:basedOn w:val="Normal"/><w:next w:val="Normal"/><w:pPr><w:jc w:val="center"/></w:pPr></w:style>' +
    '<w:style w:type="paragraph" w:styleId="Footer"><w:name w:val="footer"/><w:basedOn w:val="Normal"/>' +
    `<w:pPr><w:jc w:val="center"/></w:pPr><w:rPr>${halfPoints(20)}</w:rPr></w:style></w:styles>`
  )
}
