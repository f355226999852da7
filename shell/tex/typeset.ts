import { createHash } from 'node:crypto'
import { type Complaint, readComplaint } from './complaint'
import { type Copy, type Ran, runTex, type Tex } from './machine'
import { neededPackages } from './packages'
import { createDrawing } from './page/drawing'
import { readPage } from './page/dvi'
import { fontsIn } from './page/fonts'

export interface Drawn {
  svg?: string
  complaint?: Complaint
}

/** Copies of a TeX that has read some packages, by those packages. */
export interface Copies {
  get(key: string): Copy | undefined
  keep(key: string, copy: Copy): void
}

const [PREAMBLE, BODY] = ['preamble.tex', 'body.tex']
/** What every figure begins with. */
const BASICS = ''
const START = `\\nonstopmode\\input setup.tex\n\\input ${PREAMBLE}\n\\input ${BODY}\n`

/** What is asked for in a figure and can't be drawn rightly yet. */
const LACKS: Record<string, string> = {
  letter: 'Phần mềm chưa có kiểu chữ của một chữ trong hình',
  blend: 'Phần mềm chưa vẽ được kiểu hòa màu (blend mode)',
}

/** The page would stand still with it. */
const LONGEST_SVG = 3_000_000
const TOO_MUCH = 'Hình có quá nhiều nét để hiện trên trang'

const complains = (terminal: string): boolean => /^! /m.test(terminal)

/**
 * Packages take time and are the same for many figures; a figure's own definitions aren't. `figureLine` is where the
 * figure itself begins.
 */
function parts(job: string) {
  // Newer versions of the plotting package than the one here changed nothing that matters.
  const source = job.replace(/\bcompat\s*=\s*1\.1[7-9]/g, 'compat=newest')
  const head = source.slice(0, Math.max(0, source.indexOf('\\begin{document}')))
  const [packages] = /^(?:.*\n)*.*\\use(?:package|tikzlibrary|pgfplotslibrary)\b.*\n/.exec(head) ?? ['']
  const own = head.slice(packages.length)
  const body = source.slice(packages.length)
  return { packages: neededPackages(packages, body), body, figureLine: own.split('\n').length + 1 }
}

/** Draws figures one by one. Each is a small LaTeX document without its class. */
export function typesetter(tex: Tex, copies: Copies) {
  const files = new Map(tex.files)
  const own = { ...tex, files }
  const write = (name: string, text: string) => files.set(name, Buffer.from(text))
  const fontNamed = fontsIn(files)

  function toSvg(dvi: Uint8Array, id: string): Drawn {
    const drawing = createDrawing(id)
    readPage(dvi, {
      letter(name, size, code, x, y) {
        const outline = fontNamed(name).shape(code)
        if (outline) drawing.letter(outline, size, x, y)
        else drawing.lacks.add('letter')
      },
      advance: (name, size, code) => fontNamed(name).advance(code) * size,
      rule: drawing.rule,
      special: drawing.special,
    })
    const [lack] = drawing.lacks
    if (lack) return { complaint: { message: LACKS[lack] ?? lack } }
    const svg = drawing.svg()
    return svg.length > LONGEST_SVG ? { complaint: { message: TOO_MUCH } } : { svg }
  }

  return (job: string, onTrouble: (complaint: Complaint) => void): Drawn => {
    const { packages, body, figureLine } = parts(job)
    const complaintIn = (terminal: string) => readComplaint(terminal, BODY, figureLine)
    const run = (from?: Copy, pauseAt?: string): Ran =>
      runTex(own, {
        from,
        pauseAt,
        typed: from ? undefined : ' input.tex \n\\end\n',
        onTrouble: (terminal) => onTrouble(complaintIn(terminal) ?? { message: 'Error.' }),
      })

    let basics = copies.get(BASICS)
    if (!basics) {
      write('input.tex', START)
      basics = run(undefined, PREAMBLE).copy
      if (!basics) throw new Error('TeX did not start.')
      copies.keep(BASICS, basics)
    }
    const key = `:${packages}`
    let ready = copies.get(key)
    if (!ready) {
      // What a document says for its graphs means nothing to its other figures.
      write(PREAMBLE, `${packages.trimEnd()}\\providecommand\\pgfplotsset[1]{}\\relax`)
      const { copy, terminal } = run(basics, BODY)
      if (!copy || complains(terminal)) return { complaint: complaintIn(terminal) }
      copies.keep(key, copy)
      ready = copy
    }
    write(BODY, body)
    const { dvi, terminal } = run(ready)
    const complaint = complaintIn(terminal)
    if (complaint) return { complaint }
    if (!dvi) return { complaint: { message: 'No output.' } }
    return toSvg(dvi, `t${createHash('sha1').update(job).digest('hex').slice(0, 8)}-`)
  }
}
