import { useSyncExternalStore } from 'react'
import { vietnameseVoice } from './systemVoice'

function subscribe(onChange: () => void): () => void {
  globalThis.speechSynthesis?.addEventListener('voiceschanged', onChange)
  return () => globalThis.speechSynthesis?.removeEventListener('voiceschanged', onChange)
}

/** Whether this computer can read Vietnamese aloud; engines find their voices some time after the start. */
export const useSystemVoice = (): boolean => useSyncExternalStore(subscribe, () => vietnameseVoice() !== null)
