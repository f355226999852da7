// Runs every ui/**/*.bench.ts in one page of the real engine, then what measures the program from outside.
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import react from '@vitejs/plugin-react'
import { chromium } from 'playwright'
import { createServer } from 'vite'
import { buildOutdated } from '../build.mjs'
import { importTypeScript } from '../typeScript.mjs'
import { typeKeys } from './keys.mjs'

// As in the built program: what React checks for its developers takes longer than its work.
process.env.NODE_ENV = 'production'

const { findEngine } = await importTypeScript('shell/host/findEngine.ts')
const { benchRow, benchTable } = await importTypeScript('ui/common/bench.ts')
const args = process.argv.slice(2)
const only = args.includes('--only') ? args.splice(args.indexOf('--only'), 2)[1] : ''

const files = []
for (const folder of args) {
  for (const name of (await readdir(folder)).sort()) {
    if (/\.(docx|json)$/.test(name)) files.push({ name, path: join(folder, name) })
  }
}

const server = await createServer({
  configFile: false,
  logLevel: 'error',
  // The pages needn't work offline.
  define: { 'import.meta.env.PROD': 'false' },
  plugins: [
    react(),
    {
      name: 'bench-files',
      configureServer: ({ middlewares }) => {
        middlewares.use('/bench-files', async (request, response) => {
          const file = files[Number(request.url?.slice(1) || Number.NaN)]
          response.end(file ? await readFile(file.path) : JSON.stringify(files.map(({ name }) => name)))
        })
      },
    },
  ],
  server: { port: 0, host: '127.0.0.1', watch: null, hmr: false },
})
await server.listen()
const { port } = server.httpServer.address()

/** Beside the table, on its way there. */
const say = (text) => only && console.log(text)
const failures = []

const browser = await chromium.launch({ executablePath: findEngine() })
try {
  const page = await browser.newPage({ viewport: { width: 1400, height: 900 } })
  // What the program itself writes there is no figure.
  page.on('console', (message) => message.type() === 'log' && say(message.text()))
  await page.exposeFunction('typeKeys', (text) => typeKeys(page, text))
  const broken = new Promise((_, reject) => page.on('pageerror', reject))
  await page.goto(`http://127.0.0.1:${port}/scripts/bench/page.html?only=${encodeURIComponent(only)}`)
  const done = page.waitForFunction('window.benchDone', null, { timeout: 600_000 })
  const measured = await (await Promise.race([done, broken])).jsonValue()
  benchRows.push(...measured.rows)
  failures.push(...measured.failures)

  // Every room was opened and closed again. What they don't give back, later keys wait for when memory is tidied up.
  const engine = await page.context().newCDPSession(page)
  await engine.send('HeapProfiler.collectGarbage')
  const { nodes } = await engine.send('Memory.getDOMCounters')
  globalThis.benchArea = 'all rooms'
  benchRow('what is left of them once they are closed', nodes, 10_000, undefined, 'nodes')
} catch (error) {
  failures.push(error.stack)
} finally {
  await browser.close()
  await server.close()
}

const parts = Object.entries({
  program: 'program',
  letters: 'letters',
  figures: 'figures',
  import: 'importing',
  videos: 'videos',
  'photographed sheets': 'sheets',
}).filter(([name]) => name.includes(only))
if (parts.length) await buildOutdated()
for (const [name, file] of parts) {
  globalThis.benchArea = name
  await importTypeScript(`scripts/bench/${file}.ts`).catch((error) => failures.push(error.stack))
}

console.log(benchTable(benchRows.filter(({ under }) => only || under !== undefined)))
for (const failure of failures) console.error(`\n${failure}`)
process.exit(failures.length ? 1 : 0)
