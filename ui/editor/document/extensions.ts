import type { Attributes, Extensions } from '@tiptap/core'
import { CodeBlock } from '@tiptap/extension-code-block'
import { Heading } from '@tiptap/extension-heading'
import { Link } from '@tiptap/extension-link'
import { Subscript } from '@tiptap/extension-subscript'
import { Superscript } from '@tiptap/extension-superscript'
import { TableCell, TableHeader, TableRow } from '@tiptap/extension-table'
import { TextAlign } from '@tiptap/extension-text-align'
import { Placeholder } from '@tiptap/extensions'
import { StarterKit } from '@tiptap/starter-kit'
import { type OnPages, PageEnds } from '../page/pageEnds'
import { AnsBox } from '../questions/ansBox'
import { ExamAssist } from '../questions/examAssist'
import { KeepWithNext } from '../questions/keepWithNext'
import { AnsKey } from './ansKey'
import { type Fits, isCount, isList, isNumber, isOneOf, isText, soundEach } from './attributes'
import { CleanPaste } from './cleanPaste'
import { DraggedWords } from './draggedWords'
import { EmptyLine } from './emptyLine'
import { FigureOffset } from './figureOffset'
import { Figure, Graph, Solid, VariationTable } from './figures'
import { Highlight } from './highlight'
import { HorizontalRule } from './horizontalRule'
import { Image } from './image'
import { InlineImage } from './inlineImage'
import { KeepSelected } from './keepSelected'
import { LineHeight } from './lineHeight'
import { BulletList, OrderedList } from './lists'
import { MathBlock, MathInline } from './math'
import { Mending } from './mend'
import { MoveBlock } from './moveBlock'
import { Moving } from './moving'
import { OwnUndo } from './ownUndo'
import { PageBreak } from './pageBreak'
import { Paragraph } from './paragraph'
import { StillPress } from './stillPress'
import { Table } from './table'
import { TextStyles } from './textStyle'
import { Typing } from './typing'
import { HISTORY, UndoSteps } from './undoSteps'
import { WholeParagraphs } from './wholeParagraphs'
import { WholeSelected } from './wholeSelected'
import { WideChanges } from './wideChanges'
import '../../common/theme.css'
import './editing.css'

export interface DocumentOptions {
  /** Shown while the document is empty. */
  placeholder?: string
  /** Shows where the printed pages end, and tells where they begin. */
  onPages?: OnPages
  /** The number of pages that a paper asks for in its head, for print; null while nobody knows. */
  pageCount?: () => number | null
}

/** Of a cell, or of the column that it stands in. The table extension's own search takes minutes in a long document. */
function readColumnWidth(cell: HTMLElement): number[] | null {
  const own = cell.getAttribute('colwidth')
  if (own) return own.split(',').map(Number)
  const columns = cell.closest('table')?.getElementsByTagName('col')
  const width = Number.parseInt(columns?.[(cell as HTMLTableCellElement).cellIndex]?.width ?? '', 10)
  return width > 0 ? [width] : null
}

/** Of a ready-made node or mark: its attributes hold only what fits them. */
const only = (fits: Record<string, Fits>) => ({
  addAttributes(this: { parent?: (() => Attributes) | null }) {
    return soundEach(this.parent?.() ?? {}, fits)
  },
})

/** It becomes a part of a class. */
const isName: Fits = (value) => typeof value === 'string' && /^[\w+#-]+$/.test(value)

const SIDES = ['left', 'center', 'right']

/** No table of Word has more columns; a larger span would keep the window busy for ever. */
const CELL = {
  colspan: isCount(1, 63),
  rowspan: isCount(1, 1000),
  colwidth: isList(isNumber(0, 10_000), 63),
  align: isOneOf(...SIDES),
}

const inTable = {
  addAttributes(this: { parent?: (() => Attributes) | null }) {
    const attributes = this.parent?.() ?? {}
    const colwidth = { ...attributes.colwidth, parseHTML: readColumnWidth }
    return soundEach({ ...attributes, colwidth }, CELL)
  },
}

const Alignment = TextAlign.extend({
  addGlobalAttributes() {
    return this.parent!().map((group) => ({
      ...group,
      attributes: soundEach(
        {
          textAlign: {
            ...group.attributes.textAlign,
            parseHTML: (element) => element.style.textAlign || element.getAttribute('align'),
          },
        },
        { textAlign: isOneOf(...SIDES, 'justify') },
      ),
    }))
  },
})

/** The schema and behaviour of a document, for any editor. */
export function documentExtensions({ placeholder, onPages, pageCount }: DocumentOptions = {}): Extensions {
  return [
    StarterKit.configure({
      heading: false,
      paragraph: false,
      bulletList: false,
      orderedList: false,
      codeBlock: false,
      horizontalRule: false,
      link: false,
      undoRedo: HISTORY,
    }),
    Heading.extend(only({ level: isOneOf(1, 2, 3) })).configure({ levels: [1, 2, 3] }),
    OrderedList.extend(only({ start: isCount(0, 1e6), type: isText })),
    CodeBlock.extend(only({ language: isName })),
    // A class could be one of the program's, and lay the link over all of it.
    Link.extend(
      only({ href: isText, target: isText, rel: isText, class: isOneOf(), title: isText }),
    ).configure({
      openOnClick: false,
      // "S.ABC" is a pyramid, though .abc is a domain.
      shouldAutoLink: (text) => /^(?:https?:|mailto:|www\.)|@/i.test(text),
    }),
    Paragraph,
    BulletList,
    HorizontalRule,
    TextStyles,
    Highlight,
    InlineImage,
    Alignment.configure({ types: ['heading', 'paragraph'] }),
    TableRow,
    TableCell.extend(inTable),
    TableHeader.extend(inTable),
    Table,
    VariationTable,
    Graph,
    Solid,
    Figure,
    FigureOffset,
    AnsKey,
    AnsBox,
    Image,
    ExamAssist,
    pageCount ? KeepWithNext.configure({ pageCount }) : KeepWithNext,
    Superscript,
    Subscript,
    MathInline,
    MathBlock,
    PageBreak,
    LineHeight,
    CleanPaste,
    DraggedWords,
    KeepSelected,
    MoveBlock,
    Moving,
    OwnUndo,
    Typing,
    UndoSteps,
    WideChanges,
    WholeParagraphs,
    StillPress,
    WholeSelected,
    EmptyLine,
    Mending,
    ...(onPages ? [PageEnds.configure({ onPages })] : []),
    ...(placeholder ? [Placeholder.configure({ placeholder })] : []),
  ]
}
