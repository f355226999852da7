import { useEffect, useState } from 'react'
import { lostWatcher } from '../assistant/lost'
import { IconButton } from '../common/IconButton'
import { view } from './commands/view'
import { useApp } from './context'

const SHOWN_MS = 12_000

/** Beside the assistant's button, for who seems lost. It takes neither the keys nor the focus. */
export function AssistantOffer() {
  const app = useApp()
  const [text, setText] = useState('')

  useEffect(() => {
    const hear = lostWatcher()
    const offer = (deed: 'undo' | 'tab') => {
      const offered = app.isOnTop() ? hear(deed, performance.now()) : null
      if (offered) setText(offered)
    }
    const press = (event: KeyboardEvent) => {
      if ((event.ctrlKey || event.metaKey) && event.code === 'KeyZ' && !event.repeat) offer('undo')
    }
    const click = ({ target }: MouseEvent) => {
      if ((target as Element).closest('.ribbon-tabs button')) offer('tab')
    }
    window.addEventListener('keydown', press, true)
    window.addEventListener('click', click, true)
    return () => {
      window.removeEventListener('keydown', press, true)
      window.removeEventListener('click', click, true)
    }
  }, [app])

  useEffect(() => {
    const timer = text ? setTimeout(() => setText(''), SHOWN_MS) : undefined
    return () => clearTimeout(timer)
  }, [text])

  if (!text) return null
  return (
    <output className="assistant-offer">
      {text}
      <button
        type="button"
        onClick={() => {
          setText('')
          view.assistant.run(app)
        }}
      >
        Hỏi trợ lý
      </button>
      <IconButton icon="close" title="Không cần" onClick={() => setText('')} />
    </output>
  )
}
