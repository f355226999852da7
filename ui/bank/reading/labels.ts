/** "Câu 12." and what stands for it; the number may be followed by anything. */
export const QUESTION_LABEL = /^\s*(?:câu hỏi|câu|bài|question|problem)\s*(\d{1,3})\s*[.:)]?/iu

/** "3." at the beginning of a question that has no other label. */
export const ITEM_NUMBER = /^\s*\d{1,3}\s*[.)]\s*/u
