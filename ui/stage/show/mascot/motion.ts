import type { LessonEmotion } from '../../script/types'

export interface MascotMood {
  emo: LessonEmotion
  isTalking: boolean
  isWriting: boolean
  /** How loud the voice is, from 0 upwards. */
  level: number
}

/** What goes on from one picture to the next. */
export interface MascotMotion {
  /** Seconds since it came. */
  t: number
  mouth: number
  writing: number
  gaze: readonly [x: number, y: number]
  look: readonly [x: number, y: number]
  nextLook: number
  nextBlink: number
  arm: number
  glasses: number
}

export const AT_REST: MascotMotion = {
  t: 0,
  mouth: 0,
  writing: 0,
  gaze: [0, 0],
  look: [0, 0],
  nextLook: 0,
  nextBlink: 2.5,
  arm: 0,
  glasses: -90,
}

const BLINK_S = 0.14
/** Of the loudness at which the mouth is wide open. */
const LOUD = 3.2

/** The motion `dt` seconds later: as fast on every screen, however many pictures it shows. */
export function moveOn(
  motion: MascotMotion,
  { emo, isTalking, isWriting, level }: MascotMood,
  dt: number,
): MascotMotion {
  const t = motion.t + dt
  /** `share` of the way in a sixtieth of a second. */
  const toward = (value: number, target: number, share: number) =>
    target + (value - target) * (1 - share) ** (60 * dt)

  const loud = isTalking ? Math.min(1, LOUD * level) : 0
  // A voice that can't be measured moves the lips a little.
  const heard = Math.max(loud, 0.06 + 0.06 * Math.abs(Math.sin(9 * t))) * (loud > 0.02 ? 1 : 0.4)
  const mouth = toward(
    motion.mouth,
    isTalking ? heard : emo === 'surprise' ? 0.55 : 0,
    isTalking ? 0.45 : 0.3,
  )

  const isLookingUp = t > 0 && t % 3.2 > 2.4
  const writing = toward(motion.writing, isWriting && !isLookingUp ? 1 : 0, 0.08)

  const isNewLook = t > motion.nextLook
  const wandering = [8 * Math.random() - 4, 4 * Math.random() - 2] as const
  const look = isNewLook ? (emo === 'think' ? ([5, -6] as const) : wandering) : motion.look
  const [x, y] = [look[0] * (1 - writing) - 3 * writing, look[1] * (1 - writing) + 8 * writing]

  return {
    t,
    mouth,
    writing,
    look,
    gaze: [toward(motion.gaze[0], x, 0.12), toward(motion.gaze[1], y, 0.12)],
    nextLook: isNewLook ? t + 0.9 + 2.2 * Math.random() : motion.nextLook,
    nextBlink: t > motion.nextBlink + BLINK_S ? t + 1.8 + 3.2 * Math.random() : motion.nextBlink,
    arm: toward(
      motion.arm,
      isWriting ? 4 * Math.sin(11 * t) + 3 * Math.sin(2.3 * t) : 2 * Math.sin(1.7 * t),
      0.25,
    ),
    glasses: toward(motion.glasses, emo === 'cool' ? 0 : -90, 0.16),
  }
}

/** A face, in units of the drawing and in degrees. */
interface Face {
  /** How far the lower lip bends. */
  smile: number
  /** Half as wide as the mouth. */
  half: number
  /** How much lower one corner of the mouth is. */
  crooked: number
  /** How far each brow is moved and turned. */
  lifts: readonly [left: number, right: number]
  turns: readonly [left: number, right: number]
  tilt: number
  isGlad: boolean
  hasSparkles: boolean
}

const PLAIN: Face = {
  smile: 8,
  half: 44,
  crooked: 0,
  lifts: [0, 0],
  turns: [0, 0],
  tilt: 0,
  isGlad: false,
  hasSparkles: false,
}
const FACES: Record<LessonEmotion, Face> = {
  normal: PLAIN,
  happy: { ...PLAIN, smile: 16, lifts: [-5, -5], isGlad: true, hasSparkles: true },
  laugh: { ...PLAIN, smile: 16, half: 50, lifts: [-5, -5], isGlad: true },
  wink: { ...PLAIN, smile: 11, tilt: -5, isGlad: true },
  cool: { ...PLAIN, smile: 11, turns: [6, -6], hasSparkles: true },
  think: { ...PLAIN, smile: -2, crooked: 6, lifts: [-10, -6], turns: [-8, 10], tilt: 7 },
  surprise: { ...PLAIN, smile: 0, half: 26, lifts: [-14, -14] },
}

