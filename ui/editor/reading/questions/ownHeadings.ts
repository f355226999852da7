import { isTextblock, lineOf } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { Paper } from '../paper'
import { isBold, sectionQuestions } from '../sharedText'
import { isTopicHeading } from '../words/headings'
import { isInstruction } from '../words/instructions'
import { isLetteredHeading } from '../words/sections'
import { dropPoints } from '../words/statedPoints'

const NUMERAL = /^\s*(?:(?:phần|part|section)\s+[\dA-DIVX]+|[IVX]+|[A-D]|\d+)\s*[.:)/–-]+\s*/iu
const KIND =
  /trắc nghiệm|tự luận|trả lời ngắn|đúng\s*(?:[-–/,]\s*)?sai|phương án|lựa chọn|thí sinh|(?:^|\s)điểm|multiple|đáp án|^đề\s/iu

/** Whatever it looks like: "Chương 2: Chiến tranh lạnh", "B. GRAMMAR (3.0 pts)" */
const namesTopic = (text: string): boolean => isTopicHeading(text) || isLetteredHeading(text)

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

/** What the paper's own headings say that each question is about, in order; empty where they say nothing. */
export const ownHeadings = ({ header, parts }: Pick<Paper, 'header' | 'parts'>): string[] =>
  parts.flatMap(({ head, qs }, i) => {
    // Above the first part stand school and title too.
    const above = i ? [] : header.filter((node) => namesTopic(lineOf(node)))
    let name = nameOf([...above, ...head])
    return sectionQuestions(head, qs).sections.flatMap(({ lead, groups }) => {
      name = nameOf(lead) || name
      return groups.flatMap((group) => group.qs.map(() => name))
    })
  })
