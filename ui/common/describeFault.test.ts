import { expect, test } from 'vitest'
import { describeFault } from './describeFault'
import { seededRandom } from './seededRandom'

const SECRETS = [
  'Nguyễn Thị Ánh',
  'Nguyen Van An',
  'an',
  'AIzaSyD4x9',
  'https://x.vn/?key=Ab12',
  'C:\\Đề\\10A1.js:1:2',
]

/** Faults as they come, with something that a person wrote in every place that may hold it. */
const FAULTS: Record<string, (secret: string) => unknown[]> = {
  'a message': (secret) => [new Error(`No pupil ${secret}`)],
  'a message of many lines': (secret) => [new Error(`x\n    at ${secret} (${secret}.js:1:2)\n${secret}`)],
  'text that is no JSON': (secret) => [caught(() => JSON.parse(`{"a": ${secret}`))],
  'an address that is none': (secret) => [caught(() => new URL(`::${secret}`))],
  'a cause': (secret) => [new TypeError('fetch failed', { cause: new Error(secret) })],
  'an error by another name': (secret) => [
    Object.assign(new Error(), { name: secret, code: secret, syscall: secret }),
  ],
  'no error': (secret) => [`Không ghi được ${secret}`, { secret }, [secret]],
}

function caught(work: () => unknown): unknown {
  try {
    work()
  } catch (error) {
    return error
  }
}

test.each(Object.entries(FAULTS))('%s tells nothing that a person wrote', (_name, make) => {
  const random = seededRandom(7)
  for (let i = 0; i < 200; i++) {
    const secret = `${SECRETS[Math.floor(random() * SECRETS.length)]} Q${Math.floor(random() * 1e9)}Z`
    const told = describeFault(['mail', ...make(secret)])
    expect(told).toMatch(/^mail/)
    for (const word of secret.split(/[^\p{L}\d]+/u).filter((word) => word.length > 4))
      expect(told).not.toContain(word)
  }
})

test('the kind of a fault and its place in the code are told', () => {
  const broken = () => (undefined as unknown as { length: number }).length
  const full = Object.assign(new Error('ENOSPC: no space left, write'), { code: 'ENOSPC', syscall: 'write' })
  expect(describeFault(['files:open', caught(broken)])).toMatch(
    /^files:open \| TypeError \(Cannot read properties of undefined\) < .*describeFault\.test\.ts:\d+:\d+/,
  )
  expect(describeFault([full])).toMatch(/^Error ENOSPC write < /)
})
