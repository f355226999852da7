/** A tool of the bank that may be open from the start. */
export type BankTool = 'import' | 'drawn' | 'clean'

/** A new document of the picked questions or of some that are drawn, or a piece of the open one. */
export type PaperKind = 'picked' | 'drawn' | 'insert'

export type OpenDialog = BankTool | PaperKind | 'assign' | 'ai' | null
