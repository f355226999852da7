import { execFileSync } from 'node:child_process'
import { generateKeyPairSync } from 'node:crypto'
import {
  cpSync,
  createReadStream,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { createServer } from 'node:https'
import { join } from 'node:path'
import { announce, packUpdate, publicKeyOf } from '../updates.mjs'

/** Changes the files of a folder whose names fit; raises an error when there was nothing to change. */
function change(folder, names, edit) {
  const files = readdirSync(folder).filter((name) => names.test(name))
  const changed = files.filter((name) => {
    const path = join(folder, name)
    const text = readFileSync(path, 'utf8')
    const edited = edit(text)
    writeFileSync(path, edited)
    return edited !== text
  })
  if (!changed.length) throw new Error(`Nothing to change in ${folder}`)
}

/** The installed program under another number, which its page tells too; a faulty one shows nothing. */
function makeVersion(program, folder, version, isFaulty) {
  cpSync(program, folder, { recursive: true })
  const { version: own } = JSON.parse(readFileSync('package.json', 'utf8'))
  change(folder, /^shell-.*\.js$/, (text) => text.replaceAll(`"${own}"`, `"${version}"`))
  const meta = `<head><meta name="version" content="${version}">`
  change(join(folder, 'web'), /^index\.html$/, (text) => text.replace('<head>', meta))
  if (isFaulty)
    change(join(folder, 'web'), /^index\.html$/, (text) => text.replace('assets/index-', 'assets/missing-'))
}

/** A feed over https, whose certificate lies in `folder`; its settings are for the installed `program`. */
export async function startFeed(system, program, folder) {
  const [key, cert] = ['feed.key', 'feed.pem'].map((name) => join(folder, name))
  const request = ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-days', '2', '-subj', '/CN=localhost']
  const names = ['-addext', 'subjectAltName=DNS:localhost', '-keyout', key, '-out', cert]
  execFileSync('openssl', [...request, ...names], { stdio: 'ignore' })
  const { privateKey } = generateKeyPairSync('ed25519')
  const shown = join(folder, 'feed')
  mkdirSync(shown)

  const feed = {
    /** Archives end in their middle. */
    breaksOff: false,
    settings: {},
    release(version, { isFaulty = false } = {}) {
      const made = join(folder, version)
      makeVersion(program, made, version, isFaulty)
      const archives = { [system]: packUpdate(system, made, shown, version) }
      announce({ version, archives }, privateKey, shown)
      rmSync(made, { recursive: true })
    },
    close() {
      server.close()
      rmSync(shown, { recursive: true })
    },
  }
  const server = createServer({ key: readFileSync(key), cert: readFileSync(cert) }, ({ url }, response) => {
    const file = join(shown, url)
    const size = statSync(file, { throwIfNoEntry: false })?.size
    if (size === undefined) return response.writeHead(404).end()
    response.setHeader('content-length', size)
    if (!feed.breaksOff || url.endsWith('.json')) return createReadStream(file).pipe(response)
    response.write(readFileSync(file).subarray(0, size / 2), () => response.destroy())
  })
  await new Promise((resolve) => server.listen(0, resolve))
  feed.settings = { feed: `https://localhost:${server.address().port}`, publicKey: publicKeyOf(privateKey) }
  return feed
}
