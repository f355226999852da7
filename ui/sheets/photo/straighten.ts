import { CORNER_MARKS, ORIENTATION_MARK, type Point } from '../layout'
import { type DarkBlob, findBlobs } from './blobs'
import { emptyGray, type GrayImage, sampleGray, shrink } from './grayImage'
import { type Homography, homographyFrom, project } from './homography'

/** Pixels of a straightened sheet for each millimetre. */
export const PX_PER_MM = 5

const { tl, tr, br, bl, ml, mr } = CORNER_MARKS
const CORNERS = [tl, tr, br, bl]

const point = (x: number, y: number): Point => ({ x, y })
const PAPER_AROUND_ORIENTATION = [point(20.5, 14), point(25.5, 20.5), point(25.5, 7.5)]
/** Where the orientation mark would be if the sheet were turned, each beside its corner. */
const TURNED_ORIENTATIONS: [Point, Point][] = [
  [point(184.5, 14), tr],
  [point(14, 271.5), bl],
  [point(184.5, 283), br],
]
const BLANK_MARGINS = [80, 215, 240].flatMap((y) => [point(14, y), point(196, y)])

const RING = Array.from({ length: 16 }, (_, k) => {
  const angle = (k / 8) * Math.PI
  return point(6.8 * Math.cos(angle), 6.8 * Math.sin(angle))
})
const GRID = [-1, -0.5, 0, 0.5, 1].flatMap((y) => [-1, -0.5, 0, 0.5, 1].map((x) => point(x, y)))

/** How well a view shows a sheet's frame: 1 for black marks on white paper at the right places, 0 or less for another one. */
function frameScore(photo: GrayImage, view: Homography): number {
  const brightness = (x: number, y: number) => {
    const at = project(view, x, y)
    return sampleGray(photo, at.x, at.y)
  }
  /** The middle of the values: a photo in the dark is noisy, and its brightest pixels say little. */
  const whiteAround = ({ x, y }: Point) => {
    const around = RING.map((offset) => brightness(x + offset.x, y + offset.y)).sort((a, b) => a - b)
    return Math.max(25, (around[7] + around[8]) / 2)
  }
  const darkness = ({ x, y }: Point, reach: number, white: number) => {
    let sum = 0
    for (const offset of GRID) sum += brightness(x + offset.x * reach, y + offset.y * reach)
    return Math.max(0, 1 - sum / GRID.length / white)
  }
  const corners = Math.min(...CORNERS.map((mark) => darkness(mark, 2, whiteAround(mark))))
  // Most views fail here already.
  if (corners < LEAST_SCORE) return corners - 1
  const white = whiteAround(tl)
  const orientation = darkness(ORIENTATION_MARK, 1, white)
  const around = Math.max(...PAPER_AROUND_ORIENTATION.map((spot) => darkness(spot, 0.6, white)))
  const turned = Math.max(...TURNED_ORIENTATIONS.map(([spot, mark]) => darkness(spot, 1, whiteAround(mark))))
  const middle = Math.min(...[ml, mr].map((mark) => darkness(mark, 1.5, whiteAround(mark))))
  const margins = Math.max(...BLANK_MARGINS.map((spot) => darkness(spot, 1, whiteAround(spot))))
  return Math.min(corners, orientation, middle + 0.15) - around - 0.8 * turned - margins
}

const LEAST_SCORE = 0.3
const MOST_CORNERS = 12

function areaOf(corners: readonly Point[]): number {
  const twice = corners.reduce((sum, { x, y }, i) => {
    const next = corners[(i + 1) % corners.length]
    return sum + x * next.y - next.x * y
  }, 0)
  return Math.abs(twice) / 2
}

/** Clockwise as they are seen. */
function inOrder(corners: readonly Point[]): Point[] {
  const centre = (axis: 'x' | 'y') => corners.reduce((sum, corner) => sum + corner[axis], 0) / corners.length
  const [x, y] = [centre('x'), centre('y')]
  const angle = (corner: Point) => Math.atan2(corner.y - y, corner.x - x)
  return corners.toSorted((a, b) => angle(a) - angle(b))
}

