import { appendFileSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { version } from '../package.json'
import { describeFault } from '../ui/common/describeFault'

const MOST_KEPT = 2 ** 20
/** It is shortened now and then, not at each line. */
const LONGEST = 1.25 * MOST_KEPT

/** Keeps the last megabyte of the program's faults in a file: on a teacher's computer nobody sees the console. */
export function faultLog(userData: string): (told: string) => void {
  const path = join(userData, 'faults.txt')
  let last = ''

  return (told) => {
    // One that repeats itself would drive out all others.
    if (told === last) return
    last = told
    try {
      appendFileSync(path, `${new Date().toISOString()} ${version} ${told}\n`, { mode: 0o600 })
      if (statSync(path).size < LONGEST) return
      const kept = readFileSync(path).subarray(-MOST_KEPT)
      writeFileSync(path, kept.subarray(kept.indexOf('\n') + 1))
    } catch {
      // The disk may be full, or the folder not there yet.
    }
  }
}

/** What goes to the console is also kept. */
export function keepFaults(userData: string): void {
  const keep = faultLog(userData)
  const { error: show } = console
  console.error = (...parts: unknown[]) => {
    show(...parts)
    keep(describeFault(parts))
  }
}
