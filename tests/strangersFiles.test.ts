import { execFileSync } from 'node:child_process'
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { EditorNode } from '../ui/editor/document/types'
import { type Started, startAgain, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

withScreen()

const line = (text: string, ...marks: { type: string; attrs?: object }[]): EditorNode =>
  ({ type: 'paragraph', content: [{ type: 'text', text, marks }] }) as EditorNode
const picture = (type: string, data: string): EditorNode => ({
  type: 'image',
  attrs: { src: `data:image/${type};base64,${Buffer.from(data, 'latin1').toString('base64')}`, width: 400 },
})
const drawing = (inside: string) =>
  picture('svg+xml', `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 99 99">${inside}</svg>`)
const repeated = (times: number, part: (i: number) => string) =>
  Array.from({ length: times }, (_, i) => part(i)).join('')

/** What is nested, repeated, huge or oddly spelled; each alone once took all memory, a minute or the whole window. */
function hostile(): EditorNode[] {
  const shown = (i: number) => `<use href="#g${i}"/>`
  const png = (side: number) =>
    `\x89PNG\r\n\x1a\n\0\0\0\rIHDR${String.fromCharCode(0, 0, side >> 8, side & 255).repeat(2)}\x08\x06\0\0\0`
  return [
    ...[2, 6, 9].map((levels) =>
      drawing(
        `<g id="g0"><path d="M0 0L9 9"/></g>${repeated(levels, (i) => `<g id="g${i + 1}">${shown(i).repeat(10)}</g>`)}${shown(levels)}`,
      ),
    ),
    ...[20, 400].map((depth) =>
      drawing(`${'<g style="filter:blur(9px)">'.repeat(depth)}<path d="M0 0L9 9"/>${'</g>'.repeat(depth)}`),
    ),
    picture('png', png(60_000)),
    ...['x+', '\\frac{1}{2}', '\\left(', '{'].map((signs) => ({
      type: 'mathBlock',
      attrs: { latex: signs.repeat(200_000 / signs.length) },
    })),
    {
      type: 'figure',
      attrs: {
        data: { kind: 'unitCircle', widthMm: 70, angles: Array(100_000).fill({ latex: 'x', value: 1 }) },
      },
    },
    ...['modal-backdrop', 'dialog ui'].map((name) =>
      line('Bấm vào đây', { type: 'link', attrs: { href: 'https://example.org', class: name } }),
    ),
    line('To', { type: 'textStyle', attrs: { fontSize: '99999pt' } }),
  ]
}

/** Of the program's engine with all its processes, in megabytes. */
function memoryOf({ userData }: Started): number {
  const rows = execFileSync('ps', ['-eo', 'pid=,ppid=,rss=,args='], { encoding: 'utf8' })
    .trim()
    .split('\n')
    .map((row) => /(\d+)\s+(\d+)\s+(\d+)\s(.*)/.exec(row)!)
  const ours = new Set(rows.filter(([, , , , args]) => args.includes(userData)).map(([, pid]) => pid))
  for (const [, pid, parent] of rows) if (ours.has(parent)) ours.add(pid)
  return rows.reduce((sum, [, pid, , size]) => sum + (ours.has(pid) ? Number(size) / 1024 : 0), 0)
}

/** Asks the window again and again how it is. */
async function watch(started: Started, lastMs: number) {
  let [silence, memory] = [0, 0]
  for (const end = performance.now() + lastMs; performance.now() < end; ) {
    const asked = performance.now()
    await started.page.evaluate(() => new Promise(requestAnimationFrame))
    silence = Math.max(silence, performance.now() - asked)
    memory = Math.max(memory, memoryOf(started))
  }
  return { silence, memory }
}

test('whatever a file holds, the window answers, memory lasts, and nothing foreign leaves the page', async () => {
  const file = join(await temporaryFolder('tesselo-stranger-'), 'Đề lạ.mathdoc')
  const content = [
    line('Câu 1. Đầu'),
    ...hostile().flatMap((node, i) => [node, line(`Dòng ${i}`)]),
    line('Câu 2. Cuối'),
  ]
  await writeFile(file, JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content } }))

  let started = await startProgram('dist/web', { file })
  for (const _ of ['first', 'again']) {
    await started.page.getByText('Câu 2. Cuối').waitFor({ state: 'attached' })
    const { silence, memory } = await watch(started, 6000)
    // A second, where several programs are tested at once.
    expect(silence).toBeLessThan(8000)
    expect(memory).toBeLessThan(2000)
    const covering = await started.page.evaluate(() => {
      const text = document.querySelector('.ProseMirror')!
      const { left, top } = document
        .querySelector('.paper, .ProseMirror')!
        .parentElement!.getBoundingClientRect()
      const spots = [
        [5, 5],
        [innerWidth / 2, 20],
        [innerWidth - 5, 5],
        [left - 5, top - 5],
        [innerWidth / 2, innerHeight - 3],
      ]
      return spots.filter(([x, y]) => text.contains(document.elementFromPoint(x, y)))
    })
    expect(covering).toEqual([])
    // Nothing of it is to be saved.
    started.answers.ask = 1
    started = await startAgain(started, file)
  }
})
