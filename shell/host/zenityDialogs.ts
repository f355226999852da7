import { existsSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { type Dialogs, type FileFilter, type Place, withEnding } from './dialogs'
import { run } from './run'
import { desktopFolder, isUserFolder } from './userFolders'

const TITLE = 'Tesselo Editor'

function folderOf(place: Place): string {
  if (!isUserFolder(place)) return place
  const folder = desktopFolder(place)
  return existsSync(folder) ? folder : homedir()
}

/** Messages are read as markup with backslash sequences. */
const plain = (text: string) =>
  text.replace(/\\/g, '\\\\').replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;')

/** The text over an entry knows no markup, but takes an underscore for the mark of a key. */
const plainLabel = (text: string) => text.replace(/[\\_]/g, '$&$&')

const filterArg = ({ name, extensions }: FileFilter) =>
  `--file-filter=${name} | ${extensions.flatMap((e) => [`*.${e}`, `*.${e.toUpperCase()}`]).join(' ')}`

const open = new Set<AbortController>()

function giveWay(): void {
  for (const dialog of open) dialog.abort()
}
// Nobody is left to answer then.
process.once('exit', giveWay)

async function zenity(args: string[], own = new AbortController()) {
  open.add(own)
  try {
    return await run('zenity', [`--title=${TITLE}`, '--modal', ...args], '', own.signal)
  } finally {
    open.delete(own)
  }
}

let asking = new AbortController()

/** A question that is still open, perhaps hidden by the window, gives way as if it had been cancelled. */
async function ask(...args: string[]): Promise<{ accepted: boolean; output: string }> {
  asking.abort()
  asking = new AbortController()
  const { code, output } = await zenity(args, asking)
  return { accepted: code === 0, output: output.replace(/\n$/, '') }
}

export const zenityDialogs: Dialogs = {
  giveWay,

  async openFiles({ title, filters, many }) {
    const { accepted, output } = await ask(
      '--file-selection',
      `--title=${title}`,
      `--filename=${folderOf('Documents')}/`,
      ...(many ? ['--multiple', '--separator=\n'] : []),
      ...filters.map(filterArg),
    )
    return accepted ? output.split('\n') : []
  },

  async saveFile({ place, name, filter, also }) {
    const { accepted, output } = await ask(
      '--file-selection',
      '--save',
      '--confirm-overwrite',
      `--filename=${join(folderOf(place), name)}`,
      ...[filter, also].flatMap((kind) => (kind ? filterArg(kind) : [])),
    )
    return accepted ? withEnding(zenityDialogs, output, filter, also) : null
  },

  async chooseFolder({ title, place = 'Documents' }) {
    const { accepted, output } = await ask(
      '--file-selection',
      '--directory',
      `--title=${title}`,
      `--filename=${folderOf(place)}/`,
    )
    return accepted ? output : null
  },

  async ask({ text, detail, buttons }) {
    const message = `--text=${plain(detail ? `${text}\n\n${detail}` : text)}`
    if (buttons.length === 1) {
      await zenity(['--warning', '--no-wrap', message, `--ok-label=${buttons[0]}`])
      return 0
    }
    const { accepted, output } = await ask(
      '--question',
      '--no-wrap',
      message,
      `--ok-label=${buttons[0]}`,
      `--cancel-label=${buttons.at(-1)}`,
      ...buttons.slice(1, -1).map((label) => `--extra-button=${label}`),
    )
    if (accepted) return 0
    return output ? buttons.indexOf(output) : buttons.length - 1
  },

  async askText({ message, value }) {
    const { accepted, output } = await ask(
      '--entry',
      `--text=${plainLabel(message)}`,
      `--entry-text=${value}`,
      '--ok-label=Đồng ý',
      '--cancel-label=Hủy',
      '--width=440',
      '--height=190',
    )
    return accepted ? output : null
  },
}
