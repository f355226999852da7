import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:https'
import { join } from 'node:path'
import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate'

export const NEXT = '99.0.0'

/** The same program under the next number, which its page tells too. */
function nextVersion(system) {
  const { version, archives } = JSON.parse(readFileSync('packages/feed/latest.json', 'utf8'))
  const files = unzipSync(readFileSync(join('packages/feed', archives[system].file)))
  const change = (name, from, to) => {
    const text = strFromU8(files[name])
    files[name] = strToU8(text.replaceAll(from, to))
    return text.includes(from)
  }
  const scripts = Object.keys(files).filter((name) => /^shell-.*\.js$/.test(name))
  if (!scripts.filter((name) => change(name, `"${version}"`, `"${NEXT}"`)).length)
    throw new Error('No script tells the version')
  change('web/index.html', '<head>', `<head><meta name="version" content="${NEXT}">`)
  return zipSync(files, { level: 1 })
}

/** A feed over https, whose certificate lies in `folder`. At first it breaks off in the middle of the archive. */
export async function startFeed(system, folder) {
  const [key, cert] = ['feed.key', 'feed.pem'].map((name) => join(folder, name))
  const request = ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-days', '2', '-subj', '/CN=localhost']
  const names = ['-addext', 'subjectAltName=DNS:localhost', '-keyout', key, '-out', cert]
  execFileSync('openssl', [...request, ...names], { stdio: 'ignore' })
  const archive = nextVersion(system)
  const sha256 = createHash('sha256').update(archive).digest('hex')
  const latest = JSON.stringify({ version: NEXT, archives: { [system]: { file: 'next.zip', sha256 } } })
  const feed = { breaksOff: true, address: '', close: () => server.close() }
  const server = createServer({ key: readFileSync(key), cert: readFileSync(cert) }, ({ url }, response) => {
    if (url.endsWith('latest.json')) return response.end(latest)
    response.setHeader('content-length', archive.length)
    if (!feed.breaksOff) return response.end(archive)
    response.write(archive.subarray(0, archive.length / 2), () => response.destroy())
  })
  await new Promise((resolve) => server.listen(0, resolve))
  feed.address = `https://localhost:${server.address().port}`
  return feed
}
