const TILE = 32
/** In tiles: wider than what is drawn in one colour. */
const REACH = 3
/** Darker than this part of the brightest paper is no paper in the shade. */
const DARKEST = 0.5
/** What grain is left in the paper goes as well. */
const LIFT = 1.07

/** How bright the paper is in each small square of the page. */
interface Paper {
  columns: number
  rows: number
  light: Float32Array
}

/** Takes the shade and the colour of the light off a photographed page, so that its figures can be printed. */
export function whitenPage(canvas: HTMLCanvasElement): void {
  const { width, height } = canvas
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  const page = context.getImageData(0, 0, width, height)
  const { data } = page
  const { paper, colour } = readPaper(page)
  const light = stretch(spread(paper), width, height)
  for (let at = 0; at < data.length; at += 4)
    for (let i = 0; i < 3; i++)
      data[at + i] = Math.min(255, (data[at + i] * 255 * LIFT) / (light[at] * colour[i]))
  context.putImageData(page, 0, 0)
}

/** Also the colour that the light gives all of the paper; 1 is none. */
function readPaper({ data, width, height }: ImageData): { paper: Paper; colour: number[] } {
  const columns = Math.ceil(width / TILE)
  const rows = Math.ceil(height / TILE)
  const lightAt = (at: number) => Math.min(data[at], data[at + 1], data[at + 2])
  const brightest: number[] = []
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      const pixels: number[] = []
      for (let y = row * TILE; y < Math.min(height, (row + 1) * TILE); y += 4)
        for (let x = column * TILE; x < Math.min(width, (column + 1) * TILE); x += 4)
          pixels.push(4 * (y * width + x))
      pixels.sort((a, b) => lightAt(b) - lightAt(a))
      // A few pixels may shine.
      brightest.push(pixels[Math.floor(pixels.length / 10)])
    }
  const middle = [...brightest].sort((a, b) => lightAt(a) - lightAt(b))[Math.floor(brightest.length / 2)]
  const colour = [0, 1, 2].map((i) => Math.max(1, data[middle + i]) / Math.max(1, lightAt(middle)))
  return { paper: { columns, rows, light: Float32Array.from(brightest, lightAt) }, colour }
}

/** Where something is drawn, the paper is as bright as beside it. */
function spread({ columns, rows, light }: Paper): Paper {
  const darkest = Math.max(1, DARKEST * Math.max(...light))
  const wide = light.map((_, tile) => {
    const x = tile % columns
    const y = Math.floor(tile / columns)
    let most = darkest
    for (let row = Math.max(0, y - REACH); row <= Math.min(rows - 1, y + REACH); row++)
      for (let column = Math.max(0, x - REACH); column <= Math.min(columns - 1, x + REACH); column++)
        most = Math.max(most, light[row * columns + column])
    return most
  })
  return { columns, rows, light: wide }
}

/** A picture as large as the page, without steps between the squares. */
function stretch({ columns, rows, light }: Paper, width: number, height: number): Uint8ClampedArray {
  const tiles = new ImageData(columns, rows)
  for (const [i, value] of light.entries()) tiles.data.set([value, value, value, 255], 4 * i)
  const small = new OffscreenCanvas(columns, rows)
  small.getContext('2d')!.putImageData(tiles, 0, 0)
  const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!
  context.imageSmoothingQuality = 'high'
  context.drawImage(small, 0, 0, columns * TILE, rows * TILE)
  return context.getImageData(0, 0, width, height).data
}
