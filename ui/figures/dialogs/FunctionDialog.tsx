import { useId, useState } from 'react'
import { Dialog } from '../../common/Dialog'
import { reasonOf } from '../../common/reason'
import {
  type CompiledFunction,
  compileFunction,
  FunctionError,
  type FunctionFigure,
  type FunctionMode,
  figureOf,
} from '../functionModel'
import { emptyTable } from '../functions/tableModel'
import { latexBox } from '../latexSvg'
import { renderGraphSvg, renderVariationTableSvg } from '../render'
import { svgDocument } from '../svg'
import type { GraphModel } from '../types'
import './functionDialog.css'
import { Drawing } from './Drawing'
import { Examples } from './Examples'
import { GraphFields } from './GraphFields'
import { InsertButtons } from './InsertButtons'
import { TableCells } from './TableCells'

interface Props {
  mode: FunctionMode
  /** The text and the model of the figure to be edited; both empty for a new one. */
  source?: string
  model?: FunctionFigure | null
  onSubmit: (model: FunctionFigure, source: string) => void
  onCancel: () => void
}

const TITLES = { variationTable: 'Bảng biến thiên', sign: 'Bảng xét dấu', graph: 'Đồ thị hàm số' }

const EXAMPLES = ['y = x^3 - 3x + 1', 'y = (2x+1)/(x-1)', 'y = x + 2cos x trên [0; 2pi]']

const isGraph = (model: FunctionFigure): model is GraphModel => 'expr' in model

const draw = (model: FunctionFigure): string =>
  isGraph(model) ? renderGraphSvg(model) : renderVariationTableSvg(model).svg

/** The function as it was understood, for the teacher to check. */
function formulaSvg({ name, latex }: CompiledFunction): string {
  const box = latexBox(`${name}=${latex}`, 18)
  const size = { width: Math.ceil(box.width) + 4, height: Math.ceil(box.ascent + box.descent) + 4 }
  return svgDocument(size, box.draw(2, box.ascent + 2))
}

interface Reading {
  model: FunctionFigure | null
  formula: string
  error: string
}

function read(text: string, mode: FunctionMode): Reading {
  let formula = ''
  try {
    const fn = compileFunction(text)
    formula = formulaSvg(fn)
    return { model: figureOf(fn, mode), formula, error: '' }
  } catch (error) {
    // A half-typed text must never close the dialog, whatever it does to the reader.
    return {
      model: null,
      formula,
      error: error instanceof FunctionError ? error.message : 'Chưa đọc được hàm số này.',
    }
  }
}

/** Writes a function, shows its table or graph at once, and lets every cell be changed before it is inserted. */
export default function FunctionDialog({ mode, source = '', model = null, onSubmit, onCancel }: Props) {
  const [text, setText] = useState(source)
  const [reading, setReading] = useState<Reading>(() => {
    const start = source.trim() ? read(source, mode) : { model: null, formula: '', error: '' }
    // The stored figure may have been changed by hand; its text alone would lose that.
    return model ? { model, formula: start.formula, error: '' } : start
  })
  const [cellsOpen, setCellsOpen] = useState(model !== null && !source)
  const inputId = useId()
  const figure = reading.model

  const write = (value: string) => {
    setText(value)
    const next = value.trim() ? read(value, mode) : { model: null, formula: '', error: '' }
    // Half a function has no figure yet: the last one stays in view until there is a new one.
    setReading(next.model || !value.trim() ? next : { ...next, model: figure })
  }
  const change = (changed: FunctionFigure) => setReading({ ...reading, model: changed })

  let drawing = ''
  let fault = reading.error
  try {
    if (figure) drawing = draw(figure)
  } catch (error) {
    fault ||= reasonOf(error, 'Chưa vẽ được hình này. Thầy/cô xem lại những chỗ vừa sửa.')
  }
  const ready = drawing !== '' && !fault

  return (
    <Dialog
      title={TITLES[mode]}
      width={820}
      className="function-dialog"
      onClose={onCancel}
      footer={
        <InsertButtons
          isEdit={Boolean(model)}
          isReady={ready}
          onInsert={() => figure && onSubmit(figure, text.trim())}
          onCancel={onCancel}
        />
      }
    >
      <div className="field">
        <label htmlFor={inputId}>Hàm số: gõ như máy tính, gõ lời hoặc dán LaTeX</label>
        <input
          id={inputId}
          data-autofocus
          data-noime
          value={text}
          placeholder="y = x^3 - 3x + 1   hoặc   x mũ ba trừ ba x cộng một"
          onChange={(event) => write(event.target.value)}
        />
      </div>
      {!text && (
        <Examples texts={EXAMPLES} onChoose={write}>
          {mode !== 'graph' && !figure && (
            <button
              type="button"
              onClick={() => {
                setReading({
                  model: emptyTable(mode === 'sign' ? 'sign' : 'variation'),
                  formula: '',
                  error: '',
                })
                setCellsOpen(true)
              }}
            >
              Tự điền một bảng trống
            </button>
          )}
        </Examples>
      )}
      <div className="understood" aria-live="polite">
        {fault ? (
          <span className="error">{fault}</span>
        ) : (
          reading.formula && <Drawing svg={reading.formula} title="Hàm số đã hiểu" />
        )}
      </div>
      {drawing && (
        <div className={fault ? 'preview stale' : 'preview'}>
          <Drawing svg={drawing} title={TITLES[mode]} />
        </div>
      )}
      {figure && isGraph(figure) && <GraphFields key={text} model={figure} onChange={change} />}
      {figure && !isGraph(figure) && (
        <details open={cellsOpen} onToggle={(event) => setCellsOpen(event.currentTarget.open)}>
          <summary>Sửa từng ô</summary>
          <TableCells model={figure} onChange={change} />
        </details>
      )}
    </Dialog>
  )
}
