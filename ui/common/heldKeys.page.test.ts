import { expect, test, vi } from 'vitest'
import { cdp, userEvent } from 'vitest/browser'
import { holdKeys } from './heldKeys'

const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }

/** Unikey sends letters without telling their key. */
async function sendLetters(text: string): Promise<void> {
  for (const key of text) {
    await system.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Unidentified' })
    await system.send('Input.dispatchKeyEvent', { type: 'char', key, text: key })
  }
}

test('words that Unikey and the keyboard of Windows write while a screen loads arrive whole in its field', async () => {
  const [behind, field] = [1, 2].map(() => document.body.appendChild(document.createElement('input')))
  behind.focus()
  const end = holdKeys()
  await userEvent.keyboard('giai{Backspace}{Backspace}')
  await sendLetters('ải ')
  await system.send('Input.insertText', { text: 'độ' })
  field.focus()
  end()
  await vi.waitFor(() => expect(field.value).toBe('giải độ'))
  expect(behind.value).toBe('')
  behind.remove()
  field.remove()
})
