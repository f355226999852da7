const TONES = [0, 0.35, 0.7]
const TONE_SECONDS = 0.22

/**
 * Three tones after a while, handed to the sound device at once: it keeps the time also when the window is covered and
 * the page sleeps. Answers how to call them off; once they sound, they end by themselves.
 */
export function ringAt(ms: number): () => void {
  try {
    const sound = new AudioContext()
    const begins = sound.currentTime + ms / 1000
    for (const after of TONES) {
      const tone = sound.createOscillator()
      tone.frequency.value = 880
      tone.connect(sound.destination)
      tone.start(begins + after)
      tone.stop(begins + after + TONE_SECONDS)
      tone.onended = () => after === TONES.at(-1) && sound.close()
    }
    return () => {
      if (sound.state !== 'closed' && sound.currentTime < begins) sound.close()
    }
  } catch {
    // Without a sound device it ends silently.
    return () => {}
  }
}
