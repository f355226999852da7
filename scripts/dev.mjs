// npm run dev [-- FILE]: the program made of its sources as they are now, with a user's data of its own in .cache/user.
// The window follows each change of the page; F12 opens the engine's developer tools, and the files there are ours. What
// changes in shell/ counts from the next start.
import { readFile } from 'node:fs/promises'
import { resolve } from 'node:path'
import { createServer } from 'vite'
import { buildExercises, buildShell, buildTex } from './build.mjs'
import { ensurePackages } from './packages.mjs'

const SHELL = resolve('.cache/shell')
const PAGES = ['/index.html', '/importer.html', '/recorder.html']

/** In the program F12 saves under another name. This runs before it, and the engine gets the key. */
const TOOLS_KEY = `<script>
  addEventListener('keydown', (event) => event.key === 'F12' && event.stopImmediatePropagation(), true)
</script>`

ensurePackages()
process.setSourceMapsEnabled(true)
await Promise.all([
  buildExercises(`${SHELL}/pembra-thcs.js`),
  buildTex(`${SHELL}/tex`),
  buildShell(SHELL, {
    entryPoints: [
      'shell/program.ts',
      'shell/host/launch.ts',
      'shell/host/findEngine.ts',
      'shell/host/desk/windowsThread.ts',
      'shell/host/windowsAsker.ts',
    ],
    minify: false,
    sourcemap: true,
  }),
])
const { findEngine } = await import(`${SHELL}/findEngine.js`)
const { launch } = await import(`${SHELL}/launch.js`)
const { openProgram } = await import(`${SHELL}/program.js`)

const options = {
  engine: findEngine(),
  pages: resolve('.'),
  exercises: `${SHELL}/pembra-thcs.js`,
  tex: `${SHELL}/tex`,
  userData: resolve('.cache/user'),
  allowsTools: true,
  file: process.argv[2] && resolve(process.argv[2]),
  /** As the built pages are sent: their scripts wait for the shell. */
  async sendFile(_folder, path, response, scriptsMayRun) {
    const { middlewares, transformIndexHtml } = await vite
    const page = path === '/' ? '/index.html' : path
    if (!PAGES.includes(page)) {
      return middlewares(response.req, response, () => response.writeHead(404).end())
    }
    const html = await transformIndexHtml(page, await readFile(`.${page}`, 'utf8'))
    response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8' })
    response.write(html.replace('<head>', `<head>${TOOLS_KEY}`))
    await scriptsMayRun
    response.end()
  },
}
const launching = launch(options)
const vite = launching.then(({ server }) =>
  createServer({
    appType: 'custom',
    server: {
      middlewareMode: true,
      hmr: { server: server.http },
      watch: { ignored: ['**/.cache/**', '**/dist/**'] },
    },
  }),
)
const program = await openProgram(options, await launching)
await program.ended
process.exit()
