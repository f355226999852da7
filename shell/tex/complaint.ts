export interface Complaint {
  /** In TeX's words. */
  message: string
  /** Of the figure's own text, from 1. */
  line?: number
  /** What stands before the place. */
  near?: string
}

/** TeX breaks its lines there. */
const BROKEN = /^(.{79})\n/gm

/** Letters outside ASCII, which TeX prints as the numbers of their bytes. */
const readable = (text: string): string =>
  text.replace(/(?:\^\^[0-9a-f]{2})+/g, (bytes) => Buffer.from(bytes.replaceAll('^^', ''), 'hex').toString())

/**
 * TeX's first complaint: "! What.", then some lines, then "l.12 where". The figure stands in the file `body`, from the
 * line `first`.
 */
export function readComplaint(said: string, body: string, first: number): Complaint | undefined {
  const terminal = said.replace(BROKEN, '$1')
  const found = /^! ([^\n]*)(?:\n[\s\S]*?)?\nl\.(\d+) ([^\n]*)/m.exec(terminal)
  if (!found) {
    const message = /^! (.*)/m.exec(terminal)?.[1]
    return message === undefined ? undefined : { message }
  }
  const [, message, line, near] = found
  const isInBody = terminal.lastIndexOf(`(${body}`, found.index) >= 0
  return {
    message: readable(message),
    line: isInBody && Number(line) >= first ? Number(line) - first + 1 : undefined,
    near: readable(near.trim().replace(/\\relax$/, '')),
  }
}

/** What the commonest complaints mean, in words for those who don't know TeX's. */
const MEANINGS: readonly [RegExp, (found: string[], near: string) => string][] = [
  [/^Undefined control sequence/, (_, near) => `TeX không biết lệnh ${/\\\S+$/.exec(near)?.[0] ?? 'này'}`],
  [/semicolon/, () => 'Thiếu dấu chấm phẩy ở cuối một lệnh vẽ'],
  [/File `(.*?)(?:\.\w+)?' not found/, ([name]) => `Phần mềm chưa có gói ${name}`],
  [/[Ll]ibrary (?:`|')?([\w.]+)'? (?:in|not)/, ([name]) => `Phần mềm chưa có thư viện ${name}`],
  [/Environment (\S+) undefined/, ([name]) => `TeX không biết môi trường ${name}`],
  [/do not know the key '(?:\/\w+)*\/([^'/]+)'/, ([key]) => `Không có tùy chọn “${key}”`],
  [/No shape named `?'?([^'`]+)'/, ([name]) => `Chưa có điểm hoặc nút tên ${name}`],
  [/Unknown function `([^']+)'/, ([name]) => `TeX không biết hàm số ${name}`],
  [/Missing \$/, () => 'Công thức thiếu dấu $'],
  [
    /Missing [{}]|Extra \}|Too many \}|Runaway|Paragraph ended|File ended|ends too early/,
    () => 'Thiếu hoặc thừa một dấu ngoặc nhọn',
  ],
  [/Dimension too large|Arithmetic overflow/, () => 'Có số quá lớn; thầy/cô thu nhỏ miền vẽ hoặc tỉ lệ'],
  [/capacity exceeded|without end/, () => 'Hình quá lớn, hoặc có lệnh tự gọi lại mãi'],
  [/\\begin\{(.*?)\}.*ended by/, ([name]) => `Môi trường ${name} chưa được đóng bằng \\end{${name}}`],
]

/** The complaint in our words, then in TeX's, for whoever wants to look it up. */
export function explain({ message, line, near = '' }: Complaint): string {
  const meaning = MEANINGS.map(([pattern, words]) => {
    const found = pattern.exec(message)
    return found && words(found.slice(1), near)
  }).find(Boolean)
  const place = line ? `Dòng ${line} của hình: ` : ''
  return `${place}${meaning ? `${meaning}. TeX: ` : ''}${message.replace(/\.$/, '')}.`
}
