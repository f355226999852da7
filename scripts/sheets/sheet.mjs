// node scripts/sheets/sheet.mjs NAME [PICTURE.png]
// Draws every figure of NAME.ts on one sheet, for the eye: is it right, and does it look like a textbook?
import { chromium } from 'playwright'
import { importTypeScript } from '../typeScript.mjs'

const [name, picture = `${name}.png`] = process.argv.slice(2)
const { findEngine } = await importTypeScript('shell/host/findEngine.ts')
const { default: figures } = await importTypeScript(`scripts/sheets/${name}.ts`)

const escaped = (text) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
const cells = figures.map(
  ({ caption, drawings }, i) =>
    `<figure><figcaption>${i + 1}. ${escaped(caption)}</figcaption>${drawings.join('')}</figure>`,
)
const style = `body{display:grid;grid-template-columns:repeat(4,max-content);gap:14px;margin:16px;font:15px "Times New Roman",serif}
figure{margin:0;padding:8px 12px;border:1px solid #ccc}figcaption{margin-bottom:8px;width:0;min-width:max(100%,300px)}svg{display:block;margin:0 0 10px}`

const browser = await chromium.launch({ executablePath: findEngine() })
try {
  const page = await browser.newPage({ viewport: { width: 1700, height: 1000 } })
  await page.setContent(`<!doctype html><meta charset="utf-8"><style>${style}</style>${cells.join('')}`)
  await page.screenshot({ path: picture, fullPage: true })
} finally {
  await browser.close()
}
