let output: AudioContext | undefined

/** Without a sound device the wheel turns silently. */
function play(sound: (audio: AudioContext, now: number) => void): void {
  try {
    output ??= new AudioContext()
    void output.resume()
    sound(output, output.currentTime)
  } catch {}
}

interface Tone {
  type: OscillatorType
  /** Hertz at the beginning, and at the end. */
  from: number
  to?: number
  gain: number
  rise?: number
  after?: number
  seconds: number
}

function tone(
  audio: AudioContext,
  now: number,
  { type, from, to = from, gain, rise = 0, after = 0, seconds }: Tone,
) {
  const [wave, volume] = [audio.createOscillator(), audio.createGain()]
  const begins = now + after
  wave.type = type
  wave.frequency.setValueAtTime(from, begins)
  wave.frequency.exponentialRampToValueAtTime(to, begins + seconds)
  volume.gain.setValueAtTime(rise ? 0.0001 : gain, begins)
  if (rise) volume.gain.exponentialRampToValueAtTime(gain, begins + rise)
  volume.gain.exponentialRampToValueAtTime(0.0001, begins + seconds)
  wave.connect(volume).connect(audio.destination)
  wave.start(begins)
  wave.stop(begins + seconds + 0.05)
}

export const playTick = (): void =>
  play((audio, now) => tone(audio, now, { type: 'square', from: 1400, gain: 0.06, seconds: 0.04 }))

const CHORD = [523, 659, 784, 1047]
const NOISE_SECONDS = 0.5

export const playBang = (): void =>
  play((audio, now) => {
    tone(audio, now, { type: 'sine', from: 160, to: 40, gain: 0.9, seconds: 0.8 })
    const noise = audio.createBuffer(1, audio.sampleRate * NOISE_SECONDS, audio.sampleRate)
    const samples = noise.getChannelData(0)
    for (let i = 0; i < samples.length; i++)
      samples[i] = (Math.random() * 2 - 1) * (1 - i / samples.length) ** 2 * 0.5
    const burst = audio.createBufferSource()
    burst.buffer = noise
    burst.connect(audio.destination)
    burst.start(now)
    for (const [i, from] of CHORD.entries())
      tone(audio, now, {
        type: 'triangle',
        from,
        gain: 0.18,
        rise: 0.02,
        after: 0.15 + 0.08 * i,
        seconds: 0.45,
      })
  })
