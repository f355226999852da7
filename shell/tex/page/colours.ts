const byte = (n: number): string =>
  Math.round(Math.min(1, Math.max(0, n || 0)) * 255)
    .toString(16)
    .padStart(2, '0')

const rgb = (...parts: number[]): string => `#${parts.slice(0, 3).map(byte).join('')}`

/** Colours as TeX tells them, each part from 0 to 1. */
export const COLOURS: Record<'gray' | 'rgb' | 'cmyk', (...parts: number[]) => string> = {
  gray: (light) => rgb(light, light, light),
  rgb,
  cmyk: (...[c, m, y, k]) => rgb(...[c, m, y].map((ink) => 1 - Math.min(1, ink + k))),
}

/** A colour as it stands in TeX's own commands, such as "rgb 1 0 0". */
export function readColour(text: string): string | undefined {
  const [, model, parts] = /^(gray|rgb|cmyk) ([\d. ]+)$/.exec(text.trim()) ?? []
  return model && COLOURS[model as keyof typeof COLOURS](...parts.trim().split(/\s+/).map(Number))
}
