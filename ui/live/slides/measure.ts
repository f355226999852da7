import { breather } from '../../common/breathe'
import { drawFigures } from '../../editor/document/figureDrawing'
import { documentSchema } from '../../editor/document/html'
import { drawNow } from '../../editor/document/lazyDrawing'
import type { EditorNode } from '../../editor/document/types'
import { typesetSilently, typesetWithin } from '../../editor/math/typeset'
import { shareColumns } from '../cards/shareColumns'
import { arrangeChoices } from './fit'
import '../../editor/page/content.css'
import './slideView.css'

/** How high a block of a document is, and each row of a table; how wide its picture is. */
export interface Measured {
  height: number
  width: number
  rows: number[]
}

/** So many blocks are laid out while the window waits. */
const AT_ONCE = 60

/** Lays out the blocks of a document beside the window's content. */
export async function measureBlocks(
  nodes: readonly EditorNode[],
  html: readonly string[],
  width: number,
  style: string,
): Promise<Measured[]> {
  const breathe = breather()
  const measured: Measured[] = []
  for (let from = 0; from < nodes.length; from += AT_ONCE) {
    const some = [nodes.slice(from, from + AT_ONCE), html.slice(from, from + AT_ONCE)] as const
    measured.push(...(await measureSome(...some, width, style)))
    await breathe()
  }
  return measured
}

async function measureSome(
  nodes: readonly EditorNode[],
  html: readonly string[],
  width: number,
  style: string,
): Promise<Measured[]> {
  const sheet = document.createElement('div')
  sheet.className = 'doc-content'
  const box = document.createElement('div')
  box.className = 'slide-doc'
  box.append(sheet)
  sheet.style.cssText = `${style};position:fixed;left:0;top:0;width:${width}px;visibility:hidden;z-index:-1`
  sheet.innerHTML = html.map((block) => `<div>${block}</div>`).join('')
  typesetWithin(sheet, typesetSilently)
  shareColumns(sheet)
  document.body.append(box)
  try {
    if (sheet.querySelector('[data-model]')) {
      drawFigures(nodes, documentSchema(), sheet)
      await drawNow(sheet)
    }
    arrangeChoices(sheet)(width)
    await Promise.all([...sheet.querySelectorAll('img')].map((image) => image.decode().catch(() => {})))
    return [...sheet.children].map((block) => ({
      height: block.getBoundingClientRect().height,
      width: block.querySelector('img, [data-model] > svg')?.getBoundingClientRect().width ?? 0,
      rows: [...block.querySelectorAll(':scope > table > tbody > tr')].map(
        (row) => row.getBoundingClientRect().height,
      ),
    }))
  } finally {
    box.remove()
  }
}
