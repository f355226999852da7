import type { Bench } from '../common/bench'
import { renderSolidView } from './render'
import { defaultSolidModel, parseSolidProblem, SOLID_PRESETS } from './solids'

const PROBLEM =
  'Cho hình chóp S.ABCD có đáy ABCD là hình vuông tâm O, SA vuông góc với đáy. Gọi M, N lần lượt là trung điểm của SB, SD. Mặt phẳng (AMN) cắt SC tại P.'

export default (async ({ row, median }) => {
  const solids = [parseSolidProblem(PROBLEM)!, ...SOLID_PRESETS.map(({ id }) => defaultSolidModel(id))]
  let angle = 0
  const times: number[] = []
  for (const solid of solids) times.push(await median(() => renderSolidView(solid, angle++, 18), 100))
  row('a solid seen from a new side, the slowest of 17', Math.max(...times), 2)
}) satisfies Bench
