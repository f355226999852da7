import { createRoot } from 'react-dom/client'
import { afterEach, expect, vi } from 'vitest'
import { page as browserPage } from 'vitest/browser'
import { platformApi } from '../shell/platformApi'
import type { RoleId } from '../shell/roles'
import { writeSetting } from '../shell/settings'
import type { App as AppModel } from './app'
import { createApp } from './createApp'
import { Root } from './Root'
import '../common/theme.css'
import '../editor/page/content.css'
import './app.css'

let close = () => {}

/** The whole page of the program, as `role` finds it at the start; it goes with the test. */
export function showProgram(role: RoleId): AppModel {
  writeSetting('qor.role', role)
  const root = document.body.appendChild(document.createElement('div'))
  root.id = 'root'
  const app = createApp()
  const page = createRoot(root)
  page.render(<Root app={app} />)
  close = () => {
    app.state.set({ changed: false })
    page.unmount()
    root.remove()
    // One that a failed test left open would take the keys of all that follow.
    for (const dialog of document.querySelectorAll('dialog')) dialog.remove()
  }
  return app
}

const EXAM = [1, 2, 3]
  .map((n) => `<p>Câu ${n}. Số nào lớn nhất?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>`)
  .join('')

/** The same in a small window, with its start screen left and an exam on the page. */
export async function showDesk(role: RoleId): Promise<AppModel> {
  await browserPage.viewport(1280, 720)
  const app = showProgram(role)
  // Each role has a start screen of its own.
  await vi.waitFor(() => expect(app.state.get().screens).toHaveLength(1))
  app.state.set({ screens: [] })
  app.editor.commands.setContent(EXAM)
  app.editor.view.focus()
  return app
}

afterEach(async () => {
  close()
  // It would be offered to the next start.
  await platformApi.clearAutosave()
})
