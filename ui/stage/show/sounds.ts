import type { LessonSound } from '../script/types'

/** What the stage can be heard with, beside its voice: nothing is loaded for it. */
export type StageSound = LessonSound | 'key' | 'tick' | 'beep'

interface Tone {
  hertz: number
  after?: number
  seconds: number
  type?: OscillatorType
  peak?: number
  /** Frequencies that it glides through, by seconds after its start. */
  glide?: readonly [hertz: number, at: number][]
}

const CHORD = [523, 659, 784, 1047]

const TONES: Partial<Record<StageSound, readonly Tone[]>> = {
  ding: [
    { hertz: 880, seconds: 0.5 },
    { hertz: 1320, after: 0.08, seconds: 0.6 },
  ],
  tada: CHORD.map((hertz, i) => ({ hertz, after: 0.07 * i, seconds: 0.9, type: 'triangle', peak: 0.14 })),
  boing: [
    {
      hertz: 300,
      seconds: 0.5,
      peak: 0.22,
      glide: [
        [900, 0.15],
        [200, 0.45],
      ],
    },
  ],
  tick: [{ hertz: 1400, seconds: 0.06, type: 'square', peak: 0.05 }],
  beep: [{ hertz: 990, seconds: 0.18, type: 'square', peak: 0.08 }],
}

function playTone(
  audio: AudioContext,
  { hertz, after = 0, seconds, type = 'sine', peak = 0.18, glide = [] }: Tone,
): void {
  const begins = audio.currentTime + after
  const [wave, volume] = [audio.createOscillator(), audio.createGain()]
  wave.type = type
  wave.frequency.setValueAtTime(hertz, begins)
  for (const [to, at] of glide) wave.frequency.exponentialRampToValueAtTime(to, begins + at)
  volume.gain.setValueAtTime(0, begins)
  volume.gain.linearRampToValueAtTime(peak, begins + 0.01)
  volume.gain.exponentialRampToValueAtTime(0.0001, begins + seconds)
  wave.connect(volume).connect(audio.destination)
  wave.start(begins)
  wave.stop(begins + seconds + 0.05)
}

interface Noise {
  samples: number
  after: number
  gain: number
  /** How fast it fades; 1 is steadily. */
  fade: number
  /** Only what lies around this frequency is heard. */
  around?: number
}

function playNoise(audio: AudioContext, { samples, after, gain, fade, around }: Noise): void {
  const buffer = audio.createBuffer(1, samples, audio.sampleRate)
  const data = buffer.getChannelData(0)
  for (let i = 0; i < samples; i++) data[i] = (2 * Math.random() - 1) * (1 - i / samples) ** fade
  const [source, volume] = [audio.createBufferSource(), audio.createGain()]
  source.buffer = buffer
  volume.gain.value = gain
  if (around) {
    const filter = audio.createBiquadFilter()
    filter.type = 'bandpass'
    filter.frequency.value = around
    source.connect(filter).connect(volume)
  } else source.connect(volume)
  volume.connect(audio.destination)
  source.start(audio.currentTime + after)
}

export function playStageSound(audio: AudioContext, sound: StageSound): void {
  for (const tone of TONES[sound] ?? []) playTone(audio, tone)
  if (sound === 'key') playNoise(audio, { samples: 700, after: 0, gain: 0.5, fade: 4, around: 2400 })
  if (sound === 'drum')
    for (let i = 0; i < 14; i++)
      playNoise(audio, { samples: 2200, after: 0.06 * i, gain: 0.08 + 0.012 * i, fade: 1 })
}