const lid = (x: number, closure: number) => {
  const y = 128 + 36 * closure
  return `M${x - 22} 118H${x + 22}V${y}Q${x} ${y + 8} ${x - 22} ${y}Z`
}

/** The attributes of each part of the drawing. */
export function mascotParts(motion: MascotMotion, { emo, isTalking, isWriting }: MascotMood) {
  const { t, writing, gaze, arm, glasses } = motion
  const isLaughing = emo === 'laugh'
  const wave = (speed: number) => Math.sin(speed * t)

  const { smile, half, crooked, lifts, turns, tilt, isGlad, hasSparkles } = FACES[emo]
  const open = 34 * motion.mouth + (isLaughing ? 10 + 6 * Math.abs(wave(14)) : 0)
  const [left, right] = [200 - half, 200 + half]
  /** The lower lip bends half as far. */
  const lip = smile + 1.15 * open
  const tongueY = 236 + 0.38 * lip

  const blink = Math.max(0, Math.sin((Math.PI * (t - motion.nextBlink)) / BLINK_S))
  const closure = isLaughing ? 0.62 : t > motion.nextBlink ? blink : 0

  const bob = 3 * wave(2.1) + (isTalking ? 1.6 * wave(6.5) : 0) - (isLaughing ? 7 * Math.abs(wave(12)) : 0)
  const scribble = isWriting ? 14 * wave(5.5) : 0

  return {
    mouth: {
      d:
        `M${left} ${236 - crooked}Q200 ${236 + lip} ${right} ${236 + crooked}` +
        `Q200 ${236 + 0.35 * smile + 0.25 * open} ${left} ${236 - crooked}Z`,
    },
    teeth: {
      d:
        `M${left + 8} ${237 - crooked}Q200 ${236 + 0.55 * smile + 0.2 * open} ${right - 8} ${237 + crooked}` +
        `L${right - 10} ${240 + crooked}Q200 ${243 + 0.55 * smile + 0.3 * open} ${left + 10} ${240 - crooked}Z`,
      opacity: open > 6 || smile > 10 ? 1 : 0,
    },
    tongue: {
      d:
        `M${200 - 0.45 * half} ${tongueY}Q200 ${236 + 0.22 * lip} ${200 + 0.45 * half} ${tongueY}` +
        `Q200 ${236 + 0.56 * lip} ${200 - 0.45 * half} ${tongueY}Z`,
      opacity: open > 10 ? 1 : 0,
    },
    pupils: { transform: `translate(${gaze[0]} ${gaze[1]})` },
    leftLid: { d: lid(166, emo === 'wink' ? 1 : closure) },
    rightLid: { d: lid(234, closure) },
    leftBrow: { transform: `translate(0 ${lifts[0]}) rotate(${turns[0]} 168 104)` },
    rightBrow: { transform: `translate(0 ${lifts[1]}) rotate(${turns[1]} 232 104)` },
    head: {
      transform: `translate(${-6 * writing} ${bob + 26 * writing}) rotate(${2.2 * wave(1.3) + tilt - 6 * writing} 200 300)`,
    },
    body: { transform: `translate(0 ${0.4 * bob})` },
    arm: { transform: `translate(${scribble} ${0.4 * bob + 30 * writing}) rotate(${arm} 260 420)` },
    glasses: { transform: `translate(0 ${glasses})`, opacity: glasses < -70 ? 0 : 1 },
    blush: { opacity: isGlad ? 0.75 : 0.25 },
    thought: { opacity: emo === 'think' ? 0.85 + 0.15 * wave(4) : 0 },
    sweat: { opacity: emo === 'surprise' ? 1 : 0 },
    sparkles: { opacity: hasSparkles ? 0.5 + 0.5 * wave(5) : 0 },
  }
}

export type MascotPart = keyof ReturnType<typeof mascotParts>
