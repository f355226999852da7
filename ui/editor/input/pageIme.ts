import { hearOtherMethod } from './otherMethod'
import { keyInField } from './vietnameseKey'

/** Places that see to their typing themselves, or take no Vietnamese: document editors, formulas, code. */
const ELSEWHERE = '.ProseMirror, math-field, .cm-editor, [data-noime]'

/** Vietnamese typing in the text fields of the whole page, until the returned function is called. */
export function installPageIme(): () => void {
  const onBeforeInput = (event: InputEvent) => {
    const key = event.data
    if (event.inputType !== 'insertText' || event.isComposing || key?.length !== 1) return
    const target = event.target as HTMLElement
    if (target.closest(ELSEWHERE)) return
    const line = textBeforeCaret(target)
    const change = line && keyInField(line, key)
    if (!change) return
    event.preventDefault()
    selectBack(target, change.back)
    // The only way that keeps the field's undo and tells the page of the change as typing does.
    document.execCommand('insertText', false, change.text)
  }
  // The engine selects again what a Vietnamese letter took the place of: the next key would delete it (Chromium 156).
  const onInput = ({ inputType, target }: Event & Partial<InputEvent>) => {
    if (inputType === 'historyUndo' && isTextField(target as HTMLElement)) {
      const field = target as HTMLInputElement
      field.setSelectionRange(field.selectionEnd, field.selectionEnd)
    }
  }
  const stopHearing = hearOtherMethod()
  document.addEventListener('beforeinput', onBeforeInput, true)
  document.addEventListener('input', onInput as EventListener, true)
  return () => {
    stopHearing()
    document.removeEventListener('beforeinput', onBeforeInput, true)
    document.removeEventListener('input', onInput as EventListener, true)
  }
}

const isTextField = (target: HTMLElement): target is HTMLInputElement | HTMLTextAreaElement =>
  target instanceof HTMLTextAreaElement ||
  (target instanceof HTMLInputElement && (target.type === 'text' || target.type === 'search'))

function textBeforeCaret(target: HTMLElement): string | null {
  if (isTextField(target)) {
    const { selectionStart, selectionEnd, value } = target
    return selectionStart === selectionEnd ? value.slice(0, selectionStart!) : null
  }
  const selection = getSelection()
  const node = selection?.anchorNode
  if (!target.isContentEditable || !selection?.isCollapsed || node?.nodeType !== Node.TEXT_NODE) return null
  return node.nodeValue!.slice(0, selection.anchorOffset)
}

function selectBack(target: HTMLElement, length: number): void {
  if (isTextField(target)) {
    const end = target.selectionStart!
    target.setSelectionRange(end - length, end)
  } else {
    const { anchorNode, anchorOffset } = getSelection()!
    getSelection()!.setBaseAndExtent(anchorNode!, anchorOffset - length, anchorNode!, anchorOffset)
  }
}
