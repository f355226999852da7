/** Digits and small letters by chance. */
export const randomLetters = (count: number): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(count)), (byte) => (byte % 36).toString(36)).join('')

/** A name for a new record, such as "m5x0k2a9f3h1q". */
export const newId = (prefix = '', letters = 6): string =>
  prefix + Date.now().toString(36) + randomLetters(letters)
