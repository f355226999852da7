import type { EditorHtml } from '../../editor/document/types'
import { ownWords } from '../../editor/reading/questions/labels'
import { type FoundAnswer, findAnswer } from '../answerFiles'
import { checkQuestion } from '../checkQuestion'
import { isEnglishShortAnswer, looksEnglish } from '../language'
import { CHECK_VER } from '../record'
import type { ReadQuestion } from '../splitQuestions'
import { guessSetTopic, matchSetTopic } from '../topicSets/findTopic'
import type { TopicSet } from '../topicSets/topicSets'

/** What tells a text, for comparing. */
const textKey = (text: string): string =>
  ownWords(text)
    .toLowerCase()
    .replace(/[^a-z\d\u00e0-\u1ef9]/g, '')
    .slice(0, 30)

const plainText = (html: EditorHtml): string => html.replace(/<[^>]*>|&nbsp;/g, ' ')

/** Some answer files say the question again in place of a solution. */
function saysMore(solution: EditorHtml, question: string): boolean {
  const key = textKey(plainText(solution))
  return key !== '' && key !== textKey(question)
}

/** Fills in what the answer file knows and the paper doesn't. */
function withFoundAnswer(question: ReadQuestion, answers: readonly FoundAnswer[]): ReadQuestion {
  const { type, num = 0, text = '' } = question
  const found = findAnswer(answers, num, type)
  if (type === 'tl') found.answer ??= findAnswer(answers, num, 'tln').answer
  const answer = question.answer || found.answer
  return {
    ...question,
    answer,
    solution: question.solution || (found.sol && saysMore(found.sol, text) ? found.sol : undefined),
    type: type === 'tl' && answer && /^-?[\d.,/ ]+$/.test(answer) ? 'tln' : type,
  }
}

/** Puts a question into a topic set, in place of the school programme. */
function inSet(question: ReadQuestion, set: TopicSet): ReadQuestion {
  const { tag, text = '', solution = '' } = question
  const setTopic =
    (tag && (matchSetTopic(set, tag) ?? guessSetTopic(set, tag))) ||
    guessSetTopic(set, `${text} ${plainText(solution).slice(0, 300)}`)
  return {
    ...question,
    set: set.id,
    setTopic,
    chapterId: null,
    topicId: null,
    lang: set.lang === 'en' ? 'en' : undefined,
  }
}

function withLanguage(question: ReadQuestion): ReadQuestion {
  const lang = question.lang ?? (looksEnglish(question.text) ? 'en' : undefined)
  const isShort = question.type === 'tl' && (question.lang || isEnglishShortAnswer(question.text))
  return lang ? { ...question, lang, type: isShort ? 'tln' : question.type } : question
}

function checked(question: ReadQuestion): ReadQuestion {
  const { html, bad } = checkQuestion(question)
  return { ...question, html, bad: bad ?? undefined, chk: CHECK_VER }
}

/** The questions of a paper as the bank keeps them. */
export const prepareQuestions = (
  questions: readonly ReadQuestion[],
  answers: readonly FoundAnswer[],
  set: TopicSet | null,
): ReadQuestion[] =>
  questions.map((question) => {
    const answered = answers.length ? withFoundAnswer(question, answers) : question
    return checked(withLanguage(set ? inSet(answered, set) : answered))
  })
