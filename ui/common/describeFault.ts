/** Code names things like this: "mail", "exam set", "files:open". Whatever a person wrote may look like anything else. */
const LABEL = /^[a-z]+(?: [a-z]+)*$|^[a-z]+(?::[a-zA-Z-]+)+$/
const LONGEST_LABEL = 40

/** What the engine says of faulty code. All other words may hold a pupil's name, a path or a key. */
const ENGINE_WORDS =
  /^(?:Cannot (?:read|set) properties of (?:undefined|null)|[\w$.]+ is not (?:a function|a constructor|defined|iterable)|Maximum call stack size exceeded|Invalid array length|fetch failed)/

/** A place in a script: the function, and the file without its folders. */
const PLACE = /^ +at (?:([\w$.<> ]+) \()?(?:.*[\\/])?([\w.-]+\.[cm]?[jt]sx?)(?:\?[^:]*)?:(\d+:\d+)\)?$/
const MOST_PLACES = 12

function placesOf({ stack = '', message }: Error): string[] {
  // It begins with the message, which may have many lines.
  const afterMessage = stack.slice(Math.max(0, stack.lastIndexOf(message)) + message.length)
  return afterMessage
    .split('\n')
    .flatMap((line) => {
      const [, name, file, place] = PLACE.exec(line) ?? []
      return file ? `${name ? `${name} ` : ''}${file}:${place}` : []
    })
    .slice(0, MOST_PLACES)
}

const isCode = (code: unknown): code is string => typeof code === 'string' && /^[A-Z][A-Z0-9_]+$/.test(code)

function kindOf(error: Error): string {
  const { name, message, cause } = error
  const { code, syscall } = error as { code?: unknown; syscall?: unknown }
  const words = ENGINE_WORDS.exec(message)?.[0]
  const parts = [
    /^\w+$/.test(name) ? name : 'Error',
    isCode(code) && code,
    /^\w+$/.test(String(syscall ?? '-')) && syscall,
    words && `(${words})`,
    cause instanceof Error && `because of ${kindOf(cause)}`,
  ]
  return parts.filter(Boolean).join(' ')
}

/** What may be kept of a fault: its kind and its place in the code, in one line. Nothing in it was written by a person. */
export function describeFault(parts: readonly unknown[]): string {
  const told = parts.flatMap((part) => {
    if (part instanceof Error) return [kindOf(part), ...placesOf(part)].join(' < ')
    return typeof part === 'string' && part.length <= LONGEST_LABEL && LABEL.test(part) ? part : []
  })
  return told.join(' | ') || 'unnamed'
}
