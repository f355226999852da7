import { spawnSync } from 'node:child_process'
import type { Page } from 'playwright'
import { imeTransform } from '../ui/editor/input/ime'

/** How a keyboard program puts its letters in the place of typed ones. */
export type Way = 'backspace' | 'selection' | 'clipboard'

/** Hands at the keys of a page, with a Vietnamese keyboard program between them or without one. */
export async function handsAt(page: Page, way?: Way): Promise<(keys: string) => Promise<void>> {
  const engine = await page.context().newCDPSession(page)
  const send = (type: 'keyDown' | 'rawKeyDown' | 'keyUp', event: object) =>
    engine.send('Input.dispatchKeyEvent', { type, ...event })
  const strike = (event: object) => [send('rawKeyDown', event), send('keyUp', event)]
  /** Windows calls such letters keys of a packet. */
  const write = (letter: string) => {
    const event = { key: letter, text: letter, unmodifiedText: letter, windowsVirtualKeyCode: 231 }
    return [send('keyDown', event), send('keyUp', event)]
  }
  const BACK = {
    backspace: { key: 'Backspace', windowsVirtualKeyCode: 8 },
    selection: { key: 'ArrowLeft', windowsVirtualKeyCode: 37, modifiers: 8 },
  }

  /** The typed key never reaches the page; all others do at once. */
  async function putInPlace(count: number, text: string): Promise<void> {
    const back = BACK[way === 'selection' ? way : 'backspace']
    const takeBack = () => Array.from({ length: count }, () => strike(back)).flat()
    if (way !== 'clipboard') {
      await Promise.all([...takeBack(), ...[...text].flatMap(write)])
      return
    }
    spawnSync('xclip', ['-selection', 'clipboard'], { input: text, stdio: ['pipe', 'ignore', 'ignore'] })
    await page.evaluate(() => {
      const pasted = new Promise((resolve) => addEventListener('paste', resolve, { once: true }))
      Object.assign(window, { pasted })
    })
    await Promise.all([...takeBack(), page.keyboard.press('Control+v')])
    // The engine fetches the text by the way, and such programs give it the time.
    await page.evaluate(() => Reflect.get(window, 'pasted').then(() => {}))
  }

  let word = ''
  return async (keys) => {
    for (const key of keys) {
      const made = way ? imeTransform(word, key, 'telex') : null
      if (made) {
        const same = [...made].findIndex((letter, at) => letter !== word[at])
        await putInPlace(word.length - same, made.slice(same))
      } else await page.keyboard.press(key === '\n' ? 'Enter' : key)
      word = /\p{L}/u.test(key) ? (made ?? word + key) : ''
    }
  }
}

const TONES = { '\u0301': 's', '\u0300': 'f', '\u0309': 'r', '\u0303': 'x', '\u0323': 'j' }
const MARKS = { '\u0302': '', '\u0306': 'w', '\u031b': 'w' }

/** The keys of Telex for a text, so that no word comes out as another one. */
export const keysOf = (text: string): string => text.replace(/\p{L}+/gu, keysOfWord)

function keysOfWord(word: string): string {
  let tone = ''
  const keys = [...word.normalize('NFD')].reduce((keys, letter) => {
    if (letter in TONES) tone = TONES[letter as keyof typeof TONES]
    else if (letter in MARKS) return keys + (MARKS[letter as keyof typeof MARKS] || keys.at(-1))
    else return keys + ({ đ: 'dd', Đ: 'DD' }[letter] ?? letter)
    return keys
  }, '')
  if (tone || keys !== word) return keys + tone
  // Who wants "cos" and sees "có" presses the key once more.
  let shown = ''
  return [...word].reduce((keys, key) => {
    const made = imeTransform(shown, key, 'telex')
    shown += key
    return keys + key + (made && made !== shown ? key : '')
  }, '')
}
