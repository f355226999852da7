import { execFileSync } from 'node:child_process'
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { beforeAll, expect, test, vi } from 'vitest'
import { type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

/** Someone who has only ever known Word writes an exam: real keys and a real mouse, and nothing that he'd have to learn. */
let started: Started
let file: string

const WORDS = { type: 'text', text: 'Sở GD' }

withScreen()
beforeAll(async () => {
  file = join(await temporaryFolder('tesselo-hands-'), 'de-1.mathdoc')
  const content = { type: 'doc', content: [{ type: 'paragraph', content: [WORDS] }] }
  await writeFile(file, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  started = await startProgram('dist/web', { file })
  await vi.waitFor(() => started.page.waitForSelector('.ProseMirror-focused'))
})

const xdotool = (...args: string[]) => execFileSync('xdotool', args, { encoding: 'utf8' })

/** Keys by their names, and what stands between quotation marks letter by letter. */
function hands(keys: string): void {
  for (const key of keys.match(/"[^"]*"|\S+/g)!) {
    if (key.startsWith('"')) xdotool('type', '--delay', '12', '--', key.slice(1, -1))
    else xdotool('key', '--delay', '12', key)
  }
}

/** What stands in the document, as soon as it is that. */
const see = (text: string) => vi.waitFor(async () => expect(await shown()).toBe(text))

/** A line for each paragraph, with its formulas between dollar signs and bold text between stars. */
const shown = () =>
  started.page.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('.doc-content > *, .doc-content > table p')]
      .filter((block) => block.tagName !== 'TABLE')
      .map((block) => {
        const copy = block.cloneNode(true) as HTMLElement
        // Such as the boxes for answers.
        for (const added of copy.querySelectorAll('.ProseMirror-widget')) added.remove()
        for (const formula of copy.querySelectorAll<HTMLElement>('.math-node'))
          formula.replaceWith(`$${formula.dataset.latex}$`)
        for (const bold of copy.querySelectorAll('strong')) bold.replaceWith(`*${bold.textContent}*`)
        return (
          (copy.dataset.type ? `[${copy.dataset.type}]` : copy.textContent) +
          (block.style.textAlign === 'center' ? ' ^' : '')
        )
      })
      .join('\n'),
  )

async function click(selector: string, button = '1'): Promise<void> {
  const [x, y] = await started.page.evaluate((found) => {
    const { left, top, width, height } = document.querySelector(found)!.getBoundingClientRect()
    return [
      screenX + (outerWidth - innerWidth) / 2 + left + width / 2,
      screenY + outerHeight - innerHeight + top + height / 2,
    ]
  }, selector)
  xdotool('mousemove', String(Math.round(x)), String(Math.round(y)), 'click', button)
}

const HEAD = '*ĐỀ SỐ 1* ^\nLớp 12 ^'
const FIRST = '*Câu 1.* Cho $y=\\frac{x+1}{x-2}$ và a. Chọn câu đúng.'
const CHOICES = 'A. 1\tB. 2\nC. 3\tD. 4'

test('an exam is written, taken back, brought back and saved as in Word', async () => {
  // Everything selected gives way to what is typed; bold and centred go on in the next line until they are switched off.
  hands('ctrl+a ctrl+e ctrl+b "DDEEF SOOS 1" Return ctrl+b "Lowsp 12" Return ctrl+l')
  hands('"Caau 1. Cho y=(x+1)/(x-2) vaf a. Chojn caau sai." ctrl+Left ctrl+Left ctrl+shift+End "ddusng."')
  await see(`${HEAD}\n${FIRST}`)

  // A formula that was clicked stays where it is, whatever comes next; no line loses what stands before it.
  await click('.math-node')
  hands('Tab Home Home shift+End shift+Home End Return "A. 1" Tab "B. 2" Return "C. 3" Tab "D. 4" Return')
  await see(`${HEAD}\n${FIRST}\n${CHOICES}\n`)

  // The question is copied with Shift and the arrows and changed into the next one.
  hands('shift+Up shift+Up shift+Up ctrl+c ctrl+End ctrl+v ctrl+End Up Up Up Home ctrl+Right Delete "2"')
  const second = FIRST.replace('1', '2')
  await see(`${HEAD}\n${FIRST}\n${CHOICES}\n${second}\n${CHOICES}\n`)

  // Behind a formula on a line of its own Enter and letters go on below it.
  hands('ctrl+End "Caau 3. Ta cos" Return ctrl+shift+m')
  await started.page.waitForSelector('.formula-dialog math-field')
  hands('ctrl+f "1" Tab "2" Return Return "Vaajy x=1 dduwowjc chojn nhes"')
  const all = `${HEAD}\n${FIRST}\n${CHOICES}\n${second}\n${CHOICES}\n*Câu 3.* Ta có\n[mathBlock]\nVậy $x=1$ được chọn nhé`
  await see(all)

  hands('ctrl+z')
  await see(all.replace(' nhé', ' '))
  hands(Array(120).fill('ctrl+z').join(' '))
  await see('Sở GD')
  hands(Array(120).fill('ctrl+y').join(' '))
  await see(all)

  hands('ctrl+s')
  await started.page.waitForSelector('.exam-set .saved')
  hands('Escape')
  expect(await readFile(file, 'utf8')).toContain('được chọn nhé')
})

test('what is copied arrives in other programs with its formulas', async () => {
  hands('ctrl+Home Down Down Home shift+End ctrl+c')
  const read = () =>
    execFileSync('xclip', ['-o', '-selection', 'clipboard', '-t', 'text/html'], { encoding: 'utf8' })
  await vi.waitFor(() => expect(read()).toMatch(/Cho .*<m:f>.*<img [^>]*src="data:image\/png.* và a/s))
})

/** What browsers open with them: developer tools, history, a new window, a new start … */
const ENGINE_KEYS =
  'ctrl+shift+i ctrl+shift+j ctrl+shift+c ctrl+u ctrl+t ctrl+shift+t ctrl+shift+n ctrl+shift+r ctrl+F5 shift+F5 ctrl+d alt+d ' +
  'ctrl+k ctrl+g F3 ctrl+shift+o ctrl+shift+Delete alt+f alt+Home alt+Left F11 shift+Escape ctrl+shift+a ctrl+shift+w'

test('no key and no right-click leads into the engine', async () => {
  const { page } = started
  const before = await shown()
  await page.evaluate(() => Object.assign(window, { isSame: true }))
  const windows = () => execFileSync('wmctrl', ['-l'], { encoding: 'utf8' }).trim().split('\n').length
  hands(`ctrl+End ${ENGINE_KEYS}`)
  await click('.doc-content p', '3')
  await page.waitForSelector('[role=menu]')
  hands('Escape')
  expect(await shown()).toBe(before)
  expect(await page.evaluate(() => 'isSame' in window)).toBe(true)
  expect([windows(), page.context().pages().length]).toEqual([1, 1])
})
