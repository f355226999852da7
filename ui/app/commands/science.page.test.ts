import { undo } from '@tiptap/pm/history'
import { TextSelection } from '@tiptap/pm/state'
import { expect, test } from 'vitest'
import type { Inserting } from '../../science/toolbox/inserting'
import type { KhtnStart } from '../../science/toolbox/KhtnLib'
import type { App } from '../app'
import type { ScreenArgs } from '../screenArgs'
import { SCREENS } from '../screens'
import { testApp } from '../testApp'
import { openQuickFormula } from '../text/formulas'
import { science } from './science'

const dialogOf = (app: App) =>
  SCREENS.khtnLib.props(
    app,
    () => {},
    app.state.get().screens.at(-1)!.args as ScreenArgs['khtnLib'],
  ) as Inserting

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
  dialogOf(app).onMath('\\ce{Fe + 2HCl -> FeCl2 + H2}')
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
    { id: 'khtnLib', args: { tab: 'pthh', equation: 'KClO3 -> KCl + O2', condition: '\\text{xt}', pos: 5 } },
  ])
  dialogOf(app).onMath('\\ce{2KClO3 -> 2KCl + 3O2}')
  expect(app.editor.getJSON().content).toMatchObject([
    { content: [{}, { attrs: { latex: '\\ce{2KClO3 -> 2KCl + 3O2}' } }, { text: '.' }] },
  ])
})

test.each([
  ['A. ', [{ text: 'A. ' }, { type: 'inlineImage', attrs: { wMm: 26.5, hMm: 13.2, va: -5.6 } }]],
  ['Hình vẽ', [{ text: 'Hình vẽ' }]],
])('a drawing stands beside the letter of a choice, and below other words: %s', (text, content) => {
  const app = testApp(`<p>${text}</p>`)
  app.editor.commands.focus('end')
  science.structure.run(app)
  const svg = btoa('<svg viewBox="0 0 200 100"/>')
  dialogOf(app).onImage(`data:image/svg+xml;base64,${svg}`, 100)
  expect(app.editor.getJSON().content[0]).toMatchObject({ content })
})

test('a substance gets its numbers lowered, one undo takes that back, and the next line stands level', () => {
  const app = testApp('<p></p>')
  const { view } = app.editor
  const press = (key: string) => {
    const { from } = view.state.selection
    const write = () => view.state.tr.insertText(key)
    if (!view.someProp('handleTextInput', (handle) => handle(view, from, from, key, write)))
      view.dispatch(write())
  }
  for (const key of 'Cho H2SO4 ') press(key)
  expect(app.editor.getHTML()).toBe('<p>Cho H<sub>2</sub>SO<sub>4</sub> </p>')
  undo(view.state, view.dispatch)
  expect(app.editor.getHTML()).toBe('<p>Cho H2SO4 </p>')
  for (const key of 'KNO3') press(key)
  view.someProp('handleKeyDown', (handle) => handle(view, new KeyboardEvent('keydown', { key: 'Enter' })))
  press('a')
  expect(app.editor.getHTML()).toBe('<p>Cho H2SO4 KNO<sub>3</sub></p><p>a</p>')
})
