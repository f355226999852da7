import { useEffect, useState } from 'react'
import { KEYS, type RecSource } from '../../../bridge/recorder'
import { Dialog } from '../../common/Dialog'
import { Icon } from '../../common/Icon'
import { notify } from '../../common/notice'
import { Tabs } from '../../common/Tabs'
import { platformApi } from '../../shell/platformApi'
import { keepRecPanelSettings, type PanelPart, recPanelSettings, toEngine } from '../settings'
import { LiveChoice } from './LiveChoice'
import { RecentFiles } from './RecentFiles'
import { ScreenChoice } from './ScreenChoice'
import { useLive } from './useLive'
import { SoundChoice, VideoChoice } from './VideoChoice'
import './panel.css'

/** The recorder: what is recorded and how, and what came of it. */
export default function VoreloHD({ onClose }: { onClose: () => void }) {
  const { recStart, recShot } = platformApi
  const [settings, setSettings] = useState(recPanelSettings)
  const [displays, setDisplays] = useState<RecSource[]>([])
  const [busy, setBusy] = useState<'' | 'rec' | 'shot'>('')
  const [mode, setMode] = useState<'rec' | 'live'>('rec')
  const live = useLive()
  const isLive = mode === 'live'

  const change: PanelPart['change'] = (patch) => {
    const next = { ...settings, ...patch }
    setSettings(next)
    keepRecPanelSettings(next)
    // The key for recording takes the same.
    void platformApi.recSaveCfg?.(toEngine(next))
  }

  useEffect(() => {
    platformApi.recSources?.().then(setDisplays, console.error)
    return platformApi.onRec?.(() => setBusy(''))
  }, [])
  const display = displays.find(({ id }) => id === settings.displayId) ?? displays[0]

  if (!recStart || !recShot) {
    return (
      <Dialog
        title="Quay màn hình"
        onClose={onClose}
        footer={
          <button type="button" className="primary" onClick={onClose}>
            Đóng
          </button>
        }
      >
        <p>Quay màn hình chỉ có trên phần mềm cài trên máy tính.</p>
      </Dialog>
    )
  }

  async function act(what: 'rec' | 'shot', asked: Promise<{ ok: boolean; error?: string }>) {
    setBusy(what)
    const { ok, error } = await asked.catch(() => ({ ok: false, error: 'Không mở được bộ quay màn hình' }))
    // A recording that was begun tells by itself when it runs.
    if (!ok || what === 'shot') setBusy('')
    if (error) notify(`⚠ ${error}`)
    // A window that stays would show the panel in the video.
    if (ok && what === 'rec' && !settings.hideApp) onClose()
  }
  const displayId = display?.id ?? ''
  function start() {
    if (isLive && !live.hasKey) return notify('⚠ Dán khóa luồng (stream key) trước đã')
    const config = { ...toEngine(settings), displayId }
    return act('rec', recStart!(isLive ? live.take(config) : config))
  }
  const shoot = (area: boolean) => act('shot', recShot({ area, displayId }))

  return (
    <Dialog
      title="Quay màn hình"
      className="recorder-panel"
      width={1060}
      tools={
        <Tabs
          label="Quay hay phát"
          tabs={[
            { id: 'rec', title: 'Quay video', icon: 'video' },
            { id: 'live', title: 'Phát trực tiếp', icon: 'online' },
          ]}
          open={mode}
          onOpen={setMode}
        />
      }
      onClose={onClose}
      footer={
        <>
          <button
            type="button"
            title={`Cả màn hình đã chọn (${KEYS.shot})`}
            disabled={!!busy}
            onClick={() => shoot(false)}
          >
            <Icon name="camera" size={17} /> Chụp màn hình
          </button>
          <button
            type="button"
            title={`Kéo chuột quanh phần cần chụp (${KEYS.area})`}
            disabled={!!busy}
            onClick={() => shoot(true)}
          >
            <Icon name="cut" size={17} /> Chụp vùng
          </button>
          <span className="spacer" />
          <span className="hint">
            <kbd>{KEYS.rec}</kbd>{' '}
            {isLive ? (
              'kết thúc phát'
            ) : (
              <>
                quay / lưu · <kbd>{KEYS.pause}</kbd> tạm dừng
              </>
            )}
            , ở bất kì phần mềm nào
          </span>
          <button type="button" className="primary" data-autofocus disabled={!!busy} onClick={start}>
            <Icon name={isLive ? 'online' : 'video'} size={18} />{' '}
            {busy === 'rec' ? 'Đang mở…' : isLive ? 'Bắt đầu phát trực tiếp' : 'Bắt đầu quay'}
          </button>
        </>
      }
    >
      <div className="recorder-columns">
        <div>
          <ScreenChoice settings={settings} change={change} displays={displays} display={display} />
          <VideoChoice settings={settings} change={change} />
        </div>
        <div>
          {isLive && <LiveChoice {...live.choice} />}
          <SoundChoice settings={settings} change={change} />
          {!isLive && <RecentFiles />}
        </div>
      </div>
    </Dialog>
  )
}
