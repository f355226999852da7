import { seededRandom } from '../../../common/seededRandom'
import { busyKey, EMPTY_WEEK, type TeachWeek } from '../week'

/** To try the solver on: every frame of the week is needed, and each of 12 classes is free just where a hidden plan has it, and in a few more. */
export function fullWeek(seed: number): TeachWeek {
  const random = seededRandom(seed)
  const frames = Array.from({ length: 6 }, (_, i) => ({
    id: `f${i}`,
    start: `${String(7 + i * 2).padStart(2, '0')}:00`,
    days: [0, 1, 2, 3, 4, 5],
  }))
  const classes = Array.from({ length: 12 }, (_, i) => ({
    id: `c${i}`,
    name: `L${i}`,
    kind: 'flex' as const,
    color: '',
    fixed: [],
    sessions: 3,
    busy: frames.flatMap(({ id }, frame) =>
      [0, 1, 2, 3, 4, 5]
        .filter((day) => !(frame === i % 6 && day % 2 === Math.floor(i / 6)) && random() < 0.75)
        .map((day) => busyKey(day, id)),
    ),
  }))
  return { ...EMPTY_WEEK, frames, classes }
}
