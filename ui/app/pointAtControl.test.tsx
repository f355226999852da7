import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { ROLES } from '../shell/roles'
import { COMMANDS } from './commands'
import { helpsFor } from './helps'
import { pointAtControl } from './pointAtControl'
import { showDesk } from './testProgram'

test('a hand points at the button of a command, whatever has to be opened for it', async () => {
  const app = await showDesk('toan')
  for (const [id, found] of Object.entries({
    theme: true,
    bank: true,
    renumber: true,
    docx: true,
    practice: false,
  })) {
    expect(await pointAtControl(app, COMMANDS.find((command) => command.id === id)!), id).toBe(found)
    const marked = document.querySelector('.pointed-at')
    expect(marked?.matches(`.tb-${id}`) ?? false).toBe(found)
    await userEvent.keyboard('{Escape}')
    expect(document.querySelector('.pointed-at, .pointing-hand, .dropdown:popover-open')).toBeNull()
  }
})

test.each(ROLES.filter(({ features }) => !features.study))(
  '$name: the assistant can point at every button that it tells of',
  async ({ id }) => {
    const app = await showDesk(id)
    const missing: string[] = []
    for (const help of helpsFor(app.state.get()).filter(({ place }) => place.length)) {
      const command = COMMANDS.find((one) => one.id === help.id)!
      if (!(await pointAtControl(app, command))) missing.push(help.id)
      await userEvent.keyboard('{Escape}')
    }
    expect(missing).toEqual([])
  },
)
