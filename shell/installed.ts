// What the installed program starts with. No update replaces it, so whatever one breaks, this still works.
import { join } from 'node:path'
import { Writable } from 'node:stream'
import { pathToFileURL } from 'node:url'
import { beginStart, newestVersion, versionsFolder } from './versions'

if (process.platform === 'win32') {
  // Without a console the real ones fail at their first use, whoever writes.
  for (const name of ['stdout', 'stderr']) {
    Object.defineProperty(process, name, {
      value: new Writable({ write: (_chunk, _encoding, done) => done() }),
    })
  }
}

/** The newest version that can be trusted to start: one that brings no window up is passed over the next time. */
function takeNewest(): string {
  try {
    const newest = newestVersion(versionsFolder())
    if (newest) beginStart(newest)
    return newest ?? import.meta.dirname
  } catch {
    return import.meta.dirname
  }
}

const start = (folder: string) => import(pathToFileURL(join(folder, 'main.js')).href)

await start(takeNewest()).catch(() => start(import.meta.dirname))
