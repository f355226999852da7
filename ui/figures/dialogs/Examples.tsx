import type { ReactNode } from 'react'
import './examples.css'

interface ExamplesProps {
  texts: readonly string[]
  onChoose: (text: string) => void
  /** Further buttons behind them. */
  children?: ReactNode
}

/** Texts to start from. */
export const Examples = ({ texts, onChoose, children }: ExamplesProps) => (
  <div className="examples">
    {texts.map((text) => (
      <button type="button" key={text} onClick={() => onChoose(text)}>
        {text}
      </button>
    ))}
    {children}
  </div>
)
