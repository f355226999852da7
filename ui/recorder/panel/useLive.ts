import { useEffect, useState } from 'react'
import type { RecConfig } from '../../../bridge/recorder'
import { platformApi } from '../../shell/platformApi'
import { keepRecLiveSettings, type RecLiveSettings, recLiveSettings, toLive } from '../liveSettings'

const maskOf = (key: string) => `••••${key.trim().slice(-4)}`

/** Where the lesson goes live, and with which key. */
export function useLive() {
  const [settings, setSettings] = useState(recLiveSettings)
  const [streamKey, setKey] = useState('')
  const [kept, setKept] = useState<Record<string, string>>({})
  const { pf } = settings

  useEffect(() => {
    platformApi.recLiveKeys?.().then(setKept, console.error)
  }, [])

  const change = (patch: Partial<RecLiveSettings>) => {
    const next = { ...settings, ...patch }
    setSettings(next)
    keepRecLiveSettings(next)
  }
  return {
    choice: {
      settings,
      change,
      streamKey,
      onKey: setKey,
      kept: kept[pf],
      onForget() {
        void platformApi.recLiveKeyDel?.(pf)
        setKept({ ...kept, [pf]: '' })
      },
    },
    hasKey: !!streamKey.trim() || !!kept[pf],
    /** The recording as a stream. The key that was typed is kept from now on. */
    take(config: RecConfig): RecConfig {
      const live = toLive(config, settings, streamKey)
      if (streamKey.trim()) setKept({ ...kept, [pf]: maskOf(streamKey) })
      setKey('')
      return live
    },
  }
}
