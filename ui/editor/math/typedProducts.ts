const GREEK = String.raw`(?:\\?(?:pi|alpha|beta|omega|lambda)|[α-ω])`
/** A root, a function, a Greek letter or a power begins there, perhaps behind letters of its own; "m^2" are metres, "μm" too. */
const SURE_FACTOR = new RegExp(
  String.raw`^(?!μ[A-Za-z](?![A-Za-z]))(?:[a-w] ){0,2}(?:√|(?:sqrt|(?:sin|cos|tan|cot)[A-Z]?|ln|log)(?![A-Za-z])|${GREEK}(?![A-Za-z]{2})|[a-ln-wA-Z]\^|(?<=[a-w] )m\^)`,
)
const FACTOR = new RegExp(
  String.raw`(?<![\p{L}\d.,\\])(?:\d+(?:,\d+)?|\d*[a-z]|\d+(?![cdkm]m|kg)[a-z]{2}|\d*${GREEK})$`,
  'u',
)
/** Something raised or in brackets, within an equation. */
const CLOSED = /=.*(?:\^\d|[)}])$/
const EQUATED_LETTER = new RegExp(String.raw`=(?:.*[^\p{L}\\])?(?:[A-Za-z]|${GREEK}|[a-z]\^\{?\d\}?)$`, 'u')
/** "h", "R t", "D/a", but not the list letter in "a b) 2". */
const LETTERS = /^(?:[a-w]|[E-Z]|[A-D](?=[/^]| (?:sin|cos))|[A-Z] [a-w])(?![\p{L}\d(]|[.)](?:\s|$))/u
const LAST_LETTER = /^[e-wE-Z]\.$/
const NUMBER_AND_LETTERS = /^[A-Za-z] [a-w](?![\p{L}\d()])/u

/** Whether a blank is read as "times", as formulas are said: "S = pi r^2", "a sqrt(3)", "V = 1/3 B h". */
export function multiplies(left: string, right: string): boolean {
  // "x = A cos(2pi t)"
  if (SURE_FACTOR.test(right)) return FACTOR.test(left) || CLOSED.test(left) || EQUATED_LETTER.test(left)
  // "cos(2pi t)", "cos(2pi t + pi/3)"
  if (/\([^()]*$/.test(left)) return FACTOR.test(left) && /^[a-z](?:\s*[-+][^()]*)?\)/.test(right)
  if (EQUATED_LETTER.test(left)) return LETTERS.test(right) || LAST_LETTER.test(right)
  return /=.*[\d)}]$/.test(left) && NUMBER_AND_LETTERS.test(right)
}
