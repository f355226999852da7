import { findEngine } from '../../shell/host/findEngine'
import { benchRow } from '../../ui/common/bench'
import { openModulePage } from '../modulePage.mjs'

/** How rightly photographed answer sheets are read; `scripts/gradePhotos.mjs` reads more of them. */

const { call, close } = await openModulePage(findEngine()!)
const COUNT = 40
const tally = await call('ui/sheets/testing/gradePhotos.ts', 'gradePhotos', COUNT, 1, 6)
const { wrong, answers, silent, unreadable } = tally as Record<
  'wrong' | 'answers' | 'silent' | 'unreadable',
  number
>
await close()
const share = (count: number) => (100 * count) / answers
benchRow(
  `wrong answers on ${COUNT} photographed sheets`,
  share(wrong),
  0.5,
  ['without a warning', share(silent)],
  '%',
)
benchRow('photos that have to be taken once more', (100 * unreadable) / COUNT, 5, ['all photos', 100], '%')
