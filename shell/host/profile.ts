import { closeSync, openSync, readSync, realpathSync } from 'node:fs'
import { mkdir, writeFile } from 'node:fs/promises'
import { homedir } from 'node:os'
import { join } from 'node:path'

/** What a browser offers by itself and a program doesn't: translations, stored passwords and addresses. */
const PREFERENCES = {
  translate: { enabled: false },
  credentials_enable_service: false,
  profile: { password_manager_enabled: false },
  autofill: { profile_enabled: false, credit_card_enabled: false },
}

/** What a program begins with: all of a short script. */
function beginningOf(program: string): string {
  const file = openSync(program, 'r')
  try {
    const bytes = Buffer.alloc(4096)
    return bytes.toString('latin1', 0, readSync(file, bytes))
  } finally {
    closeSync(file)
  }
}

/** Ubuntu's own Chromium is one, whose command may be a link to the snaps' starter or a script that calls it. */
function isSnap(engine: string): boolean {
  try {
    const program = realpathSync(engine)
    if (/^\/snap\/|\/snap$/.test(program)) return true
    const text = beginningOf(program)
    return text.startsWith('#!') && text.includes('/snap/bin/')
  } catch {
    return false
  }
}

/** Where the engine keeps the page's stores. A snap may write into no hidden folder of the user's, and has one of its own. */
export const profileFolder = (engine: string, userData: string, home = homedir()): string =>
  process.platform === 'linux' && isSnap(engine)
    ? join(home, 'snap/chromium/common/tesselo-editor')
    : join(userData, 'engine')

/** Makes the engine's profile before its first start; later ones keep what the engine has written. */
export async function prepareProfile(folder: string): Promise<void> {
  await mkdir(join(folder, 'Default'), { recursive: true }).catch(() => {
    throw new Error(
      `Chương trình không ghi được vào thư mục ${folder}: thầy/cô kiểm tra quyền ghi của thư mục này rồi chạy lại.`,
    )
  })
  const path = join(folder, 'Default', 'Preferences')
  await writeFile(path, JSON.stringify(PREFERENCES), { flag: 'wx' }).catch(() => {})
}
