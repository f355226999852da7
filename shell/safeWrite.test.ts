import { spawn } from 'node:child_process'
import { chmod, mkdtemp, readdir, readFile, stat, symlink, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { build } from 'esbuild'
import { expect, test } from 'vitest'
import { writeSafely } from './safeWrite'

test('killed in the middle of a save, the file is whole', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-write-'))
  const target = join(folder, 'Đề.mathdoc')
  const writer = join(folder, 'writer.mjs')
  const LENGTH = 10_000_000
  await build({
    stdin: {
      resolveDir: import.meta.dirname,
      loader: 'ts',
      contents: `
        import { writeSafely } from './safeWrite'
        for (let n = 0; ; n++) await writeSafely(process.argv[2], String(n % 10).repeat(${LENGTH}))`,
    },
    bundle: true,
    platform: 'node',
    format: 'esm',
    outfile: writer,
  })
  await writeFile(target, 'x'.repeat(LENGTH))
  for (const delay of [150, 230, 310, 390]) {
    const child = spawn(process.execPath, [writer, target])
    await wait(delay)
    child.kill('SIGKILL')
    await new Promise((resolve) => child.on('exit', resolve))
    const text = await readFile(target, 'utf8')
    expect(text.length).toBe(LENGTH)
    expect(text === text[0].repeat(LENGTH)).toBe(true)
  }
}, 30_000)

test('a file keeps its rights, and its name may be as long as names get', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-write-'))
  const target = join(folder, `${'Đ'.repeat(123)}.mathdoc`)
  await writeFile(target, 'cũ')
  await chmod(target, 0o664)
  await writeSafely(target, 'mới')
  expect(await readFile(target, 'utf8')).toBe('mới')
  expect((await stat(target)).mode & 0o777).toBe(0o664)
})

test('writes to one file wait for each other, failures leave nothing behind, links stay links', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-write-'))
  const target = join(folder, 'a.txt')
  await symlink(target, join(folder, 'link.txt'))
  await Promise.all(['1', '2', '3'].map((text) => writeSafely(target, text)))
  expect(await readFile(target, 'utf8')).toBe('3')
  await writeSafely(join(folder, 'link.txt'), 'new')
  expect(await readFile(target, 'utf8')).toBe('new')
  await expect(writeSafely(join(target, 'below-a-file'), 'x')).rejects.toThrow()
  await expect(writeSafely(folder, 'x')).rejects.toThrow()
  expect((await readdir(folder)).sort()).toEqual(['a.txt', 'link.txt'])
})
