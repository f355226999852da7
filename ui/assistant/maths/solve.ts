import { anyOf, foldVietnamese } from '../../common/vietnamese'
import type { AssistantCard } from '../card'
import { solveArithmetic } from './arithmetic'
import { solveCounting } from './counting'
import { solveDerivative, solveExtrema, solveMaxMin } from './functions'
import { solveIntegral } from './integral'
import { solveLimit } from './limit'
import { LONGEST_PROBLEM } from './read'
import { solveRelation } from './relation'
import { solveLinearSystem } from './system'

interface Skill {
  /** Told by the text without marks. */
  isFor(plain: string): boolean
  solve(text: string): AssistantCard | null
}

const has = (words: RegExp) => (plain: string) => words.test(plain)

/** The first that a text belongs to and that gives an answer has it. */
const SKILLS: readonly Skill[] = [
  { isFor: has(/he phuong trinh|giai he|hpt|=.*[;,\n].*=|= .* va .*=/s), solve: solveLinearSystem },
  { isFor: has(/tich phan|∫|\\int/), solve: solveIntegral },
  { isFor: has(/gioi han|\blim(?![a-z])/), solve: solveLimit },
  { isFor: has(/lon nhat|nho nhat|\bgtln\b|\bgtnn\b/), solve: solveMaxMin },
  { isFor: has(/cuc (?:tri|dai|tieu)/), solve: solveExtrema },
  { isFor: has(/dao ham/), solve: solveDerivative },
  { isFor: has(/to hop|chinh hop|cach (?:chon|lay)|giai thua|!|^(?:tinh )?[ca] ?\(/), solve: solveCounting },
  { isFor: has(/[=<>≤≥].*[^\s?]|nghiem cua/s), solve: solveRelation },
  { isFor: has(/\d/), solve: solveArithmetic },
]

/** "Câu 2.", "3)": what stands before a problem in the paper that it was copied from. */
const NUMBER = new RegExp(
  String.raw`^\s*(?:${anyOf('câu, bài')}\s*\d+\s*[.:)/]?|\d{1,2}[.)](?=\s)|[a-h]\))\s*(?=\S)`,
  'iu',
)

/** "Giải bài này: …" */
const THIS = new RegExp(String.raw`\s${anyOf('bài này, bài toán này, câu này')}\s*:?(?=\s)`, 'iu')
const EQUATION_THIS = new RegExp(String.raw`(?<=${anyOf('phương trình')}\s)${anyOf('này')}\s*:?(?=\s)`, 'iu')

/** "… có mấy nghiệm", "… thì x bằng bao nhiêu?", "… đạt cực đại tại đâu" */
const ASKING = anyOf(
  'thì x, nghiệm x, tìm x, thì, có, là, bằng, mấy, bao nhiêu, nghiệm, điểm, đạt, cực trị, cực đại, cực tiểu, tại, khi, đâu, nào, gì, không',
)
const QUESTION = new RegExp(String.raw`(?:[\s,]+(?:${ASKING}|ạ|vậy|nhỉ)(?!\p{L}))+[\s?.]*$`, 'iu')
const EQUALS = new RegExp(String.raw`\s${anyOf('bằng')}\s+(?=[-\dx(])`, 'iu')

/** A school problem with its answer; null for any other text, and for what can't be solved for sure. */
export function solve(typed: string): AssistantCard | null {
  if (typed.length > LONGEST_PROBLEM) return null
  const problem = typed.replace(NUMBER, '').replace(THIS, '').replace(EQUATION_THIS, '')
  const asked = problem.replace(QUESTION, '')
  // "x nhân 3 bằng 12"
  const text = /[=<>≤≥]/.test(asked) ? asked : asked.replace(EQUALS, ' = ')
  const plain = foldVietnamese(problem === asked ? text : problem)
  for (const skill of SKILLS) {
    if (!skill.isFor(plain)) continue
    try {
      const card = skill.solve(text)
      if (card) return card
    } catch {
      // Not read or not solved: another skill may know the text.
    }
  }
  return null
}
