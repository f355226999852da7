import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { buildTex } from '../../scripts/build.mjs'
import { figureHandlers } from './figures'

let folder = ''
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'tesselo-tex-'))
  await buildTex(folder)
})
afterAll(() => rm(folder, { recursive: true, maxRetries: 5 }))

const figure = (text: string, packages = '') =>
  `${packages}\n\\begin{document}\n\\begin{tikzpicture}\n${text}\n\\end{tikzpicture}\n\\end{document}`

test('figures are drawn, slips are told with their line, and an endless loop costs one figure', async () => {
  const tex = figureHandlers({ folder, userData: folder, longestMs: 15_000 })
  const square = figure('\\fill (0,0) rectangle (1,1);')
  const loop = figure('\\loop\\iftrue\\repeat')
  const drawn = await tex.tikz(square)
  expect(drawn).toEqual({
    svg: '<svg xmlns="http://www.w3.org/2000/svg" width="40.452" height="40.452" viewBox="-1 -1 30.453 30.453"><path d="M0 28.453L0 0L28.453 0L28.453 28.453Z" fill="#000000"/></svg>',
  })
  // Nobody waits for it any more, once it runs.
  setTimeout(tex.dropTikz, 1000, loop)
  const [slip, endless, next] = await Promise.all([
    tex.tikz(figure('\\draw (0,0)--(1,1);\n\\draww (0,0);')),
    tex.tikz(loop),
    tex.tikz(
      figure('\\tkzTabInit{$x$/1,$y$/1}{$1$,$2$}\\tkzTabLine{z,+,}\\node{Đúng};', '\\usepackage{tkz-tab}'),
    ),
  ])
  expect(slip).toEqual({ error: expect.stringContaining('Dòng 3 của hình: TeX không biết lệnh \\draww') })
  expect(endless).toEqual({ dropped: true })
  expect(next).toEqual({ svg: expect.stringMatching(/^<svg [^>]*>(?:<path [^>]*>)+<\/svg>$/) })
  const plots =
    '\\usepackage{pgfplots}\\usepgfplotslibrary{fillbetween}\n\\pgfplotsset{every axis/.style={blue}}'
  for (const drawing of ['\\draw (0,0)--(2,1);', '\\begin{axis}\\addplot {x};\\end{axis}'])
    expect(await tex.tikz(figure(drawing, plots))).toEqual({ svg: expect.stringContaining('<path') })
  // Another run of the program finds it stored: this one has no TeX.
  await expect(figureHandlers({ folder: '', userData: folder }).tikz(square)).resolves.toEqual(drawn)
})
