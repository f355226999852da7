import { seededRandom, seededShuffle } from '../../common/seededRandom'
import { findPlaces, type Wish } from './findPlaces'
import {
  busyKey,
  fixedBlocks,
  freeSlots,
  overlap,
  type PlacedMeeting,
  type Slot,
  type TeachWeek,
} from './week'

export type Arranged =
  | { ok: true; placed: PlacedMeeting[]; score: number }
  /** What stands in the way, for the teacher. */
  | { ok: false; reasons: string[] }

const RUNS = 24
const PASSES = 60
const NOTHING = 1e-9

/**
 * Gives every meeting of the classes without fixed hours its place in the week. The same week and seed always give
 * the same places, another seed perhaps others that are nearly as good.
 */
export function arrange(week: TeachWeek, seed = 0): Arranged {
  const slots = freeSlots(week)
  const classes = week.classes.filter(({ kind, sessions }) => kind === 'flex' && sessions > 0)
  const wishes = classes.map(({ sessions, busy }): Wish => {
    const isFree = ({ day, frame }: Slot) => !busy.includes(busyKey(day, frame))
    return { meetings: sessions, slots: slots.flatMap((slot, i) => (isFree(slot) ? i : [])) }
  })
  const tooFew = wishes.flatMap(({ meetings, slots: own }, i) => {
    const count = week.oneADay ? new Set(own.map((slot) => slots[slot].day)).size : own.length
    const what = week.oneADay ? 'ngày' : 'khung'
    return count < meetings
      ? `${classes[i].name}: chỉ còn ${count} ${what} trống phù hợp, cần ${meetings} buổi`
      : []
  })
  if (tooFew.length) return { ok: false, reasons: tooFew }

  const random = seededRandom(seed + 1)
  const rate = penalties(week, slots, seed)
  let best: { score: number; places: number[][] } | null = null
  for (let run = 0; run < RUNS; run++) {
    const order = run || seed ? seededShuffle([...slots.keys()], random) : [...slots.keys()]
    const found = findPlaces(slots, wishes, week.oneADay, order, best ? 50 : undefined)
    if ('places' in found) {
      const score = improve(found.places, wishes, slots, week.oneADay, rate)
      if (!best || score < best.score - NOTHING) best = { score, places: found.places }
    } else if (!best) {
      const names = found.competing.map((i) => classes[i].name).join(', ')
      return {
        ok: false,
        reasons: [
          found.isProved
            ? `Không xếp được đủ buổi cho các lớp: ${names}. Hãy thêm khung giờ dạy, giảm số buổi hoặc bớt giờ bận của học sinh.`
            : `Chưa tìm được cách xếp cho các lớp: ${names}. Có thể vẫn có cách; bớt những khung giờ chồng lên nhau sẽ dễ xếp hơn.`,
        ],
      }
    }
  }
  const { score, places } = best!
  return {
    ok: true,
    score,
    placed: places.flatMap((own, i) =>
      own
        .toSorted((a, b) => a - b)
        .map((slot) => ({ cls: classes[i].id, day: slots[slot].day, frame: slots[slot].frame })),
    ),
  }
}

interface Penalties {
  ofClass(places: readonly number[]): number
  ofDay(day: number, meetings: number): number
}

/** What makes a week less good: lower is better. */
function penalties(week: TeachWeek, slots: readonly Slot[], seed: number): Penalties {
  const fixed = fixedBlocks(week)
  const fixedOn = (day: number) => fixed.filter((block) => block.day === day).length
  const room = [0, 1, 2, 3, 4, 5, 6].map((day) => week.maxPerDay - fixedOn(day))
  const late = slots.map(({ from }) => (from >= 20.5 * 60 ? 2 : from < 8 * 60 ? 1 : 0))
  // With another seed, weeks that are about as good change places.
  const taste = slots.map((_, i) => (seed ? ((i * 7919 + seed * 15485863) % 97) / 32 : 0))
  return {
    ofClass(places) {
      const days = places.map((slot) => slots[slot].day).sort((a, b) => a - b)
      let sum = 0
      for (let i = 1; i < days.length; i++) {
        const gap = days[i] - days[i - 1]
        if (gap === 0) sum += 30
        if (week.spread) sum += (gap === 1 ? 6 : 0) + 0.6 * Math.abs(gap - 7 / days.length)
      }
      for (const slot of places) sum += late[slot] + taste[slot]
      return sum
    },
    ofDay: (day, meetings) => 40 * Math.max(0, meetings - Math.max(0, room[day])),
  }
}

