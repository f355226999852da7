import { escapeHtml } from '../../common/html'
import { MM_PER_PX } from '../../editor/document/lengths'
import { DEFAULT_PAGE } from '../../editor/document/types'
import { textWidth } from '../../editor/page/paper'
import { LETTERS_PT } from '../../editor/questions/choiceWidth'
import { convertChoiceBlocks } from './answerChoices'
import type { Block } from './blocks'
import { openQuestionTable, splitLines } from './looseQuestions'
import { underlineRinged } from './rings'
import { centerStandalonePictures } from './standalonePictures'
import { markVariationTable } from './variationTables'

/** Between the margins of the usual page. */
const USUAL_LINE_MM = textWidth(DEFAULT_PAGE) * MM_PER_PX

/** Gives answer choices, variation tables and pictures the forms that the editor has for them. */
export function* finishBlocks(
  blocks: Block[],
  fontPt = LETTERS_PT,
  lineMm = USUAL_LINE_MM,
): Generator<Block> {
  const lines = blocks.flatMap(openQuestionTable).flatMap(splitLines).map(underlineRinged)
  // Smaller letters may come to a page of the usual size later.
  const enlarged = Math.max(1, fontPt / LETTERS_PT) * Math.max(1, USUAL_LINE_MM / lineMm)
  const loose = lines.flatMap(centerStandalonePictures)
  for (const block of convertChoiceBlocks(loose, enlarged)) yield markVariationTable(block)
}

/** The same for HTML from elsewhere. */
export function postProcessImportedHtml(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const blocks = Array.from(body.childNodes, (node) =>
    node instanceof Element ? node.outerHTML : escapeHtml(node.textContent ?? ''),
  )
  return [...finishBlocks(blocks)].join('')
}
