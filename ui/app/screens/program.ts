import { readyAtOnce } from '../../common/readyAtOnce'
import { readWatermark, writeWatermark } from '../../editor/page/watermark'
import { roleFeatures } from '../../shell/roles'
import { openScreen } from '../app'
import { loadEmptyDocument } from '../files/documents'
import { chooseAndOpen } from '../files/opening'
import { confirmDiscardChanges } from '../files/saving'
import { helpsFor } from '../helps'
import { chooseRole, openThesis } from '../home'
import { openInstead, type Screens, screen } from './screen'

/** A question that is typed right behind its key must find it there. */
export const loadAssistant = readyAtOnce(() => import('../../assistant/Assistant'))

const actions = () => import('../assistantActions')

export const programScreens = {
  pageSetup: screen(
    () => import('../dialogs/PageSetupDialog'),
    (app, close) => ({
      page: app.state.get().page,
      onChange: (page) => app.state.set({ page, changed: true }),
      onClose: close,
    }),
  ),
  watermark: screen(
    () => import('../dialogs/WatermarkDialog'),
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
    () => import('../dialogs/ShortcutGuide'),
    (_app, close) => ({ onClose: close }),
  ),
  assistant: screen(loadAssistant, (app, close, { question }) => ({
    context: { role: app.state.get().role, helps: helpsFor(app.state.get()) },
    question,
    exec: async (action) => (await actions()).runAssistantAction(app, action),
    onLeave(action) {
      close()
      // The text has the focus again by then.
      setTimeout(async () => (await actions()).runAssistantAction(app, action))
    },
    onClose: close,
  })),
  role: screen(
    () => import('../dialogs/RoleChooser'),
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
    () => import('../dialogs/RoleHome'),
    (app, close) => ({
      async onBlank() {
        if (!(await confirmDiscardChanges(app))) return
        close()
        loadEmptyDocument(app)
      },
      onOpen: openInstead(app, close),
      onPractice: roleFeatures(app.state.get().role).study ? () => openScreen(app, 'practice') : undefined,
      thesis: roleFeatures(app.state.get().role).latex
        ? {
            onTemplate: (template) => openThesis(app, template),
            async onWordToLatex() {
              if (!(await chooseAndOpen(app))) return
              close()
              openScreen(app, 'latexStudio', { start: 'import' })
            },
            onLatexToWord: () => openScreen(app, 'latexStudio', { start: 'open' }),
          }
        : undefined,
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
