// Builds the program into dist/: main.js, the shell, and beside it what the shell loads while the engine starts;
// pembra-thcs.js, the exercise modules; tex/, TeX for figures; and web/, the user interface.
// As a command it builds everything; with --outdated, as `buildOutdated` does, only what has changed.
import { copyFileSync, cpSync, existsSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import { licencesOf, packageOf } from './licences.mjs'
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
    result: 'dist/tex/thread.js',
    sources: [...COMMON, 'shell/tex', 'assets/tex'],
    build: buildTex,
  },
  {
    result: 'dist/web/index.html',
    sources: [...COMMON, 'assets', 'index.html', 'vite.config.ts'],
    build: buildPages,
  },
]

/** They bring code of the system, and are loaded when the screen is recorded. `package/systems.mjs` tells who gets them. */
export const SYSTEM_PACKAGES = ['koffi', 'node-screenshots', 'uiohook-napi']

/**
 * Parts of libraries that nobody asks for: the extensions of an X server but for two, and what writes text and pictures
 * into a PDF, where we only join some.
 */
const withoutUnused = {
  name: 'without-unused',
  setup: ({ onLoad }) =>
    onLoad({ filter: /x11.lib.ext|@pdf-lib.(standard-fonts.*json|upng)/ }, ({ path }) =>
      /shape|big-requests|encodings/.test(path) ? undefined : { contents: 'module.exports = {}' },
    ),
}

const SHELL = {
  // The second is what an installed program starts with. On Windows the third is a thread of its own, the last a program.
  entryPoints: [
    'shell/main.ts',
    'shell/installed.ts',
    'shell/host/desk/windowsThread.ts',
    'shell/host/windowsAsker.ts',
  ],
  entryNames: '[name]',
  outdir: 'dist',
  chunkNames: 'shell-[name]-[hash]',
  bundle: true,
  splitting: true,
  minify: true,
  // For whoever reads where a mistake happened.
  keepNames: true,
  platform: 'node',
  target: 'node20',
  format: 'esm',
  // x11 brings an X server and a table of all keys for whoever asks for them.
  external: [...SYSTEM_PACKAGES, './xserver', './keysyms'],
  plugins: [withoutUnused],
  // Of a library written in modules only what we use comes along.
  mainFields: ['module', 'main'],
  // Libraries written for CommonJS ask for Node's own modules this way.
  banner: {
    js: "import { createRequire as requireFrom } from 'node:module'; const require = requireFrom(import.meta.url)",
  },
  logLevel: 'warning',
}

/** The exercise modules run in a page of their own, as a script beside the shell's. */
const EXERCISES = {
  entryPoints: ['exercises/main.ts'],
  bundle: true,
  minify: true,
  format: 'iife',
  target: 'chrome120',
  charset: 'utf8',
  logLevel: 'warning',
}

/** TeX runs in a thread of its own, which reads its files here. */
const TEX = {
  entryPoints: ['shell/tex/thread.ts'],
  bundle: true,
  minifySyntax: true,
  minifyWhitespace: true,
  platform: 'node',
  target: 'node20',
  format: 'esm',
  logLevel: 'warning',
}

/** `changes` are for whoever builds it for another purpose. */
export async function buildShell(outdir = 'dist', changes = {}) {
  const { build } = await import('esbuild')
  for (const file of existsSync(outdir) ? readdirSync(outdir) : []) {
    if (file.startsWith('shell-')) rmSync(`${outdir}/${file}`)
  }
  await build({ ...SHELL, outdir, ...changes })
  for (const name of ['app-config.json', 'update-config.json', 'host/windowsAsker.manifest'])
    copyFileSync(`shell/${name}`, `${outdir}/${basename(name)}`)
}

export async function buildExercises(outfile = 'dist/pembra-thcs.js') {
  const { build } = await import('esbuild')
  await build({ ...EXERCISES, outfile })
}

export async function buildTex(folder = 'dist/tex') {
  const { build } = await import('esbuild')
  cpSync('assets/tex', folder, { recursive: true, filter: (path) => !path.endsWith('.mjs') })
  await build({ ...TEX, outfile: `${folder}/thread.js` })
}

/** The modules of all that lies beside the pages. */
async function modulesOfOthers() {
  const { build } = await import('esbuild')
  const look = { write: false, metafile: true, outdir: 'dist' }
  const built = await Promise.all([SHELL, EXERCISES, TEX].map((options) => build({ ...options, ...look })))
  return built.flatMap(({ metafile }) => Object.keys(metafile.inputs))
}

async function buildPages() {
  // Whoever starts this may be a test.
  process.env.NODE_ENV = 'production'
  const { build } = await import('vite')
  // A build that is cut off leaves the old pages, or none: half of them would pass for whole.
  const made = 'dist/web.new'
  const modules = await modulesOfOthers()
  const listing = { name: 'listing', moduleParsed: ({ id }) => void modules.push(id) }
  await build({
    logLevel: 'warn',
    build: { outDir: made },
    plugins: [listing],
    worker: { plugins: () => [listing] },
  })
  // These aren't in the build, and come along all the same; the last is what the one before it needs.
  const beside = [...SYSTEM_PACKAGES, 'node-gyp-build'].map((name) => `node_modules/${name}`)
  const packages = [...modules.map(packageOf), ...beside]
  writeFileSync(`${made}/licences.txt`, licencesOf(packages))
  rmSync('dist/web', { recursive: true, force: true, maxRetries: 5 })
  const { importTypeScript } = await import('./typeScript.mjs')
  const { moveTo } = await importTypeScript('shell/safeWrite.ts')
  await moveTo(made, 'dist/web')
}

/** Most sources belong to several parts, and every start asks. */
const changes = new Map()

function newest(path) {
  if (!changes.has(path)) {
    const stat = statSync(path)
    const inside = stat.isDirectory() && readdirSync(path).map((name) => newest(`${path}/${name}`))
    changes.set(path, inside ? Math.max(0, ...inside) : stat.mtimeMs)
  }
  return changes.get(path)
}

const builtAt = (result) => statSync(result, { throwIfNoEntry: false })?.mtimeMs ?? 0

const outdated = () =>
  PARTS.filter(({ result, sources }) => Math.max(...sources.map(newest)) > builtAt(result))

export async function buildAll() {
  for (const { build } of PARTS) await build()
}

export async function buildOutdated() {
  for (const { build } of outdated()) await build()
}

/** The same, but not under an open window: the parts that it loads later would be gone. */
export async function buildForStart() {
  const parts = outdated()
  if (!parts.length) return
  if (PARTS.every(({ result }) => builtAt(result)) && (await isProgramOpen())) {
    console.log('Phần mềm đang mở bản cũ. Thầy/cô đóng cửa sổ rồi chạy lại để dùng bản mới.')
    return
  }
  for (const { build } of parts) await build()
}

async function isProgramOpen() {
  const { importTypeScript } = await import('./typeScript.mjs')
  const { userDataFolder } = await importTypeScript('shell/userData.ts')
  const { isRunning } = await importTypeScript('shell/singleInstance.ts')
  return isRunning(userDataFolder())
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  ensurePackages()
  if (process.argv.includes('--outdated')) await buildOutdated()
  else await buildAll()
}
