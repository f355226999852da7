import { notify } from '../../common/notice'

/** Pastes where the caret is, as the key does; `only` leaves out all but one kind of content. */
export async function paste(only?: 'text/plain'): Promise<void> {
  const target = document.activeElement!
  const data = await readClipboard(only).catch(() => null)
  if (!data) {
    notify('Trình duyệt không cho dán bằng chuột. Thầy/cô bấm Ctrl+V.')
    return
  }
  // Fields take no event that a page has made.
  if (target.matches('input, textarea')) document.execCommand('insertText', false, data.getData('text/plain'))
  else
    target.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData: data, bubbles: true, cancelable: true }),
    )
}

async function readClipboard(only?: string): Promise<DataTransfer> {
  const data = new DataTransfer()
  // Word hides its equations in comments, which a cleaned text would lack.
  const unsanitized = { unsanitized: ['text/html'] }
  for (const item of await (navigator.clipboard.read as (options: object) => Promise<ClipboardItems>)(
    unsanitized,
  ))
    for (const type of item.types) {
      if (only && type !== only) continue
      const content = await item.getType(type)
      if (type.startsWith('text/')) data.setData(type, await content.text())
      else data.items.add(new File([content], 'clipboard', { type }))
    }
  return data
}
