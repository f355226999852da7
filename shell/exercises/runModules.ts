import type { PembraItem } from '../../bridge/exercises'
import { runSealed } from '../host/sealedPage'

const LONGEST_RUN_MS = 90_000

export interface Harvest {
  modules: number
  /** How many calls of generators broke off. */
  fail: number
  items: PembraItem[]
}

interface RawModule {
  title?: unknown
  lesson?: unknown
  chapterId?: unknown
  lessonId?: unknown
}

/** What a module's generator gave for one of its seeds. */
interface Run {
  grade: string
  id: string
  module: RawModule
  part: PembraItem['p']
  seed: number
  /** A list as JSON, of whatever the module's author made. */
  questions: string
}

interface Ran {
  modules: number
  fail: number
  runs: Run[]
}

type Generator = (seed: number) => unknown

/** Carried into the page as text. */
async function runAll(): Promise<string> {
  type Modules = Record<string, RawModule & Record<string, unknown>>
  const grades = () =>
    Object.entries(
      (globalThis as { PEMBRA_EXAM_MODULES?: Record<string, Modules> }).PEMBRA_EXAM_MODULES ?? {},
    )

  // Packs start one after another, and by their own clocks: all are there once their number stays the same.
  const begin = performance.now()
  let [count, same] = [0, 0]
  while (same < 6 && performance.now() - begin < 25_000) {
    const now = grades().reduce((sum, [, modules]) => sum + Object.keys(modules).length, 0)
    same = now && now === count ? same + 1 : 0
    count = now
    if (same < 6) await new Promise((resolve) => setTimeout(resolve, 250))
  }

  const ran: Ran = { modules: 0, fail: 0, runs: [] }
  // From the name alone: other modules in the pack never change a module's questions.
  const firstSeed = (id: string) => {
    let hash = 7
    for (let i = 0; i < id.length; i++) hash = (hash * 31 + id.charCodeAt(i)) % 2147483000
    return 1000 + hash
  }
  const runPart = (grade: string, id: string, module: Modules[string], part: Run['part']) => {
    const generate = module[`genPart${part}`] as Generator | undefined
    if (typeof generate !== 'function') return
    const { title, lesson, chapterId, lessonId } = module
    const about = { grade, id, module: { title, lesson, chapterId, lessonId }, part }
    // The lower secondary grades get more sets of numbers.
    const seeds = /^[6-9]$/.test(grade) ? 6 : 1
    for (let seed = 0; seed < seeds; seed++) {
      try {
        const questions = generate.call(module, firstSeed(id) + 101 * seed)
        if (Array.isArray(questions)) ran.runs.push({ ...about, seed, questions: JSON.stringify(questions) })
      } catch {
        ran.fail++
      }
    }
  }
  for (const [grade, modules] of grades())
    for (const [id, module] of Object.entries(modules)) {
      if (!module) continue
      ran.modules++
      for (const part of [1, 2, 3, 4] as const) runPart(grade, id, module, part)
    }
  return JSON.stringify(ran)
}

/** The first source that says something. */
const textOf = (...sources: unknown[]): string => String(sources.find(Boolean) ?? '')

type Raw = Record<string, unknown>

function optionsOf({ options, choices }: Raw): string[] | null {
  const list = [options, choices].find(Array.isArray)
  return list?.map((option) => String(option ?? '')) ?? null
}

function statementsOf({ items, statements, answers }: Raw): PembraItem['items'] {
  if (Array.isArray(items))
    return items.map((item: Raw) => ({
      t: textOf(item?.text, item?.statement, item?.q, item?.content),
      v: Boolean(item?.isTrue ?? item?.correct ?? item?.ans),
    }))
  if (!Array.isArray(statements)) return null
  return statements.map((statement, i) => ({
    t: String(statement ?? ''),
    v: Array.isArray(answers) && Boolean(answers[i]),
  }))
}

function itemOf({ grade, id, module, part, seed }: Run, raw: Raw, place: number): PembraItem {
  return {
    g: grade,
    id,
    title: textOf(module.title, module.lesson, id),
    ch: textOf(raw.chapterId, module.chapterId),
    le: textOf(raw.lessonId, module.lessonId),
    p: part,
    i: seed * 100 + place,
    q: textOf(raw.q, raw.stem, raw.question, raw.text),
    opts: optionsOf(raw),
    c: typeof raw.correct === 'number' ? raw.correct : null,
    ans: Array.isArray(raw.ans) ? '' : String(raw.ans ?? raw.answer ?? ''),
    items: statementsOf(raw),
    sol: textOf(raw.solution, raw.sol, raw.explain),
    svg: textOf(raw.svgCenter, raw.svg),
    lv: textOf(raw.level),
  }
}

/** The questions of all runs; what two seeds of a module give alike is one question. */
function itemsOf(runs: readonly Run[]): PembraItem[] {
  const known = new Set<string>()
  return runs.flatMap((run) =>
    (JSON.parse(run.questions) as (Raw | null)[]).flatMap((raw, place) => {
      if (!raw) return []
      const item = itemOf(run, raw, place)
      const question = JSON.stringify([run.grade, run.id, run.part, item.q, item.opts, item.items])
      if (known.has(question)) return []
      known.add(question)
      return [item]
    }),
  )
}

/** What both packs find when they start. */
const page = (hasPack: boolean): string => `<!doctype html><meta charset="utf-8"><script>
function registerTestoriumModule(grade, id, config) {
  const grades = (globalThis.PEMBRA_EXAM_MODULES ??= {});
  (grades[grade] ??= {})[id] = config
  return true
}
PEMBRA_ALONE = ${!hasPack}
</script>
${hasPack ? '<script src="pack.js"></script>' : ''}
<script>
for (const text of globalThis.__QOR_PACK ?? []) {
  const script = document.createElement('script')
  script.textContent = text
  document.head.append(script)
  script.remove()
}
__QOR_PACK = null
</script>
<script src="own.js"></script>`

/** Runs the program's own modules, and those of a downloaded pack, in a page without any way out. */
export async function runModules(engine: string, own: Uint8Array, pack?: Uint8Array): Promise<Harvest> {
  const files = { 'own.js': own, ...(pack && { 'pack.js': pack }) }
  const { modules, fail, runs }: Ran = JSON.parse(
    await runSealed(engine, page(!!pack), files, runAll, LONGEST_RUN_MS),
  )
  return { modules, fail, items: itemsOf(runs) }
}
