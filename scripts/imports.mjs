// A part of npm run check: imports only go down the list in ARCHITECTURE.md. Biome sees to it that none goes in a circle.
import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'

const floors = [...readFileSync('ARCHITECTURE.md', 'utf8').matchAll(/^(ui\/\w+)\/ /gm)].map(
  ([, floor]) => floor,
)
floors.push('bridge')

/** The shell shares the page's helpers, and nothing else of it. */
const floorOf = (path) =>
  floors.indexOf(path.startsWith('shell/') ? 'ui/common' : /^ui\/[^/]+|^bridge\b/.exec(path)?.[0])

/** Of every kind: static, for types, later, into a worker, in place of others in a test. */
const IMPORTED = /(?:\bfrom|\bimport|\bimport\(|\bURL\(|\bmock\(|\bglob(?:<[^(]*>)?\()\s*['"](\.[^'"]+)['"]/g

const faults = []
for (const root of ['ui', 'bridge', 'shell'])
  for (const name of readdirSync(root, { recursive: true, encoding: 'utf8' })) {
    if (!/\.tsx?$/.test(name)) continue
    const path = posix.join(root, name.replaceAll('\\', '/'))
    const floor = floorOf(path)
    if (floor < 0) faults.push(`${path}: its folder isn't in the list of ARCHITECTURE.md`)
    for (const [, imported] of readFileSync(path, 'utf8').matchAll(IMPORTED)) {
      const other = posix.join(posix.dirname(path), imported)
      if (floorOf(other) >= 0 && floorOf(other) < floor)
        faults.push(`${path} imports ${other}, which is above it`)
    }
  }

for (const fault of faults) console.error(fault)
process.exit(faults.length ? 1 : 0)
