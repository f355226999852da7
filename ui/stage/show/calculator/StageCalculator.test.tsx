import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { StageCalculator } from './StageCalculator'

test('fractions and integrals are seen whole on the display', async () => {
  const host = document.body.appendChild(document.createElement('div'))
  host.style.cssText = 'width: 420px; height: 514px'
  const root = createRoot(host)
  const calc = { keys: ['='], expr: String.raw`\int_0^1 x^2\,dx`, result: String.raw`\frac{1}{3}` }
  root.render(<StageCalculator calc={calc} onPress={() => {}} />)
  const parts = await vi.waitFor(() => {
    const found = [...host.querySelectorAll('.katex-html')]
    expect(found).toHaveLength(2)
    return found
  })
  const display = host.querySelector('.stage-display')!.getBoundingClientRect()
  for (const { top, bottom } of parts.map((part) => part.getBoundingClientRect())) {
    expect(top).toBeGreaterThan(display.top)
    expect(bottom).toBeLessThan(display.bottom)
  }
  for (const part of parts) expect(getComputedStyle(part.closest('div, output')!).overflowY).toBe('visible')
  root.unmount()
  host.remove()
})
