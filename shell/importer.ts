import { type importer, importerWindow } from '../bridge/importer'
import type { Handlers } from '../bridge/request'
import { readBytes } from './files'
import type { OpenDoor } from './host/doors'
import type { Engine } from './host/engine'
import { type HiddenPage, openHiddenPage } from './host/hiddenPage'

/** Hidden windows that read Word files beside the main page; all they may ask for is a file's bytes. */
export function importerHandlers(
  engine: Engine,
  openDoor: OpenDoor,
  hasRoom: () => Promise<boolean>,
): Handlers<typeof importer> {
  let open: HiddenPage[] = []

  const closeAll = async () => {
    const closing = open
    open = []
    await Promise.all(closing.map((page) => page.close()))
  }

  return {
    async importerOpen(count) {
      await closeAll()
      const wanted = Math.max(1, Math.min(8, Math.floor(count) || 1))
      const pages = await Promise.all(
        Array.from({ length: wanted }, () =>
          openHiddenPage(engine, '/importer.html', openDoor(importerWindow, { readBytes, hasRoom })),
        ),
      )
      open = pages.filter((page) => page !== null)
      return open.length
    },
    async importerClose() {
      await closeAll()
      return true
    },
  }
}
