import { remember } from '../../common/remember'
import { readSetting, writeSetting } from '../../shell/settings'
import { DISPLAY_STYLE } from '../equations/displayStyle'
import { latexToMathType } from '../equations/latexToMathType'
import { addDocxMedia, type DocxWriteContext } from './context'
import { latexToOmml } from './omml'

export type DocxMathStyle = DocxWriteContext['mathStyle']

const SETTING = 'qor.docx.math'

export const getDocxMathStyle = (): DocxMathStyle => (readSetting(SETTING) === 'omml' ? 'omml' : 'mathtype')

export const setDocxMathStyle = (style: DocxMathStyle): boolean => writeSetting(SETTING, style)

/** Word's own frame for a picture, which the first equation object of a file defines for all. */
const VML_PICTURE_SHAPETYPE_XML = (() => {
  const formulas = [
    'if lineDrawn pixelLineWidth 0',
    'sum @0 1 0',
    'sum 0 0 @1',
    'prod @2 1 2',
    'prod @3 21600 pixelWidth',
    'prod @3 21600 pixelHeight',
    'sum @0 0 1',
    'prod @6 1 2',
    'prod @7 21600 pixelWidth',
    'sum @8 21600 0',
    'prod @7 21600 pixelHeight',
    'sum @10 21600 0',
  ]
  return (
    '<v:shapetype id="_x0000_t75" coordsize="21600,21600" o:spt="75" o:preferrelative="t"' +
    ' path="m@4@5l@4@11@9@11@9@5xe" filled="f" stroked="f"><v:stroke joinstyle="miter"/>' +
    `<v:formulas>${formulas.map((formula) => `<v:f eqn="${formula}"/>`).join('')}</v:formulas>` +
    '<v:path o:extrusionok="f" gradientshapeok="t" o:connecttype="rect"/>' +
    '<o:lock v:ext="edit" aspectratio="t"/></v:shapetype>'
  )
})()

/** `widthMm` is that of the text. */
export const inlineMathXml = (context: DocxWriteContext, latex: string, widthMm: number): string =>
  mathTypeRunXml(context, latex, widthMm) ?? latexToOmml(latex, false, context.docxMathFontPt)

/** A paragraph with nothing but the formula. */
export function displayMathXml(context: DocxWriteContext, latex: string, widthMm: number): string {
  const object = mathTypeRunXml(context, latex, widthMm)
  const style = object ? `<w:pStyle w:val="${DISPLAY_STYLE}"/>` : ''
  const content = object ?? `<m:oMathPara>${latexToOmml(latex, true, context.docxMathFontPt)}</m:oMathPara>`
  return `<w:p><w:pPr>${style}<w:jc w:val="center"/></w:pPr>${content}</w:p>`
}

/** The papers of all test codes hold the same equations. */
const equationObject = remember((latex: string, sizePt: number) => latexToMathType(latex, { sizePt }), 3000)

const PT_PER_MM = 72 / 25.4
/** What a preview leaves free at its left and right, in font sizes. */
const PREVIEW_MARGINS = 0.3

/** One run with the equation object; null when a Word equation is to be written. */
function mathTypeRunXml(context: DocxWriteContext, latex: string, widthMm: number): string | null {
  if (context.mathStyle !== 'mathtype') return null
  const equation = equationObject(latex, Math.round(context.docxMathFontPt))
  if (!equation) return null
  const { wPt, hPt, depthPt } = equation
  // A picture ends at the edge of its page or cell; a Word equation goes on in the next line.
  if (wPt - PREVIEW_MARGINS * context.docxMathFontPt > widthMm * PT_PER_MM) return null

  const n = context.ole.length + 1
  const picture = addDocxMedia(context, equation.wmf, 'wmf')
  const rid = `rIdOle${n}`
  context.ole.push({ name: `oleObject${n}.bin`, data: equation.ole, rid })

  const shape = `_x0000_i${1024 + n}`
  const size = `width:${Number(wPt.toFixed(2))}pt;height:${Number(hPt.toFixed(2))}pt`
  return (
    `<w:r><w:rPr><w:position w:val="${-Math.round(depthPt * 2)}"/></w:rPr>` +
    `<w:object w:dxaOrig="${Math.round(wPt * 20)}" w:dyaOrig="${Math.round(hPt * 20)}">` +
    `${n === 1 ? VML_PICTURE_SHAPETYPE_XML : ''}<v:shape id="${shape}" type="#_x0000_t75" style="${size}" o:ole="">` +
    `<v:imagedata r:id="${picture}" o:title=""/></v:shape>` +
    `<o:OLEObject Type="Embed" ProgID="Equation.DSMT4" ShapeID="${shape}" DrawAspect="Content"` +
    ` ObjectID="_${1812000000 + n}" r:id="${rid}"/></w:object></w:r>`
  )
}
