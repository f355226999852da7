import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { platformApi } from '../shell/platformApi'
import { showProgram } from './testProgram'

const soon = vi.waitFor

test('a formula that is being written when its document is saved or closed is in it', async () => {
  let closeWindow = () => {}
  const readyToClose = vi.fn(async () => true)
  platformApi.readyToClose = readyToClose
  platformApi.onClosing = (listener) => {
    closeWindow = () => listener(null)
    return () => {}
  }
  const app = showProgram('toan')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  const write = async (keys: string) => {
    await userEvent.keyboard(`$${keys}`)
    await soon(() => expect(document.activeElement).toHaveProperty('value', keys))
  }
  await write('x^2+1')
  closeWindow()
  await soon(() => expect(readyToClose).toHaveBeenCalledWith('ask'))
  expect(app.editor.getHTML()).toContain('x^2+1')

  const save = vi.spyOn(platformApi, 'saveFile').mockResolvedValue(null)
  await write('y+2')
  await userEvent.keyboard('{Control>}s{/Control}')
  await soon(() => expect(save.mock.lastCall?.[0].content).toContain('y+2'))
  save.mockRestore()
})
