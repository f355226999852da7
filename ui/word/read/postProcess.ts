import { escapeHtml } from '../../common/html'
import { convertChoiceBlocks } from './answerChoices'
import type { Block } from './blocks'
import { openQuestionTable, splitLines } from './looseQuestions'
import { underlineRinged } from './rings'
import { centerStandalonePictures } from './standalonePictures'
import { markVariationTable } from './variationTables'

/** Gives answer choices, variation tables and pictures the forms that the editor has for them. */
export function* finishBlocks(blocks: Block[]): Generator<Block> {
  const lines = blocks.flatMap(openQuestionTable).flatMap(splitLines).map(underlineRinged)
  const loose = lines.flatMap(centerStandalonePictures)
  for (const block of convertChoiceBlocks(loose)) yield markVariationTable(block)
}

/** The same for HTML from elsewhere. */
export function postProcessImportedHtml(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const blocks = Array.from(body.childNodes, (node) =>
    node instanceof Element ? node.outerHTML : escapeHtml(node.textContent ?? ''),
  )
  return [...finishBlocks(blocks)].join('')
}
