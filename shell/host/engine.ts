import { spawn } from 'node:child_process'
import type { ProtocolMapping } from 'devtools-protocol/types/protocol-mapping.d.ts'

type Commands = ProtocolMapping.Commands
type Events = ProtocolMapping.Events

/** A conversation with the browser itself or with one of its pages. */
export interface Session {
  send<C extends keyof Commands>(
    command: C,
    ...params: Commands[C]['paramsType']
  ): Promise<Commands[C]['returnType']>
  on<E extends keyof Events>(event: E, listener: (payload: Events[E][0]) => void): void
}

export interface Engine extends Session {
  pid: number
  attach(targetId: string): Promise<Session>
  /** Settles when the engine has ended, whoever ended it. */
  ended: Promise<void>
}

interface Message {
  id?: number
  sessionId?: string
  method?: string
  params?: unknown
  result?: unknown
  error?: { message: string }
}

/** Starts the browser and speaks its devtools protocol over a private pipe: no port is opened. */
export function startEngine(executable: string, args: string[], language = 'vi'): Engine {
  const child = spawn(executable, ['--remote-debugging-pipe', ...args], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
    env: { ...process.env, LANGUAGE: language },
  })
  const toEngine = child.stdio[3] as NodeJS.WritableStream
  const fromEngine = child.stdio[4] as NodeJS.ReadableStream
  const waiting = new Map<number, { resolve(result: unknown): void; reject(error: Error): void }>()
  const listeners = new Map<string, ((payload: never) => void)[]>()
  let calls = 0
  let running = true

  const ended = new Promise<void>((resolve) => {
    const end = () => {
      running = false
      for (const call of waiting.values()) call.reject(new Error('The browser engine has ended'))
      waiting.clear()
      resolve()
    }
    child.on('exit', end)
    child.on('error', end)
  })
  // A pipe that breaks says the same as the end of the process.
  toEngine.on('error', () => {})

  function receive({ id, sessionId = '', method, params, result, error }: Message) {
    if (id === undefined) {
      for (const listener of listeners.get(`${sessionId} ${method}`) ?? []) listener(params as never)
      return
    }
    const call = waiting.get(id)
    waiting.delete(id)
    if (error) call?.reject(new Error(error.message))
    else call?.resolve(result)
  }

  let rest: Buffer[] = []
  fromEngine.on('data', (chunk: Buffer) => {
    for (let end = chunk.indexOf(0); end >= 0; end = chunk.indexOf(0)) {
      receive(JSON.parse(Buffer.concat([...rest, chunk.subarray(0, end)]).toString()))
      rest = []
      chunk = chunk.subarray(end + 1)
    }
    if (chunk.length) rest.push(chunk)
  })

  const session = (sessionId?: string): Session => ({
    send: (method, ...[params]) =>
      new Promise((resolve, reject) => {
        if (!running) return reject(new Error('The browser engine has ended'))
        waiting.set(++calls, { resolve: resolve as (result: unknown) => void, reject })
        toEngine.write(`${JSON.stringify({ id: calls, sessionId, method, params })}\0`)
      }),
    on(event, listener) {
      const key = `${sessionId ?? ''} ${event}`
      listeners.set(key, [...(listeners.get(key) ?? []), listener])
    },
  })

  const browser = session()
  return {
    ...browser,
    pid: child.pid ?? 0,
    ended,
    async attach(targetId) {
      const { sessionId } = await browser.send('Target.attachToTarget', { targetId, flatten: true })
      return session(sessionId)
    },
  }
}

/** What every start of the engine is told: to be quiet, and nobody's default anything. */
export const engineArgs = (profile: string): string[] => [
  `--user-data-dir=${profile}`,
  '--no-first-run',
  '--no-default-browser-check',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--disable-quic',
  '--disable-breakpad',
  // Otherwise the page's settings wait for minutes to be written: a power cut would take them along.
  '--enable-aggressive-domstorage-flushing',
  // Scripts fetched in the background are compiled anew at every start, past the engine's own cache of compiled code.
  // The suggestions of an address bar, which we never show, would get a process of their own.
  // Edge asks its user to sign in, in a window that comes before ours.
  `--disable-features=${[
    'MediaRouter',
    'OptimizationHints',
    'SpareRendererForSitePerProcess',
    'BackgroundResourceFetch',
    'WebUIOmniboxPopup',
    'WebUIOmniboxAimPopup',
    'msForceBrowserSignIn',
    'msImplicitSignin',
  ]}`,
  // A lesson that was started from the phone is heard though nobody has touched the computer.
  '--autoplay-policy=no-user-gesture-required',
  // The system's voices on Linux.
  '--enable-speech-dispatcher',
  '--password-store=basic',
  '--hide-crash-restore-bubble',
  // After a power cut the engine tells, in English, of damage to files that we never use.
  '--noerrdialogs',
  // Keeps away the bar that warns of --host-resolver-rules.
  '--test-type',
  '--lang=vi',
  // Fields for dates and numbers follow their own `lang`, also where the browser came without our language.
  '--enable-blink-features=LangAttributeAwareFormControlUI',
  // On Windows a browser that was started by an administrator, or in a compatibility mode, starts itself once more and
  // ends: the pipe would be lost.
  '--do-not-de-elevate',
  '--edge-skip-compat-layer-relaunch',
  // Only containers and CI run it as root, which it refuses inside its sandbox; their shared memory is too small for it.
  ...(process.getuid?.() === 0 ? ['--no-sandbox', '--disable-dev-shm-usage'] : []),
]
