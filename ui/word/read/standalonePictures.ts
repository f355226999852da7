import { type Block, splitParagraph } from './blocks'
import { isVisible, type Piece, piecesText, readPieces, writePieces } from './pieces'

/** Answer choices whose whole answers are pictures. */
const ONLY_LABELS = /^([A-D]\s*[.)]\s*)+$/

/**
 * Moves the pictures that stand in a paragraph of text into a centred paragraph of their own below it. At the side they would
 * hang down beside the next question, whose picture would find no room.
 */
export function centerStandalonePictures(block: Block): Block[] {
  const paragraph = block.includes('<img') ? splitParagraph(block) : null
  if (!paragraph) return [block]
  const pieces = readPieces(paragraph.content)
  const pictures = pieces.filter(isStandalone)
  if (pictures.length === 0 || ONLY_LABELS.test(piecesText(pieces))) return [block]
  const centred = `<p style="text-align:center">${pictures.map(({ markup }) => markup).join(' ')}</p>`
  const rest = pieces.filter((piece) => !isStandalone(piece))
  return rest.some(isVisible)
    ? [`${paragraph.tag}${writePieces(rest)}</p>`, centred.replace(/ data-align="\w+"/g, '')]
    : [centred]
}

const isStandalone = ({ markup }: Piece): boolean =>
  !!markup?.startsWith('<img') && !markup.includes('data-mathtype=')
