import type { Extensions } from '@tiptap/core'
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
import { BulletList } from './bulletList'
import { CleanPaste } from './cleanPaste'
import { FigureOffset } from './figureOffset'
import { Figure, Graph, Solid, VariationTable } from './figures'
import { Highlight } from './highlight'
import { HorizontalRule } from './horizontalRule'
import { Image } from './image'
import { InlineImage } from './inlineImage'
import { KeepSelected } from './keepSelected'
import { LineHeight } from './lineHeight'
import { MathBlock, MathInline } from './math'
import { Mending } from './mend'
import { Moving } from './moving'
import { OwnUndo } from './ownUndo'
import { PageBreak } from './pageBreak'
import { Paragraph } from './paragraph'
import { Table } from './table'
import { TextStyles } from './textStyle'
import { Typing } from './typing'
import { WideChanges } from './wideChanges'
import '../../common/theme.css'
import './editing.css'

export interface DocumentOptions {
  /** Shown while the document is empty. */
  placeholder?: string
  /** Shows where the printed pages end, and tells where they begin. */
  onPages?: OnPages
}

/** The schema and behaviour of a document, for any editor. */
export function documentExtensions({ placeholder, onPages }: DocumentOptions = {}): Extensions {
  return [
    StarterKit.configure({
      heading: { levels: [1, 2, 3] },
      paragraph: false,
      bulletList: false,
      horizontalRule: false,
      link: { openOnClick: false },
    }),
    Paragraph,
    BulletList,
    HorizontalRule,
    TextStyles,
    Highlight,
    InlineImage,
    TextAlign.configure({ types: ['heading', 'paragraph'] }),
    TableRow,
    TableCell,
    TableHeader,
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
    KeepWithNext,
    Superscript,
    Subscript,
    MathInline,
    MathBlock,
    PageBreak,
    LineHeight,
    CleanPaste,
    KeepSelected,
    Moving,
    OwnUndo,
    Typing,
    WideChanges,
    Mending,
    ...(onPages ? [PageEnds.configure({ onPages })] : []),
    ...(placeholder ? [Placeholder.configure({ placeholder })] : []),
  ]
}
