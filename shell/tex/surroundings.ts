import { crossings } from './crossings'
import { reckon } from './reckon'

/** A file as TeX has it open. */
export interface OpenFile {
  name?: string
  data: Uint8Array
  /** Where it reads or writes. */
  at: number
  /** Where its next line begins. */
  line: number
  eof: boolean
  eoln: boolean
  missing?: boolean
  isOutput?: boolean
  isTerminal?: boolean
  /** What is typed at the terminal: TeX doesn't end by itself when it is read to its end. */
  isKeyboard?: boolean
}

export interface Answers {
  /** What is typed at the terminal. */
  typed?: string
  /** Called once, when TeX first complains, with all that it has said. */
  onTrouble?(terminal: string): void
}

/** TeX's room for a line: longer ones are broken at a blank. */
const LONGEST_LINE = 3500
const MOST_SAID = 5_000_000
const LARGEST_FILE = 50_000_000
const NOTHING = Buffer.from('\\noexpand')

/**
 * What TeX asks of the system that it runs on. There is no disk: it sees the files that it is given and those that it
 * writes itself. Some names are questions to the program: "fp+…" hands over a piece of an expression, "fp=" reads its
 * value, and "fp:" reads where two curves cross.
 */
export function surroundings(
  bytes: Uint8Array,
  files: Map<string, Uint8Array>,
  { typed = '', onTrouble }: Answers,
  from?: { open: OpenFile[]; terminal: string },
) {
  const numbers = new Int32Array(bytes.buffer)
  const open = (from?.open ?? []).map((file) =>
    file.isOutput ? { ...file, data: file.data.slice() } : { ...file },
  )
  let terminal = from?.terminal ?? ''
  let asked = ''
  let tellTrouble = onTrouble
  const now = new Date()

  const nameAt = (length: number, pointer: number) =>
    Buffer.from(bytes.subarray(pointer, pointer + length))
      .toString('latin1')
      .trim()
      .replace(/["{}\0]|^TeXfonts:/g, '')

  const add = (file: Partial<OpenFile>) =>
    open.push({ data: new Uint8Array(), at: 0, line: 0, eof: false, eoln: false, ...file }) - 1

  /** TeX ends each complaint with the line that it stands in. */
  const endsComplaint = () => terminal.startsWith('l.', terminal.lastIndexOf('\n', terminal.length - 2) + 1)

  function write(fd: number, data: Uint8Array) {
    const file = open[fd]
    if (terminal.length > MOST_SAID || file?.at > LARGEST_FILE)
      throw new Error('The figure writes without end.')
    if (!file || file.isTerminal) {
      terminal += Buffer.from(data).toString('latin1')
      if (tellTrouble && data[0] === 10 && endsComplaint()) {
        tellTrouble(terminal)
        tellTrouble = undefined
      }
      return
    }
    if (file.at + data.length > file.data.length) {
      const larger = new Uint8Array((file.at + data.length) * 2)
      larger.set(file.data)
      file.data = larger
    }
    file.data.set(data, file.at)
    file.at += data.length
  }
  const say = (fd: number, text: string) => write(fd, Buffer.from(text, 'latin1'))

  function answerTo(question: string): Uint8Array {
    if (question.startsWith('fp+')) {
      asked += question.slice(3).replace(/\.tex$/, '')
      return NOTHING
    }
    const answer = question[2] === '=' ? reckon(asked) : crossings(asked.split(',').map(Number))
    asked = ''
    return Buffer.from(`${answer}\\noexpand`)
  }

  function find(name: string): Uint8Array | undefined {
    const own = open.findLast((file) => file.isOutput && file.name === name)
    return own ? own.data.slice(0, own.at) : (files.get(name) ?? files.get(`${name}.tex`))
  }

  const library = {
    printInteger: (fd: number, value: number) => say(fd, String(value)),
    printChar: (fd: number, code: number) => write(fd, Uint8Array.of(code)),
    printString: (fd: number, pointer: number) =>
      write(fd, bytes.slice(pointer + 1, pointer + 1 + bytes[pointer])),
    printNewline: (fd: number) => say(fd, '\n'),

    reset(length: number, pointer: number): number {
      const name = nameAt(length, pointer)
      if (name === 'TTY:') return add({ data: Buffer.from(typed), isKeyboard: true })
      if (/^fp[+=:]/.test(name)) return add({ data: answerTo(name) })
      const data = find(name)
      return add(data ? { name, data } : { name, missing: true })
    },
    rewrite(length: number, pointer: number): number {
      const name = nameAt(length, pointer)
      return add({ name, isTerminal: name === 'TTY:', isOutput: true, data: new Uint8Array(4096) })
    },

    inputln(fd: number, _skip: number, buffer: number, first: number, last: number): number {
      const file = open[fd]
      const start = numbers[first >> 2]
      numbers[last >> 2] = start
      if (file.line >= file.data.length) {
        file.eof = true
        if (file.isKeyboard) throw new Error('The figure ends too early.')
        return 0
      }
      let end = file.data.indexOf(10, file.line)
      if (end < 0) end = file.data.length
      const most = file.line + LONGEST_LINE - start
      if (end > most) end = Math.max(file.data.lastIndexOf(32, most), file.line + 1)
      const line = file.data.subarray(file.line, end)
      bytes.set(line, buffer + start)
      let stop = start + line.length
      while (stop > start && bytes[buffer + stop - 1] === 32) stop--
      numbers[last >> 2] = stop
      file.line = end + 1
      file.eoln = true
      return 1
    },
    get(fd: number, pointer: number, length: number) {
      const file = open[fd]
      if (file.at >= file.data.length) {
        bytes[pointer] = file.isKeyboard ? 13 : 0
        file.eof = file.eoln = true
        return
      }
      bytes.set(file.data.subarray(file.at, file.at + length), pointer)
      file.eoln = bytes[pointer] === 10 || bytes[pointer] === 13
      file.at += length
    },
    put: (fd: number, pointer: number, length: number) => write(fd, bytes.slice(pointer, pointer + length)),
    eof: (fd: number) => Number(open[fd].eof),
    eoln: (fd: number) => Number(open[fd].eoln),
    erstat: (fd: number) => Number(open[fd].missing ?? false),
    close() {},
    tex_final_end() {},

    getCurrentMinutes: () => now.getHours() * 60 + now.getMinutes(),
    getCurrentDay: () => now.getDate(),
    getCurrentMonth: () => now.getMonth() + 1,
    getCurrentYear: () => now.getFullYear(),
  }

  return {
    library,
    open,
    nameAt,
    say: (text: string) => {
      terminal += text
    },
    terminal: () => terminal,
    pages() {
      const file = open.findLast(({ name, isOutput }) => isOutput && name?.endsWith('.dvi'))
      return file?.at ? file.data.slice(0, file.at) : undefined
    },
  }
}
