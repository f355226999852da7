import { readFile } from 'node:fs/promises'
import { join } from 'node:path'

export interface Config {
  /** Base address of the maker's web service. */
  website?: string
  [key: string]: unknown
}

/** A file that is missing or broken counts as empty. */
export async function readRecord(path: string): Promise<Config> {
  try {
    const read = JSON.parse(await readFile(path, 'utf8'))
    return typeof read === 'object' && read && !Array.isArray(read) ? read : {}
  } catch {
    return {}
  }
}

/** The configuration that ships with the program. */
export const readShippedConfig = (): Promise<Config> =>
  readRecord(join(import.meta.dirname, 'app-config.json'))

/** The shipped configuration, overlaid key by key by the one in the user's data folder. */
export const readConfig = async (userData: string): Promise<Config> => ({
  ...(await readShippedConfig()),
  ...(await readRecord(join(userData, 'remote-config.json'))),
})
