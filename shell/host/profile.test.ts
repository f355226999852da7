import { mkdir, mkdtemp, symlink, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { profileFolder } from './profile'

test('a snap gets its profile where it may write, whatever its command is', async () => {
  const home = await mkdtemp(join(tmpdir(), 'tesselo-engines-'))
  const at = (name: string) => join(home, name)
  await mkdir(at('bin'))
  await writeFile(at('bin/snap'), '\x7fELF')
  await symlink(at('bin/snap'), at('chromium'))
  await writeFile(at('chromium-browser'), '#!/bin/sh\n\nexec /snap/bin/chromium "$@"\n')
  await writeFile(at('google-chrome'), '#!/bin/bash\nexec -a "$0" "$HERE/chrome" "$@"\n')
  const own = at('.config/engine')
  const found = ['chromium', 'chromium-browser', 'google-chrome', 'bin/nothing'].map((name) =>
    profileFolder(at(name), at('.config'), home),
  )
  const snaps = at('snap/chromium/common/tesselo-editor')
  expect(found).toEqual([snaps, snaps, own, own])
})
