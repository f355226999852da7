import { createHash, createPrivateKey, createPublicKey, sign } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative } from 'node:path'
import { zipSync } from 'fflate'

/** The archive that installed programs of one system fetch, and its line in the release. */
export function packUpdate(system, folder, out, version) {
  const files = {}
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile()) continue
    const path = join(entry.parentPath, entry.name)
    files[relative(folder, path)] = readFileSync(path)
  }
  const archive = zipSync(files)
  const file = `tesselo-editor-${version}-${system}.zip`
  writeFileSync(join(out, file), archive)
  return { file, sha256: createHash('sha256').update(archive).digest('hex') }
}

/** What installed programs ask for: a release, signed as its text stands. */
export function announce(release, key, out) {
  const text = JSON.stringify(release)
  const signature = sign(null, Buffer.from(text), key).toString('base64')
  writeFileSync(join(out, 'latest.json'), `${JSON.stringify({ release: text, signature }, null, 2)}\n`)
}

export const publicKeyOf = (key) =>
  createPublicKey(key).export({ format: 'der', type: 'spki' }).toString('base64')

const HOW_TO_MAKE_ONE = `Updates are signed with a key that only their maker has, and that never lies in this folder:
  openssl genpkey -algorithm ed25519 -out ~/tesselo-update.pem
  UPDATE_KEY=~/tesselo-update.pem npm run package
Keep a copy of it: programs that are installed trust no other.`

/** The key that the updates of `feed` are signed with, none without a feed; or what is lacking, and how to mend it. */
export function readSigningKey({ feed, publicKey }, file = process.env.UPDATE_KEY) {
  if (!feed) return {}
  if (!file || !existsSync(file)) return { lack: HOW_TO_MAKE_ONE }
  const key = createPrivateKey(readFileSync(file))
  const own = publicKeyOf(key)
  if (own === publicKey) return { key }
  return {
    lack: `Installed programs must know the key: "publicKey" in shell/update-config.json is to be\n  ${own}`,
  }
}
