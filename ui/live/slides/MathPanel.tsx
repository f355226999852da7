import { useEffect, useState } from 'react'
import { typesetLatex } from '../../editor/math/typeset'
import type { SlideElement } from './deck'
import { FORMULAS } from './vocabulary'

interface MathPanelProps {
  element?: SlideElement
  onAdd: (latex: string) => void
  /** Of the chosen formula; what is typed is one step. */
  onEdit: (latex: string, gesture?: string) => void
}

const Formula = ({ latex, display }: { latex: string; display?: boolean }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: typeset from LaTeX
  <span dangerouslySetInnerHTML={{ __html: typesetLatex(latex, display) }} />
)

/** Formulas for the slide; the chosen one is edited, otherwise a new one is added. */
export function MathPanel({ element, onAdd, onEdit }: MathPanelProps) {
  const formula = element?.type === 'math' ? element : undefined
  const [typed, setTyped] = useState('')
  useEffect(() => {
    if (formula?.id) setTyped('')
  }, [formula?.id])
  const latex = formula?.latex ?? typed
  return (
    <>
      <h3>{formula ? 'Sửa công thức' : 'Công thức'}</h3>
      <textarea
        rows={3}
        placeholder="Gõ LaTeX, ví dụ: \dfrac{a}{b} hoặc x^2+1"
        value={latex}
        onChange={(event) =>
          formula ? onEdit(event.target.value, `latex ${formula.id}`) : setTyped(event.target.value)
        }
      />
      {latex.trim() && (
        <div className="formula-preview">
          <Formula latex={latex} display />
        </div>
      )}
      {!formula && (
        <button type="button" className="primary" disabled={!latex.trim()} onClick={() => onAdd(latex)}>
          Thêm vào trang
        </button>
      )}
      <h3>Mẫu nhanh</h3>
      <div className="formulas">
        {FORMULAS.map(([name, template]) => (
          <button
            key={name}
            type="button"
            title={name}
            onClick={() => (formula ? onEdit(template) : onAdd(template))}
          >
            <Formula latex={template} />
            <small>{name}</small>
          </button>
        ))}
      </div>
    </>
  )
}
