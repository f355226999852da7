import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import koffi from 'koffi'
import type { WindowsQuestion } from './askWindows'

/** Asks Windows one question, which comes in as JSON, and prints the answer. */

type Question<Is extends WindowsQuestion['is']> = Extract<WindowsQuestion, { is: Is }>

const user32 = koffi.load('user32.dll')
const kernel32 = koffi.load('kernel32.dll')
const shell32 = koffi.load('shell32.dll')

const wide = (text: string) => Buffer.from(`${text}\0`, 'utf16le')
const textIn = (bytes: Buffer) => bytes.toString('utf16le')

/** Letters in their true size on fine screens. */
user32.func('bool __stdcall SetProcessDPIAware()')()

/** The first of the engine's windows, which the dialog stands over; 0 without one. */
function windowOf(engine: number): number {
  const findWindow = user32.func(
    'uintptr_t __stdcall FindWindowExW(uintptr_t parent, uintptr_t after, str16 kind, str16 name)',
  )
  const processOf = user32.func(
    'uint32_t __stdcall GetWindowThreadProcessId(uintptr_t window, _Out_ uint32_t *process)',
  )
  const isVisible = user32.func('bool __stdcall IsWindowVisible(uintptr_t window)')
  const related = user32.func('uintptr_t __stdcall GetWindow(uintptr_t window, uint32_t how)')
  const OWNER = 4
  const process = [0]
  for (let window = findWindow(0, 0, null, null); window; window = findWindow(0, window, null, null)) {
    processOf(window, process)
    if (process[0] === engine && isVisible(window) && !Number(related(window, OWNER))) return Number(window)
  }
  return 0
}

const FOLDERS: Record<string, string> = {
  Documents: '{FDD39AD0-238F-46AF-ADB4-6C85480369C7}',
  Pictures: '{33E28130-4E1E-4676-835A-98395C3BC3BB}',
  Videos: '{18989B1D-99B5-455B-841C-AB7C74E4DDFC}',
  Downloads: '{374DE290-123F-4565-9164-39C4925E467B}',
}

/** Also one that the user has moved elsewhere. */
function userFolder(name: string): string | null {
  const ole32 = koffi.load('ole32.dll')
  const readId = ole32.func('int32_t __stdcall CLSIDFromString(str16 text, _Out_ uint8_t *id)')
  const find = shell32.func(
    'int32_t __stdcall SHGetKnownFolderPath(uint8_t *id, uint32_t flags, uintptr_t user, _Out_ str16 *path)',
  )
  const id = Buffer.alloc(16)
  const path: (string | null)[] = [null]
  readId(FOLDERS[name], id)
  return find(id, 0, 0, path) === 0 ? path[0] : null
}

const folderOf = (place: string) => (place in FOLDERS ? userFolder(place) : place)

const MOST_LETTERS = 2 ** 16
const FILE_DIALOG = koffi.struct({
  size: 'uint32_t',
  owner: 'uintptr_t',
  instance: 'uintptr_t',
  filter: 'void *',
  ownFilter: 'void *',
  ownFilterLength: 'uint32_t',
  filterIndex: 'uint32_t',
  file: 'void *',
  fileLength: 'uint32_t',
  fileTitle: 'void *',
  fileTitleLength: 'uint32_t',
  folder: 'str16',
  title: 'str16',
  flags: 'uint32_t',
  fileOffset: 'uint16_t',
  ending: 'uint16_t',
  usualEnding: 'str16',
  data: 'intptr_t',
  hook: 'void *',
  template: 'str16',
  reserved: 'void *',
  alsoReserved: 'uint32_t',
  moreFlags: 'uint32_t',
})
/** Explorer's own dialog, which leaves the working folder alone and takes folders that are there. */
const USUAL = 0x80000 | 0x800000 | 0x800 | 0x8 | 0x4
const [ONLY_THERE, MANY, ASK_BEFORE_REPLACING] = [0x1000, 0x200, 0x2]

interface FileQuestion {
  engine: number
  filter: string[]
  flags: number
  title?: string
  folder?: string | null
  name?: string
}

function askForFile(dialog: string, { engine, filter, flags, title, folder, name = '' }: FileQuestion) {
  const comdlg32 = koffi.load('comdlg32.dll')
  const show = comdlg32.func(dialog, 'bool', [koffi.pointer(FILE_DIALOG)])
  const file = Buffer.alloc(2 * MOST_LETTERS)
  file.write(name, 'utf16le')
  const isChosen = show({
    size: koffi.sizeof(FILE_DIALOG),
    owner: windowOf(engine),
    filter: wide(`${filter.join('\0')}\0`),
    filterIndex: 1,
    file,
    fileLength: MOST_LETTERS,
    folder,
    title,
    flags: USUAL | flags,
  })
  if (!isChosen && comdlg32.func('uint32_t __stdcall CommDlgExtendedError()')())
    throw new Error(`${dialog} has failed`)
  if (!isChosen) return null
  // Of several files the folder comes first, then their names.
  const [first, ...names] = textIn(file).split('\0\0', 1)[0].split('\0')
  return names.length ? names.map((each) => join(first, each)).join('\n') : first
}

