import { isTextblock, lineOf } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import type { Paper } from '../../editor/reading/paper'
import { isBold, sectionQuestions } from '../../editor/reading/sharedText'
import { isTopicHeading } from '../../editor/reading/words/headings'
import { isInstruction } from '../../editor/reading/words/instructions'
import { isGroupHeading } from '../../editor/reading/words/sections'
import { dropPoints } from '../../editor/reading/words/statedPoints'

const NUMERAL = /^\s*(?:(?:phần|part|section)\s+[\dA-DIVX]+|[IVX]+|[A-D]|\d+)\s*[.:)/–-]+\s*/iu
const KIND =
  /trắc nghiệm|tự luận|trả lời ngắn|đúng\s*(?:[-–/,]\s*)?sai|phương án|lựa chọn|thí sinh|(?:^|\s)điểm|multiple|đáp án|^đề\s/iu

/** Whatever it looks like: "Chương 2: Chiến tranh lạnh", "B. GRAMMAR (3.0 pts)" */
const namesTopic = (text: string): boolean => isTopicHeading(text) || isGroupHeading(text)

/** "Chương 2: Chiến tranh lạnh", "II. LỊCH SỬ"; a heading that names a kind of questions says nothing of their content. */
function contentNamed(node: EditorNode): string {
  const text = isTextblock(node) ? lineOf(node) : ''
  if (text.length > 120 || !(namesTopic(text) || isBold(node) || node.type === 'heading')) return ''
  const name = dropPoints(text)
    .replace(NUMERAL, '')
    .replace(/[\s.:]+$/, '')
  return /\p{L}{3}/u.test(name) && !KIND.test(name) && !isInstruction(name) ? name : ''
}

const nameOf = (nodes: readonly EditorNode[]): string => nodes.map(contentNamed).findLast(Boolean) ?? ''

const isAboveParts = (node: EditorNode): boolean => isGroupHeading(lineOf(node))

/** What the paper's own headings say that each question is about, in order; empty where they say nothing. */
export function ownHeadings({ header, parts }: Pick<Paper, 'header' | 'parts'>): string[] {
  // Above the first part stand school and title too, above the others what ends the one before.
  let above = header.filter((node) => namesTopic(lineOf(node)))
  /** It holds for all parts down to the next one. */
  let group = ''
  return parts.flatMap(({ head, qs, tail = [] }) => {
    group = nameOf([...above, ...head].filter(isAboveParts)) || group
    let name = nameOf([...above, ...head]) || group
    const { sections, below } = sectionQuestions(head, qs)
    above = [...below, ...tail].filter(isAboveParts)
    return sections.flatMap(({ lead, groups }) => {
      name = nameOf(lead) || name
      group = nameOf(lead.filter(isAboveParts)) || group
      return groups.flatMap((group) => group.qs.map(() => name))
    })
  })
}
