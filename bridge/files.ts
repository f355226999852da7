import { request } from './request'

export interface OpenedFile {
  path: string
  /** The text of a `.mathdoc`, in which its videos are only named; empty for a Word file. */
  content: string
  /** The bytes of a Word file in base64; empty for a `.mathdoc`. */
  binary: string
  /** Tells whether another program has changed the file since; a browser can't. */
  version?: string
}

export interface DocumentToSave {
  /** Null asks the user where. */
  path: string | null
  /** Without ending; used when the user is asked. */
  suggestedName: string
  /** Its file gets the videos that it names. */
  content: string
  /** The file's, as it was opened or saved last: one that differs by now is asked about. */
  version?: string
  /** The dialog opens in this file's folder. */
  beside?: string | null
  /** The user may name a Word file too. Then only its path is answered, and `saveWordFile` has to write it. */
  orWord?: boolean
  /** It's no document of ours but a source in LaTeX. */
  isLatex?: boolean
}

export interface SavedFile {
  path: string
  version?: string
}

export interface BinaryToSave {
  /** Without ending. */
  suggestedName: string
  /** Without the dot. */
  ext: string
  filterName?: string
  data: Uint8Array
  /** The dialog opens in this file's folder. */
  beside?: string | null
}

export interface FileBundle {
  folderName: string
  /** A document gets the videos that it names. */
  files: { name: string; data: string | Uint8Array }[]
}

export interface SavedBundle {
  dir: string
  /** In the order of the bundle's files. */
  paths: string[]
}

export interface PickedDocx {
  path: string
  size: number
  mtime: number
}

/** Null is the answer when the user cancelled, or when it failed and the user has been told. */
export const files = {
  /** Kind "docx" offers Word files only; without a kind the editor's own documents too. */
  openFile: request<[kind?: 'docx'], OpenedFile | null>('file:open'),
  /** A text file of the given kind; one that isn't UTF-8 comes with its bytes. */
  openText: request<
    [kind: { name?: string; exts?: string[] }],
    { path: string; content: string; version?: string; bytes?: Uint8Array<ArrayBuffer> } | null
  >('file:open-text'),
  openPath: request<[path: string], OpenedFile | null>('file:open-path'),
  /** The file named on the command line, once. */
  pendingFile: request<[], OpenedFile | null>('file:pending'),
  readBytes: request<[path: string], Uint8Array<ArrayBuffer> | null>('file:read-bytes'),
  saveFile: request<[document: DocumentToSave], SavedFile | null>('file:save'),
  saveWordFile: request<[file: { path: string; data: Uint8Array }], SavedFile | null>('file:save-word'),
  /** Asks where, writes, and opens the file with its own program. */
  saveBinary: request<[file: BinaryToSave], string | null>('file:save-binary'),
  /** Lays files beside another one. Answers which names other files have there already: those stay as they are. */
  saveBeside: request<[path: string, files: { name: string; data: Uint8Array }[]], string[] | null>(
    'file:save-beside',
  ),
  /** Writes the files into one new folder at a place the user chooses. */
  saveBundle: request<[bundle: FileBundle], SavedBundle | null>('file:save-bundle'),
  /** Word files, or all those in a folder. */
  pickDocxPaths: request<[folder: boolean], PickedDocx[]>('file:pickDocx'),
}
