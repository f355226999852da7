import type { PembraItem } from '../../bridge/exercises'
import { moduleQuestion } from '../../ui/bank/modules/moduleQuestions'
import { renderMathTags } from '../../ui/editor/math/typeset'
import '../../ui/editor/page/content.css'

/** Shows questions as the bank keeps them, with their keys and solutions. */
function showExercises(items: PembraItem[]): void {
  const cards = items.map((item) => {
    const question = moduleQuestion(item)!
    const { topicId, level, answer = '', solution = '' } = question
    return `<figure><figcaption>${item.id} · ${topicId} · ${level}</figcaption>
      ${renderMathTags(question.html)}<hr><b>${answer}</b>${renderMathTags(solution)}</figure>`
  })
  document.body.innerHTML = `<main class="doc-content">${cards.join('')}</main>`
}

Object.assign(window, { showExercises })
