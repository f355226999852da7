import { join } from 'node:path'
import { run } from './run'

/** What a small program of ours asks of Windows: there a dialog may take its time, and whatever others have hung into it fails alone. */
export type WindowsQuestion =
  | { is: 'open'; engine: number; title: string; filter: string[]; isMany: boolean }
  | { is: 'save'; engine: number; place: string; name: string; filter: string[] }
  | { is: 'chooseFolder'; engine: number; title: string; place: string }
  | { is: 'ask'; engine: number; text: string; detail: string; buttons: string[] }
  | { is: 'askText'; engine: number; message: string; value: string }
  | { is: 'folder'; name: string }
  /** Bytes in Base64. */
  | { is: 'protect' | 'unprotect'; bytes: string }

/** The answer as text, of several files one a line; null when it was cancelled, or when Windows says no. */
export async function askWindows(question: WindowsQuestion): Promise<string | null> {
  const script = join(import.meta.dirname, 'windowsAsker.js')
  const { code, output } = await run(process.execPath, [script], JSON.stringify(question))
  if (code !== 0)
    throw new Error('Windows không cho phần mềm hiện hộp thoại. Thầy/cô cài lại phần mềm rồi thử lại.')
  return JSON.parse(output)
}
