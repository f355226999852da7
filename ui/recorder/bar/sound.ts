/** The sounds of the computer and of the teacher as one track, and how to end that; no track when both are off. */
export function mixSound(
  system: MediaStreamTrack | undefined,
  voice: MediaStreamTrack | undefined,
): { track?: MediaStreamTrack; close: () => void } {
  if (!system || !voice) return { track: system ?? voice, close() {} }
  // A large buffer: nobody hears it live, and it never stutters.
  const context = new AudioContext({ sampleRate: 48_000, latencyHint: 'playback' })
  // Two loud sounds together would be cut off.
  const compressor = new DynamicsCompressorNode(context, {
    threshold: -10,
    knee: 8,
    ratio: 8,
    attack: 0.004,
    release: 0.2,
  })
  const add = (track: MediaStreamTrack, gain: number) =>
    context
      .createMediaStreamSource(new MediaStream([track]))
      .connect(new GainNode(context, { gain }))
      .connect(compressor)
  add(system, 0.8)
  add(voice, 0.9)
  const output = context.createMediaStreamDestination()
  compressor.connect(output)
  return { track: output.stream.getAudioTracks()[0], close: () => void context.close() }
}
