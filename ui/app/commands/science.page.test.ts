import { TextSelection } from '@tiptap/pm/state'
import { expect, test } from 'vitest'
import type { KhtnStart } from '../../science/toolbox/KhtnLib'
import type { App } from '../app'
import type { ScreenArgs } from '../screenArgs'
import { SCREENS } from '../screens'
import { testApp } from '../testApp'
import { openQuickFormula } from '../text/formulas'
import { science } from './science'

const onMath = (app: App, latex: string) => {
  const { args } = app.state.get().screens.at(-1)!
  const dialog = SCREENS.khtnLib.props(app, () => {}, args as ScreenArgs['khtnLib'])
  ;(dialog as { onMath: (latex: string) => void }).onMath(latex)
}

test.each([
  ['Fe + HCl -&gt; FeCl2 + H2', undefined],
  [
    '<span data-type="mathInline" data-latex="\\ce{Fe + HCl ->[$t^\\circ$] FeCl2 + H2}"></span>',
    '$t^\\circ$',
  ],
  [
    '<span data-type="mathInline" data-latex="\\mathrm{Fe}+\\mathrm{HCl}\\xrightarrow{t^\\circ}\\mathrm{FeCl}_{2}+\\mathrm{H}_{2}"></span>',
    '$t^\\circ$',
  ],
])('an equation that is selected in the text gives way to the balanced one: %s', (equation, condition) => {
  const app = testApp(`<p>Cho ${equation}</p>`)
  const { state, view } = app.editor
  view.dispatch(
    state.tr.setSelection(TextSelection.create(state.doc, 5, state.doc.firstChild!.content.size + 1)),
  )
  science.equation.run(app)
  const { args } = app.state.get().screens.at(-1)!
  const { equation: typed, condition: above } = args as KhtnStart
  expect([typed, above || undefined]).toEqual(['Fe + HCl -> FeCl2 + H2', condition])
  onMath(app, '\\ce{Fe + 2HCl -> FeCl2 + H2}')
  expect(app.editor.getJSON().content).toMatchObject([
    {
      content: [
        { text: 'Cho ' },
        { type: 'mathInline', attrs: { latex: '\\ce{Fe + 2HCl -> FeCl2 + H2}' } },
        { text: ' ' },
      ],
    },
  ])
})

test('an equation that is edited keeps its place, its condition and the full stop behind it', () => {
  const app = testApp(
    '<p>Cho <span data-type="mathInline" data-latex="\\ce{KClO3 ->[\\text{xt}] KCl + O2}"></span>.</p>',
  )
  openQuickFormula(app, undefined, 5)
  expect(app.state.get().screens).toEqual([
    { id: 'khtnLib', args: { tab: 'pthh', equation: 'KClO3 -> KCl + O2', condition: '\\text{xt}' } },
  ])
  onMath(app, '\\ce{2KClO3 -> 2KCl + 3O2}')
  expect(app.editor.getJSON().content).toMatchObject([
    { content: [{}, { attrs: { latex: '\\ce{2KClO3 -> 2KCl + 3O2}' } }, { text: '.' }] },
  ])
})
