import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { Image } from 'node-screenshots'
import {
  KEYS,
  type LiveStat,
  type RecConfig,
  type RecReply,
  type RecShotOptions,
  type RecState,
  type recorder,
} from '../../bridge/recorder'
import type { Handlers } from '../../bridge/request'
import { readRecord } from '../config'
import type { Desk } from '../host/desk/desk'
import { openDesk } from '../host/desk/openDesk'
import type { OpenDoor } from '../host/doors'
import type { Engine } from '../host/engine'
import type { HeadlessEngine } from '../host/headlessPage'
import { showInFolder } from '../host/run'
import type { MainWindow } from '../host/window'
import { writeSafely } from '../safeWrite'
import { secretStore, systemProtection } from '../secrets'
import { openCaptureEngine } from './captureEngine'
import { captureNumber, type Display, findDisplay, listDisplays } from './displays'
import { type Effects, openEffects } from './effects'
import { type Job, type JobOptions, openJob } from './job'
import { keyHandlers } from './live/keyHandlers'
import { forgetKey, openStream } from './live/stream'
import { type LiveTarget, liveTarget } from './live/target'
import { createVideoFile } from './output'
import { pickRegion } from './pickRegion'
import { recordings as openRecordings } from './recordings'
import { takeShot } from './shots'

export interface RecorderOptions {
  /** The browser that is started to record. */
  executable: string
  toServer: string[]
  /** The one that shows the program's window. */
  engine: Engine
  openDoor: OpenDoor
  userData: string
  window(): Promise<MainWindow>
  openOutside(target: string): void
  tell(state: RecState): void
}

export interface Recorder {
  handlers: Handlers<typeof recorder>
  /** Listens for the keys that work in any program. */
  listen(): Promise<void>
  /** Finishes the file of what is being recorded. */
  close(): Promise<void>
}

/** The next start of the program waits a little longer. */
const LONGEST_END_MS = 8000
/** There the system asks each time, and our windows stay below. */
const WAYLAND =
  'Phiên làm việc này (Wayland) không cho quay màn hình. Thầy/cô đăng xuất, chọn phiên “Xorg” rồi đăng nhập lại.'

type ShowMain = Awaited<ReturnType<MainWindow['hide']>>
type Prepared = Pick<JobOptions, 'config' | 'display' | 'displays' | 'region'> & { target: LiveTarget | null }

