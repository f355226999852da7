import { joinLatex } from '../../editor/math/latexText'
import { Reader } from './reader'
import type { Macro, Macros } from './state'

/** The text of a macro with what it is given in its places. */
function filled({ body, parameters }: Macro, values: readonly string[]): string {
  if (!parameters) return body
  const parts = body.split(/#([1-9])/)
  return parts.reduce((text, part, i) => joinLatex(text, i % 2 ? (values[Number(part) - 1] ?? '') : part))
}

/** A macro as it is used here, with its arguments put in; `missing` ends the reading of more of them. */
export function applyMacro(macro: Macro, reader: Reader, argument: () => string | null): string {
  const values: string[] = []
  if (macro.usual !== undefined) values.push(reader.option() ?? macro.usual)
  while (values.length < macro.parameters) {
    const value = argument()
    if (value === null) break
    values.push(value)
  }
  let meaning = filled(macro, values)
  // "\newcommand{\dam}{\textbf}": what the last command needs stands behind this one.
  if (BARE.test(meaning))
    for (let group = reader.group(); group !== null; group = reader.group()) meaning += `{${group}}`
  return meaning
}

const BARE = /\\[a-zA-Z@]+\s*$/
const ALIAS = /^\s*(\\[a-zA-Z@]+)\s*$/

/** What a command means here; one that is just another name for a second means the same. */
export function findMacro(name: string, macros: Macros, known?: Macros): Macro | undefined {
  let macro = macros.get(name) ?? known?.get(name)
  for (let i = 0; i < 10 && macro; i++) {
    const [, other] = ALIAS.exec(macro.body) ?? []
    const next = other && (macros.get(other) ?? known?.get(other))
    if (!next) break
    macro = next
  }
  return macro
}

const DEEPEST = 20
/** Macros that call each other twice would fill the memory. */
const LONGEST = 50_000

/** A formula in commands that everyone knows: it leaves this document, its macros don't. */
export function expandFormula(latex: string, macros: Macros, known: Macros): string {
  let room = LONGEST
  const expand = (source: string, depth: number): string => {
    if (!source.includes('\\') || depth > DEEPEST) return source
    const reader = new Reader(source)
    let out = ''
    while (!reader.isAtEnd) {
      const plain = reader.take(/[^\\]+/y)
      if (plain) {
        out = joinLatex(out, plain[0])
        continue
      }
      const token = reader.take(/\\(?:[a-zA-Z@]+|.|$)/sy)![0]
      const macro = findMacro(token, macros, known)
      if (!macro || room < 0) {
        out += token
        continue
      }
      const meaning = expand(
        applyMacro(macro, reader, () => reader.argument()),
        depth + 1,
      )
      room -= meaning.length + 1
      // What stands for one sign stays one: "x^\R".
      out = /[_^]\s*$/.test(out) ? `${out}{${meaning}}` : joinLatex(out, meaning)
    }
    return out
  }
  return expand(latex, 0)
}
