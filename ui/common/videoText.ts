/**
 * A document on its way through the program only names its videos, so that no copy, no undo and no
 * bridge carries them along. Its file holds them itself, each in base64 in the place of its name.
 */
const TYPES = { mp4: 'video/mp4', webm: 'video/webm', mov: 'video/quicktime' } as const
const NAME = /^media:(([\da-z]+)-[\da-z]+\.(mp4|webm|mov))$/
const NAMES = /(?<="src":")(media:[\da-z]+-[\da-z]+\.(?:mp4|webm|mov))(?=")/
const SOURCE = /"src":\s*$/
const START = /^"data:(video\/[\w.+-]+);base64,/
const LONGEST_START = 60

export type Bytes = Uint8Array<ArrayBuffer>
/** Pieces of base64, as letters; each can be read alone. */
export type Letters = AsyncIterable<Bytes>

export const isVideoName = (src: string): boolean => NAME.test(src)
/** Names tell the size. */
export const videoSize = (name: string): number => Number.parseInt(NAME.exec(name)?.[2] ?? '0', 36)
/** What the video itself is called where it lies; undefined for anything else. */
export const videoFile = (name: string): string | undefined => NAME.exec(name)?.[1]

/** What the engine can't tell from the type it tells from the content. */
export function videoName(type: string, size: number, hash: string): string {
  const ending = type === TYPES.webm ? 'webm' : type === TYPES.mov ? 'mov' : 'mp4'
  return `media:${size.toString(36)}-${hash}.${ending}`
}

const plain = new TextDecoder('latin1')
export const lettersIn = (part: Bytes): string => plain.decode(part)

const QUOTE = 34
const MARK = '"data:video/'

/** Where a video begins in the bytes of a text, or may begin at their end; -1 when none does. */
function findVideo(bytes: Bytes): number {
  for (let at = bytes.indexOf(QUOTE); at >= 0; at = bytes.indexOf(QUOTE, at + 1)) {
    let same = 1
    while (same < MARK.length && bytes[at + same] === MARK.charCodeAt(same)) same++
    if (same === MARK.length || at + same === bytes.length) return at
  }
  return -1
}

/** The text of a file, with names in the places of its videos; `keep` stores one and answers its name. */
export async function takeOutVideos(
  file: AsyncIterable<Bytes>,
  keep: (type: string, letters: Letters) => Promise<string>,
): Promise<string> {
  const chunks = file[Symbol.asyncIterator]()
  const decoder = new TextDecoder()
  let text = ''
  let rest: Bytes = new Uint8Array()

  async function readOn(): Promise<boolean> {
    const { done, value } = await chunks.next()
    if (done) return false
    const joined = new Uint8Array(rest.length + value.length)
    joined.set(rest)
    joined.set(value, rest.length)
    rest = rest.length ? joined : value
    return true
  }
  function take(length: number): Bytes {
    const taken = rest.subarray(0, length)
    rest = rest.subarray(length)
    return taken
  }
  async function* letters(): Letters {
    for (;;) {
      const end = rest.indexOf(QUOTE)
      // Four letters are three bytes.
      const part = take(end < 0 ? rest.length - (rest.length % 4) : end)
      if (part.length) yield part
      if (end >= 0 || !(await readOn())) return
    }
  }

  for (;;) {
    const at = findVideo(rest)
    text += decoder.decode(take(at < 0 ? rest.length : at), { stream: true })
    if (at < 0 || rest.length < LONGEST_START) {
      if (await readOn()) continue
      return text + decoder.decode(rest)
    }
    // A text may write about such an address, and nothing would put the video back there.
    const start = SOURCE.test(text.slice(-20)) && START.exec(lettersIn(rest.subarray(0, LONGEST_START)))
    text += '"'
    const [sign = '"', type = ''] = start || []
    take(sign.length)
    if (start) text += await keep(type, letters())
  }
}

/** The file of a text: `read` answers the letters of a video, nothing for one that is gone, which stays named. */
export async function* withVideos(
  text: string,
  read: (name: string) => Promise<Letters | undefined>,
): AsyncGenerator<Bytes> {
  const encoder = new TextEncoder()
  for (const piece of text.split(NAMES)) {
    const [, , , ending] = NAME.exec(piece) ?? []
    const letters = ending && (await read(piece))
    yield encoder.encode(letters ? `data:${TYPES[ending as keyof typeof TYPES]};base64,` : piece)
    if (letters) yield* letters
  }
}
