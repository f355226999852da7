import { mkdir, mkdtemp, rm, stat } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { keepPrivate } from './userData'

test('the folder of the user is closed to others, also one that was open', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-private-'))
  const [before, fresh] = [join(folder, 'before'), join(folder, 'a', 'fresh')]
  await mkdir(before, { mode: 0o755 })
  for (const path of [before, fresh]) {
    await keepPrivate(path)
    expect((await stat(path)).mode & 0o777).toBe(0o700)
  }
  await rm(folder, { recursive: true })
})
