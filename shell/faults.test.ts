/*
 * Writes about three megabytes through one fault log, then checks that the newest lines survive
 * whole.
 */
import { mkdtemp, readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { faultLog } from './faults'

test('the last megabyte of faults is kept, in whole lines', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-faults-'))
  const keep = faultLog(folder)
  for (let i = 0; i < 3000; i++) keep(`fault ${i} ${'x'.repeat(1000)}`)
  const text = await readFile(join(folder, 'faults.txt'), 'utf8')
  // A cut keeps 2 ** 20 bytes less a broken first line of little over 1,000 characters, so 2000
  // leaves room.
  expect(text.length).toBeGreaterThan(2 ** 20 - 2000)
  expect(text.length).toBeLessThan(1.25 * 2 ** 20)
  const lines = text.trimEnd().split('\n')
  expect(lines.at(-1)).toContain('fault 2999 ')
  expect(lines.every((line) => /^\d{4}-\d\d-\d\dT\S+ \S+ fault \d+ x{1000}$/.test(line))).toBe(true)
})
