import { mkdtemp, readdir, readFile, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { LockedSecret, secretStore, systemProtection } from './secrets'

/** Answers as the desktop's own tool does. */
const SECRET_TOOL = `#!/bin/sh
state=$(cat "$KEYRING/state")
case "$1:$state" in
  store:open) cat > "$KEYRING/key" ;;
  lookup:open) cat "$KEYRING/key" ;;
  search:gone) ;;
  search:locked) echo "[/1]"; echo "label = Tesselo Editor" ;;
  *) exit 1 ;;
esac`

test.skipIf(process.platform === 'win32')(
  'a locked secret comes back later, one that is gone makes room, and a damaged file is kept',
  async () => {
    const folder = await mkdtemp(join(tmpdir(), 'tesselo-secrets-'))
    await writeFile(join(folder, 'secret-tool'), SECRET_TOOL, { mode: 0o755 })
    vi.stubEnv('PATH', `${folder}:${process.env.PATH}`)
    vi.stubEnv('KEYRING', folder)
    const keyringIs = (state: string) => writeFile(join(folder, 'state'), state)
    const path = join(folder, 'keys.json')
    const atStart = () => secretStore<'a' | 'b'>(path, systemProtection())

    await keyringIs('open')
    await atStart().set('a', 'khóa')
    const store = atStart()
    for (const state of ['locked', 'no service']) {
      await keyringIs(state)
      await expect(store.get('a')).rejects.toThrow(LockedSecret)
    }
    await keyringIs('open')
    expect(await store.get('a')).toBe('khóa')
    await keyringIs('gone')
    expect(await atStart().get('a')).toBeNull()

    const half = (await readFile(path, 'utf8')).slice(0, 20)
    await writeFile(path, half)
    await atStart().set('b', 'mới')
    const [aside] = (await readdir(folder)).filter((name) => /^keys-\d+\.json$/.test(name))
    expect(await readFile(join(folder, aside), 'utf8')).toBe(half)
    vi.unstubAllEnvs()
  },
)
