import type { PembraItem } from '../../../bridge/exercises'
import type { Bench } from '../../common/bench'
import { platformApi } from '../../shell/platformApi'
import { bankClear } from '../bank'
import { syncPembraLibrary } from './syncModules'

const QUESTIONS = 5_000

const m = (html: string) => `<span class="em-math">${html}</span>`

const sample = (i: number): PembraItem => ({
  g: '0',
  id: `bench${i}`,
  title: 'Toán 12 – Hàm số',
  ch: 'g12_c1',
  le: '',
  p: 1,
  i: 0,
  q: `Cho hàm số ${m(`y = x<sup>3</sup> &minus; ${i}x + 1`)}. Hàm số đồng biến trên khoảng nào dưới đây?`,
  opts: [1, 2, 3, 4].map((k) => m(`(${k}; ${i + k})`)),
  c: 0,
  ans: '',
  items: null,
  sol: `Ta có ${m(`y′ = 3x<sup>2</sup> &minus; ${i}`)} nên hàm số đồng biến trên ${m(`(1; ${i + 1})`)}.`,
  svg: i % 5 ? '' : '<div class="exam-svg-wrap"><svg viewBox="0 0 300 200"><path d="M0 0L9 9"/></svg></div>',
  lv: 'tb',
})

/** Brings a large library into the bank while somebody writes. */
const bench: Bench = async ({ row, type }) => {
  await bankClear()
  const items = Array.from({ length: QUESTIONS }, (_, i) => sample(i))
  platformApi.pembraSync = async () => ({ ok: true, version: 1, modules: 1, fail: 0, items })
  platformApi.pembraCommit = async () => true
  // Before anybody writes: the engine is a fifth slower while its keys are watched.
  const start = performance.now()
  await syncPembraLibrary(true)
  row(`${QUESTIONS} generated questions brought into the bank`, performance.now() - start, 7_000)

  const field = document.body.appendChild(document.createElement('textarea'))
  field.focus()
  const again = syncPembraLibrary(true)
  const { keys, between } = await type('the quick brown fox jumps over the lazy dog')
  await again
  row('the longest wait of a key meanwhile', Math.max(...keys, between), 50)
  field.remove()
  await bankClear()
}

export default bench