/** Records the screen and takes pictures of it. At most one recording runs. */
export function createRecorder(options: RecorderOptions): Recorder {
  const { executable, toServer, engine, openDoor, userData, window, openOutside, tell } = options
  const recordings = openRecordings(userData)
  const configFile = join(userData, 'vorelohd-cfg.json')
  const streamKeys = secretStore<string>(join(userData, 'vorelohd-live.json'), systemProtection())
  let opening: Promise<Desk> | undefined
  let isBusy = false
  let job: Job | undefined
  let effects: Effects | undefined

  const desk = () => {
    opening ??= openDesk()
    return opening
  }
  const pick = async (display: Display, image: Image) =>
    pickRegion(engine, openDoor, await desk(), display, image)
  const hideMain = async () => (await window()).hide()

  async function record(prepared: Prepared, capture: HeadlessEngine, showMain: ShowMain): Promise<void> {
    const { config, display, target } = prepared
    const kind = { live: target !== null, pf: target?.pf ?? '' }
    const own = { desk: await desk(), engine: capture, openDoor }
    const { clickFx = true, halo = false, keysFx = false } = config
    let isOver = false
    const lighting = openEffects({
      ...own,
      display,
      opt: { click: clickFx, halo, keys: keysFx },
      onDrawing(on) {
        job?.raise()
        job?.tellDrawing(on)
      },
    })
    const opened = openJob({
      ...prepared,
      ...own,
      recordings,
      async openOutput(request) {
        const isKept = target?.save !== false
        const [name, ext] = target ? ['Live', 'mp4'] : ['Video', request.ext]
        const path = isKept ? await recordings.freePath('video', name, ext) : ''
        const onStat = (stat: LiveStat) => {
          job?.tellLive(stat)
          // The recording goes on: until its end nobody would hear why.
          if (stat.ended && isKept) tell({ state: 'error', error: stat.ended })
        }
        return target ? openStream({ target, request, path, userData, onStat }) : createVideoFile(path)
      },
      async onStarted() {
        // Who hears of it may press the next key at once.
        await ready
        tell({ state: 'rec', ...kind })
        await effects?.start()
      },
      onDraw: (drawing) => effects?.draw(drawing),
      async onEnd({ item, aborted, error }) {
        isOver = true
        job = effects = undefined
        isBusy = false
        await (await lighting).close()
        // The window may be gone: closing it ends a recording too.
        await (showMain ?? (item && (await window()).toFront))?.().catch(() => {})
        if (error) tell({ state: 'error', error })
        tell({ state: 'done', item, aborted, live: kind.live })
      },
    })
    const ready = Promise.all([lighting, opened]).then((both) => {
      // It may have ended already.
      if (isOver) return
      ;[effects, job] = both
      job.raise()
    })
    await ready
  }

  /** Whatever can be refused or given up comes before the recording itself. */
  async function prepare(config: RecConfig): Promise<RecReply> {
    if (process.env.WAYLAND_DISPLAY) return { ok: false, error: WAYLAND }
    const target = config.live ? await liveTarget(config.live, streamKeys) : null
    if (typeof target === 'string') return { ok: false, error: target }
    const displays = await listDisplays()
    const display = findDisplay(displays, config.displayId)
    if (!display) return { ok: false, error: 'Không tìm thấy màn hình' }

    const number = captureNumber(display, (await desk()).displayCorners())
    const capturing = openCaptureEngine(executable, toServer, { number, count: displays.length })
    let showMain: ShowMain = null
    async function giveUp(): Promise<void> {
      capturing.then((capture) => capture.close()).catch(() => {})
      await showMain?.()
    }
    try {
      // The window tells that something is coming, for as long as it may stay.
      if (!config.region) await capturing
      if (config.hideApp !== false) showMain = await hideMain()
      const region = config.region ? await pick(display, await display.grab()) : null
      if (config.region && !region) {
        await giveUp()
        return { ok: false, cancel: true }
      }
      await record({ config, target, displays, display, region }, await capturing, showMain)
      return { ok: true }
    } catch (error) {
      await giveUp()
      throw error
    }
  }

  async function start(config: RecConfig = {}): Promise<RecReply> {
    if (isBusy) return { ok: false, error: 'Đang quay rồi' }
    isBusy = true
    const reply = await prepare(config).catch((error): RecReply => {
      console.error('recorder', error)
      return { ok: false, error: 'Không mở được bộ quay màn hình' }
    })
    if (!reply.ok) isBusy = false
    return reply
  }

  const shoot = (shot: RecShotOptions) =>
    takeShot(
      {
        recordings,
        pick,
        hideMain,
        pointer: async () => (await desk()).pointer(),
        copy: async (png) => (await window()).copyPicture(png),
        onShot: (item, isUnseen) => tell({ state: 'shot', item, isUnseen }),
      },
      shot,
    )

  function stop(): boolean {
    job?.command('stop')
    return job !== undefined
  }

  /** What a key has asked for and can't be is told in the window: nobody waits for the answer. */
  async function byKey(asked: Promise<{ ok: boolean; error?: string }>): Promise<void> {
    const { ok, error } = await asked
    if (!ok && error) tell({ state: 'error', error })
  }
  const pressed: Record<keyof typeof KEYS, () => unknown> = {
    rec: async () => stop() || byKey(start({ ...(await readRecord(configFile)), hideApp: true })),
    pause: () => job?.command('pause'),
    shot: () => byKey(shoot({ hide: false })),
    area: () => byKey(shoot({ hide: false, area: true })),
    draw: () => effects?.toggleDrawing(),
  }

  return {
    handlers: {
      async recSources() {
        const displays = await listDisplays()
        return Promise.all(
          displays.map(async ({ id, number, isMain, area: { w, h }, grab }) => {
            const jpeg = await grab()
              .then((image) => image.toJpeg())
              .catch(() => null)
            const thumb = jpeg ? `data:image/jpeg;base64,${jpeg.toString('base64')}` : ''
            return { id, name: `Màn hình ${number}${isMain ? ' (chính)' : ''}`, w, h, thumb }
          }),
        )
      },
      recStart: start,
      recStop: stop,
      ...keyHandlers(streamKeys),
      recShot: (shot = {}) => shoot(shot),
      recRecent: recordings.recent,
      async recOpen(path) {
        if (await recordings.isOwn(path)) openOutside(path)
        return true
      },
      async recReveal(pathOrKind) {
        if (await recordings.isOwn(pathOrKind)) await showInFolder(pathOrKind)
        else openOutside(await recordings.folder(pathOrKind === 'pic' ? 'pic' : 'video'))
        return true
      },
      async recSaveCfg(config) {
        await writeSafely(configFile, JSON.stringify(config)).catch(console.error)
        return true
      },
    },

    async listen() {
      forgetKey(userData).catch(console.error)
      const keys = Object.entries(KEYS).map(([name, key]) => [key, pressed[name as keyof typeof KEYS]])
      ;(await desk()).holdKeys(Object.fromEntries(keys))
    },

    async close() {
      const ended = job?.ended
      stop()
      await Promise.race([ended, wait(LONGEST_END_MS, null, { ref: false })])
      ;(await opening?.catch(() => undefined))?.close()
    },
  }
}
