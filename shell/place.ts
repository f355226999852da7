import { openSync } from 'node:fs'
import { link, mkdir, readdir, rm } from 'node:fs/promises'
import type { Server } from 'node:net'
import { join } from 'node:path'

/** Where the one running program of a user is found. */
export interface Place {
  /** The address where it listens, if it runs. */
  find(): Promise<string>
  /** To be asked when nobody listens at the address that was found. Of several starts one gets the place. */
  take(server: Server): Promise<boolean>
}

const listen = (server: Server, address: string): Promise<boolean> =>
  new Promise((resolve) => {
    server.on('error', () => resolve(false)).listen(address, () => resolve(true))
  })

/** On Windows: an address that ends with its program, however it ends. */
const pipePlace = (name: string): Place => ({
  find: async () => `\\\\.\\pipe\\${name}`,
  take: (server) => listen(server, `\\\\.\\pipe\\${name}`),
})

/**
 * A folder of sockets that is open to nobody else. Sockets outlive their programs, and one that seems left behind may be
 * another's by the time it is removed. So nobody takes an old one over: who finds it dead adds the next number, and the
 * highest counts. That one is never removed.
 */
async function folderPlace(folder: string): Promise<Place> {
  await mkdir(folder, { recursive: true, mode: 0o700 })
  // Addresses are short, and the way to the folder may be long.
  const open = `/proc/self/fd/${openSync(folder, 'r')}`
  const numbers = async () => (await readdir(folder)).map(Number).filter(Number.isInteger)
  const highest = async () => Math.max(0, ...(await numbers()))
  let found = 0
  return {
    async find() {
      found = await highest()
      return `${open}/${found}`
    },
    async take(server) {
      const mine = found + 1
      // It gets its number only once it listens: until then it would seem dead.
      const start = `start-${process.pid}-${performance.now()}`
      if (!(await listen(server, `${open}/${start}`))) return false
      const isFree = await link(join(folder, start), join(folder, `${mine}`)).then(
        () => true,
        () => false,
      )
      await rm(join(folder, start), { force: true })
      // The number may have been free because others had gone past it.
      const isFirst = isFree && (await highest()) === mine
      if (!isFirst) server.close()
      for (const number of isFirst ? await numbers() : [])
        if (number < mine) await rm(join(folder, `${number}`), { force: true })
      return isFirst
    },
  }
}

/** `name` is what only this user's programs know; on Windows it can be seen while the program runs. */
export const openPlace = async (userData: string, name: string): Promise<Place> =>
  process.platform === 'win32' ? pipePlace(name) : folderPlace(join(userData, 'running'))
