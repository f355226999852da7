import { TextSelection } from '@tiptap/pm/state'
import { expect, test } from 'vitest'
import type { ScreenArgs } from '../screenArgs'
import { SCREENS } from '../screens'
import { testApp } from '../testApp'
import { science } from './science'

test.each([
  'Fe + HCl -&gt; FeCl2 + H2',
  '<span data-type="mathInline" data-latex="\\ce{Fe + HCl ->[$t^\\circ$] FeCl2 + H2}"></span>',
])('an equation that is selected in the text gives way to the balanced one: %s', (equation) => {
  const app = testApp(`<p>Cho ${equation}</p>`)
  const { state, view } = app.editor
  view.dispatch(
    state.tr.setSelection(TextSelection.create(state.doc, 5, state.doc.firstChild!.content.size + 1)),
  )
  science.equation.run(app)
  const { args } = app.state.get().screens.at(-1)!
  expect(args).toEqual({ tab: 'pthh', equation: 'Fe + HCl -> FeCl2 + H2' })
  const { onMath } = SCREENS.khtnLib.props(app, () => {}, args as ScreenArgs['khtnLib']) as {
    onMath: (latex: string) => void
  }
  onMath('\\ce{Fe + 2HCl -> FeCl2 + H2}')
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
