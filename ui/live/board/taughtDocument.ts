import type { Editor } from '@tiptap/core'
import type { Store } from '../../common/store'
import type { PageSetup } from '../../editor/document/types'
import type { RoleId } from '../../shell/roles'
import type { LiveBoardData } from '../ink/boardData'

/** The open document, as far as the board knows it. */
export interface TaughtDocument {
  editor: Editor
  state: Store<{
    live: LiveBoardData
    changed: boolean
    name: string
    page: PageSetup
    role: RoleId | null
    /** Per cent. */
    zoom: number
    /** Counts the documents that were opened. */
    opened: number
  }>
}
