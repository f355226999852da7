import { cleanHtml } from '../../common/cleanHtml'
import { fnv32 } from '../../common/fnv'
import type { EditorHtml } from '../../editor/document/types'
import { choiceTable } from '../choiceTable'
import { TOPIC_INDEX } from '../curriculum/curriculum'
import { withLabel } from '../questionLabel'
import { elementText, parseHtml, spacedText } from '../reading/text'
import type { BankQuestion } from '../record'
import { type AiImportContext, type AiReviewItem, isWhole, itemIn } from './aiQuestions'

const numberOf = ({ no }: AiReviewItem): number => Number(/\d+/.exec(no)?.[0] ?? 1)

/** What a question is found by, its formulas where they stand. */
function searchText(html: EditorHtml): string {
  const question = parseHtml(html)
  for (const formula of question.querySelectorAll('[data-latex]'))
    formula.replaceWith(` ${formula.getAttribute('data-latex')} `)
  return spacedText(question).slice(0, 2000)
}

/** The bank's record of a question that the teacher has looked at. */
export function aiQuestionToRecord(
  item: AiReviewItem,
  context: AiImportContext,
  source: string,
  lang: 'en' | 'vi',
  now = Date.now(),
): BankQuestion {
  const { mode, set, grade = null } = context
  const { type, stemHtml, options, statements, picture, topic, level } = itemIn(item, context)
  const num = numberOf(item)
  const asked = withLabel(stemHtml, `${lang === 'en' ? 'Question' : 'Câu'} ${num}.`)
  let choices = ''
  if (type === 'tn' && options.length) choices = choiceTable(options)
  if (type === 'ds') choices = statements.map((text, i) => `<p>${'abcdef'[i] ?? '–'}) ${text}</p>`).join('')
  const width = picture?.width ? ` width="${picture.width}"` : ''
  const figure = picture ? `<p style="text-align: center"><img src="${picture.src}"${width}></p>` : ''
  const html = cleanHtml(asked + figure + choices)
  // The same question with its figure cut anew is still the same.
  const hash = fnv32(asked + choices).toString(36)
  const answer = item.answer.trim()
  const place = mode === 'vn' && topic ? TOPIC_INDEX.get(topic) : undefined
  return {
    id: `ai:${fnv32(source).toString(36)}:${hash}`,
    html,
    text: searchText(html),
    type,
    num,
    grade: place?.chapter.grade ?? grade,
    chapterId: place?.chapter.id ?? null,
    topicId: place?.topic.id ?? null,
    level,
    ...(answer && { answer }),
    ...(elementText(parseHtml(item.solution)) || item.solution.includes('data-latex')
      ? { solution: cleanHtml(item.solution) }
      : {}),
    source,
    addedAt: now,
    hash: `ai${hash}`,
    origin: 'ai',
    manual: true,
    answerOk: answer !== '' && !item.answerSolved && isWhole(item),
    ...(mode === 'set' && set && { set: set.id, ...(topic && { setTopic: topic }) }),
    ...(lang === 'en' && { lang }),
  }
}
