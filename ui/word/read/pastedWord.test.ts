import { expect, test } from 'vitest'
import { readPastedWord } from './pastedWord'

const run = (text: string) =>
  `<i style='mso-bidi-font-style:\n normal'><span style='font-family:"Cambria Math",serif'><m:r><m:rPr><m:sty m:val="p"/></m:rPr>${text}</m:r></span></i>`
const picture = (file: string) =>
  `<!--[if gte vml 1]><v:shape><v:imagedata src="${file}"/></v:shape><![endif]--><![if !vml]><img width=6 src="${file}"><![endif]>`
const FRACTION = `<m:f><m:fPr><span style='font-size:9pt'><m:ctrlPr></m:ctrlPr></span></m:fPr><m:num>${run('x')}</m:num><m:den>${run('&#8712;')}</m:den></m:f>`

test('equations copied in Word become formulas, other pictures are missed', () => {
  const html =
    `<p class=MsoNormal>Cho <!--[if gte msEquation 12]><m:oMath><m:r>y=</m:r>${FRACTION}</m:oMath><![endif]-->` +
    `<![if !msEquation]><span>${picture('file:///C:/1.png')}</span><![endif]> và ${picture('file:///C:/2.png')}</p>` +
    `<p><span style='mso-list:Ignore'>A.<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp; </span></span>1</p><p><o:p>&nbsp;</o:p></p>`
  const { html: read, lostPictures } = readPastedWord(html)
  expect(new DOMParser().parseFromString(read, 'text/html').body.innerHTML).toMatch(
    /^<p class="MsoNormal">Cho <span data-type="mathInline" data-latex="y=\\d?frac{x}{\\in}"><\/span> và .*>A\. <\/span>1<\/p><p><\/p>$/s,
  )
  expect(lostPictures).toBe(1)
})

test('the levels of a copied list stand as deep as in Word', () => {
  const item = (depth: number, text: string) =>
    `<p class=MsoListParagraph style='margin-left:${36 * depth}.0pt;text-indent:-18.0pt;\nmso-list:l0 level${depth} lfo1'>${text}</p>`
  const { html } = readPastedWord(`${item(1, '1. a') + item(2, 'a. b') + item(3, 'i. c')}<p>d</p>`)
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  expect(Array.from(body.children, (line) => (line as HTMLElement).dataset.indent)).toEqual([
    '0.63',
    '1.9',
    '3.17',
    undefined,
  ])
})

test('copied footnotes have their numbers as in the file, which are no links', () => {
  const mark = (to: string, from: string) =>
    `<a style='mso-footnote-id:ftn1' href="#${to}" name="${from}" title=""><span class=MsoFootnoteReference><![if !supportFootnotes]><span\nlang=VI>[1]</span><![endif]></span></a>`
  const html =
    `<p>hội tụ${mark('_ftn1', '_ftnref1')}.</p><div style='mso-element:footnote-list'><![if !supportFootnotes]><br clear=all>\n` +
    `<hr align=left size=1 width="33%"><![endif]><div id=ftn1><p>${mark('_ftnref1', '_ftn1')} Trang 5.</p></div></div>`
  const { body } = new DOMParser().parseFromString(readPastedWord(html).html, 'text/html')
  expect([...body.querySelectorAll('p')].map((line) => line.innerHTML)).toEqual([
    'hội tụ<sup>1</sup>.',
    '<sup>1</sup> Trang 5.',
  ])
  expect(body.querySelector('hr, br')).toBeNull()
})

test('no text on the clipboard keeps the window busy', () => {
  const html = `<![if !msEquation]>${'<!---->'.repeat(30)}`
  expect(readPastedWord(html).html).toBe(html)
})
