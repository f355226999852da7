import { LIVE_SERVERS, type RecConfig } from '../../../bridge/recorder'
import { LockedSecret, type SecretStore } from '../../secrets'
import { ffmpegPath, probeEncoder } from './ffmpeg'

export interface LiveTarget {
  pf: string
  /** The address without its key, which never stands beside it. */
  server: string
  key: string
  enc: string
  save: boolean
}

export type StreamKeys = SecretStore<string>

/** So long is the shortest key that a platform gives. */
const LEAST_KEY = 12
const IS_SERVER = /^rtmps?:\/\/[^/\s]+\/\S/i
const NO_KEY = 'Chưa có khóa luồng (stream key). Dán khóa lấy từ YouTube Studio / Facebook Live rồi bấm lại.'

/** An address may end with its key. */
function splitAddress(address: string): { server: string; key: string } {
  const end = address.lastIndexOf('/')
  const last = address.slice(end + 1)
  return last.length < LEAST_KEY || !IS_SERVER.test(address.slice(0, end))
    ? { server: address, key: '' }
    : { server: address.slice(0, end), key: last }
}

/** Where a stream goes; a text when something is missing. */
export async function liveTarget(
  { platform = 'custom', server = '', key, save = true }: NonNullable<RecConfig['live']>,
  keys: StreamKeys,
): Promise<LiveTarget | string> {
  // A key that was typed once stays, whatever comes of this start.
  if (key !== undefined) await keys.set(platform, key.replace(/\s+/g, ''))
  const address = (server.trim() || LIVE_SERVERS[platform] || '').replace(/\/+$/, '')
  if (!/^rtmps?:\/\//i.test(address)) return 'Địa chỉ máy chủ phát phải bắt đầu bằng rtmp:// hoặc rtmps://'
  let stored: string | null
  try {
    stored = await keys.get(platform)
  } catch (error) {
    if (error instanceof LockedSecret) return error.message
    throw error
  }
  const place = stored ? { server: address, key: stored } : splitAddress(address)
  if (!place.key) return NO_KEY
  const enc = await probeEncoder(ffmpegPath())
  if (!enc)
    return process.platform === 'win32'
      ? 'Thiếu bộ phát trực tiếp (ffmpeg). Cài lại phần mềm bản mới nhất.'
      : 'Thiếu bộ phát trực tiếp: thầy/cô cài gói ffmpeg rồi bấm lại.'
  return { pf: platform, ...place, enc, save }
}
