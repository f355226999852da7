import { expect, test } from 'vitest'
import { isToRewrite } from '../../editor/reading/words/instructions'
import { keyFits, trueFalseKey } from '../../editor/reading/words/keys'
import { answerOfLine } from './answerLines'
import { guessQuestionType, levelFromText } from './kinds'
import { answerFromSolutionText, cleanSolution } from './solutions'
import { parseHtml } from './text'

/** Each text beside what a recogniser must see in it. */
const cases = <Result>(what: string, recognise: (text: string) => Result, texts: Record<string, Result>) =>
  test(what, () => {
    expect(Object.fromEntries(Object.keys(texts).map((text) => [text, recognise(text)]))).toEqual(texts)
  })

cases('answer lines', (text) => answerOfLine(parseHtml(text)), {
  'Answer: b.': 'B',
  'Correct answer is (D).': 'D',
  'Đáp án: −2,5': '-2,5',
  'Key - 3/4': '3/4',
  'Đáp số: 7 cm.': '7 cm',
  'Đáp án: a) Đ; b) S; c) S; d) Đ': 'ĐSSĐ',
  'The answer: see below': '',
  'Đáp án chi tiết': '',
})

cases('true/false keys', trueFalseKey, {
  dsds: 'ĐSĐS',
  'D - S - D - S': 'ĐSĐS',
  'Đúng, Sai': 'ĐS',
  Đề: '',
  S: '',
})

cases('kinds of questions', guessQuestionType, {
  'A. 1 B. 2 C. 3 D. 4': 'tn',
  'a) f tăng b) f giảm c) f lẻ': 'ds',
  'a) Tính AB b) Tính AC c) Vẽ hình': 'tl',
  'Tính x, làm tròn đến hàng phần mười': 'tln',
  'Gọi M, A. là điểm': 'tl',
})

cases('sentences to write anew', isToRewrite, {
  'They built it in 1990. → This school ____________': true,
  'The value of x is ____________': false,
  'Answer: ____________': false,
  'My mother ______ breakfast.': false,
})

cases('levels', levelFromText, {
  'Difficulty: Hard': 'VD',
  'Câu 1. (VDC) Tính': 'VDC',
  '(vd) x = 1': null,
  'Mức độ: Vận dụng': 'VD',
})

cases('answers that solutions state', answerFromSolutionText, {
  'The correct answer is a value of 12': undefined,
  'The correct answer is 3.5.': '3.5',
  'Choice (B) is the best answer': 'B',
  'Vậy x = 2. Chọn đáp án C.': 'C',
  'Chọn A(1; 2) thuộc d': undefined,
  'Đáp án A sai, đáp án đúng là D': 'D',
})

test('a letter answers multiple choice alone', () => {
  expect([keyFits('tln', 'b'), keyFits('tln', 'B'), keyFits('tn', 'B'), keyFits('tn', '12')]).toEqual([
    false,
    false,
    true,
    false,
  ])
  expect(cleanSolution('<p>Correct Answer: C</p><p>Rationale</p>')).toEqual({
    html: undefined,
    answer: 'C',
    level: null,
  })
})
