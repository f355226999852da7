import { overlap, type Slot } from './week'

/** What a class needs: so many meetings in some of these slots. */
export interface Wish {
  meetings: number
  slots: readonly number[]
}

/** The slots of each class, or the classes that stand in each other's way. */
export type Places = { places: number[][] } | { competing: number[]; isProved: boolean }

/**
 * Finds a place for every meeting whenever there is one. Each new meeting may push others on to slots that suit them
 * too, so that a chain of changes makes room for it; when no chain does, there is no room at all. Only where slots of
 * one day overlap, this has to be tried without the one and without the other, at most `most` times.
 */
export function findPlaces(
  slots: readonly Slot[],
  wishes: readonly Wish[],
  oneADay: boolean,
  order: readonly number[] = [...slots.keys()],
  most = 3000,
): Places {
  const clashes = slots.flatMap((slot, i) =>
    slots.flatMap((other, j) => (i < j && other.day === slot.day && overlap(slot, other) ? [[i, j]] : [])),
  )
  let attempts = 0
  let competing: number[] | null = null
  const search = (closed: ReadonlySet<number>): number[][] | null => {
    if (attempts++ > most) return null
    const found = placeAll(slots, wishes, oneADay, order, closed)
    if ('competing' in found) {
      competing = competing ? wishes.map((_, i) => i) : found.competing
      return null
    }
    const used = new Set(found.places.flat())
    const clash = clashes.find((pair) => pair.every((slot) => used.has(slot)))
    if (!clash) return found.places
    return search(new Set([...closed, clash[1]])) ?? search(new Set([...closed, clash[0]]))
  }
  const places = search(new Set())
  return places ? { places } : { competing: competing ?? wishes.map((_, i) => i), isProved: attempts <= most }
}

function placeAll(
  slots: readonly Slot[],
  wishes: readonly Wish[],
  oneADay: boolean,
  order: readonly number[],
  closed: ReadonlySet<number>,
): { places: number[][] } | { competing: number[] } {
  /** Of the slots with one number a class gets at most one. */
  const groupOf = (slot: number) => (oneADay ? slots[slot].day : slot)
  const options = wishes.map(({ slots: own }) => {
    const free = new Set(own.filter((slot) => !closed.has(slot)))
    const groups = new Map<number, number[]>()
    for (const slot of order) {
      if (!free.has(slot)) continue
      const group = groups.get(groupOf(slot))
      if (group) group.push(slot)
      else groups.set(groupOf(slot), [slot])
    }
    return groups
  })
  const owner = new Map<number, number>()
  const groupsOf = wishes.map(() => new Set<number>())
  let seen = new Set<number>()
  let asked = new Set<number>()

  /** One more meeting for the class, in a group where it has none yet. */
  const addMeeting = (cls: number): boolean => {
    if (asked.has(cls)) return false
    asked.add(cls)
    for (const group of options[cls].keys()) {
      if (groupsOf[cls].has(group) || !takeSlot(cls, group)) continue
      groupsOf[cls].add(group)
      return true
    }
    return false
  }
  /** A slot of the group for the class; whoever has it goes to another one. */
  const takeSlot = (cls: number, group: number): boolean => {
    for (const slot of options[cls].get(group) ?? []) {
      if (seen.has(slot)) continue
      seen.add(slot)
      const other = owner.get(slot)
      if (other !== undefined && !takeSlot(other, group)) {
        if (!addMeeting(other)) continue
        groupsOf[other].delete(group)
      }
      owner.set(slot, cls)
      return true
    }
    return false
  }

  for (const [cls, { meetings }] of wishes.entries()) {
    for (let i = 0; i < meetings; i++) {
      seen = new Set()
      asked = new Set()
      if (!addMeeting(cls)) return { competing: [...asked].sort((a, b) => a - b) }
    }
  }
  const places: number[][] = wishes.map(() => [])
  for (const [slot, cls] of owner) places[cls].push(slot)
  return { places }
}
