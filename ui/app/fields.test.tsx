import { expect, test, vi } from 'vitest'
import { openScreen } from './app'
import type { ScreenArgs } from './screenArgs'
import { showDesk } from './testProgram'

/** Screens and dialogs with fields, as they are opened on an exam. */
const PLACES = {
  newDocument: undefined,
  pageSetup: undefined,
  examSet: { codes: true },
  publishExam: { questions: [] },
  sheetGrading: undefined,
  timetable: undefined,
  cashBook: undefined,
  function: { pos: null, source: 'y = x^2 - 2x', model: null, mode: 'graph' },
  solid: { pos: null, source: '', model: null },
} satisfies Partial<{ [Id in keyof ScreenArgs]: ScreenArgs[Id] }>

/** What shows more fields. */
const MORE = /^(Nhập tay|Thêm lớp)/

const FIELDS = 'input:is(:not([type]), [type=text]):not([readonly], :disabled)'
const shown = <Kind extends HTMLElement>(selector: string) =>
  [...document.querySelectorAll<Kind>(selector)].filter((element) => element.checkVisibility())
const rest = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms))

/** What anybody reads in numbers, days and times, however they are written: 5/1/2027 is 05/01/2027, 1.250 is 1250. */
const meaning = (text: string) =>
  text
    .replace(/\.(?=\d{3})/g, '')
    .split(/[^\d,]+/)
    .map((part) => part.replace(/^0+(?=\d)/, ''))
    .join(' ')

/** Key by key, one too many taken back; what went wrong is told. */
async function typeInto(field: HTMLInputElement, text: string): Promise<string | undefined> {
  const name = field.ariaLabel || field.labels?.[0]?.textContent || field.placeholder || field.title
  field.focus()
  field.select()
  for (const key of `${text.slice(0, 1)}7${text.slice(1)}`) document.execCommand('insertText', false, key)
  field.setSelectionRange(2, 2)
  document.execCommand('delete')
  await rest()
  // Where one letter is all, the next field has the others.
  if (document.activeElement !== field) return
  if (field.value !== text) return `${name}: ${text} shows ${field.value}`
  field.blur()
  await rest()
  if (!field.isConnected || field.matches('[data-fault]') || meaning(field.value) === meaning(text)) return
  return `${name}: ${text} became ${field.value}`
}

test.each(Object.keys(PLACES) as (keyof typeof PLACES)[])(
  'what is typed into the fields of %s stays, and means the same when they are left',
  async (id) => {
    const app = await showDesk('toan')
    openScreen(app, id, PLACES[id] as never)
    await vi.waitFor(() => expect(shown('.modal-backdrop :is(input, [role=tab])')).not.toEqual([]))
    await rest(200)
    const tabs = shown('.modal-backdrop [role=tab]')
    const wrong: (string | undefined)[] = []
    let count = 0
    for (const tab of tabs.length ? tabs : [null]) {
      tab?.click()
      await rest(50)
      shown('.modal-backdrop button')
        .find(({ textContent }) => MORE.test(textContent.trim()))
        ?.click()
      await rest(50)
      for (const details of document.querySelectorAll('details')) details.open = true
      // The last one first: without the function of a graph its other fields are gone.
      for (const field of shown<HTMLInputElement>(`.modal-backdrop ${FIELDS}`).toReversed()) {
        count++
        // Until there is one that the field takes.
        for (const text of ['0,125', '5/1/2027', '12']) {
          wrong.push(await typeInto(field, text))
          if (!field.matches('[data-fault]')) break
        }
      }
    }
    expect(wrong.filter(Boolean)).toEqual([])
    expect(count).toBeGreaterThan(0)
  },
)
