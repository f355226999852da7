import { rm } from 'node:fs/promises'
import { resolve } from 'node:path'
import { figureHandlers } from '../../shell/tex/figures'
import { temporaryFolder } from '../../tests/harness'
import { benchRow } from '../../ui/common/bench'

/** How long a graph takes that TeX draws; `npm run bench` prints it. Runs on a built program. */

const graph = (formula: string) => `\\usepackage{pgfplots}
\\begin{document}
\\begin{tikzpicture}
\\begin{axis}[axis lines=middle,xlabel=$x$,ylabel=$y$]
\\addplot[domain=-2:2,samples=80,thick,blue]{${formula}};
\\end{axis}
\\end{tikzpicture}
\\end{document}`

const userData = await temporaryFolder('tesselo-figures-')
const { tikz } = figureHandlers({ folder: resolve('dist/tex'), userData })
const times: number[] = []
for (let i = 0; i < 8; i++) {
  const begun = performance.now()
  const reply = await tikz(graph(`x^3-${i}*x`))
  if (!('svg' in reply)) throw new Error(JSON.stringify(reply))
  times.push(performance.now() - begun)
}
await rm(userData, { recursive: true, maxRetries: 5 })

const [first, ...later] = times
benchRow('the first graph of a start that TeX draws', first, 4000)
// The page waits 350 ms for the next key, and then 2 s at most.
benchRow('a changed graph, drawn by TeX', later.sort((a, b) => a - b)[later.length >> 1], 1650)
