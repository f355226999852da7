import { type ComponentType, type LazyExoticComponent, lazy } from 'react'
import { serializeMathDoc } from '../editor/document/mathDoc'
import { loadQuickFormula } from '../editor/math/loadQuickFormula'
import { readWatermark, writeWatermark } from '../editor/page/watermark'
import type { FunctionFigure } from '../figures/functionModel'
import type { FigureModel, SolidModel } from '../figures/types'
import { type App, openScreen } from './app'
import { chooseAndOpen, docTitle, loadEmptyDocument, savePlainly, storedDocument } from './documents'
import { examSetSaved } from './examSet'
import { NEW_FIGURE, placeFigure } from './figures'
import { placeFormula } from './formulas'
import { chooseRole } from './home'
import type { ScreenArgs, ScreenId } from './screenArgs'
import { loadTemplate } from './templates'

interface Screen<Args> {
  component: LazyExoticComponent<ComponentType<object>>
  props: (app: App, close: () => void, args: Args) => object
}

const screen = <Props extends object, Args>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  props: (app: App, close: () => void, args: Args) => Props,
): Screen<Args> => ({ component: lazy(load) as unknown as Screen<Args>['component'], props })

/** From a start screen to a document that exists already. */
const openInstead = (app: App, close: () => void) => async () => {
  if (await chooseAndOpen(app)) close()
}

/** Every screen and dialog of the program: how it is loaded, and what it gets. */
export const SCREENS: { [Id in ScreenId]: Screen<ScreenArgs[Id]> } = {
  newDocument: screen(
    () => import('../exams/NewDocumentDialog'),
    (app, close) => ({
      onCancel: close,
      onOpen: openInstead(app, close),
      onCreate(template, params) {
        close()
        loadTemplate(app, template.build(params), template.page)
      },
    }),
  ),
  examSet: screen(
    () => import('../exams/SaveExamSet'),
    (app, close, { codes }) => ({
      editor: app.editor,
      page: app.state.get().page,
      title: docTitle(app),
      original: () => serializeMathDoc(storedDocument(app, 'Đề gốc')),
      preset: codes ? { variants: 1, codesPer: 4, shuffleQ: true } : undefined,
      onPlainSave: () => savePlainly(app),
      onDone: (saved) => examSetSaved(app, saved),
      onClose: close,
    }),
  ),
  quickFormula: screen(loadQuickFormula, (app, close, formula) => ({
    x: formula.x,
    y: formula.y,
    initialLatex: formula.latex,
    isEdit: formula.pos !== null,
    template: formula.template,
    onSubmit(latex) {
      close()
      placeFormula(app.editor, formula, latex, false)
    },
    onCancel: close,
    onExpand(latex) {
      close()
      openScreen(app, 'formula', { ...formula, latex, template: undefined })
    },
  })),
  formula: screen(
    () => import('../editor/math/FormulaDialog'),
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
    () => import('../figures/dialogs/FunctionDialog'),
    (app, close, figure) => ({
      mode: figure.mode,
      source: figure.source,
      model: figure.model as FunctionFigure | null,
      onSubmit(model, source) {
        close()
        placeFigure(app.editor, figure, figure.mode === 'graph' ? 'graph' : 'variationTable', model, source)
      },
      onCancel: close,
    }),
  ),
  solid: screen(
    () => import('../figures/dialogs/SolidDialog'),
    (app, close, figure) => ({
      source: figure.source,
      model: figure.model as SolidModel | null,
      onSubmit(model, source) {
        close()
        placeFigure(app.editor, figure, 'solid', model, source)
      },
      onCancel: close,
    }),
  ),
  figure: screen(
    () => import('../figures/dialogs/FigureDialog'),
    (app, close, figure) => ({
      kind: figure.kind,
      source: figure.source,
      model: figure.model as FigureModel | null,
      onSubmit(model, source) {
        close()
        placeFigure(app.editor, figure, 'figure', model, source)
      },
      onCancel: close,
    }),
  ),
  library: screen(
    () => import('../figures/dialogs/PatternLibrary'),
    (app, close) => ({
      onInsert({ type, data, source }) {
        close()
        placeFigure(app.editor, NEW_FIGURE, type, data, source)
      },
      onClose: close,
    }),
  ),
  pageSetup: screen(
    () => import('./dialogs/PageSetupDialog'),
    (app, close) => ({
      page: app.state.get().page,
      onChange: (page) => app.state.set({ page, changed: true }),
      onClose: close,
    }),
  ),
  watermark: screen(
    () => import('./dialogs/WatermarkDialog'),
    (app, close) => ({
      watermark: app.state.get().watermark,
      onChange(watermark) {
        writeWatermark(watermark)
        app.state.set({ watermark: readWatermark() })
        return readWatermark().picture === watermark.picture
      },
      onClose: close,
    }),
  ),
  guide: screen(
    () => import('./dialogs/ShortcutGuide'),
    (_app, close) => ({ onClose: close }),
  ),
  role: screen(
    () => import('./dialogs/RoleChooser'),
    (app, close) => ({
      role: app.state.get().role,
      onChoose(role, level) {
        close()
        chooseRole(app, role, level)
      },
      onClose: app.state.get().role ? close : undefined,
    }),
  ),
  roleHome: screen(
    () => import('./dialogs/RoleHome'),
    (app, close) => ({
      onBlank() {
        close()
        loadEmptyDocument(app)
      },
      onOpen: openInstead(app, close),
      onClose: close,
    }),
  ),
}
