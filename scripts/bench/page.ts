import { type Bench, type BenchTools, benchRow } from '../../ui/common/bench'

const benches = import.meta.glob<{ default: Bench }>('../../ui/**/*.bench.ts')
const only = new URLSearchParams(location.search).get('only') ?? ''

const names: string[] = await (await fetch('/bench-files/')).json()
const files = await Promise.all(
  names.map(async (name, index) => ({
    name,
    bytes: new Uint8Array(await (await fetch(`/bench-files/${index}`)).arrayBuffer()),
  })),
)

const tools: BenchTools = {
  files,
  row: benchRow,
  say: (text) => console.log(text),
  async median(run, times = 5) {
    await run()
    const taken: number[] = []
    for (let i = 0; i < times; i++) {
      const start = performance.now()
      await run()
      taken.push(performance.now() - start)
    }
    return taken.sort((a, b) => a - b)[times >> 1]
  },
  type: (text) =>
    (window as unknown as Pick<BenchTools, 'type'> & { typeKeys: BenchTools['type'] }).typeKeys(text),
}

const failures: string[] = []
for (const [path, load] of Object.entries(benches)) {
  if (!path.includes(only)) continue
  globalThis.benchArea = /ui\/(\w+)/.exec(path)![1]
  console.log(path.slice(6))
  try {
    await (await load()).default(tools)
  } catch (error) {
    failures.push(`${path}: ${error instanceof Error ? error.stack : error}`)
  }
}
Object.assign(window, { benchDone: { rows: benchRows, failures } })
