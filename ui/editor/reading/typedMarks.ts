import { textOf } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import type { Choice } from './choices'
import { type Cut, type Typed, withoutCuts } from './cuts'
import type { Habits } from './habits'
import { outstanding } from './looks'
import { isKnownMark, saysTrue, type Traits } from './traits'

const FAMILIES = ['before', 'start', 'end', 'verdict']

/** The longest of a choice's traits of one family that tells something. */
const telling = (traits: Traits, family: string, tells: (name: string) => boolean): string | undefined =>
  [...traits.keys()]
    .filter((name) => name.startsWith(`${family} `) && tells(name))
    .reduce<string | undefined>((best, name) => (name.length > (best?.length ?? 0) ? name : best), undefined)

/** Whether the question speaks of a sign: "…của Nam Bộ*" has a note below, "loài trong Sách đỏ (★)" a meaning. */
function isSpokenOf(nodes: readonly EditorNode[], names: readonly string[], cuts: readonly Cut[]): boolean {
  const bare = (word: string) => word.replace(/^[\s("“]+|[\s.,;:?!)"”]+$/g, '').replaceAll('←', '→')
  const signs = names.flatMap((name) =>
    /\p{L}/u.test(name.replace(/^\S+ /, '')) ? [] : bare(name.replace(/^\S+ /, '')),
  )
  if (!signs.length) return false
  const [first, ...others] = withoutCuts(nodes, cuts).map((node) => textOf([node]))
  // "Câu 5*" is a hard one.
  const words = [first.replace(/^\s*(?:\p{L}+\s*)?\d+\S*/u, ''), ...others].join(' ').split(/\s+/).map(bare)
  return words.some((word) => signs.some((sign) => sign && (word.startsWith(sign) || word.endsWith(sign))))
}

/** The signs and words beside the choices that tell the right one though no other question has them. */
export function typedBeside(
  nodes: readonly EditorNode[],
  choices: readonly Choice[],
  traits: readonly Traits[],
): Typed {
  const typed: Typed = { answers: [], cuts: [] }
  for (const family of FAMILIES) {
    const names = traits.map((own) => telling(own, family, (name) => isKnownMark(name)))
    // What most choices have is a bullet.
    const areTrue =
      family === 'before'
        ? names.map((_, i) => outstanding(names.map((name) => name ?? '')).includes(i))
        : names.map((name) => name !== undefined && saysTrue(name) !== false)
    if (!areTrue.includes(true) || !areTrue.includes(false)) continue
    const said = names.filter((name) => name !== undefined)
    const cuts = names.flatMap((name, i) => (name ? (traits[i].get(name) ?? []) : []))
    if (family !== 'before' && isSpokenOf(nodes, said, cuts)) continue
    typed.cuts.push(...cuts)
    typed.answers.push(...choices.flatMap(({ letter }, i) => (areTrue[i] ? letter : [])))
  }
  return typed
}

const toMarks = (are: readonly boolean[]) => are.map((is) => (is ? 'Đ' : 'S')).join('')

const JUDGED = /^end (?:[-–—=]+>|[→⇒]) ?(?:đúng|sai)[.;,]?$/u

/** "→ Sai" is never a part of its statement, however the other questions are marked. Only all of them tell the key. */
export function judgedByArrows(traits: readonly Traits[]): Typed {
  const names = traits.map((own) => [...own.keys()].find((name) => JUDGED.test(name)))
  const said = names.flatMap((name) => (name ? [saysTrue(name) === true] : []))
  return {
    answers: said.length && said.length === traits.length ? [toMarks(said)] : [],
    cuts: names.flatMap((name, i) => (name ? traits[i].get(name)! : [])),
  }
}

/** What the paper's own way of marking says of a question. */
export function habitual(
  type: QuestionType,
  choices: readonly Choice[],
  traits: readonly Traits[],
  habits: Habits,
): Typed {
  const typed: Typed = { answers: [], cuts: [] }
  if (!habits.size) return typed
  for (const [name, isRight] of habits) {
    const have = traits.map((own) => own.has(name))
    const areTrue = have.map((has) => has === isRight)
    if (isRight === null || !have.includes(true)) continue
    if (type === 'ds') typed.answers.push(toMarks(areTrue))
    else if (areTrue.filter(Boolean).length === 1) typed.answers.push(choices[areTrue.indexOf(true)].letter)
  }
  for (const own of traits)
    for (const family of FAMILIES)
      typed.cuts.push(...(own.get(telling(own, family, (name) => habits.has(name)) ?? '') ?? []))
  return typed
}
