import { LIVE_PLATFORMS, type LivePlatform, type RecConfig } from '../../bridge/recorder'
import { fields, flag, oneOf, or, text } from '../common/readValue'
import { readJsonSetting, writeJsonSetting } from '../shell/settings'
import { platformOf } from './platforms'

export interface RecLiveSettings {
  pf: LivePlatform
  /** Empty means where the platform usually takes streams. */
  server: string
  /** Keeps a copy on the disk. */
  save: boolean
}

const SETTINGS = 'qor.vorelohd.live'

const read = fields<RecLiveSettings>({
  pf: or(oneOf(...LIVE_PLATFORMS), 'youtube'),
  server: or(text(500), ''),
  save: or(flag, true),
})

export const recLiveSettings = (): RecLiveSettings =>
  readJsonSetting(SETTINGS, (stored) => read(typeof stored === 'object' && stored ? stored : {}))

export const keepRecLiveSettings = (settings: RecLiveSettings): boolean =>
  writeJsonSetting(SETTINGS, settings)

const HD = { w: 1280, h: 720 }
const LARGEST_LIVE = 1080
const FASTEST_LIVE = 30

/** A recording as it is sent: what is larger or faster than pupils can receive isn't asked of the line. */
export function toLive(config: RecConfig, { pf, server, save }: RecLiveSettings, key?: string): RecConfig {
  const { res, fps = FASTEST_LIVE } = config
  return {
    ...config,
    res: res && res.h <= LARGEST_LIVE ? res : HD,
    fps: Math.min(fps, FASTEST_LIVE),
    live: {
      platform: pf,
      server: server.trim() || platformOf(pf).server,
      key: key?.trim() || undefined,
      save,
    },
  }
}
