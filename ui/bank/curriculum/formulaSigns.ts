import type { TopicId } from './curriculum'

const FUNCTION = String.raw`\\?(?:sin|cos|tan|cot)`
/** What may stand between an unknown and the sign of its equation: another formula would begin with a letter. */
const REST = '[^=<>a-wyz]{0,30}'
const RELATION = String.raw`(?:[=<>]|\\(?:le|ge)(?![a-z]))`

/**
 * Forms of formulas that say what a question is about, whatever its words are: "5^{2x-4}=25" is an equation with the
 * unknown in its exponent. They are looked for in normalized texts.
 */
export const FORMULA_SIGNS: readonly { form: RegExp; points: number; topics: readonly TopicId[] }[] = [
  {
    form: new RegExp(
      String.raw`(?:\d|\\frac\S{0,20}\)|(?<![a-z])e)\^(?:x|\{[^{}=<>]*x(?:\^\d)?[^{}=<>]*\})${REST}${RELATION}`,
    ),
    points: 8,
    topics: ['11-6-3', '7-1-3', '6-1-6'],
  },
  {
    form: new RegExp(String.raw`(?:log|\\ln)[^=<>]{0,40}x${REST}${RELATION}-?\d`),
    points: 8,
    topics: ['11-6-3'],
  },
  {
    form: new RegExp(`(?<!=)${FUNCTION}[^=<>]{0,12}x${REST}=`),
    points: 6,
    topics: ['11-1-4'],
  },
  { form: new RegExp(`(?:y|f\\(x\\))=[^=]{0,12}${FUNCTION}`), points: 4, topics: ['11-1-3'] },
  {
    form: new RegExp(String.raw`${FUNCTION} ?(?:2 ?(?:\\(?:alpha|beta)|[aαβ])|\((?:a|\\alpha|α|x)[+-])`),
    points: 8,
    topics: ['11-1-2'],
  },
  {
    form: /\\(?:overrightarrow|vec)\{?\w+\}? ?\\cdot ?\\(?:overrightarrow|vec)/,
    points: 4,
    topics: ['10-4-2'],
  },
  { form: /\\(?:overrightarrow|vec)\{?[a-z']+\}?[+=-]/, points: 5, topics: ['10-4-1'] },
  {
    form: /(?:hình hộp|tứ diện|hình chóp|lăng trụ|lập phương).*\\(?:overrightarrow|vec)/,
    points: 12,
    topics: ['12-2-1'],
  },
  { form: /\^\{-?\\frac/, points: 7, topics: ['11-6-1'] },
  { form: /(?:y|f\(x\))=[^=<>x]{0,25}(?:\d|\)|e)\^(?:x|\{[^{}=]*x)/, points: 4, topics: ['11-6-2'] },
  { form: /(?:y|f\(x\))=-?\d*x\^2[+-]/, points: 3, topics: ['10-6-2'] },
  { form: /f'\(-?\d/, points: 4, topics: ['11-9-1'] },
  { form: /(?<![a-z])c_?(?:\d+|n)\^[\dk]/, points: 6, topics: ['10-8-2'] },
  { form: /quãng đường.*v\(t\)/, points: 6, topics: ['12-4-2'] },
  { form: /\\lim(?!\S{0,9}x)/, points: 6, topics: ['11-5-1'] },
  { form: /oxyz.*(?:góc giữa|khoảng cách (?:giữa|từ))/, points: 6, topics: ['12-5-4'] },
  { form: /:-?\d*x[+-]\d*y(?:[+-]\d+)?=0/, points: 6, topics: ['10-7-1'] },
  // In space: a line, a sphere, a plane.
  { form: /=\\frac\{z|=\(z[+-]|z=-?\d*[+-]\d*t/, points: 7, topics: ['12-5-2'] },
  { form: /z\^2[^a-z=]{0,9}=|\(z[+-]\d+\)\}?\^2/, points: 6, topics: ['12-5-3'] },
  { form: /[xy][+-]\d*z(?:[+-]\d+)?=0/, points: 4, topics: ['12-5-1'] },
  { form: /\(x[+-]\d+\)\}?\^2\+\{?\(y[+-]\d+\)\}?\^2=/, points: 6, topics: ['10-7-2'] },
]
