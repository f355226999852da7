// node scripts/sheets/exercises.mjs [PICTURE.png] [SEED]
// Shows a question of every exercise generator as the bank keeps it: with its figure, its key and its solution.
import { readFile } from 'node:fs/promises'
import { build } from 'esbuild'
import { chromium } from 'playwright'
import { buildExercises } from '../build.mjs'
import { importTypeScript } from '../typeScript.mjs'

const [picture = 'exercises.png', seed = 0] = process.argv.slice(2)
const { findEngine } = await importTypeScript('shell/host/findEngine.ts')
const { runModules } = await importTypeScript('shell/exercises/runModules.ts')

await buildExercises()
const { items } = await runModules(findEngine(), await readFile('dist/pembra-thcs.js'))
const shown = new Map()
for (const item of items.filter(({ i }) => i >= seed * 100)) {
  const question = `${item.id} ${item.p} ${item.i % 100}`
  if (!shown.has(question)) shown.set(question, item)
}

await build({
  entryPoints: ['scripts/sheets/exerciseCards.ts'],
  outfile: 'dist/sheets/cards.js',
  bundle: true,
  format: 'iife',
  loader: { '.woff2': 'dataurl', '.woff': 'empty' },
  define: { 'import.meta.env': '{}' },
})
const style = `body{margin:12px}main{columns:5;column-gap:12px;width:2400px}
figure{break-inside:avoid;margin:0 0 12px;padding:8px 12px;border:1px solid #ccc}figcaption{color:#777;font:12px sans-serif}`

const browser = await chromium.launch({ executablePath: findEngine() })
try {
  const page = await browser.newPage({ viewport: { width: 2440, height: 1200 } })
  page.on('pageerror', (error) => console.error(error))
  await page.setContent(`<!doctype html><meta charset="utf-8"><style>${style}</style>`)
  await page.addStyleTag({ path: 'dist/sheets/cards.css' })
  await page.addScriptTag({ path: 'dist/sheets/cards.js' })
  await page.evaluate((questions) => window.showExercises(questions), [...shown.values()])
  await page.evaluate(() => document.fonts.ready)
  await page.screenshot({ path: picture, fullPage: true })
} finally {
  await browser.close()
}
