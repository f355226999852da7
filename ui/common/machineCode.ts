const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'

/** A `MachineCode` (XXXX-XXXX-XXXX, without the letters and digits that look alike) from twelve bytes. */
export const machineCode = (bytes: Uint8Array): string =>
  Array.from(bytes.subarray(0, 12), (byte) => LETTERS[byte % LETTERS.length])
    .join('')
    .replace(/(.{4})(?=.)/g, '$1-')

const WRITTEN = RegExp(`^([${LETTERS}]{4})([- ]?)([${LETTERS}]{4})\\2([${LETTERS}]{4})$`)

/** A `MachineCode` as somebody types it, in one run or three groups; empty for anything else, such as a name. */
export function fmtMid(text: string): string {
  const [, first, , second, third] = WRITTEN.exec(text.trim().toUpperCase()) ?? []
  return first ? `${first}-${second}-${third}` : ''
}