/** Moves single meetings and changes two for each other as long as the week gets better; answers its penalties. */
function improve(
  places: number[][],
  wishes: readonly Wish[],
  slots: readonly Slot[],
  oneADay: boolean,
  { ofClass, ofDay }: Penalties,
): number {
  const owner = new Map(places.flatMap((own, cls) => own.map((slot) => [slot, cls] as const)))
  const onDay = [0, 1, 2, 3, 4, 5, 6].map(
    (day) => [...owner.keys()].filter((slot) => slots[slot].day === day).length,
  )
  const beside = slots.map((slot, i) =>
    slots.flatMap((other, j) => (i !== j && other.day === slot.day && overlap(slot, other) ? j : [])),
  )
  const mayHave = wishes.map(({ slots: own }) => new Set(own))
  const rates = places.map(ofClass)

  /** The class's places with one of them changed; null when it would come twice on a day. */
  const moved = (cls: number, from: number, to: number): number[] | null => {
    if (!mayHave[cls].has(to)) return null
    const others = places[cls].filter((slot) => slot !== from)
    if (oneADay && others.some((slot) => slots[slot].day === slots[to].day)) return null
    return [...others, to]
  }
  const move = (cls: number, from: number, to: number): boolean => {
    if (beside[to].some((other) => other !== from && owner.has(other))) return false
    const next = moved(cls, from, to)
    if (!next) return false
    const [a, b] = [slots[from].day, slots[to].day]
    const rate = ofClass(next)
    const days =
      a === b ? 0 : ofDay(a, onDay[a] - 1) - ofDay(a, onDay[a]) + ofDay(b, onDay[b] + 1) - ofDay(b, onDay[b])
    if (rate - rates[cls] + days >= -NOTHING) return false
    places[cls] = next
    rates[cls] = rate
    onDay[a]--
    onDay[b]++
    owner.delete(from)
    owner.set(to, cls)
    return true
  }
  const swap = (a: number, from: number, b: number, to: number): boolean => {
    const next = moved(a, from, to)
    const other = next && moved(b, to, from)
    if (!other) return false
    const [rateA, rateB] = [ofClass(next), ofClass(other)]
    if (rateA + rateB - rates[a] - rates[b] >= -NOTHING) return false
    places[a] = next
    places[b] = other
    rates[a] = rateA
    rates[b] = rateB
    owner.set(to, a)
    owner.set(from, b)
    return true
  }

  for (let pass = 0, better = true; better && pass < PASSES; pass++) {
    better = false
    for (const from of slots.keys()) {
      for (const to of slots.keys()) {
        const cls = owner.get(from)
        if (cls === undefined) break
        const other = owner.get(to)
        if (other === cls) continue
        if (other === undefined ? move(cls, from, to) : from < to && swap(cls, from, other, to)) better = true
      }
    }
  }
  return (
    rates.reduce((sum, rate) => sum + rate, 0) + onDay.reduce((sum, count, day) => sum + ofDay(day, count), 0)
  )
}

/** The next seed that gives other places than these, and what it gives; null when a dozen seeds don't. */
export function arrangeOtherwise(
  week: TeachWeek,
  seed: number,
  before: readonly PlacedMeeting[],
): { seed: number; found: Arranged } | null {
  const textOf = (placed: readonly PlacedMeeting[]) =>
    placed.map(({ cls, day, frame }) => `${cls} ${busyKey(day, frame)}`).join()
  for (let next = seed + 1; next <= seed + 12; next++) {
    const found = arrange(week, next)
    if (found.ok && textOf(found.placed) !== textOf(before)) return { seed: next, found }
  }
  return null
}
