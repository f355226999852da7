import { createStore, useStore } from '../../common/store'
import { platformApi } from '../../shell/platformApi'

/** Where teachers get their keys. */
export const KEY_PAGES = {
  gemini: 'https://aistudio.google.com/apikey',
  claude: 'https://console.anthropic.com/settings/keys',
  google: 'https://console.cloud.google.com/apis/credentials',
  googleSpeech: 'https://console.cloud.google.com/apis/library/texttospeech.googleapis.com',
} as const

interface KeyMasks {
  gemini: string
  claude: string
  /** A key, or "📄" and the address of a service account. */
  google: string
}

const masks = createStore<KeyMasks>({ gemini: '', claude: '', google: '' })

export const useKeys = (): KeyMasks => useStore(masks, (all) => all)

/** What the shell tells of the stored keys; they themselves never come here. */
export async function loadKeys(): Promise<void> {
  const [gemini = '', claude = '', google = ''] = await Promise.all(
    [platformApi.aiKey, platformApi.aiCKey, platformApi.aiGKey].map((read) => read?.().catch(() => '')),
  )
  masks.set({ gemini, claude, google })
}
