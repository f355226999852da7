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
      // Dialogs are shown in the program's own language. Who started us from a newer PowerShell hands its modules down,
      // which the one of Windows can't load.
      env: { ...process.env, LANGUAGE: 'vi', PSModulePath: undefined },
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

/**
 * Runs a script of ours in Windows PowerShell, with `input` as its variable $json. PowerShell reads its
 * input in the console's old encoding, so only plain letters go in.
 */
export function powershell(script: string, input: string): Promise<Finished> {
  const text = `
    $ErrorActionPreference = 'Stop'
    $json = "$input"
    [Console]::OutputEncoding = New-Object Text.UTF8Encoding $false
    ${script}`
  return run(
    'powershell.exe',
    ['-NoProfile', '-STA', '-EncodedCommand', Buffer.from(text, 'utf16le').toString('base64')],
    input.replace(/[^\0-~]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`),
  )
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
