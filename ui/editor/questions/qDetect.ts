const VIETNAMESE = /^\s*(câu hỏi|câu|bài tập|bài|ví dụ|luyện tập|vận dụng|question)\s*(\d+)/iu
const NUMBERED_IN_VIETNAMESE = /^\s*(?:câu|bài|ví dụ)\s*\d/iu
const ENGLISH = /^\s*(?:question\s*(\d{1,3})(?!\w)|(\d{1,3})\s*[.):](?!\d))/iu

/** "SAT Math: Module 2" and the like; test it on short texts only. */
export const SECTION_HEADING_RE =
  /^\s*(?:SAT\s+)?(?:(?:Math|Reading\s+and\s+Writing)\s*(?:[:–-]\s*)?)?(?:Module|Section)\s*\d\b/i

/** A line of an English paper that gives or explains an answer. */
export const RATIONALE_LINE_RE =
  /^\s*(?:(?:Rationale|Explanation|Solution|Correct answer)\b|Choice\s*\(?[A-D]\)?\s+is\b|Answer(?:\s+key)?\s*(?:[:.]\s*)?(?:\(?[A-D]\)?\s*)?$)/i

export interface QuestionMatcher {
  /** The paper counts its questions in English: "Question 3" or "3." */
  en: boolean
  /** Forgets the last number, where the count begins anew. */
  reset(): void
  /** The question that a text begins, if any. */
  match(text: string): { label: string; num: number } | undefined
}

/** Tells where questions begin, from the texts of all blocks of a document. */
export function createQuestionMatcher(texts: readonly string[]): QuestionMatcher {
  const en =
    !texts.some((text) => NUMBERED_IN_VIETNAMESE.test(text)) &&
    texts.filter((text) => ENGLISH.test(text)).length >= 3
  let last = 0
  return {
    en,
    reset() {
      last = 0
    },
    match(text) {
      const found = (en ? ENGLISH : VIETNAMESE).exec(text)
      if (!found) return undefined
      if (!en) return { label: `${found[1]} ${found[2]}`, num: Number(found[2]) }
      const num = Number(found[1] ?? found[2])
      // A smaller number is a step or an item inside the question.
      if (num <= last && num !== 1) return undefined
      last = num
      return { label: `Question ${num}`, num }
    },
  }
}