function chooseFolder({ engine, title, place }: Question<'chooseFolder'>): string | null {
  const HEAR = koffi.pointer(
    koffi.proto('int __stdcall (uintptr_t window, uint32_t message, intptr_t more, intptr_t data)'),
  )
  const INFO = koffi.struct({
    owner: 'uintptr_t',
    root: 'void *',
    name: 'void *',
    title: 'str16',
    flags: 'uint32_t',
    hear: HEAR,
    data: 'intptr_t',
    picture: 'int',
  })
  const [IS_SHOWN, SELECT] = [1, 0x467]
  const select = user32.func(
    'intptr_t __stdcall SendMessageW(uintptr_t window, uint32_t message, uintptr_t isPath, str16 path)',
  )
  const hear = koffi.register((window: number, message: number) => {
    if (message === IS_SHOWN) select(window, SELECT, 1, folderOf(place))
    return 0
  }, HEAR)
  // Only folders on the disk, in the dialog that can make new ones.
  const flags = 0x1 | 0x10 | 0x40
  const info = { owner: windowOf(engine), name: Buffer.alloc(520), title, flags, hear }
  const chosen = shell32.func('SHBrowseForFolderW', 'void *', [koffi.pointer(INFO)])(info)
  if (!chosen) return null
  const path = Buffer.alloc(2 * MOST_LETTERS)
  shell32.func('bool __stdcall SHGetPathFromIDListEx(void *item, void *path, uint32_t length, int how)')(
    ...([chosen, path, MOST_LETTERS, 0] as const),
  )
  return textIn(path).split('\0', 1)[0]
}

/** Windows keeps its former buttons for whoever doesn't ask for the new ones. */
function takeNewControls(): void {
  const CONTEXT = koffi.struct({
    size: 'uint32_t',
    flags: 'uint32_t',
    source: 'str16',
    processor: 'uint16_t',
    language: 'uint16_t',
    folder: 'str16',
    resource: 'str16',
    application: 'str16',
    module: 'uintptr_t',
  })
  const create = kernel32.func('CreateActCtxW', 'intptr_t', [koffi.pointer(CONTEXT)])
  const activate = kernel32.func('bool __stdcall ActivateActCtx(intptr_t context, _Out_ uintptr_t *cookie)')
  const source = join(import.meta.dirname, 'windowsAsker.manifest')
  activate(create({ size: koffi.sizeof(CONTEXT), source }), [0])
}

const FIRST_BUTTON = 100
const CANCELLED = 2

function ask({ engine, text, detail, buttons }: Question<'ask'>): string {
  takeNewControls()
  const BUTTON = koffi.pack({ id: 'int', text: 'str16' })
  const DIALOG = koffi.pack({
    size: 'uint32_t',
    owner: 'uintptr_t',
    instance: 'uintptr_t',
    flags: 'uint32_t',
    usual: 'uint32_t',
    title: 'str16',
    icon: 'uintptr_t',
    text: 'str16',
    detail: 'str16',
    count: 'uint32_t',
    buttons: koffi.pointer(BUTTON),
    first: 'int',
    radios: 'uint32_t',
    radio: 'void *',
    firstRadio: 'int',
    check: 'str16',
    more: 'str16',
    lessLabel: 'str16',
    moreLabel: 'str16',
    footIcon: 'uintptr_t',
    foot: 'str16',
    hear: 'void *',
    data: 'intptr_t',
    width: 'uint32_t',
  })
  const show = koffi
    .load('comctl32.dll')
    .func('TaskDialogIndirect', 'int32_t', [
      koffi.pointer(DIALOG),
      koffi.out(koffi.pointer('int')),
      'void *',
      'void *',
    ])
  const answer = [0]
  const owner = windowOf(engine)
  // It can be closed without an answer, stands over its owner, and is as wide as its text.
  const flags = 0x8 | (owner ? 0x1000 : 0) | 0x1000000
  const failed = show(
    {
      size: koffi.sizeof(DIALOG),
      owner,
      flags,
      title: 'Tesselo Editor',
      text,
      detail: detail || null,
      count: buttons.length,
      // A single "&" would mark a key.
      buttons: buttons.map((label, i) => ({ id: FIRST_BUTTON + i, text: label.replaceAll('&', '&&') })),
      first: FIRST_BUTTON,
    },
    ...[answer, null, null],
  )
  if (failed) throw new Error('TaskDialogIndirect has failed')
  return String(answer[0] === CANCELLED ? buttons.length - 1 : answer[0] - FIRST_BUTTON)
}

