import { Editor } from '@tiptap/core'
import { expect, test } from 'vitest'
import { documentExtensions } from './extensions'

/** A picture of so many pixels, as far as its beginning tells. */
const picture = (width: number, height: number, more = '') => {
  const header = new Uint8Array(24)
  new DataView(header.buffer).setUint32(16, width)
  new DataView(header.buffer).setUint32(20, height)
  return `<img src="data:image/png;base64,${btoa(String.fromCharCode(...header))}" ${more}>`
}
const LOW = picture(96, 24)
const HIGH = picture(960, 480)

/** The blocks of what was pasted, each with its content. */
function pasted(html: string): string {
  const editor = new Editor({ extensions: documentExtensions() })
  editor.view.pasteHTML(html)
  const names: string[] = []
  editor.state.doc.forEach((block) => {
    names.push(
      block.isTextblock
        ? block.textBetween(0, block.content.size, null, ({ attrs, type }) =>
            type.name === 'hardBreak' ? '↵' : `[${attrs.wMm}×${attrs.hMm} ${attrs.va}]`,
          )
        : block.type.name,
    )
  })
  return names.join(' / ')
}

test.each([
  ['a low one', `<p>Cho <span>${LOW}</span>, tính</p>`, 'Cho [25.4×6.4 -2.2], tính'],
  ['a low one at the end', `<p>Cho ${LOW}</p>`, 'Cho [25.4×6.4 -2.2]'],
  [
    'one with a size and a shift',
    `<p>a ${picture(9, 9, 'width="192" style="vertical-align:middle"')} b</p>`,
    'a [50.8×50.8 -24.4] b',
  ],
  ['a high one amid the words', `<p>Cho ${HIGH} là</p>`, 'Cho [165×82.5 0] là'],
  ['a high one behind them', `<p>Cho hình vẽ:${HIGH}</p>`, 'Cho hình vẽ: / image / '],
  ['one with a line for itself', `<p>a<br>${LOW}<br>b</p>`, 'a↵ / image / ↵b'],
  ['one by itself', `<p>a</p><p>${LOW}</p><p>b</p>`, 'a / image / b'],
])('pasted with text, %s', (_, html, blocks) => {
  expect(pasted(html)).toBe(blocks)
})
