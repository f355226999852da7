import { createHash, randomUUID } from 'node:crypto'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { machineCode } from '../ui/common/machineCode'
import { run } from './host/run'
import { writeSafely } from './safeWrite'

/** The name that the operating system gave this computer when it was installed. */
async function installationId(): Promise<string | undefined> {
  if (process.platform === 'win32') {
    const key = 'HKLM\\SOFTWARE\\Microsoft\\Cryptography'
    const { output } = await run('reg', ['query', key, '/v', 'MachineGuid', '/reg:64'])
    return /REG_SZ\s+(\S+)/.exec(output)?.[1]
  }
  const id = await readFile('/etc/machine-id', 'utf8').catch(() => '')
  return id.trim() || undefined
}

/** Where the system keeps no such name, one is drawn and kept in the user's data. */
async function drawnId(userData: string): Promise<string> {
  const path = join(userData, 'machine-id')
  const kept = await readFile(path, 'utf8').catch(() => '')
  if (kept) return kept
  const drawn = randomUUID()
  await writeSafely(path, drawn).catch(console.error)
  return drawn
}

let code: Promise<string> | undefined

/** This computer's `MachineCode`, the same at every start. */
export function machineId(userData: string): Promise<string> {
  code ??= (async () => {
    const id = (await installationId()) ?? (await drawnId(userData))
    return machineCode(createHash('sha256').update(`tesselo ${id}`).digest())
  })()
  return code
}
