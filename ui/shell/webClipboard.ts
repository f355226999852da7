/** A page that came over an open line (http) gets no clipboard from its browser; text is then copied as in old days. */
export function lendClipboard(): void {
  if (navigator.clipboard) return
  const refuse = async () => {
    throw new Error('Trình duyệt không cho trang này chép hay dán ảnh. Thầy/cô lưu ảnh thành file.')
  }
  Object.defineProperty(navigator, 'clipboard', { value: { writeText, write: refuse, read: refuse } })
  Object.defineProperty(window, 'ClipboardItem', { value: class {} })
}

async function writeText(text: string): Promise<void> {
  const copy = (event: ClipboardEvent) => {
    event.clipboardData!.setData('text/plain', text)
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  window.addEventListener('copy', copy, { capture: true, once: true })
  const isCopied = document.execCommand('copy')
  window.removeEventListener('copy', copy, true)
  if (!isCopied) throw new Error('Trình duyệt không cho chép. Thầy/cô bôi đen chữ rồi bấm Ctrl+C.')
}
