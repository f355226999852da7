import { readWatermark, WATERMARK_OPACITY } from '../../editor/page/watermark'
import { emu } from './context'

/** What a Word file needs for the logo. */
export interface WatermarkDocxParts {
  /** A whole header part; its picture is the relationship "rIdWm". */
  headerXml: string
  png: Uint8Array<ArrayBuffer>
  /** Empty, or one element for the head of the settings. */
  settingsXml: string
}

const MAX_WIDTH_MM = 110
const MAX_HEIGHT_MM = 160

/** Null without a logo; raises when its picture can't be decoded. */
export async function buildWatermarkDocx(): Promise<WatermarkDocxParts | null> {
  const { on, picture, protect } = readWatermark()
  if (!on || !/^data:image\/[\w+.-]+;base64,/.test(picture)) return null
  const image = new Image()
  image.src = picture
  await image.decode()
  const { naturalWidth: width, naturalHeight: height } = image
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')!
  context.globalAlpha = WATERMARK_OPACITY
  context.drawImage(image, 0, 0)
  const png = await canvas.convertToBlob({ type: 'image/png' })
  const widthMm = Math.min(MAX_WIDTH_MM, (MAX_HEIGHT_MM * width) / height)
  return {
    headerXml: headerXml(widthMm, (widthMm * height) / width),
    png: new Uint8Array(await png.arrayBuffer()),
    settingsXml: protect ? '<w:documentProtection w:edit="readOnly" w:enforcement="1"/>' : '',
  }
}

function headerXml(widthMm: number, heightMm: number): string {
  const size = `cx="${emu(widthMm)}" cy="${emu(heightMm)}"`
  const centred = (direction: 'H' | 'V') =>
    `<wp:position${direction} relativeFrom="page"><wp:align>center</wp:align></wp:position${direction}>`
  return `<?xml version="1.0" encoding="UTF-8" standalone="yes"?>
<w:hdr xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships" xmlns:wp="http://schemas.openxmlformats.org/drawingml/2006/wordprocessingDrawing" xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main" xmlns:pic="http://schemas.openxmlformats.org/drawingml/2006/picture"><w:p><w:r><w:drawing><wp:anchor distT="0" distB="0" distL="0" distR="0" simplePos="0" relativeHeight="0" behindDoc="1" locked="1" layoutInCell="1" allowOverlap="1"><wp:simplePos x="0" y="0"/>${centred('H')}${centred('V')}<wp:extent ${size}/><wp:effectExtent l="0" t="0" r="0" b="0"/><wp:wrapNone/><wp:docPr id="9001" name="Logo"/><wp:cNvGraphicFramePr/><a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/picture"><pic:pic><pic:nvPicPr><pic:cNvPr id="9001" name="Logo"/><pic:cNvPicPr/></pic:nvPicPr><pic:blipFill><a:blip r:embed="rIdWm"/><a:stretch><a:fillRect/></a:stretch></pic:blipFill><pic:spPr><a:xfrm><a:off x="0" y="0"/><a:ext ${size}/></a:xfrm><a:prstGeom prst="rect"><a:avLst/></a:prstGeom></pic:spPr></pic:pic></a:graphicData></a:graphic></wp:anchor></w:drawing></w:r></w:p></w:hdr>`
}
