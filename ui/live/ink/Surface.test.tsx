import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { EMPTY_LAYER, type LiveItem, type LiveLayer } from './boardData'
import { Surface } from './Surface'

test('a hand beside the pen leaves nothing and stops nothing, and two fingers never draw', async () => {
  vi.spyOn(Element.prototype, 'setPointerCapture').mockImplementation(() => {})
  const drawn: LiveLayer[] = []
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  const ink = { color: '#d32f2f', width: 4 }
  const onChange = (layer: LiveLayer) => drawn.push(layer)
  root.render(<Surface layer={EMPTY_LAYER} tool="pen" ink={ink} onChange={onChange} onFormula={() => {}} />)
  const surface = await vi.waitUntil(() => box.querySelector<HTMLElement>('.ink-surface'))
  surface.style.height = '300px'
  const send = (type: string, pointerType: string, x: number, init: PointerEventInit = {}) =>
    surface.dispatchEvent(
      new PointerEvent(`pointer${type}`, {
        bubbles: true,
        pointerType,
        isPrimary: true,
        pointerId: pointerType === 'pen' ? 9 : 1,
        clientX: x,
        clientY: 50,
        ...init,
      }),
    )
  const second = { pointerId: 2, isPrimary: false }
  const count = (act: () => void) => {
    drawn.length = 0
    act()
    return drawn.length
  }
  const rest = () => new Promise((resolve) => setTimeout(resolve, 600))

  const tap = () => {
    send('down', 'touch', 20)
    send('up', 'touch', 20)
  }
  expect(count(tap)).toBe(1)
  send('down', 'touch', 20)
  await rest()
  expect(count(() => send('up', 'touch', 20))).toBe(0)
  const scroll = () => {
    send('down', 'touch', 20)
    send('down', 'touch', 90, second)
    for (const x of [40, 60]) send('move', 'touch', x)
    send('up', 'touch', 60)
    send('up', 'touch', 90, second)
  }
  expect(count(scroll)).toBe(0)
  const writeBesideHand = () => {
    send('down', 'touch', 200)
    send('down', 'pen', 20)
    send('move', 'pen', 60)
    send('move', 'touch', 230)
    send('up', 'pen', 60)
    send('up', 'touch', 230)
    tap()
  }
  expect(count(writeBesideHand)).toBe(1)
  expect(drawn[0].strokes[0].pts).toHaveLength(2)
  root.unmount()
  box.remove()
  vi.restoreAllMocks()
})

test('a double click edits a text that lies on the board, a drag moves it', async () => {
  const box = document.body.appendChild(document.createElement('div'))
  const root = createRoot(box)
  const text: LiveItem = {
    id: 'a',
    kind: 'text',
    x: 0.2,
    y: 0.1,
    content: 'Ghi chú',
    color: '#d32f2f',
    size: 30,
  }
  const onChange = vi.fn()
  const ink = { color: '#d32f2f', width: 4 }
  const layer = { ...EMPTY_LAYER, items: [text] }
  root.render(<Surface layer={layer} tool="select" ink={ink} onChange={onChange} onFormula={() => {}} />)
  const item = await vi.waitUntil(() => box.querySelector<HTMLElement>('[data-item]'))
  box.querySelector<HTMLElement>('.ink-surface')!.style.height = '300px'
  await userEvent.dragAndDrop(item, box.querySelector('.ink-surface')!)
  expect(onChange).toHaveBeenCalledOnce()
  await userEvent.dblClick(item)
  expect(box.querySelector('textarea')?.value).toBe('Ghi chú')
  root.unmount()
  box.remove()
})
