import { bankClear, bankMeta } from '../../ui/bank/bank'
import { importToBank } from '../../ui/bank/import/importToBank'
import type { ImportReport } from '../../ui/bank/import/report'
import { platformApi } from '../../ui/shell/platformApi'

/** Imports the Word files of a folder, with importer windows or in this window alone. */
async function importPaths(paths: string[], alone: boolean): Promise<ImportReport> {
  Object.defineProperty(navigator, 'hardwareConcurrency', { value: alone ? 1 : 8, configurable: true })
  return importToBank(
    paths.map((path) => ({
      path,
      name: path.replace(/.*\//, ''),
      size: 1,
      mtime: 1,
      load: async () => (await platformApi.readBytes?.(path)) ?? null,
    })),
    (done) => Object.assign(window, { importDone: done }),
    () => false,
    () => {},
    { set: null, pairAnswers: true, onlyAnswered: false, skipSeen: true },
  )
}

Object.assign(window, {
  importDone: 0,
  importPaths,
  bankClear,
  countQuestions: async () => (await bankMeta()).length,
})
