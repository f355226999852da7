// node scripts/gradePhotos.mjs [COUNT] [FIRST-SEED] [AT-ONCE]
// Has many answer sheets filled by random pupils and photographed in all ways, and tells how rightly they are read.
import { chromium } from 'playwright'
import { createServer } from 'vite'
import { importTypeScript } from './typeScript.mjs'

const [count = 2000, firstSeed = 1, atOnce = 4] = process.argv.slice(2).map(Number)
const { findEngine } = await importTypeScript('shell/host/findEngine.ts')
const server = await createServer({
  configFile: false,
  logLevel: 'error',
  server: { port: 0, host: '127.0.0.1', watch: null, hmr: false },
})
await server.listen()
const browser = await chromium.launch({ executablePath: findEngine() })
const sum = { sheets: 0, unreadable: 0, answers: 0, wrong: 0, silent: 0 }
try {
  const page = await browser.newPage()
  // Any page will do from which the program's modules can be loaded.
  await page.goto(`http://127.0.0.1:${server.httpServer.address().port}/package.json`)
  while (sum.sheets < count) {
    const part = [Math.min(100, count - sum.sheets), firstSeed + sum.sheets, atOnce]
    const tally = await page.evaluate(
      async (args) => (await import('/ui/sheets/testing/gradePhotos.ts')).gradePhotos(...args),
      part,
    )
    for (const key of Object.keys(sum)) sum[key] += tally[key]
    for (const fault of tally.faults) console.log(fault)
    const right = (100 * (1 - sum.wrong / sum.answers)).toFixed(3)
    console.log(
      `${sum.sheets} sheets, ${sum.answers} answers: ${right} % right, ${sum.silent} wrong without a warning, ${sum.unreadable} photos unreadable`,
    )
  }
} finally {
  await browser.close()
  await server.close()
}
process.exit(sum.silent || sum.wrong > 0.005 * sum.answers ? 1 : 0)
