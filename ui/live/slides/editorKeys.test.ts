import { expect, test } from 'vitest'
import { emptyDeck, type Slide, type SlideDeck } from './deck'
import { changedPlace, moveSlides } from './editing'
import { orderInField, orderOf } from './editorKeys'

const press = (keys: string) => {
  const held = keys.split('+')
  const key = held.pop()!
  return {
    key,
    code: /^[A-Z]$/.test(key) ? `Key${key}` : key,
    ctrlKey: held.includes('Ctrl'),
    metaKey: false,
    shiftKey: held.includes('Shift'),
    altKey: held.includes('Alt'),
  }
}
const TEXT = { type: 'text' as const }

test('a key means what is chosen allows', () => {
  expect(orderOf(press('ArrowDown'))).toEqual({ is: 'turn', by: 1 })
  expect(orderOf(press('Shift+ArrowLeft'), TEXT)).toEqual({ is: 'nudge', x: -10, y: 0 })
  expect(orderOf(press('ArrowLeft'), { ...TEXT, locked: true })).toBeUndefined()
  expect(orderOf(press('Delete'))).toBeUndefined()
  expect(orderOf(press('T'), TEXT)).toEqual({ is: 'write' })
  expect(orderOf(press('Alt+T'), TEXT)).toBeUndefined()
  expect(orderOf(press('Enter'), { type: 'image' })).toBeUndefined()
  expect(orderOf(press('Ctrl+Shift+Z'))).toEqual({ is: 'redo' })
  expect(orderOf({ ...press('Ctrl+D'), key: 'đ' })).toEqual({ is: 'duplicate' })
})

test('a text keeps its keys, but for those that mean nothing in it', () => {
  for (const keys of ['Ctrl+Z', 'Ctrl+A', 'ArrowDown', 'Enter', 'Delete', 'Ctrl+D'])
    expect(orderInField(press(keys)), keys).toBeUndefined()
  expect(orderInField(press('Ctrl+S'))).toEqual({ is: 'save' })
  expect(orderInField(press('Shift+F5'))).toEqual({ is: 'present', from: 'here' })
})

test('chosen slides go together to the place of another one', () => {
  const slides = [...'abcde'].map((id): Slide => ({ id, label: id, trans: 'fade', els: [] }))
  const order = (moved: string, from: number, to: number) =>
    moveSlides(
      { ...emptyDeck(), slides },
      slides.filter(({ id }) => moved.includes(id)),
      from,
      to,
    )
      .slides.map(({ id }) => id)
      .join('')
  expect(order('ac', 0, 3)).toBe('bdace')
  expect(order('ce', 4, 1)).toBe('acebd')
  expect(order('ac', 0, 2)).toBe('abcde')
})

test('a step back leads to the slide that it changes, unless that is seen', () => {
  const deck = (...slides: object[]) => ({ slides }) as unknown as SlideDeck
  const [a, b, c] = [{}, {}, {}]
  expect(changedPlace(deck(a, b, c), deck(a, {}, c), 0)).toBe(1)
  expect(changedPlace(deck(a, b), deck({}, {}), 1)).toBeUndefined()
  expect(changedPlace(deck(a, b), deck(a, c, b), 0)).toBe(1)
})
