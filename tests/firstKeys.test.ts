import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

withScreen()

test('on a slow computer the first keys go where they were meant to', async () => {
  const file = join(await temporaryFolder('tesselo-keys-'), 'de.mathdoc')
  const lines = ['Câu 1.', 'Câu 2.'].map((text) => ({ type: 'paragraph', content: [{ type: 'text', text }] }))
  await writeFile(
    file,
    JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content: lines } }),
  )
  const { page } = await startProgram('dist/web', { file })
  const engine = await page.context().newCDPSession(page)
  await engine.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  for (const key of [
    'Control+End',
    ...' $x^2+3x+1',
    'Enter',
    ...' la ',
    'Control+Shift+m',
    ...'1/2',
    'Enter',
  ])
    await page.keyboard.press(key)
  const written = () =>
    page.evaluate(() =>
      [
        ...document.querySelectorAll('.doc-content > :nth-child(2) > *, .doc-content > :nth-child(2)'),
      ].flatMap((part) => (part as HTMLElement).dataset.latex ?? []),
    )
  await vi.waitFor(async () => expect(await written()).toEqual(['x^2+3x+1', '\\frac{1}{2}']))
})
