import type { ReactNode } from 'react'
import { Dropdown } from '../common/Dropdown'
import { useApp } from './context'

interface MenuProps {
  title: string
  className: string
  button: ReactNode
  /** Call `leave` before what was chosen is done. */
  children: (leave: () => void) => ReactNode
}

/** A menu of the top bar. Whichever way it's left, the text has the focus again. */
export function Menu({ children, ...props }: MenuProps) {
  const { editor } = useApp()
  const focusText = () => editor.view.focus()
  return (
    <Dropdown {...props} isMenu takeFocus={focusText}>
      {(close) =>
        children(() => {
          close()
          focusText()
        })
      }
    </Dropdown>
  )
}
