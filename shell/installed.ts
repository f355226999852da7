// What the installed program starts with: its newest version.
import { join } from 'node:path'
import { Writable } from 'node:stream'
import { pathToFileURL } from 'node:url'
import { newestVersion, versionsFolder } from './versions'

if (process.platform === 'win32') {
  // Without a console the real ones fail at their first use, whoever writes.
  for (const name of ['stdout', 'stderr']) {
    Object.defineProperty(process, name, {
      value: new Writable({ write: (_chunk, _encoding, done) => done() }),
    })
  }
}

const start = (folder: string) => import(pathToFileURL(join(folder, 'main.js')).href)

const newest = newestVersion(versionsFolder())
// One that was damaged on the disk leaves the installed version to work with.
if (newest) await start(newest).catch(() => start(import.meta.dirname))
else await start(import.meta.dirname)
