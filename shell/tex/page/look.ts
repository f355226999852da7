import type { COLOURS } from './colours'
import type { Paint } from './marks'

/** How lines and areas look from now on. */
export interface Look extends Paint {
  isHidden: boolean
}

export const FRESH: Look = {
  stroke: '#000000',
  fill: '#000000',
  width: 0.4,
  cap: 0,
  join: 0,
  miter: 10,
  dash: [],
  dashStart: 0,
  lineOpacity: 1,
  fillOpacity: 1,
  clip: '',
  mask: '',
  isHidden: false,
}

/** Commands that set one part of the look. */
export const PARTS: Record<string, 'width' | 'miter' | 'cap' | 'join' | 'lineOpacity' | 'fillOpacity'> = {
  w: 'width',
  M: 'miter',
  J: 'cap',
  j: 'join',
  CA: 'lineOpacity',
  ca: 'fillOpacity',
}
export const INKS: Record<string, ['stroke' | 'fill', keyof typeof COLOURS]> = {
  RG: ['stroke', 'rgb'],
  rg: ['fill', 'rgb'],
  G: ['stroke', 'gray'],
  g: ['fill', 'gray'],
  K: ['stroke', 'cmyk'],
  k: ['fill', 'cmyk'],
}
