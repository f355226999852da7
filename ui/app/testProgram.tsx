import { createRoot } from 'react-dom/client'
import { afterEach } from 'vitest'
import { platformApi } from '../shell/platformApi'
import type { RoleId } from '../shell/roles'
import { writeSetting } from '../shell/settings'
import { App } from './App'
import type { App as AppModel } from './app'
import { createApp } from './createApp'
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
  page.render(<App app={app} />)
  close = () => {
    app.state.set({ changed: false })
    page.unmount()
    root.remove()
  }
  return app
}

afterEach(async () => {
  close()
  // It would be offered to the next start.
  await platformApi.clearAutosave()
})
