import { setTimeout as wait } from 'node:timers/promises'

const PAUSES_MS = [500, 2000]
/** Who has waited so long for nothing doesn't wait again. */
const LONG_MS = 20_000

/** One piece of a long file is tried again, whatever went wrong on its way, so that the others needn't be. */
export async function patiently<Reply extends { ok: boolean }>(call: () => Promise<Reply>): Promise<Reply> {
  const began = Date.now()
  let reply = await call()
  for (const pause of PAUSES_MS) {
    if (reply.ok || Date.now() - began > LONG_MS) break
    await wait(pause)
    reply = await call()
  }
  return reply
}
