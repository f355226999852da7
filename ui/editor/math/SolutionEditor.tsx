import { type ClipboardEvent, type KeyboardEvent, useMemo, useRef, useState } from 'react'
import { agree } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { late } from '../../common/late'
import { readPictureFile } from '../../common/pictures'
import '../../common/theme.css'
import { dollarTextToHtml, htmlToDollarText } from './dollarText'
import { renderMathElements } from './typeset'
import './solutionEditor.css'

const FormulaDialog = late(() => import('./FormulaDialog'))

interface SolutionEditorProps {
  /** The present solution; empty when there is none yet. */
  html: string
  /** English labels, for English papers. */
  en: boolean
  /** Called without a solution when it was deleted or left empty. */
  onSave: (html?: string) => void
  onCancel: () => void
}

const LABELS = {
  vi: {
    text: 'Lời giải',
    placeholder: 'Mỗi dòng một ý. Công thức đặt giữa hai dấu $, ví dụ $x^2+1$. Dán hình bằng Ctrl+V.',
    preview: 'Xem trước',
    formula: 'Công thức',
    formulaTip: 'Chèn công thức tại con trỏ',
    remove: 'Xóa lời giải',
    ask: 'Xóa lời giải của câu này?',
    no: 'Giữ lại',
    cancel: 'Hủy',
    save: 'Lưu',
    leaving: {
      title: 'Bỏ phần vừa viết?',
      text: 'Lời giải vừa sửa chưa được lưu.',
      yes: 'Bỏ',
      no: 'Viết tiếp',
    },
  },
  en: {
    text: 'Explanation',
    placeholder:
      'One step a line. Formulas stand between dollar signs, as in $x^2+1$. Paste pictures with Ctrl+V.',
    preview: 'Preview',
    formula: 'Formula',
    formulaTip: 'Insert a formula at the caret',
    remove: 'Delete explanation',
    ask: 'Delete the explanation of this question?',
    no: 'Keep',
    cancel: 'Cancel',
    save: 'Save',
    leaving: {
      title: 'Discard your changes?',
      text: "The explanation hasn't been saved.",
      yes: 'Discard',
      no: 'Keep writing',
    },
  },
}

/** Edits the solution of one question as plain lines, with the typeset result beside them. */
export default function SolutionEditor({ html, en, onSave, onCancel }: SolutionEditorProps) {
  const label = LABELS[en ? 'en' : 'vi']
  const area = useRef<HTMLTextAreaElement>(null)
  const [before] = useState(() => htmlToDollarText(html))
  const [{ text, keep }, setContent] = useState(before)
  const [inFormula, setInFormula] = useState(false)
  const [writingFormula, setWritingFormula] = useState(false)
  const [asking, setAsking] = useState(false)
  const result = useMemo(() => dollarTextToHtml(text, keep), [text, keep])
  const preview = useMemo(() => renderMathElements(result), [result])
  const save = () => onSave(result || undefined)
  const leave = async () => {
    if (text === before.text || (await agree({ ...label.leaving, isLoss: true }))) onCancel()
  }

  const insert = (piece: string) => {
    area.current!.focus()
    document.execCommand('insertText', false, piece) // keeps the field's own undo
  }

  const paste = async (event: ClipboardEvent) => {
    const file = [...event.clipboardData.files].find((file) => file.type.startsWith('image/'))
    if (!file) return
    event.preventDefault()
    const picture = await readPictureFile(file)
    if (!picture) return
    let number = 1
    while (`[Hình ${number}]` in keep) number++
    setContent((content) => ({
      ...content,
      keep: { ...content.keep, [`[Hình ${number}]`]: `<img src="${picture.src}">` },
    }))
    insert(`[Hình ${number}]`)
  }

  const keyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape') leave()
    else if (event.key === 'Enter' && event.ctrlKey) save()
    else return
    event.preventDefault()
    event.stopPropagation()
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys belong to the fields in it
    <div className="solution-editor ui" onKeyDown={keyDown}>
      <label className="field">
        <span>{label.text}</span>
        <textarea
          ref={area}
          // biome-ignore lint/a11y/noAutofocus: it was opened to be written in
          autoFocus
          // Between dollar signs letters are variables, no Vietnamese.
          data-noime={inFormula || undefined}
          rows={8}
          value={text}
          placeholder={label.placeholder}
          onChange={({ target }) => setContent({ text: target.value, keep })}
          onSelect={({ currentTarget: { value, selectionStart } }) =>
            setInFormula(isInFormula(value, selectionStart))
          }
          onPaste={paste}
        />
      </label>
      <div className="field">
        <span>{label.preview}</span>
        <div
          className="solution-preview doc-content"
          // biome-ignore lint/security/noDangerouslySetInnerHtml: built from escaped text and cleaned pieces
          dangerouslySetInnerHTML={{ __html: preview }}
        />
      </div>
      <div className="solution-buttons">
        {asking ? (
          <>
            <strong>{label.ask}</strong>
            <button type="button" className="danger" title={label.remove} onClick={() => onSave()}>
              {label.remove}
            </button>
            <button type="button" title={label.no} onClick={() => setAsking(false)}>
              {label.no}
            </button>
          </>
        ) : (
          <>
            <button type="button" title={label.formulaTip} onClick={() => setWritingFormula(true)}>
              <Icon name="formula" size={18} /> {label.formula}
            </button>
            {html && (
              <button
                type="button"
                className="plain danger"
                title={label.remove}
                onClick={() => setAsking(true)}
              >
                <Icon name="trash" size={18} /> {label.remove}
              </button>
            )}
            <span className="spacer" />
            <button type="button" title={`${label.cancel} (Esc)`} onClick={leave}>
              {label.cancel}
            </button>
            <button type="button" className="primary" title={`${label.save} (Ctrl+Enter)`} onClick={save}>
              {label.save}
            </button>
          </>
        )}
      </div>
      {writingFormula && (
        <FormulaDialog
          initialLatex=""
          initialDisplay={false}
          isEdit={false}
          onCancel={() => setWritingFormula(false)}
          onSubmit={(latex, display) => {
            setWritingFormula(false)
            if (latex.trim()) insert(display ? `\n$$${latex}$$\n` : `$${latex}$`)
          }}
        />
      )}
    </div>
  )
}

/** True behind an opening dollar sign of the caret's line. */
const isInFormula = (text: string, caret: number) => {
  const line = text.slice(text.lastIndexOf('\n', caret - 1) + 1, caret)
  return (line.replace(/\\./g, '').replaceAll('$$', '$').match(/\$/g)?.length ?? 0) % 2 === 1
}
