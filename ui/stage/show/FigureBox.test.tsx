import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import type { LessonFigure } from '../script/types'
import { FigureBox } from './FigureBox'
import './stage.css'

test.each<LessonFigure>([
  { type: 'graph', src: 'y=x^3-3x' },
  { type: 'bbt', src: 'y=x^3-3x' },
  { type: 'plane', src: 'Tam giác ABC vuông tại A, AB = 3, AC = 4' },
])('a figure ($type) fills its place beside the question, and no more', (fig) => {
  const place = document.body.appendChild(document.createElement('div'))
  place.className = 'stage-beside'
  place.style.cssText = 'width: 800px; height: 300px'
  place.innerHTML = renderToStaticMarkup(<FigureBox shown={{ fig }} />)
  const drawn = place.querySelector('svg')!.getBoundingClientRect()
  const { bottom } = place.getBoundingClientRect()
  place.remove()
  expect(drawn.width).toBe(800)
  expect(drawn.height).toBeGreaterThan(200)
  expect(drawn.bottom).toBeLessThanOrEqual(bottom)
})
