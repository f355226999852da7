import { expect, test } from 'vitest'
import { readOldText } from './encoding'

const oneByte = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0))
const wide = (text: string, isBig = false) =>
  Uint8Array.from(
    [0xfeff, ...Array.from(text, (letter) => letter.charCodeAt(0))].flatMap((code) =>
      isBig ? [code >> 8, code & 255] : [code & 255, code >> 8],
    ),
  )

test.each([
  ['TCVN3 (ABC)', oneByte('\\section{§Ò thi} C©u 1. Cho hµm sè y = x. Kh¼ng ®Þnh nµo ®óng?'), 'Đề thi'],
  ['VNI', oneByte('Caâu 1. Cho haøm soá y = x. Khaúng ñònh naøo ñuùng?'), 'Khẳng định nào đúng'],
  ['Latin-1', oneByte('Théorème de Noël: où est la fenêtre? Élève français'), 'Théorème'],
  ['UTF-16', wide('Câu 1. Khẳng định nào đúng?'), 'Khẳng định'],
  ['UTF-16', wide('Câu 1. Khẳng định nào đúng?', true), 'Khẳng định'],
])('a text in %s keeps its letters', (encoding, bytes, words) => {
  const read = readOldText(bytes)
  expect(read?.encoding).toBe(encoding)
  expect(read?.text).toContain(words)
})

test('a picture is no text', () => {
  expect(readOldText(Uint8Array.of(137, 80, 78, 71, 13, 10, 26, 10, 0, 0, 0, 13, 73, 72, 68, 82))).toBeNull()
})
