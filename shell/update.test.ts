import { createHash } from 'node:crypto'
import { mkdir, mkdtemp, readdir, readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { strToU8, zipSync } from 'fflate'
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { UpdateStatus } from '../bridge/update'
import { type LocalServer, startLocalServer } from './testing/localServer'
import { createUpdater, removeOthers } from './update'
import { isNewer, newestVersion } from './versions'

let server: LocalServer
beforeAll(async () => {
  server = await startLocalServer()
})
afterAll(() => server.close())

/** A feed with a release of these files, what the updater said of it, and what the next start finds. */
async function release(files: Record<string, string>, { sha256 = '', version = '99.0.0' } = {}) {
  const versions = await mkdtemp(join(tmpdir(), 'tesselo-update-'))
  const archive = zipSync(
    Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])),
  )
  const digest = sha256 || createHash('sha256').update(archive).digest('hex')
  const latest = { version, archives: { [process.platform]: { file: 'program.zip', sha256: digest } } }
  server.answer = ({ path }) => [200, path.endsWith('latest.json') ? latest : archive]
  const said: UpdateStatus[] = []
  await createUpdater(server.address, versions, (status) => said.push(status))()
  return { versions, said, next: newestVersion(versions) }
}

test('the next start finds a newer version, and only that is kept', async () => {
  const { versions, said, next } = await release({ 'main.js': 'new', 'web/index.html': '<p>' })
  expect(said[0]).toEqual({ state: 'available', version: '99.0.0' })
  expect(said.at(-1)).toEqual({ state: 'ready', version: '99.0.0' })
  expect(await readFile(join(next!, 'main.js'), 'utf8')).toBe('new')

  await mkdir(join(versions, '98.0.0'))
  await removeOthers(versions, next!)
  expect(await readdir(versions)).toEqual(['99.0.0'])
})

test.each([
  ['a damaged archive', { 'main.js': 'new' }, { sha256: '0'.repeat(64) }],
  ['a name that leads outside', { 'main.js': 'new', '../outside.js': 'x' }, {}],
  ['a version that leads outside', { 'main.js': 'new' }, { version: '../99' }],
])('%s changes nothing', async (_what, files, options) => {
  const { versions, said, next } = await release(files, options)
  expect(said.at(-1)?.state).toBe('error')
  expect(next).toBeUndefined()
  expect(await readdir(versions)).toEqual([])
})

test('an update that broke off is passed over', async () => {
  const versions = await mkdtemp(join(tmpdir(), 'tesselo-update-'))
  for (const name of ['0.9.0', '0.10.0', '0.11.0.new']) await mkdir(join(versions, name))
  expect(newestVersion(versions, '0.9.3')).toBe(join(versions, '0.10.0'))
  expect(newestVersion(versions, '0.10.0')).toBeUndefined()
})

test('versions are compared by their parts', () => {
  expect(isNewer('0.10.0', '0.9.3')).toBe(true)
  expect(isNewer('0.9.3', '0.10.0')).toBe(false)
  expect(isNewer('1.0.1', '1.0')).toBe(true)
})
