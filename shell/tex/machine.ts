import { type Answers, type OpenFile, surroundings } from './surroundings'

/** TeX's memory, in the pages of 64 kB that WebAssembly counts in. */
const PAGES = 1100
const PAGE = 65_536
const EMPTY = new Uint8Array(PAGE)
/** Where a paused TeX keeps what it was doing. */
const STACK = (PAGES - 100) * PAGE

/** What every run needs; threads share it. */
export interface Tex {
  module: WebAssembly.Module
  /** The memory once LaTeX and TikZ have been read: its pages by their numbers, without the empty ones. */
  dump: ReadonlyMap<number, Uint8Array>
  files: Map<string, Uint8Array>
}

/** A TeX that stands still in the middle of a file: from here as many figures can go on as one likes. */
export interface Copy {
  /** Those pages of the memory that differ from the dump. */
  pages: [number, Uint8Array][]
  variables: number[]
  open: OpenFile[]
  terminal: string
}

interface Exports {
  main(): void
  asyncify_start_unwind(stack: number): void
  asyncify_stop_unwind(): void
  asyncify_start_rewind(stack: number): void
  asyncify_stop_rewind(): void
  [variable: `g${number}`]: WebAssembly.Global
}

const VARIABLES = ['g0', 'g1', 'g2', 'g3'] as const

const pageOf = (bytes: Uint8Array, page: number) => bytes.subarray(page * PAGE, (page + 1) * PAGE)

/** The pages of a stored memory stand behind a byte for each page there is, which tells whether it's among them. */
export function readDump(stored: Uint8Array): Tex['dump'] {
  const used = Array.from({ length: PAGES }, (_, page) => page).filter((page) => stored[page])
  return new Map(used.map((page, i) => [page, pageOf(stored.subarray(PAGES), i)]))
}

/** Bytes that threads share. */
export function shared(data: Uint8Array): Uint8Array {
  const copy = new Uint8Array(new SharedArrayBuffer(data.length))
  copy.set(data)
  return copy
}

let memory: WebAssembly.Memory | undefined

/** Most pages are still as the last run found them. */
function fillMemory(bytes: Uint8Array, dump: Tex['dump'], from?: Copy) {
  const changed = new Map(from?.pages)
  for (let page = 0; page < PAGES; page++) {
    const [now, wanted] = [pageOf(bytes, page), changed.get(page) ?? dump.get(page) ?? EMPTY]
    if (Buffer.compare(now, wanted)) now.set(wanted)
  }
}

function changedPages(bytes: Uint8Array, dump: Tex['dump']): Copy['pages'] {
  const pages: Copy['pages'] = []
  for (let page = 0; page < PAGES; page++) {
    const data = pageOf(bytes, page)
    if (Buffer.compare(data, dump.get(page) ?? EMPTY)) pages.push([page, shared(data)])
  }
  return pages
}

interface Run extends Answers {
  from?: Copy
  /** TeX stops when it opens this file, and can go on from there later. */
  pauseAt?: string
}

export interface Ran {
  /** The pages that TeX made. */
  dvi?: Uint8Array
  /** Everything it said. */
  terminal: string
  /** When it was paused. */
  copy?: Copy
}

export function runTex({ module, dump, files }: Tex, { from, pauseAt, ...answers }: Run): Ran {
  memory ??= new WebAssembly.Memory({ initial: PAGES, maximum: PAGES })
  const { buffer } = memory
  const bytes = new Uint8Array(buffer)
  fillMemory(bytes, dump, from)

  let state: 'running' | 'waking' | 'paused' = from ? 'waking' : 'running'
  const around = surroundings(bytes, files, answers, from)
  const { reset } = around.library
  const library = {
    ...around.library,
    reset(length: number, pointer: number) {
      if (state === 'waking') {
        state = 'running'
        tex.asyncify_stop_rewind()
      } else if (around.nameAt(length, pointer) === pauseAt) {
        state = 'paused'
        new Int32Array(buffer).set([STACK + 8, PAGES * PAGE], STACK >> 2)
        tex.asyncify_start_unwind(STACK)
        return -1
      }
      return reset(length, pointer)
    },
  }
  const tex = new WebAssembly.Instance(module, { library, env: { memory } }).exports as unknown as Exports
  try {
    if (from) {
      VARIABLES.forEach((name, i) => {
        tex[name].value = from.variables[i]
      })
      tex.asyncify_start_rewind(STACK)
    }
    tex.main()
  } catch (error) {
    // It ran out of its memory, or of our patience.
    around.say(`\n! ${(error as Error).message}\n`)
  }
  // The compiler doesn't see what TeX calls.
  if ((state as string) !== 'paused') return { dvi: around.pages(), terminal: around.terminal() }
  tex.asyncify_stop_unwind()
  const copy: Copy = {
    pages: changedPages(bytes, dump),
    variables: VARIABLES.map((name) => tex[name].value),
    open: around.open,
    terminal: around.terminal(),
  }
  return { terminal: copy.terminal, copy }
}
