import { Component, type ReactNode } from 'react'
import { ask } from '../common/ask'
import { type App, closeScreen } from './app'
import { useApp, useAppState } from './context'
import { savePlainly } from './files/saving'
import type { ScreenId } from './screenArgs'
import { SCREENS } from './screens'

/** The open screens and dialogs. */
export function OpenScreens() {
  const app = useApp()
  const open = useAppState((state) => state.screens)
  return open.map((screen) => (
    <Guard key={screen.id} onFault={(error) => leaveFaultyScreen(app, screen.id, error)}>
      <OpenScreen {...screen} />
    </Guard>
  ))
}

function OpenScreen({ id, args }: { id: ScreenId; args: unknown }) {
  const app = useApp()
  const { component: Component, props } = SCREENS[id]
  return <Component {...props(app, () => closeScreen(app, id), args as never)} />
}

/** A screen that fails takes nothing else with it, above all not the document. */
class Guard extends Component<{ onFault: (error: unknown) => void; children: ReactNode }> {
  state = { isFaulty: false }
  static getDerivedStateFromError = () => ({ isFaulty: true })
  componentDidCatch(error: unknown) {
    this.props.onFault(error)
  }
  render() {
    return this.state.isFaulty ? null : this.props.children
  }
}

async function leaveFaultyScreen(app: App, id: ScreenId, error: unknown): Promise<void> {
  console.error(`screen:${id}`, error)
  const answer = await ask({
    title: 'Cửa sổ này không mở được',
    text: 'Tài liệu vẫn còn nguyên. Thầy/cô lưu lại, rồi đóng phần mềm và mở lại.',
    buttons: ['Lưu tài liệu', 'Để sau'],
  })
  closeScreen(app, id)
  if (answer === 0) await savePlainly(app)
}
