import { databases } from './databases'
import { files } from './files'
import { request } from './request'

/** The type of the window message in which a page receives each port to an importer window. */
export const IMPORTER_PORT = 'qor-importer-port'

/** Hidden windows that read Word files beside the main page. */
export const importer = {
  /** Answers how many windows loaded; each sends a port into the page. */
  importerOpen: request<[count: number], number>('importer:open'),
  importerClose: request<[], boolean>('importer:close'),
}

/** All that an importer window may call. */
export const importerWindow = { readBytes: files.readBytes, hasRoom: databases.hasRoom }
