import { formatMark } from '../book/scores'
import { escapeText } from './paper'

export interface ChartPoint {
  /** Its place in the table of tests, which names it where there is no room for titles. */
  number: number
  title: string
  score: number
}

const LEFT = 34
const WIDTH = 560
const TOP = 18
const HEIGHT = 138
const LINE = '#14705c'
const MOST_TITLES = 7

const yOf = (score: number) => TOP + (1 - score / 10) * HEIGHT
const shorten = (title: string) => (title.length > 16 ? `${title.slice(0, 15)}…` : title)

/** The marks of a pupil as a line, with the average; nothing for fewer than two. */
export function scoreChart(points: readonly ChartPoint[], average: number | null): string {
  if (points.length < 2) return ''
  const step = WIDTH / (points.length - 1)
  const spots = points.map(({ number, title, score }, i) => ({
    name: points.length > MOST_TITLES ? String(number) : shorten(title),
    score,
    x: (LEFT + i * step).toFixed(1),
    y: yOf(score).toFixed(1),
  }))
  const line = spots.map(({ x, y }) => `${x} ${y}`).join('L')
  const grid = [0, 2, 4, 6, 8, 10].map(
    (mark) =>
      `<path d="M${LEFT} ${yOf(mark)}H${LEFT + WIDTH}" stroke="#d9dedb"/><text x="18" y="${yOf(mark) + 4}" font-size="10" text-anchor="end">${mark}</text>`,
  )
  const mean =
    average === null
      ? ''
      : `<path d="M${LEFT} ${yOf(average)}H${LEFT + WIDTH}" stroke="#b7791f" stroke-dasharray="5 4"/><text x="602" y="${yOf(average) + 4}" font-size="10" fill="#8a5a00">TB ${formatMark(average)}</text>`
  // Marks and titles that would run into each other are left out in turn.
  const every = Math.ceil(22 / step)
  const marks = spots.map(({ name, score, x, y }, i) => {
    const texts = `<text x="${x}" y="${Number(y) - 9}" font-size="11" font-weight="bold" stroke="#fff" stroke-width="3" paint-order="stroke">${formatMark(score)}</text><text x="${x}" y="178" font-size="10">${escapeText(name)}</text>`
    return `<circle cx="${x}" cy="${y}" r="${every > 1 ? 2.5 : 4}" fill="#fff" stroke="${LINE}" stroke-width="2"/>${i % every ? '' : texts}`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="100%" viewBox="0 0 640 190">${grid.join('')}<path d="M${line}V${yOf(0)}H${LEFT}Z" fill="${LINE}" fill-opacity="0.08"/>${mean}<path d="M${line}" fill="none" stroke="${LINE}" stroke-width="2.5" stroke-linejoin="round"/><g text-anchor="middle">${marks.join('')}</g></svg>`
}
