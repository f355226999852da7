import { type CharacterAtom, type EquationAtom, inexpressible } from './equationAtom'

const NEGATION = '\u0338'

const isCharacter = (atom: EquationAtom | undefined, texts: string): boolean =>
  atom?.kind === 'ch' && atom.text.length === 1 && texts.includes(atom.text)

/**
 * LaTeX writes a formula as a row of symbols; equation objects want to know what belongs together: the stroke and
 * its relation, the operator and what it applies to, the brackets around something tall. Changes the list in place.
 */
export function groupAtoms(atoms: EquationAtom[]): EquationAtom[] {
  joinNegations(atoms)
  fillOperators(atoms)
  joinFences(atoms)
  return atoms
}

function joinNegations(atoms: EquationAtom[]): void {
  for (let i = atoms.length - 1; i >= 0; i--) {
    if (!isCharacter(atoms[i], NEGATION)) continue
    const next = atoms[i + 1]
    const negated = next?.kind === 'ch' ? (next.text + NEGATION).normalize('NFC') : ''
    if (negated.length !== 1) inexpressible('this negation')
    atoms.splice(i, 2, { ...(next as CharacterAtom), text: negated, class: 'rel' })
  }
}

/** From the last to the first, so that of two operators in a row each gets its own part; brackets around one end it. */
function fillOperators(atoms: EquationAtom[]): void {
  for (let i = atoms.length - 1; i >= 0; i--) {
    const atom = atoms[i]
    if ((atom.kind !== 'int' && atom.kind !== 'bigop') || atom.body.length) continue
    const end = atom.kind === 'int' ? integrandEnd(atoms, i + 1) : summandEnd(atoms, i + 1)
    atom.body = atoms.splice(i + 1, end - i - 1)
  }
}

const isRelation = (atom: EquationAtom): boolean =>
  atom.kind === 'arrow' || (atom.kind === 'ch' && atom.class === 'rel')

function integrandEnd(atoms: EquationAtom[], start: number): number {
  let depth = 0
  let end = start
  for (; end < atoms.length; end++) {
    if (isCharacter(atoms[end], '([')) depth++
    if (isCharacter(atoms[end], ')]')) depth--
    if (depth < 0 || (depth === 0 && (isRelation(atoms[end]) || isDifferential(atoms, end)))) break
  }
  while (end > start && atoms[end - 1].kind === 'sp') end--
  return end
}

function isDifferential(atoms: EquationAtom[], i: number): boolean {
  const variable = atoms[i + 1]
  return isCharacter(atoms[i], 'd') && variable?.kind === 'ch' && /^[A-Za-zθφ]$/.test(variable.text)
}

function summandEnd(atoms: EquationAtom[], start: number): number {
  let depth = 0
  let end = start
  for (; end < atoms.length; end++) {
    const atom = atoms[end]
    if (isRelation(atom) || (depth === 0 && atom.kind === 'ch' && atom.class === 'bin')) break
    if (isCharacter(atom, '(')) depth++
    if (isCharacter(atom, ')') && --depth < 0) break
  }
  return end
}

const BRACKETS: Record<string, string> = { '(': ')', '[': ']', '{': '}' }

function joinFences(atoms: EquationAtom[]): void {
  for (let i = 0; i < atoms.length; i++) {
    const atom = atoms[i]
    if (atom.kind !== 'ch' || atom.class === 'text' || !BRACKETS[atom.text]) continue
    const left = atom.text
    const right = BRACKETS[left]
    let depth = 1
    let end = i + 1
    for (; end < atoms.length; end++) {
      if (isCharacter(atoms[end], left)) depth++
      if (isCharacter(atoms[end], right) && --depth === 0) break
    }
    const body = atoms.slice(i + 1, end)
    if (end < atoms.length && isTall(body)) atoms.splice(i, end - i + 1, { kind: 'fence', left, right, body })
  }
}

/** Whether brackets around these have to grow. */
const isTall = (atoms: EquationAtom[]): boolean =>
  atoms.some((atom) => {
    if (atom.kind === 'root') return isTall(atom.radicand)
    if (atom.kind === 'fence') return isTall(atom.body)
    return /^(frac|pile|mat|bigop|int)$/.test(atom.kind)
  })
