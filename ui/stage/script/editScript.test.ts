import { expect, test } from 'vitest'
import { attachSimToQuestion, editScriptStep } from './editScript'
import type { LessonScript, LessonStep } from './types'

const scriptOf = (steps: LessonStep[]): LessonScript => ({
  title: '',
  intro: [{ say: 'Chào' }],
  qs: [{ q: 1, title: '', steps }],
  outro: [],
})
const river: LessonStep['model'] = { type: 'river', p: {} }

test('steps are changed, added and removed, and an emptied field is gone', () => {
  const script = scriptOf([{ say: 'a', write: 'x' }])
  expect(editScriptStep(script, 0, 0, { write: '' }).qs[0].steps).toEqual([{ say: 'a' }])
  expect(editScriptStep(script, 0, 0, { say: '' }).qs[0].steps).toEqual([{ say: '', write: 'x' }])
  expect(editScriptStep(script, 'outro', 0, { emo: 'happy' }).outro).toEqual([{ say: '', emo: 'happy' }])
  expect(editScriptStep(script, 'intro', 0, null).intro).toEqual([])
  expect(script.qs[0].steps).toEqual([{ say: 'a', write: 'x' }])
})

test.each<[string, LessonStep[], string]>([
  ['behind the model', [{ say: 'a' }, { say: 'b', model: river }, { say: 'c' }], 'a b * c'],
  ['behind the first step', [{ say: 'a' }, { say: 'b' }], 'a * b'],
  ['alone', [], '*'],
  ['in place of another', [{ say: 'old', sim: { id: 'old', title: '', sec: 9 } }, { say: 'a' }], 'a *'],
])('a simulation comes %s', (_where, steps, order) => {
  const script = attachSimToQuestion(scriptOf(steps), 0, { id: 'x', title: 'Hộp' })
  expect(script.qs[0].steps.map(({ say, sim }) => (sim ? '*' : say)).join(' ')).toBe(order)
  expect(attachSimToQuestion(script, 0, null).qs[0].steps.every(({ sim }) => !sim)).toBe(true)
})
