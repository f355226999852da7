// npm run bench [-- FOLDER-OF-WORD-FILES …] [--only TEXT]
// Runs every ui/**/*.bench.ts in one page of the real engine and prints their figures as a table.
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

const browser = await chromium.launch({ executablePath: findEngine() })
let failed = false
try {
  const page = await browser.newPage({ viewport: { width: 1400, height: 900 } })
  page.on('console', (message) => {
    if (message.type() === 'debug' || message.text().startsWith('Failed to load')) return
    console.log(message.text())
    failed ||= message.type() === 'error'
  })
  await page.exposeFunction('typeKeys', (text) => typeKeys(page, text))
  const broken = new Promise((_, reject) => page.on('pageerror', reject))
  await page.goto(`http://127.0.0.1:${port}/scripts/bench/page.html?only=${encodeURIComponent(only)}`)
  await Promise.race([page.waitForFunction('window.benchDone', null, { timeout: 600_000 }), broken])
} finally {
  await browser.close()
  await server.close()
}
// And the program itself, its letters to parents, its videos and its import of many exams, unless only another part was asked for.
if ('program'.includes(only)) {
  await buildOutdated()
  await importTypeScript('scripts/bench/program.ts')
}
if ('letters'.includes(only)) {
  await buildOutdated()
  await importTypeScript('scripts/bench/letters.ts')
}
if ('videos'.includes(only)) await importTypeScript('scripts/bench/videos.ts')
if ('import'.includes(only)) await importTypeScript('scripts/bench/importing.ts')
process.exit(failed ? 1 : 0)
