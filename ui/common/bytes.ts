declare global {
  interface Uint8Array {
    /** Many times faster than the way around text; engines have it since 2025, as its counterpart. */
    toBase64?(): string
  }
  interface Uint8ArrayConstructor {
    fromBase64?(text: string): Uint8Array<ArrayBuffer>
  }
}

export function toBase64(bytes: Uint8Array): string {
  if (bytes.toBase64) return bytes.toBase64()
  let binary = ''
  // In slices, since the engine limits the number of arguments of one call.
  for (let i = 0; i < bytes.length; i += 0x8000)
    binary += String.fromCharCode(...bytes.subarray(i, i + 0x8000))
  return btoa(binary)
}

/** A file's content as an address that pictures can show. */
export const dataUrl = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  if (Uint8Array.fromBase64) return Uint8Array.fromBase64(text)
  const binary = atob(text)
  const bytes = new Uint8Array(binary.length)
  for (let i = 0; i < bytes.length; i++) bytes[i] = binary.charCodeAt(i)
  return bytes
}

/** The bytes of a text that isn't UTF-8, so that its letters can be read in another way; nothing for all others. */
export async function bytesOfOldText(
  text: string,
  read: () => Promise<Uint8Array<ArrayBuffer>>,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  if (!/[\ufffd\0]/.test(text)) return
  const bytes = await read()
  try {
    const isText = !new TextDecoder('utf-8', { fatal: true }).decode(bytes).includes('\0')
    return isText ? undefined : bytes
  } catch {
    return bytes
  }
}
