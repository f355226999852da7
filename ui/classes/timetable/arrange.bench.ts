import type { Bench } from '../../common/bench'
import { arrange } from './arrange'
import { fullWeek } from './testing/fullWeek'
import { exampleWeek } from './week'

export default (async ({ row, median }) => {
  row('the example week, arranged', await median(() => arrange(exampleWeek())), 200)
  const weeks = Array.from({ length: 20 }, (_, i) => fullWeek(i + 1))
  const times: number[] = []
  for (const week of weeks) times.push(await median(() => arrange(week), 3))
  row('the slowest of 20 full weeks with 12 classes, 3 meetings each', Math.max(...times), 200)
}) satisfies Bench
