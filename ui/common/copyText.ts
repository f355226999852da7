import { notify } from './notice'

/** Puts the text on the clipboard and says so. */
export const copyText = (text: string, done: string): Promise<void> =>
  navigator.clipboard.writeText(text).then(
    () => notify(done),
    () => notify('Chưa chép được. Thầy/cô bôi đen chữ rồi bấm Ctrl+C.'),
  )
