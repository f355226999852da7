import { expect, onTestFinished, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import { htmlToDoc, nodesToHtml } from '../../editor/document/html'
import '../../editor/page/content.css'
import { fitTables, shareColumns } from './shareColumns'

const WORDS = ['Nghiêng', 'Điểm', '3', 'Khoảng', 'x', 'Thương', '12,5']

test('in a narrow line no word of a table is broken, and the table stays in its line', () => {
  const random = seededRandom(67)
  const box = document.body.appendChild(document.createElement('div'))
  onTestFinished(() => box.remove())
  box.className = 'doc-content'
  for (let i = 0; i < 60; i++) {
    const widths = Array.from({ length: 2 + Math.floor(random() * 9) }, () => 20 + Math.floor(random() * 200))
    // Word files leave the widest column open, or all when they are alike.
    const widest = Math.max(...widths)
    const isEven = random() < 0.2
    const cells = widths.map((width) => {
      const word = WORDS[Math.floor(random() * WORDS.length)]
      return `<td${isEven ? '' : ` colwidth="${width === widest ? 0 : width}"`}><p>${word}</p></td>`
    })
    box.style.width = `${200 + Math.floor(random() * 300)}px`
    box.innerHTML = nodesToHtml(htmlToDoc(`<table><tr>${cells.join('')}</tr></table>`).content!)
    shareColumns(box)
    fitTables(box)
    const lines = [...box.querySelectorAll('p')].map((word) => {
      const range = document.createRange()
      range.selectNodeContents(word)
      return new Set([...range.getClientRects()].map(({ top }) => top)).size
    })
    expect(lines, box.innerHTML).toEqual(widths.map(() => 1))
    expect(box.firstElementChild!.getBoundingClientRect().width).toBeLessThanOrEqual(box.clientWidth + 1)
  }
})
