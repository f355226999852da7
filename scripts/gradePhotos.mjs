// node scripts/gradePhotos.mjs [COUNT] [FIRST-SEED] [AT-ONCE]
// Has many answer sheets filled by random pupils and photographed in all ways, and tells how rightly they are read.
import { openModulePage } from './modulePage.mjs'
import { importTypeScript } from './typeScript.mjs'

const [count = 2000, firstSeed = 1, atOnce = 4] = process.argv.slice(2).map(Number)
const { findEngine } = await importTypeScript('shell/host/findEngine.ts')
const { call, close } = await openModulePage(findEngine())
const sum = { sheets: 0, unreadable: 0, answers: 0, wrong: 0, silent: 0 }
try {
  while (sum.sheets < count) {
    const part = Math.min(100, count - sum.sheets)
    const tally = await call(
      'ui/sheets/testing/gradePhotos.ts',
      'gradePhotos',
      part,
      firstSeed + sum.sheets,
      atOnce,
    )
    for (const key of Object.keys(sum)) sum[key] += tally[key]
    for (const fault of tally.faults) console.log(fault)
    const right = (100 * (1 - sum.wrong / sum.answers)).toFixed(3)
    console.log(
      `${sum.sheets} sheets, ${sum.answers} answers: ${right} % right, ${sum.silent} wrong without a warning, ${sum.unreadable} photos unreadable`,
    )
  }
} finally {
  await close()
}
process.exit(sum.silent || sum.wrong > 0.005 * sum.answers || sum.unreadable > 0.02 * sum.sheets ? 1 : 0)
