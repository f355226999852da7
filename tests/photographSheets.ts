import { execFile } from 'node:child_process'
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { openModulePage } from '../scripts/modulePage.mjs'
import { findEngine } from '../shell/host/findEngine'
import type { OmrKeyCode } from '../ui/sheets/score'

/** The bubbles of a pupil who knows everything. */
export function rightAnswers(sbd: string, { code, p1, p2, p3 }: OmrKeyCode): Record<string, string> {
  const groups = [
    ...[...sbd].map((digit, i) => [`sbd${i}`, digit]),
    ...[...code].map((digit, i) => [`made${i}`, digit]),
    ...p1.map((letter, q) => [`p1_${q}`, letter]),
    ...p2.flatMap((marks, q) => [...marks].map((mark, i) => [`p2_${q}_${i}`, mark])),
    ...p3.flatMap((value, q) => [...value].map((digit, i) => [`p3_${q}_${i}`, digit])),
  ]
  return Object.fromEntries(groups)
}

/** Where sheets are photographed; it takes a while to open. */
export const openStudio = () => openModulePage(findEngine())

/** Fills the pages of a PDF and photographs them. */
export async function photograph(
  pdf: string,
  answers: Record<string, string>[],
  layout: object,
  to: string,
  ways: readonly (string | undefined)[] = [],
  studio = openStudio(),
) {
  await promisify(execFile)('pdftoppm', ['-r', '254', '-gray', '-png', pdf, join(to, 'page')])
  const pages = (await readdir(to)).filter((name) => name.startsWith('page')).sort()
  const orders = await Promise.all(
    pages.map(async (name, i) => ({
      page: `data:image/png;base64,${await readFile(join(to, name), 'base64')}`,
      seed: i + 1,
      layout,
      answers: answers[i],
      way: ways[i],
      shot: { megapixels: 4 },
    })),
  )
  const { call, close } = await studio
  const photos = (await call('ui/sheets/testing/photographer.ts', 'photographPages', orders)) as string[]
  await close()
  return photos.map((photo, i) => ({
    name: `IMG_${i + 1}.jpg`,
    mimeType: 'image/jpeg',
    buffer: Buffer.from(photo.split(',')[1], 'base64'),
  }))
}
