import { answerOfText, loneKey } from '../../editor/reading/words/keys'
import { hasFourOptions } from './kinds'
import { elementText, showsMore, spacedText, textWithMath } from './text'

/** Formulas count as text here: many keys are typed as one. */
const textWithFractions = (element: Element): string =>
  textWithMath(element).replace(/\\[dt]?frac\{(\d+)\}\{(\d+)\}/g, '$1/$2')

/** The key of a line that states nothing else: "Đáp án: C", "Correct answer is (D)." */
export const answerOfLine = (line: Element): string => answerOfText(textWithFractions(line))

/** Takes the answer line out of a question that ends with one. */
export function takeTrailingAnswer(question: Element): string {
  for (const line of [...question.children].slice(-3).reverse()) {
    // A letter alone below four choices can only be the answer; "D)" before a formula is one of them.
    const isLetter =
      /^\(?[A-D]\)?\.?$/.test(elementText(line)) && !showsMore(line) && hasFourOptions(spacedText(question))
    const key = isLetter ? loneKey(elementText(line)) : answerOfLine(line)
    if (!key) continue
    line.remove()
    return key
  }
  return ''
}
