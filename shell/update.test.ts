import { createHash, generateKeyPairSync, sign } from 'node:crypto'
import { mkdir, mkdtemp, readdir, readFile, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { strToU8, zipSync } from 'fflate'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { UpdateStatus } from '../bridge/update'
import { type LocalServer, startLocalServer } from './testing/localServer'
import { createUpdater, removeOthers } from './update'
import { beginStart, isNewer, newestVersion, startWasSound } from './versions'

let server: LocalServer
let versions: string
beforeAll(async () => {
  server = await startLocalServer()
})
beforeEach(async () => {
  versions = await mkdtemp(join(tmpdir(), 'tesselo-update-'))
})
afterAll(() => server.close())

const maker = generateKeyPairSync('ed25519')
const publicKey = maker.publicKey.export({ format: 'der', type: 'spki' }).toString('base64')

/** A feed with a release of these files, and what the updater said of it. */
async function release(
  files: Record<string, string>,
  { sha256 = '', version = '99.0.0', signer = maker.privateKey, latest = undefined as unknown } = {},
): Promise<UpdateStatus[]> {
  const archive = zipSync(
    Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])),
  )
  const digest = sha256 || createHash('sha256').update(archive).digest('hex')
  const text = JSON.stringify({
    version,
    archives: { [process.platform]: { file: 'program.zip', sha256: digest } },
  })
  const signed = { release: text, signature: sign(null, Buffer.from(text), signer).toString('base64') }
  server.answer = ({ path }) => [200, path.endsWith('latest.json') ? (latest ?? signed) : archive]
  const said: UpdateStatus[] = []
  await createUpdater({ address: server.address, publicKey }, versions, (status) => said.push(status))()
  return said
}

test('the next start finds a newer version, and only that is kept once it works', async () => {
  const said = await release({ 'main.js': 'new', 'web/index.html': '<p>' })
  expect(said[0]).toEqual({ state: 'available', version: '99.0.0' })
  expect(said.at(-1)).toEqual({ state: 'ready', version: '99.0.0' })
  const next = newestVersion(versions)!
  expect(await readFile(join(next, 'main.js'), 'utf8')).toBe('new')

  await mkdir(join(versions, '98.0.0'))
  beginStart(next)
  await removeOthers(versions, next)
  expect(await readdir(versions)).toContain('98.0.0')
  await startWasSound(next, true)
  await removeOthers(versions, next)
  expect(await readdir(versions)).toEqual(['99.0.0', '99.0.0.json'])
})

test.each([
  ['a damaged archive', { 'main.js': 'new' }, { sha256: '0'.repeat(64) }, 'error'],
  ['a name that leads outside', { 'main.js': 'new', '../outside.js': 'x' }, {}, 'error'],
  ['a version that leads outside', { 'main.js': 'new' }, { version: '../99' }, undefined],
  [
    'a foreign signature',
    { 'main.js': 'new' },
    { signer: generateKeyPairSync('ed25519').privateKey },
    undefined,
  ],
  ['the login page of a hotel', {}, { latest: '<html>' }, undefined],
])('%s changes nothing, and is told only of a newer version', async (_what, files, options, state) => {
  expect((await release(files, options)).at(-1)?.state).toBe(state)
  expect(newestVersion(versions)).toBeUndefined()
  expect(await readdir(versions)).toEqual([])
})

test('a version that brought no window up is passed over, not fetched again, and gives way to a mended one', async () => {
  await release({ 'main.js': 'faulty' })
  beginStart(join(versions, '99.0.0'))
  expect(newestVersion(versions)).toBeUndefined()
  // The program that starts in its place.
  await removeOthers(versions, import.meta.dirname)
  expect(await release({ 'main.js': 'faulty' })).toEqual([])
  await release({ 'main.js': 'mended' }, { version: '99.0.1' })
  expect(newestVersion(versions)).toBe(join(versions, '99.0.1'))
})

test('a version that has worked gets one more start after one that was cut off, unless it was damaged', async () => {
  await release({ 'main.js': 'new', 'web/index.html': '<p>' })
  const folder = join(versions, '99.0.0')
  beginStart(folder)
  await startWasSound(folder, true)
  beginStart(folder)
  expect(newestVersion(versions)).toBe(folder)
  await writeFile(join(folder, 'web/index.html'), '<')
  expect(newestVersion(versions)).toBeUndefined()
  // It's whole again once it has been fetched anew.
  await release({ 'main.js': 'new', 'web/index.html': '<p>' })
  expect(newestVersion(versions)).toBe(folder)
  beginStart(folder)
  await startWasSound(folder, true)
  beginStart(folder)
  beginStart(folder)
  expect(newestVersion(versions)).toBeUndefined()
})

test('installing the program anew leaves the versions that were fetched before', async () => {
  await release({ 'main.js': 'new' })
  const [, script] = process.argv
  process.argv[1] = join(versions, '99.0.0', 'main.js')
  expect(newestVersion(versions)).toBeUndefined()
  process.argv[1] = script
  expect(newestVersion(versions)).toBeDefined()
})

test('versions are compared by their parts', () => {
  expect(isNewer('0.10.0', '0.9.3')).toBe(true)
  expect(isNewer('0.9.3', '0.10.0')).toBe(false)
  expect(isNewer('1.0.1', '1.0')).toBe(true)
})
