import { pressKeys } from '../../common/heldKeys'
import { loadQuickFormula } from '../../editor/math/loadQuickFormula'
import type { FunctionFigure } from '../../figures/functionModel'
import type { FigureModel, FigureNodeType, SolidModel } from '../../figures/types'
import { type App, openScreen } from '../app'
import type { FigureToEdit } from '../screenArgs'
import { NEW_FIGURE, placeFigure } from '../text/figures'
import { insertWithBlank, placeFormula } from '../text/formulas'
import { insertDrawing } from '../text/pictures'
import { type Screens, screen } from './screen'

/** What the dialog of a figure gets; what it makes goes into the text. */
const dialogOf = <Model>(app: App, close: () => void, figure: FigureToEdit, type: FigureNodeType) => ({
  source: figure.source,
  model: figure.model as Model | null,
  onSubmit(model: Model, source: string) {
    close()
    placeFigure(app.editor, figure, type, model, source)
  },
  onCancel: close,
})

export const drawingScreens = {
  quickFormula: screen(loadQuickFormula, (app, close, formula) => ({
    x: formula.x,
    y: formula.y,
    initialLatex: formula.latex,
    isEdit: formula.pos !== null,
    template: formula.template,
    typed: formula.typed,
    onSubmit(latex, typed) {
      close()
      placeFormula(app.editor, { ...formula, typed }, latex, false)
    },
    onWords(keys) {
      close()
      app.editor.view.focus()
      pressKeys(keys)
    },
    onCancel: close,
    onExpand(latex) {
      close()
      openScreen(app, 'formula', { ...formula, latex, template: undefined, typed: undefined })
    },
  })),
  formula: screen(
    () => import('../../editor/math/FormulaDialog'),
    (app, close, formula) => ({
      initialLatex: formula.latex,
      initialDisplay: formula.display,
      isEdit: formula.pos !== null,
      template: formula.template,
      onSubmit(latex, display) {
        close()
        placeFormula(app.editor, formula, latex, display)
      },
      onCancel: close,
    }),
  ),
  function: screen(
    () => import('../../figures/dialogs/FunctionDialog'),
    (app, close, figure) => ({
      mode: figure.mode,
      ...dialogOf<FunctionFigure>(app, close, figure, figure.mode === 'graph' ? 'graph' : 'variationTable'),
    }),
  ),
  solid: screen(
    () => import('../../figures/dialogs/SolidDialog'),
    (app, close, figure) => dialogOf<SolidModel>(app, close, figure, 'solid'),
  ),
  figure: screen(
    () => import('../../figures/dialogs/FigureDialog'),
    (app, close, figure) => ({
      kind: figure.kind,
      ...dialogOf<FigureModel>(app, close, figure, 'figure'),
    }),
  ),
  khtnLib: screen(
    () => import('../../science/toolbox/KhtnLib'),
    (app, close, { pos, ...start }) => ({
      ...start,
      onMath(latex) {
        close()
        if (pos !== undefined && latex.startsWith('\\ce{'))
          app.editor.commands.setTextSelection({ from: pos, to: pos + 1 })
        insertWithBlank(app.editor, latex)
      },
      onImage(source, width) {
        close()
        insertDrawing(app.editor, source, width)
      },
      onClose: close,
    }),
  ),
  library: screen(
    () => import('../../figures/dialogs/PatternLibrary'),
    (app, close) => ({
      onInsert({ type, data, source }) {
        close()
        placeFigure(app.editor, NEW_FIGURE, type, data, source)
      },
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
