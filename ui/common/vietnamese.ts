/** Without marks, as file names are sent by every mail program. Old files have the Icelandic Ð, which looks like Đ. */
export const plainLetters = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[đĐðÐ]/g, (letter) => (letter === letter.toLowerCase() ? 'd' : 'D'))

/** The same in lower case: the form in which Vietnamese texts are compared. */
export const foldVietnamese = (text: string): string => plainLetters(text).toLowerCase()

/** The same in one line, for names and titles that are compared whole. */
export const foldText = (text: string): string => foldVietnamese(text).replace(/\s+/g, ' ').trim()

/** Any of these words in a pattern, typed with their marks or without: "tìm, giải" also finds "giai". */
export const anyOf = (words: string): string =>
  `(?:${words
    .normalize()
    .replaceAll(', ', '|')
    .replace(/[À-ỹ]/g, (letter) => `[${letter}${plainLetters(letter)}]`)})`

/** "Hoà" and "Hòa" are one word written in two ways: the tone goes behind the letters. So are "Ðỗ" and "Đỗ". */
export const spelling = (text: string): string =>
  text
    .normalize('NFD')
    .toLowerCase()
    .replaceAll('ð', 'đ')
    .split(/\s+/)
    .map(
      (word) =>
        word.replace(/[\u0300\u0301\u0303\u0309\u0323]/g, '') +
        (/[\u0300\u0301\u0303\u0309\u0323]/.exec(word)?.[0] ?? ''),
    )
    .join(' ')
    .trim()

/** Takes the engine a while to make, which no start of the program should wait for. */
let alphabet: Intl.Collator | undefined

/** In the order of the alphabet, 10A2 before 10A10. */
export function compareNames(a: string, b: string): number {
  alphabet ??= new Intl.Collator('vi', { numeric: true })
  return alphabet.compare(a, b)
}

const PLAIN_LETTERS = 'aăâbcdđeêghiklmnoôơpqrstuưvxy'
const TONES = ['', '\u0300', '\u0301', '\u0303', '\u0309', '\u0323']

const marksOf = (letter: string) => [...letter.replace('đ', 'd-').normalize('NFD').slice(1)]

/** For each letter itself and all that have more marks: "ê" is also "ệ", "d" is also "đ". */
function findForms(): Map<string, string> {
  const letters = [...PLAIN_LETTERS]
    .flatMap((letter) => (/[aăâeêioôơuưy]/.test(letter) ? TONES.map((tone) => letter + tone) : letter))
    .map((written) => written.normalize())
  return new Map(
    letters.map((letter) => {
      const [base, marks] = [foldVietnamese(letter), marksOf(letter)]
      const forms = letters.filter(
        (other) => foldVietnamese(other) === base && marks.every((mark) => marksOf(other).includes(mark)),
      )
      return [letter, forms.length > 1 ? `[${forms.join('')}]` : letter]
    }),
  )
}

let letterForms: Map<string, string> | undefined

/**
 * Finds a phrase as people look for it: marks may be left out, so that "tiem can" finds "tiệm cận" and whoever is
 * still typing a word finds it too. Reads 50,000 questions in the time of a few frames.
 */
export function phrasePattern(phrase: string): RegExp {
  letterForms ??= findForms()
  const signs = [...phrase.normalize().toLowerCase().trim().replace(/\s+/g, ' ')]
  const patterns = signs.map(
    (sign) =>
      letterForms?.get(sign) ?? (sign === ' ' ? '\\s+' : sign.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')),
  )
  return new RegExp(patterns.join(''), 'i')
}
