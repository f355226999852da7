import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { resolve } from 'node:path'
import react from '@vitejs/plugin-react'
import { transform } from 'esbuild'
import { defineConfig, normalizePath, type Plugin, type Rolldown } from 'vite'
import { SEALED_ORIGIN } from './bridge/sealed.ts'

/** No inline script, no evaluation, no foreign address: HTML from outside that slipped through stays harmless. */
const POLICY = [
  "default-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "img-src 'self' data: blob:",
  "font-src 'self' data:",
  "media-src 'self' data: blob:",
  "worker-src 'self' blob:",
  // A page that a sealed frame makes of itself would have none of its rules.
  `frame-src 'self' ${SEALED_ORIGIN}`,
  "object-src 'none'",
  "base-uri 'none'",
  "form-action 'none'",
].join('; ')

const contentPolicy: Plugin = {
  name: 'content-policy',
  apply: 'build',
  transformIndexHtml: () => [
    {
      tag: 'meta',
      attrs: { 'http-equiv': 'Content-Security-Policy', content: POLICY },
      injectTo: 'head-prepend',
    },
  ],
}

/** Fonts come in up to three formats; the engine is a current browser and asks for the newest alone. */
const newestFonts: Plugin = {
  name: 'newest-fonts',
  enforce: 'pre',
  transform: (code, id) =>
    /(?:katex|@fontsource).*\.css/.test(id)
      ? code.replace(/, ?url\([^)]+\.(?:woff|ttf)\) format\(["']\w+["']\)/g, '')
      : undefined,
}

/**
 * The drawing of structural formulas never asks for the library's tables of force fields, 1.35 MB that would be copied,
 * nor for the pictures on the buttons of its editor.
 */
const drawingsAlone: Plugin = {
  name: 'drawings-alone',
  apply: 'build',
  transform: (code, id) =>
    id.includes('openchemlib')
      ? code.replace('new URL("resources.json",import.meta.url).href', '""').replace(/"%[^"]{20000,}"/g, '""')
      : undefined,
}

const compiled = async (path: string, define = {}): Promise<string> =>
  (await transform(await readFile(path, 'utf8'), { loader: 'ts', format: 'iife', minify: true, define })).code

/** The few lines of the page that wait for no other script. */
const firstKeys: Plugin = {
  name: 'first-keys',
  apply: 'build',
  async buildStart() {
    this.emitFile({ type: 'asset', name: 'firstKeys.js', source: await compiled('ui/common/firstKeys.ts') })
  },
  transformIndexHtml: {
    order: 'post',
    handler(_page, { path, bundle }) {
      if (path !== '/index.html') return
      const src = `./${Object.keys(bundle!).find((name) => name.includes('firstKeys'))}`
      return [{ tag: 'script', attrs: { src }, injectTo: 'head-prepend' }]
    },
  },
}

/** The service worker knows every built file, so that the web build works offline after its first visit. */
const offline: Plugin = {
  name: 'offline',
  apply: 'build',
  // Chunks that held nothing but styles are gone only at the end.
  enforce: 'post',
  async generateBundle(_options, bundle) {
    const files = Object.keys(bundle).filter((name) => !name.endsWith('.html'))
    const pages = Object.values(bundle).filter((file) => file.fileName.endsWith('.html'))
    const content = pages.map((page) => ('source' in page ? String(page.source) : '')).join()
    const version = createHash('sha256')
      .update(files.join() + content)
      .digest('hex')
      .slice(0, 16)
    const define = { FILES: JSON.stringify(files), VERSION: JSON.stringify(version) }
    const source = await compiled('ui/shell/serviceWorker.ts', define)
    this.emitFile({ type: 'asset', fileName: 'serviceWorker.js', source })
  },
}

/** What a module loads at its start, or else all that it may ever load. */
function loadedBy(path: string, graph: Rolldown.ChunkingContext, isLater: boolean): Set<string> {
  const found = new Set([normalizePath(resolve(path))])
  for (const id of found) {
    const { importedIds = [], dynamicallyImportedIds = [] } = graph.getModuleInfo(id) ?? {}
    for (const next of isLater ? [...importedIds, ...dynamicallyImportedIds] : importedIds) found.add(next)
  }
  return found
}

/**
 * A hundred small files would take longer to load than what is in them: all that the window needs before its first
 * picture lies in one, and in others what the importer or the recorder may need too.
 */
function startFiles(): Rolldown.CodeSplittingNameFunction {
  let start: Set<string> | undefined
  let others: Record<string, Set<string>>
  return (id, graph) => {
    if (!start) {
      // Without the first, which stays the page's own script: the engine keeps compiled what runs before its end.
      const [, ...loaded] = loadedBy('ui/app/main.tsx', graph, false)
      start = new Set(loaded)
      others = {
        importer: loadedBy('importer.html', graph, true),
        recorder: loadedBy('recorder.html', graph, true),
      }
    }
    return start.has(id)
      ? ['start', ...Object.keys(others).filter((name) => others[name].has(id))].join('-')
      : null
  }
}

export default defineConfig({
  // The web build may lie in any folder of a site.
  base: './',
  plugins: [react(), newestFonts, drawingsAlone, contentPolicy, firstKeys, offline],
  publicDir: false,
  // As the pages are built: what a worker and a page both load is then one file.
  worker: { format: 'es', rollupOptions: { output: { comments: false } } },
  build: {
    outDir: 'dist/web',
    emptyOutDir: true,
    // The engine is a current browser.
    target: 'chrome120',
    modulePreload: { polyfill: false },
    chunkSizeWarningLimit: 2000,
    rollupOptions: {
      input: ['index.html', 'importer.html', 'recorder.html'].filter(existsSync),
      output: {
        codeSplitting: {
          groups: [{ debugName: 'start', name: startFiles(), includeDependenciesRecursively: false }],
        },
      },
    },
  },
})
