import { closeSync, openSync, readSync, realpathSync } from 'node:fs'
import { mkdir, readFile, rm, stat, writeFile } from 'node:fs/promises'
import { homedir } from 'node:os'
import { join, relative } from 'node:path'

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

/** On Linux the engine keeps its caches apart, when the profile lies among the user's settings. */
function cacheFolders(profile: string): string[] {
  const { XDG_CONFIG_HOME, XDG_CACHE_HOME } = process.env
  const place = relative(XDG_CONFIG_HOME || join(homedir(), '.config'), profile)
  const apart = join(XDG_CACHE_HOME || join(homedir(), '.cache'), place)
  const isApart = process.platform === 'linux' && !place.startsWith('..')
  return (isApart ? [profile, apart] : [profile]).map((folder) => join(folder, 'Default'))
}

/**
 * A built file keeps its name as long as it stays the same, and the engine keeps what it has once read under a name: also
 * of a file that was damaged. So each version of the program, and each installation, begins without what others left.
 */
async function forgetOtherPages(folder: string, pages: string): Promise<void> {
  const known = join(folder, 'pages.txt')
  const { ino, birthtimeMs } = await stat(join(pages, 'index.html'))
  const these = `${pages} ${ino} ${birthtimeMs}`
  if ((await readFile(known, 'utf8').catch(() => '')) === these) return
  for (const cache of cacheFolders(folder).flatMap((each) => [join(each, 'Cache'), join(each, 'Code Cache')]))
    await rm(cache, { recursive: true, force: true, maxRetries: 5 })
  await writeFile(known, these)
}

/** Makes the engine's profile before its first start; later ones keep what the engine has written. */
export async function prepareProfile(folder: string, pages: string): Promise<void> {
  await mkdir(join(folder, 'Default'), { recursive: true }).catch(() => {
    throw new Error(
      `Chương trình không ghi được vào thư mục ${folder}: thầy/cô kiểm tra quyền ghi của thư mục này rồi chạy lại.`,
    )
  })
  await forgetOtherPages(folder, pages).catch((error) => console.error('profile', error))
  const path = join(folder, 'Default', 'Preferences')
  await writeFile(path, JSON.stringify(PREFERENCES), { flag: 'wx' }).catch(() => {})
}
