import mammoth from 'mammoth'
import type { Bench } from '../../common/bench'
import { importDocx } from './importDocx'

const ROUNDS = 5

const bench: Bench = async ({ files, median, row }) => {
  for (const { name, bytes } of files) {
    if (!name.endsWith('.docx')) continue
    const { stats } = await importDocx(bytes)
    // By turns, so that both meet the same load of the machine.
    const ours: number[] = []
    const theirs: number[] = []
    for (let round = 0; round < ROUNDS; round++) {
      ours.push(await median(() => importDocx(bytes)))
      theirs.push(await median(() => mammoth.convertToHtml({ arrayBuffer: bytes.slice().buffer })))
    }
    const [own, reference] = [ours, theirs].map((times) => times.sort((a, b) => a - b)[ROUNDS >> 1])
    row(`importDocx: ${name}, ${stats.math} formulas`, own, reference / 4, ['mammoth', reference])
  }
}

export default bench
