// Builds the program into dist/: main.js, the shell in one file, pembra-thcs.js, the exercise modules, and web/, the
// user interface.
// As a command it builds everything; `buildOutdated` only what has changed.
import { copyFileSync, readdirSync, statSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import { ensurePackages } from './packages.mjs'

const COMMON = ['bridge', 'ui', 'package.json', 'package-lock.json']
const PARTS = [
  { result: 'dist/main.js', sources: [...COMMON, 'shell'], build: buildShell },
  {
    result: 'dist/pembra-thcs.js',
    sources: [...COMMON, 'exercises'],
    build: buildExercises,
  },
  {
    result: 'dist/web/index.html',
    sources: [...COMMON, 'assets', 'index.html', 'vite.config.ts'],
    build: buildPages,
  },
]

async function buildShell() {
  const { build } = await import('esbuild')
  await build({
    entryPoints: ['shell/main.ts'],
    outfile: 'dist/main.js',
    bundle: true,
    platform: 'node',
    target: 'node20',
    format: 'esm',
    // Libraries written for CommonJS ask for Node's own modules this way.
    banner: {
      js: "import { createRequire as requireFrom } from 'node:module'; const require = requireFrom(import.meta.url)",
    },
    logLevel: 'warning',
  })
  for (const name of ['app-config.json', 'update-config.json']) copyFileSync(`shell/${name}`, `dist/${name}`)
}

/** The exercise modules run in a page of their own, as a script beside the shell's. */
export async function buildExercises(outfile = 'dist/pembra-thcs.js') {
  const { build } = await import('esbuild')
  await build({
    entryPoints: ['exercises/main.ts'],
    outfile,
    bundle: true,
    minify: true,
    format: 'iife',
    target: 'chrome120',
    charset: 'utf8',
    logLevel: 'warning',
  })
}

async function buildPages() {
  // Whoever starts this may be a test.
  process.env.NODE_ENV = 'production'
  const { build } = await import('vite')
  await build({ logLevel: 'warn' })
}

const newest = (path) =>
  statSync(path).isDirectory()
    ? Math.max(0, ...readdirSync(path).map((name) => newest(`${path}/${name}`)))
    : statSync(path).mtimeMs

export async function buildOutdated() {
  for (const { result, sources, build } of PARTS) {
    const built = statSync(result, { throwIfNoEntry: false })?.mtimeMs ?? 0
    if (Math.max(...sources.map(newest)) > built) await build()
  }
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  ensurePackages()
  for (const { build } of PARTS) await build()
}
