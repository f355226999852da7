import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { createApp } from './createApp'
import { Root } from './Root'
import '../common/theme.css'
import '../editor/page/content.css'
import './app.css'
import './dialogs/dialogs.css'

const root = createRoot(document.getElementById('root')!)
// At once: the engine keeps the compiled code only of what runs before the script ends, and paints one picture less.
flushSync(() => root.render(<Root app={createApp()} />))
