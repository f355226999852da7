import { readUntilFault } from '../../common/damagedJson'
import { documentSchema } from './html'
import { isEmptyLine } from './leaveBlock'
import { readDocument } from './mend'
import { DEFAULT_PAGE, type EditorDoc, type PageSetup, USUAL_BELOW_PT } from './types'

const FORMAT = 'mathdoc'
const VERSION = 1

/** What a `.mathdoc` file holds, as the program uses it. */
export interface StoredDocument {
  content: EditorDoc
  page: PageSetup
  title: string
  /** When the document was made, as an ISO date; null when nobody knows. */
  created: string | null
  /** The live board's and the slides' own data, kept as they are. */
  live?: unknown
  deck?: unknown
  /** Only in the copy kept against a crash: the file it belongs to, and when the copy was written. */
  autosave?: { path: string | null; version?: string; savedAt: string }
}

export function serializeMathDoc({ title, created, content, ...rest }: StoredDocument): string {
  // The long part comes last: whatever cuts the file off leaves the others.
  const head = { format: FORMAT, version: VERSION, wordLines: !rest.page.asBefore, meta: { title, created } }
  return JSON.stringify({ ...head, ...rest, content })
}

/** A document as it was read. */
export interface ReadMathDoc extends StoredDocument {
  /** The text before each part that couldn't be read. */
  lost: readonly string[]
}

/** A file that is damaged here and there opens with the rest. Raises an error whose message is meant for the user. */
export function parseMathDoc(text: string): ReadMathDoc {
  const { file, isWhole } = parseJson(text.replace(/^\uFEFF/, ''))
  if (file?.format !== FORMAT || typeof file.version !== 'number')
    throw new Error('File này không phải là tài liệu của phần mềm.')
  if (file.version > VERSION)
    throw new Error('Tài liệu được lưu bằng phiên bản mới hơn. Thầy/cô hãy cập nhật phần mềm rồi mở lại.')
  const { content, lost } = readContent(file.content, isWhole)
  return {
    content,
    lost,
    page: { ...readPage(file.page), ...(!file.wordLines && hasInk(file.live) && { asBefore: true }) },
    title: typeof file.meta?.title === 'string' ? file.meta.title : '',
    created: typeof file.meta?.created === 'string' ? file.meta.created : null,
    live: file.live,
    deck: file.deck,
    autosave: readAutosaveNote(file.autosave),
  }
}

const DAMAGED = 'File tài liệu bị hỏng nên không mở được. Thầy/cô hãy thử một bản sao khác của file.'

// biome-ignore lint/suspicious/noExplicitAny: whatever the file holds
function parseJson(text: string): { file: any; isWhole: boolean } {
  try {
    return { file: JSON.parse(text), isWhole: true }
  } catch {
    return { file: readUntilFault(text), isWhole: false }
  }
}

function readContent(stored: EditorDoc | undefined, isWhole: boolean): Pick<ReadMathDoc, 'content' | 'lost'> {
  if (stored?.type !== 'doc') throw new Error(DAMAGED)
  const { doc, lost } = readDocument(documentSchema(), stored)
  if (!isWhole) lost.push(doc.textContent)
  const isBlank = doc.childCount === 1 && isEmptyLine(doc.firstChild)
  if (isBlank && (lost.length || !stored.content?.length)) throw new Error(DAMAGED)
  return { content: doc.toJSON(), lost }
}

function readAutosaveNote(stored: Record<string, unknown> | undefined): StoredDocument['autosave'] {
  const text = (value: unknown) => (typeof value === 'string' ? value : undefined)
  const savedAt = text(stored?.savedAt)
  if (!savedAt || Number.isNaN(Date.parse(savedAt))) return undefined
  return { path: text(stored!.path) ?? null, version: text(stored!.version), savedAt }
}

/** Whether a lesson was written over the page itself. */
const hasInk = (live: { doc?: Partial<Record<'strokes' | 'items', unknown[]>> } | undefined): boolean =>
  Boolean(live?.doc?.strokes?.length || live?.doc?.items?.length)

/** The page of a file, with the default in place of every value that makes no page. */
function readPage(stored: unknown): PageSetup {
  const page = (stored ?? {}) as Partial<PageSetup>
  const number = (value: unknown, from: number, to: number, otherwise: number) =>
    typeof value === 'number' && value >= from && value <= to ? value : otherwise
  const margin = (side: keyof PageSetup['marginMm']) =>
    number(page.marginMm?.[side], 0, 100, DEFAULT_PAGE.marginMm[side])
  return {
    size: 'A4',
    marginMm: { top: margin('top'), right: margin('right'), bottom: margin('bottom'), left: margin('left') },
    fontPt: number(page.fontPt, 6, 72, DEFAULT_PAGE.fontPt),
    lineHeight: number(page.lineHeight, 0.8, 5, DEFAULT_PAGE.lineHeight),
    ...(page.belowPt !== undefined && { belowPt: number(page.belowPt, 0, 200, USUAL_BELOW_PT) }),
    pageNumbers: page.pageNumbers !== false,
    ...(page.numbersOnTop && { numbersOnTop: true }),
  }
}
