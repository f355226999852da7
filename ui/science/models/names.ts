import { foldVietnamese } from '../../common/vietnamese'

const LETTER = String.raw`[\p{L}\p{N}]`

/**
 * Finds whole names, "ống dây" but not in "đường dây". Marks count where the text has them: "bao quan" may mean bào
 * quan, "bảo quản" doesn't. Names are written as regular expressions, with a space for any room between words.
 */
export function namePattern(names: readonly string[]): RegExp {
  const patterns = names.map((name) =>
    [...name.normalize().toLowerCase()]
      .map((letter) => {
        if (letter === ' ') return String.raw`\s+`
        const plain = foldVietnamese(letter)
        return plain === letter ? letter : `[${letter}${plain}]`
      })
      .join(''),
  )
  // A hyphen goes on, as in propan-2-ol.
  return new RegExp(`(?<!${LETTER}-?)(?:${patterns.join('|')})(?!-?${LETTER})`, 'giu')
}
