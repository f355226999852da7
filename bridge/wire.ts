/**
 * How arguments and answers travel: a JSON text, and after it the byte arrays it speaks of, untouched.
 * Layout: length of the JSON (4 bytes, little-endian), the JSON, then the arrays one after another.
 */
const BYTES = '\0bytes'
const WRITTEN_BYTES = JSON.stringify(BYTES)

/** Most messages are long lists without any: to look costs a part of what a copy does. */
function hasBytes(part: unknown): boolean {
  if (typeof part !== 'object' || part === null) return false
  if (part instanceof Uint8Array) return true
  if (Array.isArray(part)) return part.some(hasBytes)
  for (const key in part) if (hasBytes((part as Record<string, unknown>)[key])) return true
  return false
}

/** The message in pieces, so that large arrays are never copied here. */
export function pack(value: unknown): Uint8Array<ArrayBuffer>[] {
  const arrays: Uint8Array<ArrayBuffer>[] = []

  // Done before JSON.stringify, which would spell out Node's buffers number by number.
  function takeOut(part: unknown): unknown {
    if (part instanceof Uint8Array) {
      arrays.push(part as Uint8Array<ArrayBuffer>)
      return { [BYTES]: part.length }
    }
    if (Array.isArray(part)) return part.map(takeOut)
    if (typeof part !== 'object' || part === null) return part
    return Object.fromEntries(Object.entries(part).map(([key, inner]) => [key, takeOut(inner)]))
  }

  const json = new TextEncoder().encode(JSON.stringify(hasBytes(value) ? takeOut(value) : value))
  const length = new Uint8Array(4)
  new DataView(length.buffer).setUint32(0, json.length, true)
  return [length, json, ...arrays]
}

export const packedLength = (pieces: Uint8Array[]): number =>
  pieces.reduce((sum, piece) => sum + piece.length, 0)

/** The byte arrays of the answer are views on `packed`. */
export function unpack(packed: Uint8Array<ArrayBuffer>): unknown {
  const jsonEnd = 4 + new DataView(packed.buffer, packed.byteOffset).getUint32(0, true)
  const json = new TextDecoder().decode(packed.subarray(4, jsonEnd))
  if (!json.includes(WRITTEN_BYTES)) return JSON.parse(json)
  let at = jsonEnd
  return JSON.parse(json, (_key, value) => {
    if (typeof value?.[BYTES] !== 'number') return value
    at += value[BYTES]
    return packed.subarray(at - value[BYTES], at)
  })
}

/** Messages go over one socket; from this size on they go beside it, and hold up no other. */
export const LARGE_MESSAGE = 256 * 1024
