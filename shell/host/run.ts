import { spawn } from 'node:child_process'
import { dirname } from 'node:path'
import { pathToFileURL } from 'node:url'

export interface Finished {
  /** Null when the program couldn't be started or was stopped. */
  code: number | null
  output: string
}

/** Runs a program to its end; what must stay private goes in by `input`, never on the command line. */
export function run(program: string, args: string[], input = '', signal?: AbortSignal): Promise<Finished> {
  return new Promise((resolve) => {
    const child = spawn(program, args, {
      stdio: ['pipe', 'pipe', 'ignore'],
      windowsHide: true,
      signal,
      // Dialogs are shown in the program's own language.
      env: { ...process.env, LANGUAGE: 'vi' },
    })
    const chunks: Buffer[] = []
    child.stdout.on('data', (chunk) => chunks.push(chunk))
    child.on('error', () => resolve({ code: null, output: '' }))
    child.on('close', (code) => resolve({ code, output: Buffer.concat(chunks).toString() }))
    // A program that ends without reading its input is no failure of ours.
    child.stdin.on('error', () => {})
    child.stdin.end(input)
  })
}

/** Opens a file, a folder or an address with the system's own program for it. */
export function openOutside(target: string): void {
  const options = { stdio: 'ignore', detached: true } as const
  const isAddress = /^(https?|mailto):/i.test(target)
  const child =
    process.platform !== 'win32'
      ? spawn('xdg-open', [target], options)
      : isAddress
        ? spawn('rundll32', ['url.dll,FileProtocolHandler', target], options)
        : // Explorer takes a bare comma for the end of a name.
          spawn('explorer', [`"${target}"`], { ...options, windowsVerbatimArguments: true })
  child.on('error', (error) => console.error(error.message))
  child.unref()
}

/** Shows a file in its folder, marked where the system can do that. */
export async function showInFolder(path: string): Promise<void> {
  if (process.platform === 'win32') {
    const options = { stdio: 'ignore', detached: true, windowsVerbatimArguments: true } as const
    spawn('explorer', [`/select,"${path}"`], options)
      .on('error', (error) => console.error(error.message))
      .unref()
    return
  }
  const address = pathToFileURL(path).href.replaceAll(',', '%2C')
  const manager = 'org.freedesktop.FileManager1'
  const { code } = await run('dbus-send', [
    ...['--session', '--print-reply', `--dest=${manager}`, `/${manager.replaceAll('.', '/')}`],
    ...[`${manager}.ShowItems`, `array:string:${address}`, 'string:'],
  ])
  if (code !== 0) openOutside(dirname(path))
}