function* choicesOfFour<T>(list: readonly T[]): Generator<[T, T, T, T]> {
  for (let i = 0; i < list.length; i++)
    for (let j = i + 1; j < list.length; j++)
      for (let k = j + 1; k < list.length; k++)
        for (let l = k + 1; l < list.length; l++) yield [list[i], list[j], list[k], list[l]]
}

interface Frame {
  view: Homography
  /** In the order of the sheet: top left, top right, bottom right, bottom left. */
  corners: Point[]
  score: number
}

/** The best view of a sheet by four of the blobs; null when no four of them lie far enough apart. */
function findFrame(photo: GrayImage, blobs: readonly DarkBlob[]): Frame | null {
  let best: Frame | null = null
  for (const four of choicesOfFour(blobs)) {
    const areas = four.map(({ area }) => area)
    if (Math.max(...areas) > 4.5 * Math.min(...areas)) continue
    const around = inOrder(four)
    if (areaOf(around) < 0.12 * photo.w * photo.h) continue
    for (let turn = 0; turn < 4; turn++) {
      const corners = [...around.slice(turn), ...around.slice(0, turn)]
      const view = homographyFrom(CORNERS, corners)
      if (!view) continue
      const score = frameScore(photo, view)
      if (!best || score > best.score) best = { view, corners, score }
    }
  }
  return best
}

/** The sheet as if it lay under a scanner. Its halves have views of their own, since paper is seldom flat. */
function warp(photo: GrayImage, top: Homography, bottom: Homography): GrayImage {
  const sheet = emptyGray(210 * PX_PER_MM, 297 * PX_PER_MM)
  for (let j = 0, i = 0; j < sheet.h; j++) {
    const y = (j + 0.5) / PX_PER_MM
    const view = y > ml.y ? bottom : top
    for (let column = 0; column < sheet.w; column++, i++) {
      const at = project(view, (column + 0.5) / PX_PER_MM, y)
      sheet.d[i] = sampleGray(photo, at.x, at.y)
    }
  }
  return sheet
}

const isSquare = ({ fullness, length }: DarkBlob) => fullness > 0.8 && fullness < 1.1 && length < 2.2

/** Finds the sheet in a photo by its black marks and lays it flat; or tells what to do better. */
export function straighten(photo: GrayImage): GrayImage | { error: string } {
  const size = Math.max(1, Math.round(Math.max(photo.w, photo.h) / 1100))
  const small = shrink(photo, size)
  const longer = Math.max(small.w, small.h)
  const squares = findBlobs(small)
    .filter((blob) => isSquare(blob) && blob.area > (0.009 * longer) ** 2 && blob.area < (0.09 * longer) ** 2)
    .map((blob) => ({
      ...blob,
      x: (blob.x + 0.5) * size - 0.5,
      y: (blob.y + 0.5) * size - 0.5,
    }))
    .sort((a, b) => b.area - a.area)
  if (squares.length < 4)
    return { error: 'Không tìm thấy đủ 4 ô vuông đen ở góc phiếu. Hãy chụp lại đủ cả tờ phiếu.' }

  const frame = findFrame(photo, squares.slice(0, MOST_CORNERS))
  if (!frame)
    return { error: 'Phiếu quá nhỏ trong ảnh hoặc thiếu góc. Hãy chụp gần hơn, đủ 4 ô vuông đen ở 4 góc.' }
  if (frame.score < LEAST_SCORE)
    return {
      error:
        'Không nhận ra khung phiếu (thiếu ô vuông đen ở góc, ảnh mờ hoặc không phải phiếu của phần mềm). Hãy chụp lại ở chỗ sáng đều, thấy đủ 6 ô vuông đen.',
    }

  const reach = 0.035 * Math.hypot(photo.w, photo.h)
  const [left, right] = [ml, mr].map((mark) => {
    const place = project(frame.view, mark.x, mark.y)
    const distance = (square: Point) => Math.hypot(square.x - place.x, square.y - place.y)
    return squares.filter((square) => distance(square) < reach).sort((a, b) => distance(a) - distance(b))[0]
  })
  const [a, b, c, d] = frame.corners
  const halves =
    left && right
      ? {
          top: homographyFrom([tl, tr, mr, ml], [a, b, right, left]),
          bottom: homographyFrom([ml, mr, br, bl], [left, right, c, d]),
        }
      : null
  return warp(photo, halves?.top || frame.view, halves?.bottom || frame.view)
}
