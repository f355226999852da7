import { expect, test } from 'vitest'
import { parseXml } from '../../common/xml'
import { PREFIXES } from './names'
import { drawingShapesToSvg } from './shapes'
import { part } from './testing/wordFile'
import { vmlGroupToDrawing } from './vml'

const MM = 36000

/** The shapes of a drawing of 100 by 50 mm. */
function draw(shapes: string): Document | null {
  const data = parseXml(part('a:graphicData', shapes), PREFIXES)
  const { svg } = drawingShapesToSvg(data!, 100 * MM, 50 * MM, { picture: () => undefined })
  return svg && new DOMParser().parseFromString(svg.text, 'image/svg+xml')
}

const shape = (preset: string, line: string, { frame = '', rest = '' } = {}) =>
  `<wps:wsp><wps:spPr><a:xfrm ${frame}><a:off x="36000" y="0"/><a:ext cx="720000" cy="360000"/></a:xfrm>` +
  `<a:prstGeom prst="${preset}"/><a:ln>${line}</a:ln></wps:spPr>${rest}</wps:wsp>`
const black = '<a:solidFill><a:srgbClr val="000000"/></a:solidFill>'

test('a dashed arrow has its dashes, its head and its place', () => {
  const svg = draw(
    shape('straightConnector1', `${black}<a:prstDash val="dash"/><a:tailEnd type="triangle"/>`),
  )
  expect(svg?.documentElement.getAttribute('width')).toBe('408.2')
  expect(svg?.documentElement.getAttribute('viewBox')).toBe('-144.0 -72.0 3888.0 1944.0')
  const path = svg?.querySelector('g path')
  expect(path?.getAttribute('d')).toBe('M0,0 L720000,360000')
  expect(path?.getAttribute('transform')).toBe('matrix(1 0 0 1 36000 0)')
  // In the units of the path, several line widths long: shorter ones would not be seen.
  expect(path?.getAttribute('stroke-dasharray')).toBe('57150 38100')
  const id = /#(.*)\)/.exec(path?.getAttribute('marker-end') ?? '')?.[1]
  expect(svg?.getElementById(id ?? '')).not.toBeNull()
})

test('a turned shape turns about its centre', () => {
  const path = draw(shape('rect', black, { frame: 'rot="5400000"' }))?.querySelector('g path')
  expect(path?.getAttribute('transform')).toBe('matrix(0 1 -1 0 576000 -180000)')
})

test('the mark of an angle reaches as far as it was drawn, by hand too', () => {
  const ends = '<a:avLst><a:gd name="adj1" fmla="val 0"/><a:gd name="adj2" fmla="val 5400000"/></a:avLst>'
  const drawn = (geometry: string) =>
    draw(shape('arc', black).replace('<a:prstGeom prst="arc"/>', geometry))
      ?.querySelector('g path')
      ?.getAttribute('d')
  expect(drawn(`<a:prstGeom prst="arc">${ends}</a:prstGeom>`)).toBe(
    'M720000,180000 A360000,180000 0 0 1 614558,307279 A360000,180000 0 0 1 360000,360000',
  )
  const steps =
    '<a:moveTo><a:pt x="2" y="1"/></a:moveTo><a:arcTo wR="1" hR="1" stAng="0" swAng="-10800000"/><a:close/>'
  expect(drawn(`<a:custGeom><a:pathLst><a:path w="2" h="2">${steps}</a:path></a:pathLst></a:custGeom>`)).toBe(
    'M720000,180000 A360000,180000 0 0 0 360000,0 A360000,180000 0 0 0 0,180000 Z',
  )
})

test('the names of points are set in italics where their text boxes stand', () => {
  const box =
    '<wps:txbx><w:txbxContent><w:p><w:r><w:t>A</w:t></w:r></w:p></w:txbxContent></wps:txbx><wps:bodyPr/>'
  const text = draw(shape('rect', '<a:noFill/>', { rest: box }))?.querySelector('text')
  expect(text?.outerHTML).toMatch(/x="127.4" y="198.1" .*font-size="152.4" font-style="italic">A</)
})

test('letters keep their size in a group that counts in other units, and long texts stay in their boxes', () => {
  const twips = 635
  const box = (text: string) =>
    `<wps:wsp><wps:spPr><a:xfrm><a:off x="0" y="0"/><a:ext cx="1700" cy="900"/></a:xfrm></wps:spPr><wps:txbx><w:txbxContent><w:p><w:r><w:t>${text}</w:t></w:r></w:p></w:txbxContent></wps:txbx></wps:wsp>`
  const group = (content: string) =>
    `<wpg:wgp><wpg:grpSpPr><a:xfrm><a:off x="0" y="0"/><a:ext cx="${5000 * twips}" cy="${2000 * twips}"/>` +
    `<a:chOff x="0" y="0"/><a:chExt cx="5000" cy="2000"/></a:xfrm></wpg:grpSpPr>${content}</wpg:wgp>`
  const lines = draw(group(box('Tế bào nhân thực và nhân sơ')))?.querySelectorAll('text') ?? []
  expect(Array.from(lines, (line) => [line.textContent, line.getAttribute('y')])).toEqual([
    ['Tế bào nhân', '198.1'],
    ['thực và nhân', '388.6'],
    ['sơ', '579.1'],
  ])
  expect(lines[0].getAttribute('font-size')).toBe('152.4')
})

test('a drawing without anything to see is none', () => {
  expect(draw(shape('rect', '<a:noFill/>') + shape('cloud', black))).toBeNull()
})

test('a group of Word 2007 is drawn as one of today', () => {
  const group = parseXml(
    part(
      'v:group',
      '<v:rect style="left:0;top:0;width:100;height:50" filled="f" strokeweight="1pt"/>' +
        '<v:line from="100,0" to="0,50" strokecolor="red"><v:stroke dashstyle="dash" endarrow="block"/></v:line>' +
        '<v:shape style="left:50;top:10;width:20;height:20" coordsize="10,10" path="m,l10,r,10xe" fillcolor="#0f0"/>' +
        `<v:shape type="#_x0000_t202" style="left:90;top:40;width:10;height:10" stroked="f" filled="f"><v:textbox><w:txbxContent>${'<w:p><w:r><w:t>B</w:t></w:r></w:p>'}</w:txbxContent></v:textbox></v:shape>`,
    ).replace('<v:group ', '<v:group style="width:200pt;height:100pt" coordsize="100,50" '),
    PREFIXES,
  )
  const { data, cx, cy } = vmlGroupToDrawing(group!)
  const svg = drawingShapesToSvg(data, cx, cy, { picture: () => undefined }).svg!.text
  expect(
    [...svg.matchAll(/<path transform="([^"]+)" d="([^"]+)" fill="([^"]+)" stroke="([^"]+)"/g)].map(
      ([, ...all]) => all,
    ),
  ).toEqual([
    ['matrix(25400 0 0 25400 0 0)', 'M0,0 H100 V50 H0 Z', 'none', '#000000'],
    ['matrix(-25400 0 0 25400 2540000 0)', 'M0,0 L100,50', 'none', '#FF0000'],
    ['matrix(25400 0 0 25400 1270000 254000)', 'M0,0 L20,0 L20,20 Z', '#00ff00', '#000000'],
  ])
  expect(svg).toMatch(/stroke-dasharray="[^"]+" marker-end=/)
  expect(svg).toMatch(/<text [^>]+>B<\/text>/)
})
