import type { RecConfig } from '../../../bridge/recorder'
import { notify } from '../../common/notice'
import { keepRecLiveSettings, recLiveSettings, toLive } from '../../recorder/liveSettings'
import { platformOf } from '../../recorder/platforms'
import { recPanelSettings, toEngine } from '../../recorder/settings'
import { platformApi } from '../../shell/platformApi'

/** More than this costs the lesson frames, and its pictures are drawn for it. */
const LARGEST = { w: 1920, h: 1080 }

/** As the teacher likes recordings, but of the whole stage, and with nothing over it. */
function stageConfig(): RecConfig {
  const { displayId, fps, mic, res } = toEngine(recPanelSettings())
  return {
    displayId,
    fps,
    mic,
    bpp: 0.08,
    sysAudio: true,
    res: res && res.h < LARGEST.h ? res : LARGEST,
    region: false,
    hideApp: false,
    clickFx: false,
    halo: false,
    keysFx: false,
  }
}

async function begin(config: RecConfig, opening: string, done: string): Promise<void> {
  const { recStart } = platformApi
  if (!recStart) return notify('Quay/phát chỉ có trên phần mềm cài trên máy tính.')
  notify(opening)
  const reply = await recStart(config)
  if (reply.ok) notify(done)
  else if ('error' in reply) notify(`⚠ ${reply.error}`)
}

/** Records the stage on which `name` teaches. */
export const recordStage = (name: string): Promise<void> =>
  begin(stageConfig(), 'Đang mở bộ quay…', `Đang quay – bấm Space để ${name} bắt đầu; Ctrl+Alt+R để lưu`)

/** Sends it to pupils, on the platform that was used last or on another one. */
export async function streamStage(name: string, platform?: string): Promise<void> {
  const settings = recLiveSettings()
  if (platform && platform !== settings.pf) {
    Object.assign(settings, { pf: platformOf(platform).id, server: '' })
    keepRecLiveSettings(settings)
  }
  const keys = (await platformApi.recLiveKeys?.()) ?? {}
  if (platformApi.recStart && !keys[settings.pf]) {
    const where = platformOf(settings.pf).name
    return notify(
      `Chưa có khóa luồng ${where}. Mở “Quay màn hình” → “Phát trực tiếp”, dán khóa một lần rồi quay lại đây.`,
    )
  }
  await begin(
    toLive(stageConfig(), settings),
    'Đang mở bộ phát…',
    `Đang kết nối phát trực tiếp – bấm Space để ${name} bắt đầu`,
  )
}

export const stopRecording = (): unknown => platformApi.recStop?.()
