import {
  cutAt,
  hasContent,
  nodeAt,
  nodeText,
  type Path,
  replaceAt,
  replaceText,
  textblocksAt,
} from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'

const VIETNAMESE_LABEL = /mã\s*đề(?:\s+thi)?(?!\p{L})(?:\s*[:.](?![.…]))?\s*/iu
const ENGLISH_LABEL = /(?<!\w)(?:test|form)\s*code(?!\w)(?:\s*[:.](?![.…]))?\s*/iu
/** An old code or the place for one. */
const CODE = /^(?:[A-Z]?\d+[A-Z]?(?!\p{L})|[A-Z](?!\p{L})|[.…_]{2,}|…|_)/u

/** The nodes with the test code written wherever they ask for one; null when they don't. */
function writeCode(nodes: readonly EditorNode[], code: string, english: boolean): EditorNode[] | null {
  const labels = english ? [ENGLISH_LABEL, VIETNAMESE_LABEL] : [VIETNAMESE_LABEL]
  const blocks = nodes.flatMap((_, i) => textblocksAt(nodes, [i]))
  const textAt = (path: Path) => nodeText(nodeAt(nodes, path))
  let stamped = [...nodes]
  let isStamped = false
  const write = (path: Path, from: number, to: number, text: string) => {
    stamped = replaceAt(stamped, path, replaceText(nodeAt(stamped, path), from, to, text))
    isStamped = true
  }

  for (const [i, path] of blocks.entries()) {
    const text = textAt(path)
    const label = labels.map((pattern) => pattern.exec(text)).find(Boolean)
    if (!label) continue
    const end = label.index + label[0].length
    const rest = text.slice(end)
    const old = CODE.exec(rest)
    if (old) {
      write(path, end, end + old[0].length, code)
      continue
    }
    // In a box the code often stands alone below its label.
    const below = rest ? undefined : blocks.slice(i + 1).find((other) => textAt(other).trim())
    const belowText = below && textAt(below).trim()
    if (below && belowText === CODE.exec(belowText!)?.[0]) {
      write(below, 0, textAt(below).length, code)
      continue
    }
    // "Thí sinh ghi mã đề vào giấy làm bài" asks for nothing.
    if (/^\p{L}/u.test(rest) && !/[:.]\s*$/.test(label[0])) continue
    const last = text[end - 1]
    write(path, end - 1, end, `${last}${last.trim() && ' '}${code}${rest && ' '}`)
  }
  return isStamped ? stamped : null
}

/** The header with its test code, on a line of its own above when it asks for none. */
export function stampTestCode(header: readonly EditorNode[], code: string, english = false): EditorNode[] {
  const stamped = writeCode(header, code, english)
  if (stamped) return stamped
  const text = `${english ? 'Test code' : 'Mã đề thi'}: ${code}`
  const line = { type: 'text', text, marks: [{ type: 'bold' }] }
  return [{ type: 'paragraph', attrs: { textAlign: 'right' }, content: [line] }, ...header]
}

/** "HẾT – Mã đề 132" names the code once more. */
export const stampEnd = (end: readonly EditorNode[], code: string, english: boolean): readonly EditorNode[] =>
  writeCode(end, code, english) ?? end

const NUMBER_LABEL = /^(\s*(?:câu(?:\s+hỏi)?|bài|question)\s*)(\d+)|^(\s*)(\d{1,3})(?=\s*[.):])/iu

/** The question's first paragraph with another number. */
export function renumberQuestion(paragraph: EditorNode, number: number): EditorNode {
  const label = NUMBER_LABEL.exec(nodeText(paragraph))
  if (!label) return paragraph
  const start = (label[1] ?? label[3]).length
  return replaceText(paragraph, start, start + (label[2] ?? label[4]).length, String(number))
}

const WHOLE_LABEL =
  /^\s*(?:(?:câu(?:\s+hỏi)?|bài|question|problem)\s*\d+\s*[.:)]?|\d{1,3}\s*[.):](?!\d))\s*/iu

/** What a paragraph begins with: its label, and the rest. */
function cutLabel(paragraph: EditorNode): [EditorNode[], EditorNode[]] {
  const end = WHOLE_LABEL.exec(nodeText(paragraph))?.[0].length ?? 0
  const [, label, rest] = cutAt(paragraph, 0, end)
  const isText = ({ text }: EditorNode) => text !== undefined
  return [label.filter(isText), [...label.filter((node) => !isText(node)), ...rest]]
}

/** A bank question's nodes under the label of the question whose place they take, so that all papers look alike. */
export function withLabelOf(nodes: readonly EditorNode[], replaced: EditorNode): EditorNode[] {
  const [first, ...rest] = nodes
  const [label] = cutLabel(replaced)
  const space = /\s$/.test(label.at(-1)?.text ?? ' ') ? [] : [{ type: 'text', text: ' ' }]
  return first?.type === 'paragraph'
    ? [{ ...first, content: [...label, ...space, ...cutLabel(first)[1]] }, ...rest]
    : [{ type: 'paragraph', content: label }, ...nodes]
}

const PROMISE =
  /\s?(?:[([]\s*(?:đề\s+)?(?:có|kèm)\s+(?:đáp án|lời giải)[^)\]]*[)\]]|(?<=^\s{0,9})đề(?:\s+(?:thi|kiểm tra))?\s+(?:có|kèm)\s+(?:đáp án|lời giải).*$)/iu

/** The header without "ĐỀ CÓ ĐÁP ÁN": pupils get none. */
export function withoutPromise(header: readonly EditorNode[]): EditorNode[] {
  const paths = header.flatMap((_, i) => textblocksAt(header, [i]))
  const emptied = new Set<number>()
  const plain = paths.reduce<EditorNode[]>(
    (all, path) => {
      const block = nodeAt(all, path)
      const found = PROMISE.exec(nodeText(block))
      if (!found) return all
      const rest = replaceText(block, found.index, found.index + found[0].length, '')
      if (path.length === 1 && !hasContent(rest)) emptied.add(path[0])
      return replaceAt(all, path, rest)
    },
    [...header],
  )
  return plain.filter((_, i) => !emptied.has(i))
}
