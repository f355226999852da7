import { readWatermark, writeWatermark } from '../../editor/page/watermark'
import { roleFeatures } from '../../shell/roles'
import { type App, openScreen } from '../app'
import { COMMANDS } from '../commands'
import type { Command } from '../commands/command'
import { loadEmptyDocument } from '../documents'
import { placeFormula } from '../formulas'
import { helpsFor } from '../helps'
import { chooseRole, openThesis } from '../home'
import { pointAtControl } from '../pointAtControl'
import { openInstead, type Screens, screen } from './screen'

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
  assistant: screen(
    () => import('../../assistant/Assistant'),
    (app, close) => {
      const leaveFor = (deed: (app: App, command: Command) => unknown) => (id: string) => {
        close()
        // The text has the focus again by then.
        setTimeout(() => deed(app, COMMANDS.find((command) => command.id === id)!))
      }
      return {
        helps: helpsFor(app.state.get()),
        onRun: leaveFor((app, command) => command.run(app)),
        onPoint: leaveFor(pointAtControl),
        onInsert(latex) {
          close()
          placeFormula(app.editor, { pos: null, latex, display: false }, latex, false)
        },
        onClose: close,
      }
    },
  ),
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
      onBlank() {
        close()
        loadEmptyDocument(app)
      },
      onOpen: openInstead(app, close),
      onPractice: roleFeatures(app.state.get().role).study ? () => openScreen(app, 'practice') : undefined,
      onThesis: roleFeatures(app.state.get().role).latex
        ? (template) => openThesis(app, template)
        : undefined,
      onClose: close,
    }),
  ),
} satisfies Partial<Screens>
