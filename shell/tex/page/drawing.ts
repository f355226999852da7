import { IDENTITY, type Matrix, move, multiply, scaleOf } from '../../../ui/common/matrix'
import { COLOURS, readColour } from './colours'
import { FRESH, INKS, type Look, PARTS } from './look'
import { createMarks } from './marks'
import { pointAt, pointsAt, turned } from './matrix'
import type { Outline } from './type1'

/** A picture, or text within one: what was true around it comes back at its end. */
interface Frame {
  text: Matrix
  matrix: Matrix
  look: Look
  depth: number
  close?(): void
}

/** TeX's page begins an inch from the corner of the paper. */
const INCH = 72.27
/** What TikZ says in more words than this is no figure. */
const MOST_WORDS = 100_000

/**
 * Draws a page of TeX: letters and rules, and what TikZ wants drawn in the words of `figure.def`: numbers first, then
 * a command, as PDF has them. Nothing that stands in a \special is copied.
 */
export function createDrawing(id: string) {
  const marks = createMarks(id)
  const inks = ['#000000']
  const frames: Frame[] = []
  const scopes: [Matrix, Look][] = []
  /** What TikZ asked for that isn't drawn rightly. */
  const lacks = new Set<string>()
  let size = { width: 0, height: 0 }
  /** From the page's points to the picture's: for letters, and for what TikZ draws. */
  let text = move(INCH, INCH)
  let matrix = IDENTITY
  let look = { ...FRESH }
  let path: string[] = []
  /** Where the next line begins, once there is one. */
  let start = ''
  let clipRule: 'W' | 'W*' | undefined

  const enter = (close?: () => void) => frames.push({ text, matrix, look, depth: scopes.length, close })

  function go(op: 'M' | 'L' | 'C', ...points: number[]) {
    if (op === 'M') start = `M${pointAt(matrix, points[0], points[1])}`
    else {
      path.push(start + op + pointsAt(matrix, points))
      start = ''
    }
  }

  function paint(how: { fill?: boolean; stroke?: boolean; evenOdd?: boolean }) {
    const d = path.join('')
    if (!look.isHidden && (how.fill || how.stroke)) marks.path(d, look, how, scaleOf(matrix))
    if (clipRule) look.clip = marks.clip(d, clipRule === 'W*', look.clip)
    path = []
    start = ''
    clipRule = undefined
  }

  /** A small picture that fills an area again and again. */
  function tile(words: string[], base: Matrix) {
    const open = words.indexOf('<<')
    const inner = words.slice(open + 1, -1)
    const [r, g, b, ma, mb, mc, md, me, mf, wide, high] = words.slice(0, open).map(Number)
    if (!(wide > 0 && high > 0) || inner.includes('tile')) return
    const ink = COLOURS.rgb(r, g, b)
    const held = { matrix, look, path, start, clipRule }
    const name = marks.pattern(wide, high, multiply(base, [ma, mb, mc, md, me, mf]), () => {
      // What leaves the tile on one side comes in on the other.
      for (const i of [-1, 0, 1])
        for (const j of [-1, 0, 1]) {
          matrix = move(i * wide, j * high)
          look = { ...FRESH, stroke: ink, fill: ink }
          path = []
          draw(inner)
        }
    })
    ;({ matrix, look, path, start, clipRule } = held)
    look.fill = `url(#${name})`
  }

  function shade(words: string[]) {
    const [kind, wide, high, fx, fy] = words.slice(0, 5).map(Number)
    const stops = words.slice(6, -1).map(Number)
    const held = look
    look = {
      ...look,
      fill: `url(#${marks.gradient(kind === 2, { wide, high, fx, fy, isUp: kind === 1 }, stops, matrix)})`,
    }
    go('M', 0, 0)
    go('L', wide, 0)
    go('L', wide, high)
    go('L', 0, high)
    path.push('Z')
    paint({ fill: true })
    look = held
  }

  /** Each gets the numbers that stand before it. */
  const COMMANDS: Record<string, (...numbers: number[]) => unknown> = {
    m: (x, y) => go('M', x, y),
    l: (x, y) => go('L', x, y),
    c: (...points) => go('C', ...points),
    h: () => !start && path.push('Z'),
    re(x, y, wide, high) {
      go('M', x, y)
      go('L', x + wide, y)
      go('L', x + wide, y + high)
      go('L', x, y + high)
      path.push('Z')
    },
    S: () => paint({ stroke: true }),
    f: () => paint({ fill: true }),
    'f*': () => paint({ fill: true, evenOdd: true }),
    B: () => paint({ fill: true, stroke: true }),
    'B*': () => paint({ fill: true, stroke: true, evenOdd: true }),
    n: () => paint({}),
    W: () => {
      clipRule = 'W'
    },
    'W*': () => {
      clipRule = 'W*'
    },

    q() {
      scopes.push([matrix, look])
      look = { ...look }
    },
    Q() {
      if (scopes.length > (frames.at(-1)?.depth ?? 0)) [matrix, look] = scopes.pop()!
    },
    cm: (a, b, c, d, e, f) => {
      matrix = multiply(matrix, [a, b, c, d, e, f])
    },
    hide: () => {
      look.isHidden = true
    },
    end() {
      const frame = frames.pop()
      if (!frame) return
      ;({ text, matrix, look } = frame)
      scopes.length = frame.depth
      frame.close?.()
    },
  }

  function draw(words: readonly string[], x = 0, y = 0, base: Matrix = IDENTITY) {
    const held: string[] = []
    let nested = 0
    const numbers = () => held.splice(0).map(Number)
    /** Those that need more than numbers, or the place on the page. */
    const here: Record<string, () => unknown> = {
      d() {
        const all = held.splice(0)
        const end = all.indexOf(']')
        const dash = all.slice(1, end).map(Number)
        look.dash = dash.some((length) => length > 0) ? dash : []
        look.dashStart = Number(all[end + 1])
      },
      tile: () => tile(held.splice(0), base),
      sh: () => shade(held.splice(0)),
      pic() {
        enter()
        matrix = multiply(text, [1, 0, 0, -1, x, y])
        look = { ...FRESH, clip: look.clip, mask: look.mask, isHidden: look.isHidden }
      },
      box() {
        enter()
        text = multiply(matrix, [1, 0, 0, -1, -x, y])
      },
      turn() {
        const [angle, wide, high] = numbers()
        enter()
        text = multiply(text, move(x, y), turned(angle, wide, high), move(-x, -y))
      },
      group() {
        enter(marks.group(look))
        look = { ...look, fillOpacity: 1, lineOpacity: 1, clip: '', mask: '' }
      },
      mask() {
        const [a, b, c, d, e, f] = numbers()
        const [close, masked] = [marks.mask(), look]
        enter(() => {
          masked.mask = close()
        })
        matrix = multiply(matrix, [a, b, c, d, e, f])
        look = { ...FRESH, stroke: '#ffffff', fill: '#ffffff' }
      },
      lacks: () => lacks.add(held.splice(0).join(' ')),
    }
    for (const word of words) {
      if (word === '<<') nested++
      if (word === '>>') nested--
      const isOf = (commands: object) => !nested && Object.hasOwn(commands, word)
      if (isOf(PARTS)) look[PARTS[word]] = numbers()[0]
      else if (isOf(INKS)) {
        const [part, model] = INKS[word]
        look[part] = COLOURS[model](...numbers())
      } else if (isOf(COMMANDS)) COMMANDS[word](...numbers())
      else if (isOf(here)) here[word]()
      else if (held.length < MOST_WORDS) held.push(word)
    }
  }

  return {
    lacks,
    letter(outline: Outline, fontSize: number, x: number, y: number) {
      const m = multiply(text, [fontSize / 1000, 0, 0, -fontSize / 1000, x, y])
      if (!look.isHidden)
        marks.letter(outline.map(([op, ...points]) => op + pointsAt(m, points)).join(''), inks.at(-1)!, look)
    },
    rule(x: number, y: number, width: number, height: number) {
      const corners = [x, y, x + width, y, x + width, y - height, x, y - height]
      const [a, b, c, d] = [0, 2, 4, 6].map((i) => pointAt(text, corners[i], corners[i + 1]))
      if (!look.isHidden) marks.letter(`M${a}L${b} ${c} ${d}Z`, inks.at(-1)!, look)
    },
    special(words: string, x: number, y: number) {
      const paper = /^papersize=([\d.]+)pt,([\d.]+)pt/.exec(words)
      if (words.startsWith('fig:'))
        draw(words.slice(4).trim().split(/\s+/), x, y, [1, 0, 0, -1, 0, size.height])
      else if (paper) size = { width: Number(paper[1]), height: Number(paper[2]) }
      else if (words.startsWith('color push')) inks.push(readColour(words.slice(10)) ?? inks.at(-1)!)
      else if (words.startsWith('color pop') && inks.length > 1) inks.pop()
    },
    svg: () => marks.svg(size.width, size.height),
  }
}
