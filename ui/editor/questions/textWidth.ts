/** Letters of Times by their widths, in thousandths of the font size; all others are as wide as a digit. */
const WIDTHS: [width: number, letters: string][] = [
  [250, ' .,'],
  [278, 'ijlt/:;\\|'],
  [333, "()[]-!'rfI’‘"],
  [389, 's'],
  [444, 'acez?“”'],
  [564, '+=<>'],
  [600, 'EFLPSTZ'],
  [667, 'BCR'],
  [722, 'ADGHKNOQUVXYĐw'],
  [778, 'm'],
  [889, 'M—…'],
  [944, 'W%'],
]
const BY_LETTER = new Map(WIDTHS.flatMap(([width, letters]) => [...letters].map((letter) => [letter, width])))

/** How wide a text will be in one line, in parts of its font size. */
export function textWidthEm(text: string): number {
  let width = 0
  for (const letter of text.normalize('NFD'))
    if (letter < '\u0300' || letter > '\u036f') width += BY_LETTER.get(letter) ?? 500
  return width / 1000
}