/** A dialog as Windows reads it; sizes are in quarters of a letter's width and eighths of its height. */
function textDialog(message: string): Buffer {
  const control = (kind: number, style: number, [x, y, w, h]: number[], id: number, text: string) => {
    const head = Buffer.alloc(18)
    // A visible part of its dialog.
    head.writeUInt32LE((style | 0x50000000) >>> 0)
    for (const [i, number] of [x, y, w, h, id].entries()) head.writeUInt16LE(number, 8 + 2 * i)
    const bytes = Buffer.concat([head, Buffer.from([0xff, 0xff, kind, 0]), wide(text), Buffer.alloc(2)])
    return Buffer.concat([bytes, Buffer.alloc(-bytes.length & 3)])
  }
  const [BUTTON, FIELD, LABEL] = [0x80, 0x81, 0x82]
  const [TAB, BORDER, USUAL_BUTTON, SCROLLS, NO_KEY] = [0x10000, 0x800000, 1, 0x80, 0x80]
  const head = Buffer.alloc(18)
  // Framed, with a title and a cross, in the middle of its owner, with a font of its own.
  head.writeUInt32LE(0x80c808c0)
  for (const [i, number] of [4, 0, 0, 240, 100].entries()) head.writeUInt16LE(number, 8 + 2 * i)
  const size = Buffer.from([9, 0])
  const top = Buffer.concat([head, Buffer.alloc(4), wide('Tesselo Editor'), size, wide('Segoe UI')])
  return Buffer.concat([
    ...[top, Buffer.alloc(-top.length & 3)],
    control(LABEL, NO_KEY, [8, 8, 224, 34], 0xffff, message),
    control(FIELD, TAB | BORDER | SCROLLS, [8, 46, 224, 14], FIELD_ID, ''),
    control(BUTTON, TAB | USUAL_BUTTON, [124, 76, 52, 16], 1, 'Đồng ý'),
    control(BUTTON, TAB, [180, 76, 52, 16], CANCELLED, 'Hủy'),
  ])
}

const FIELD_ID = 10

function askText({ engine, message, value }: Question<'askText'>): string | null {
  takeNewControls()
  const Act = koffi.proto(
    'intptr_t __stdcall (uintptr_t window, uint32_t message, uintptr_t more, intptr_t data)',
  )
  const setText = user32.func('bool __stdcall SetDlgItemTextW(uintptr_t window, int item, str16 text)')
  const getText = user32.func(
    'uint32_t __stdcall GetDlgItemTextW(uintptr_t window, int item, void *text, int length)',
  )
  const end = user32.func('bool __stdcall EndDialog(uintptr_t window, intptr_t answer)')
  const [BEGINS, COMMAND] = [0x110, 0x111]
  let typed: string | null = null
  const act = koffi.register((window: number, what: number, more: number) => {
    if (what === BEGINS) setText(window, FIELD_ID, value)
    const button = what === COMMAND ? Number(more) : 0
    if (button === 1) {
      const text = Buffer.alloc(2 * MOST_LETTERS)
      typed = textIn(text.subarray(0, 2 * getText(window, FIELD_ID, text, MOST_LETTERS)))
    }
    if (button === 1 || button === CANCELLED) end(window, 0)
    return what === BEGINS ? 1 : 0
  }, koffi.pointer(Act))
  const show = user32.func(
    'intptr_t __stdcall DialogBoxIndirectParamW(uintptr_t instance, void *dialog, uintptr_t owner, void *act, intptr_t data)',
  )
  if (show(0, textDialog(message), windowOf(engine), act, 0) < 0) throw new Error('The dialog has failed')
  return typed
}

/** Only this user of this computer can read what is protected. */
function protect(name: 'CryptProtectData' | 'CryptUnprotectData', bytes: string): string | null {
  const DATA = koffi.struct({ length: 'uint32_t', bytes: 'void *' })
  const call = koffi
    .load('crypt32.dll')
    .func(name, 'bool', [
      koffi.pointer(DATA),
      ...['void *', 'void *', 'void *', 'void *', 'uint32_t'],
      koffi.out(koffi.pointer(DATA)),
    ])
  const WITHOUT_QUESTIONS = 1
  const given = Buffer.from(bytes, 'base64')
  const made: { length?: number; bytes?: unknown } = {}
  if (!call({ length: given.length, bytes: given }, null, null, null, null, WITHOUT_QUESTIONS, made))
    return null
  return Buffer.from(koffi.decode(made.bytes, 'uint8_t', made.length ?? 0)).toString('base64')
}

function answer(question: WindowsQuestion): string | null {
  switch (question.is) {
    case 'open': {
      const { isMany, ...others } = question
      return askForFile('GetOpenFileNameW', { ...others, flags: ONLY_THERE | (isMany ? MANY : 0) })
    }
    case 'save':
      return askForFile('GetSaveFileNameW', {
        ...question,
        folder: folderOf(question.place),
        flags: ASK_BEFORE_REPLACING,
      })
    case 'chooseFolder':
      return chooseFolder(question)
    case 'ask':
      return ask(question)
    case 'askText':
      return askText(question)
    case 'folder':
      return userFolder(question.name)
    case 'protect':
      return protect('CryptProtectData', question.bytes)
    case 'unprotect':
      return protect('CryptUnprotectData', question.bytes)
  }
}

// Dialogs of files and folders are made of parts that need it.
koffi.load('ole32.dll').func('int32_t __stdcall OleInitialize(void *none)')(null)
process.stdout.write(JSON.stringify(answer(JSON.parse(readFileSync(0, 'utf8')))))
