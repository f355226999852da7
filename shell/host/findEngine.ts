import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const WINDOWS_PLACES = [
  'Microsoft/Edge/Application/msedge.exe',
  'Google/Chrome/Application/chrome.exe',
  'Chromium/Application/chrome.exe',
]
/** The browsers themselves: their commands are scripts that take a tenth of a second before they start one. */
const LINUX_PLACES = [
  '/usr/lib/chromium/chromium',
  '/opt/google/chrome/chrome',
  '/opt/microsoft/msedge/msedge',
]
const LINUX_NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
]

const findProgram = (name: string): string | undefined =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync)

/** The browser that shows our windows: Edge, Chrome or Chromium, whichever the computer has. */
export function findEngine(): string | undefined {
  if (process.platform === 'win32') {
    return [process.env['ProgramFiles(x86)'], process.env.ProgramFiles, process.env.LOCALAPPDATA]
      .flatMap((root) => (root ? WINDOWS_PLACES.map((place) => join(root, place)) : []))
      .find(existsSync)
  }
  return LINUX_PLACES.find(existsSync) ?? LINUX_NAMES.map(findProgram).find(Boolean)
}

/** What a Linux system lacks to show our windows and dialogs, as the names of Debian's packages. */
const missingPackages = (): string[] => [
  ...(findEngine() ? [] : ['chromium', 'chromium-l10n', 'fonts-noto-core', 'fonts-noto-mono']),
  ...(findProgram('zenity') ? [] : ['zenity']),
]

/** Tries to install what is missing where that needs no question: on Debian, as root. */
export function installMissing(): void {
  const packages = process.platform === 'linux' ? missingPackages() : []
  if (!packages.length || process.getuid?.() !== 0 || !findProgram('apt-get')) return
  const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } } as const
  spawnSync('apt-get', ['update', '-q'], options)
  spawnSync('apt-get', ['install', '-qy', '--no-install-recommends', ...packages], options)
}

/** What the user has to install first, in one sentence; undefined when nothing is missing. */
export function whatIsMissing(): string | undefined {
  if (!findEngine()) {
    return 'Chương trình cần trình duyệt Edge, Chrome hoặc Chromium: thầy/cô cài một trong ba rồi chạy lại.'
  }
  if (process.platform === 'linux' && !findProgram('zenity')) {
    return 'Chương trình cần gói zenity để hiện các hộp thoại: thầy/cô cài gói này rồi chạy lại.'
  }
}
