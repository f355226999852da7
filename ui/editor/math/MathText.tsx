import { memo } from 'react'
import { renderLessonMath } from './boardMath'

/** Plain text with formulas between dollars. */
export const MathText = memo(({ text }: { text: string }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: typeset formulas and escaped text
  <span dangerouslySetInnerHTML={{ __html: renderLessonMath(text) }} />
))
