import { mkdir, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { copied } from '../bridge/copied'
import type { Handlers } from '../bridge/request'

export const copiedHandlers = (userData: string): Handlers<typeof copied> => ({
  async layPictures(pictures) {
    const folder = join(userData, 'copied')
    try {
      await rm(folder, { recursive: true, force: true })
      await mkdir(folder, { recursive: true })
      const JPEG = 0xff
      const paths = pictures.map(([first], i) => join(folder, `${i + 1}.${first === JPEG ? 'jpg' : 'png'}`))
      await Promise.all(paths.map((path, i) => writeFile(path, pictures[i])))
      return paths.map((path) => pathToFileURL(path).href)
    } catch (error) {
      console.error('copied', error)
      return []
    }
  },
})
