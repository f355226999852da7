import type { Editor } from '@tiptap/core'
import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { Dialog } from '../../common/Dialog'
import { AppContext } from '../context'
import { showProgram } from '../testProgram'
import { LetterPaper } from './LetterPaper'

const soon = vi.waitFor

test('keys, ribbon and dialogs work on a letter while it lies over the document, and on the document again', async () => {
  const app = showProgram('toan')
  await soon(() => expect(document.querySelector('.new-document')).not.toBeNull())
  await userEvent.keyboard('{Escape}Bài')
  const place = document.body.appendChild(document.createElement('div'))
  const page = createRoot(place)
  const close = vi.fn()
  let letter!: Editor
  page.render(
    <AppContext value={app}>
      <Dialog title="Thư" onClose={close}>
        <LetterPaper html="<p></p>" placeholder="" font="" onReady={(editor) => (letter = editor)} />
      </Dialog>
    </AppContext>,
  )
  await soon(() => expect(letter?.isEditable).toBe(true))
  letter.commands.focus()
  await soon(() => expect(letter.isFocused).toBe(true))

  await userEvent.keyboard('{Control>}b{/Control}Chaof{Control>}b{/Control} {Alt>}={/Alt}')
  await soon(() => expect(document.activeElement?.localName).toBe('math-field'))
  await userEvent.keyboard('1/2{Enter}')
  await soon(() => expect(letter.isFocused).toBe(true))
  // They mean the document's pages and file.
  await userEvent.keyboard('{Control>}f{/Control}{Control>}s{/Control}')
  await userEvent.keyboard('{F10}{ArrowRight}{Enter}{ArrowDown}{Enter}')
  expect(letter.getHTML()).toContain('<strong>Chào</strong>')
  expect(letter.getHTML()).toContain('data-latex="\\frac{1}{2}"')
  expect(letter.getText()).toMatch(/Câu 1\./)
  expect(app.editor.getText()).toBe('Bài')
  expect(app.state.get()).toMatchObject({ find: null, tab: 'home' })

  // From the ribbon back to the text, and from there out of the letter.
  await userEvent.keyboard('{F10}{Escape}')
  expect([letter.isFocused, close.mock.calls.length]).toEqual([true, 0])
  await userEvent.keyboard('{Escape}')
  expect(close).toHaveBeenCalledTimes(1)

  page.unmount()
  place.remove()
  await soon(() => expect(app.editor.isFocused).toBe(true))
  await userEvent.keyboard('{Alt>}1{/Alt}')
  expect(app.editor.getText()).toMatch(/Bài.*Câu 1\./s)
})
