import { notify } from '../../common/notice'
import { text } from '../../common/readValue'
import { isRecord } from '../../common/stored'
import { platformOf } from '../../recorder/platforms'
import { platformApi } from '../../shell/platformApi'

const READ_MS = 30_000

let masks: Record<string, string> = {}
let masksRead = Number.NEGATIVE_INFINITY

/** The ends of the stream keys that this computer keeps, as the phone shows them. */
export async function readStreamKeys(): Promise<Record<string, string>> {
  if (performance.now() > masksRead + READ_MS) {
    masksRead = performance.now()
    masks = (await platformApi.recLiveKeys?.().catch(() => null)) ?? masks
  }
  return masks
}

/** A key that was typed on the phone: `{ pf, key }` as JSON. */
export async function takeStreamKey(message: string): Promise<void> {
  const sent: unknown = JSON.parse(message)
  if (!isRecord(sent)) return
  const [pf, key] = [text()(sent.pf), text()(sent.key)]
  if (!key || !(await platformApi.recLiveKeySet?.(pf, key))) return
  masksRead = Number.NEGATIVE_INFINITY
  notify(`Đã lưu khóa phát trực tiếp ${platformOf(pf).name} từ điện thoại`)
}
