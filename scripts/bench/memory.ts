import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'

/** What a process and all that it has started hold, in MB; what they share counts once. */
export function memoryOf(root: number): number {
  const all = execFileSync('ps', ['-eo', 'pid,ppid'], { encoding: 'utf8' })
    .split('\n')
    .map((line) => line.trim().split(/\s+/).map(Number))
  const own = new Set([root])
  for (let before = 0; before < own.size; ) {
    before = own.size
    for (const [pid, parent] of all) if (own.has(parent)) own.add(pid)
  }
  return [...own].reduce((sum, pid) => sum + sizeOf(pid) / 1024, 0)
}

function sizeOf(pid: number): number {
  try {
    return Number(/^Pss: +(\d+)/m.exec(readFileSync(`/proc/${pid}/smaps_rollup`, 'utf8'))?.[1])
  } catch {
    // It has ended meanwhile.
    return 0
  }
}
