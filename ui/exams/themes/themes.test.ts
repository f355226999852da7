import { expect, test } from 'vitest'
import type { BankQuestionMeta } from '../../bank/record'
import type { TopicSet } from '../../bank/topicSets/topicSets'
import { drawThemes, themeFileName, themeHtml, themesOf, usualTitle } from './themes'

const question = (id: string, more: Partial<BankQuestionMeta>) =>
  ({ id, type: 'tn', html: `<p>Câu 9. Bài ${id}</p>`, answer: 'A', ...more }) as BankQuestionMeta

const SET: TopicSet = {
  id: 's',
  name: 'SAT $&',
  lang: 'en',
  createdAt: 0,
  groups: [{ name: 'Algebra', topics: ['Lines'] }],
}

const BANK = [
  question('hard', { topicId: '12-1-1', level: 'VD' }),
  question('open', { topicId: '12-1-1' }),
  question('easy', { topicId: '12-1-1', level: 'NB', type: 'tl', answer: '' }),
  question('bad', { topicId: '12-1-1', bad: 'Thiếu phương án' }),
  question('other', { topicId: '12-4-2', solution: '<p>Vì $& = 1</p>' }),
  question('line', { set: 's', setTopic: 'Algebra › Lines' }),
]

test('questions of all themes have one numbering in paper, answers and solutions', () => {
  const themes = themesOf(BANK, ['toan'], [SET])
  expect(themes.map(({ name, questions }) => [name, questions.length])).toEqual([
    ['Tính đơn điệu của hàm số', 3],
    ['Tích phân', 1],
    ['Lines', 1],
  ])
  const blocks = drawThemes(
    themes.slice(0, 2).map((theme) => ({ theme, count: 9 })),
    true,
  )
  expect(blocks.map(({ questions }) => questions.map(({ id }) => id))).toEqual([
    ['easy', 'open', 'hard'],
    ['other'],
  ])
  const html = themeHtml({ title: 'A & B', school: '', blocks, hasSolutions: true, sets: [SET] })
  const text = new DOMParser().parseFromString(html.replace(/<\/\w+>/g, '$& '), 'text/html').body.textContent!
  expect(text.replace(/\s+/g, ' ')).toMatch(
    /^ ?A & B Gồm 2 chuyên đề · 4 câu .*Câu 1\. Bài easy Câu 2\. Bài open Câu 3\. Bài hard .*Câu 4\. Bài other ĐÁP ÁN .*1 2 3 xem LG A A .*4 A LỜI GIẢI CHI TIẾT Câu 4\. .*Vì \$& = 1/,
  )
})

test('a document on one theme is called by it, one of English questions speaks English', () => {
  expect(themeFileName(usualTitle(['Tích phân']))).toBe('Chuyên đề TÍCH PHÂN')
  const blocks = drawThemes(
    themesOf(BANK, [], [SET]).map((theme) => ({ theme, count: 1 })),
    false,
  )
  const html = themeHtml({ title: 'Lines', school: '', blocks, hasSolutions: false, sets: [SET] })
  expect(html).toContain('ANSWER KEY')
  expect(html).toContain('Question 1')
})
