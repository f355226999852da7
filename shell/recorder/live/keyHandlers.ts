import { LIVE_PLATFORMS, type recorder } from '../../../bridge/recorder'
import type { Handlers } from '../../../bridge/request'
import { maskKey } from '../../secrets'
import type { StreamKeys } from './target'

type KeyRequests = Pick<Handlers<typeof recorder>, 'recLiveKeys' | 'recLiveKeySet' | 'recLiveKeyDel'>

/** Stream keys come in, and only their ends go out again. */
export const keyHandlers = (keys: StreamKeys): KeyRequests => ({
  async recLiveKeys() {
    const masks = LIVE_PLATFORMS.map(async (pf) => [pf, maskKey(await keys.get(pf).catch(() => null))])
    return Object.fromEntries((await Promise.all(masks)).filter(([, mask]) => mask))
  },
  async recLiveKeySet(pf, key) {
    if (!LIVE_PLATFORMS.some((one) => one === pf)) return false
    await keys.set(pf, key.replace(/\s+/g, ''))
    return true
  },
  async recLiveKeyDel(pf) {
    await keys.set(pf, '')
    return true
  },
})
