import { useState } from 'react'
import type { PanelProps } from '../screen/screen'
import { ClassLetterPanel } from './ClassLetterPanel'
import { PupilLetter } from './PupilLetter'
import './letters.css'

const MODES = [
  { title: 'Từng học sinh', component: PupilLetter },
  { title: 'Bảng chung', component: ClassLetterPanel },
]

/** Letters to parents. */
export function LettersPanel(props: PanelProps) {
  const [mode, setMode] = useState(0)
  const { component: Mode } = MODES[mode]
  const modes = (
    <span className="letter-modes">
      {MODES.map(({ title }, i) => (
        <button key={title} type="button" aria-pressed={i === mode} onClick={() => setMode(i)}>
          {title}
        </button>
      ))}
    </span>
  )
  return <Mode {...props} modes={modes} />
}
