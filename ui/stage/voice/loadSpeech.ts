import { breather } from '../../common/breathe'
import type { SpeechOrder, SpeechSamples } from './speech.worker'

let worker: Worker | undefined

const read = (order: SpeechOrder): Promise<SpeechSamples | null> => {
  worker ??= new Worker(new URL('./speech.worker.ts', import.meta.url), { type: 'module' })
  const { port1, port2 } = new MessageChannel()
  worker.postMessage(order, [port2])
  return new Promise((resolve) => {
    port1.onmessage = ({ data }) => {
      port1.close()
      resolve(data)
    }
  })
}

/** Ten seconds of speech. */
const PIECE = 240_000

/** A recording as it can be played; null when it is gone. The page goes on drawing meanwhile. */
export async function loadSpeech(audio: AudioContext, order: SpeechOrder): Promise<AudioBuffer | null> {
  const found = await read(order)
  if (!found) return null
  const { samples, rate } = found
  const breathe = breather()
  const buffer = audio.createBuffer(1, Math.max(1, samples.length), rate)
  for (let i = 0; i < samples.length; i += PIECE) {
    buffer.copyToChannel(samples.subarray(i, i + PIECE), 0, i)
    await breathe()
  }
  return buffer
}
