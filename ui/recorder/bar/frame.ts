import type { RecArea, RecBarInfo } from '../../../bridge/recorder'

interface Size {
  w: number
  h: number
}

/** Encoders take even sizes alone. */
const even = (value: number): number => Math.round(value) & ~1 || 2

/** The part of the captured picture that is recorded. */
export function cropOf({ region, dispW }: Pick<RecBarInfo, 'region' | 'dispW'>, captured: Size): RecArea {
  if (!region) return { x: 0, y: 0, ...captured }
  const factor = captured.w / dispW
  const [x, y, w, h] = [region.x, region.y, region.w, region.h].map((value) => Math.round(value * factor))
  return { x, y, w: Math.min(w, captured.w - x), h: Math.min(h, captured.h - y) }
}

/** The size of the video: the part's own, or as large as fits into the box. */
export function fitInto({ w, h }: Size, box: RecBarInfo['res']): Size {
  const factor = box?.w ? Math.min(box.w / w, box.h / h) : 1
  return { w: even(w * factor), h: even(h * factor) }
}

export const bitRate = ({ w, h }: Size, fps: number, bitsPerPixel: number): number =>
  Math.max(1_000_000, Math.round(w * h * fps * bitsPerPixel))

/** The best first. Which of them an engine writes depends on the system's encoders. */
export const VIDEO_TYPES = [
  'video/mp4;codecs=avc1.640033,mp4a.40.2',
  'video/mp4;codecs=avc1.4d0033,mp4a.40.2',
  'video/mp4;codecs=avc1,mp4a.40.2',
  'video/mp4;codecs=avc1,opus',
  'video/mp4',
  'video/webm;codecs=vp9,opus',
  'video/webm;codecs=vp8,opus',
  'video/webm',
]

/** 00:07, 12:34, 1:02:03. */
export function clock(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000)
  const two = (value: number) => String(Math.floor(value)).padStart(2, '0')
  const hours = Math.floor(seconds / 3600)
  return `${hours ? `${hours}:` : ''}${two((seconds / 60) % 60)}:${two(seconds % 60)}`
}
