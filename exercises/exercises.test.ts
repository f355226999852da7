import { beforeAll, describe, expect, test } from 'vitest'
import { configOf } from './lessonModule'
import { MODULES } from './modules'
import { page } from './page'
import { choice } from './questions'
import { ANSWERS } from './testing/answers'
import { Measured } from './testing/measure'
import { calculatorFormat, describingKit, formulas, near, plain, value } from './testing/read'

const SEEDS = Array.from({ length: 200 }, (_, i) => 1000 + i * 10_007_933)

beforeAll(() => {
  page.PEMBRA_EXAM_FMT = calculatorFormat
  page.PEMBRA_THCS_SVG = describingKit
})

/** Steps such as "2 · (3 + 4) = 14 = 15" whose sides differ. */
const wrongSteps = (solution: string): string[] =>
  formulas(solution).filter((formula) => {
    const sides = formula.split(/[=⇒]/).map((side) => value(side.trim()))
    const known = sides.filter((side) => !Number.isNaN(side))
    return known.length === sides.length && known.some((side) => !near(side, known[0]))
  })

const CASES = MODULES.flatMap((module) =>
  ([1, 2, 3, 4] as const).flatMap((part) =>
    module[part] ? [{ module, part, key: `${module.id} ${part}` }] : [],
  ),
)

describe('each answer is worked out a second time, for 200 seeds', () => {
  test.each(CASES)('$key', ({ module, part, key }) => {
    const isRight = ANSWERS[key]
    const faults: string[] = []
    for (const seed of SEEDS) {
      for (const question of configOf(module)[`genPart${part}`]!(seed)) {
        const asked = plain(question.q ?? question.stem ?? '')
        const figure = new Measured(JSON.parse(question.svgCenter ?? '{}'))
        const tell = (what: string) => faults.push(`${seed}: ${asked} ${what}`)
        const answers = question.options?.map((text, i) => ({ text, isTrue: !i })) ??
          question.items ?? [{ text: question.ans!, isTrue: true }]
        for (const { text, isTrue } of answers)
          if (isRight(asked, plain(text), figure) !== isTrue)
            tell(`${isTrue ? 'not' : 'also'} ${plain(text)}`)
        if (question.options && new Set(question.options).size !== 4) tell(String(question.options))
        for (const lie of figure.lies()) tell(`drawn wrong: ${lie}`)
        for (const step of wrongSteps(plain(question.solution ?? ''))) tell(`wrong step: ${step}`)
      }
    }
    expect(faults.slice(0, 5)).toEqual([])
  })
})

test.each([
  ['12 cm', ['12 cm', '15 cm'], ['12 cm', '15 cm', '13 cm', '11 cm']],
  [0, [], ['0', '1', '2', '3']],
  [-1, [1], ['&minus;1', '1', '&minus;2', '&minus;3']],
  ['x<sup id="9">2</sup>', [], [2, 3, 1, 4].map((n) => `x<sup id="9">${n}</sup>`)],
])('%s gets wrong options beside it where some are missing', (right, wrong, options) => {
  expect(choice('', right, wrong, { level: 'de' }).options).toEqual(options)
})

test('stored papers find their questions again: a seed always gives the same numbers', () => {
  const module = MODULES.find(({ id }) => id === 'thcs6_hk1_b12_boi_chung_nho_nhat')!
  const [question] = configOf(module).genPart4!(1_987_654_321)
  expect(plain(question.q!)).toContain(
    'hàng 6, hàng 8, hàng 10 đều thừa 5 em. Biết số học sinh trong khoảng từ 171 đến 333',
  )
})
