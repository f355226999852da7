import { SEALED_HOST } from '../../bridge/sealed'
import { databaseCopies } from '../databases'
import { keepPrivate } from '../userData'
import { type Engine, engineArgs, startEngine } from './engine'
import { reachingOnly } from './network'
import { prepareProfile, profileFolder } from './profile'
import { HOST, ORIGIN, type Server, startServer } from './server'
import type { sendFile } from './staticFiles'

export interface LaunchOptions {
  /** The browser that shows the windows. */
  engine: string
  /** The built user interface. */
  pages: string
  /** How its files are sent: while somebody works on them, made of their sources. */
  sendFile?: typeof sendFile
  userData: string
  moreEngineArgs?: string[]
}

export interface Launched {
  server: Server
  engine: Engine
  /** Lets an engine of ours reach the server, and nothing else. */
  toServer: string[]
}

/** Edge has its Vietnamese voices speak over the network. */
const VOICES = ['*.bing.com', '*.microsoft.com']

/** Starts the engine, which takes longest, with what it needs and nothing else: all the rest is loaded meanwhile. */
export async function launch({
  engine,
  pages,
  sendFile,
  userData,
  moreEngineArgs = [],
}: LaunchOptions): Promise<Launched> {
  const profile = profileFolder(engine, userData)
  // What can't be made is told of by the next step; on Windows the user's folders are private anyway.
  await keepPrivate(userData).catch(() => {})
  const [server] = await Promise.all([
    startServer(pages, sendFile),
    prepareProfile(profile, pages),
    databaseCopies(userData, profile).copyIfMissing(),
  ])
  const place = `127.0.0.1:${server.port}`
  const toServer = reachingOnly({ [HOST]: place, [SEALED_HOST]: place }, VOICES)
  const args = [
    ...engineArgs(profile),
    // Nor does Windows look for a proxy in the network: so long our page would wait.
    ...toServer,
    `--app=${ORIGIN}/`,
    '--window-size=1400,900',
    ...moreEngineArgs,
  ]
  return { server, toServer, engine: startEngine(engine, args) }
}
