import { withLabel } from '../../bank/questionLabel'
import { cleanHtml } from '../../common/cleanHtml'
import { formatMomentDay } from '../../common/dates'
import { centred, escapeHtml } from '../../common/html'
import type { OutsideHtml } from '../../common/outsideHtml'
import type { EditorHtml } from '../../editor/document/types'
import { knownSolutions } from '../../exams/reading/knownSolutions'
import type { ExamStats } from '../../service/actions'
import { readSetting, writeSetting } from '../../shell/settings'
import { type PickedAnswer, percent, type QuestionStats } from './stats'

const FIX_RATE = 'qor.fixRate'
const USUAL = 60

/** From how many per cent of wrong answers on a question is gone through again; remembered. */
export function fixRate(): number {
  const stored = Number(readSetting(FIX_RATE))
  return stored > 0 && stored <= 100 ? stored : USUAL
}

export const rememberFixRate = (rate: number): boolean => writeSetting(FIX_RATE, String(rate))

export const writePicks = (picks: readonly PickedAnswer[], most: number, colon = false): string =>
  picks
    .slice(0, most)
    .map(({ answer, count }) => (colon ? `${answer}: ${count}` : `${answer} (${count})`))
    .join(', ')

/** To write on, as long as a line of the page. */
const LINE = '.'.repeat(140)

const keyText = (key: string) => key.replaceAll('|', ' hoặc ')

export interface CorrectionSheet {
  exam: ExamStats['exam']
  /** The questions to go through again, the worst first. */
  questions: readonly QuestionStats[]
  fromPercent: number
  handedIn: number
  /** Empty for all classes. */
  cls: string
}

/** What a class got wrong, as a document: a table first, then every question with room for notes. */
export function correctionSheet({
  exam,
  questions,
  fromPercent,
  handedIn,
  cls,
}: CorrectionSheet): EditorHtml {
  const content = new Map(exam.questions.map(({ id, html }) => [id, html]))
  const about = [
    `Mã đề ${exam.code}`,
    cls && `Lớp ${cls}`,
    `${handedIn} học sinh đã nộp`,
    `Câu có từ ${fromPercent}% học sinh làm sai trở lên`,
    formatMomentDay(Date.now()),
  ]
  const cell = (text: string) => `<td><p>${escapeHtml(text)}</p></td>`
  const rows = questions.map(({ label, right, of, key, picks, blank }) => {
    const wrong = picks.filter(({ answer }) => answer !== key)
    const usual = writePicks(wrong, 3) || (blank ? `Bỏ trống ${blank}` : '')
    return `<tr>${[label, `${percent(of - right, of)}%`, keyText(key), usual].map(cell).join('')}</tr>`
  })
  const head = ['Câu', 'Tỉ lệ sai', 'Đáp án đúng', 'Học sinh hay chọn / ghi']
    .map((title) => `<td><p><strong>${title}</strong></p></td>`)
    .join('')
  const parts = questions.map(({ id, type, label, right, of, key, picks, blank }, i) => {
    const told = [
      `<strong>Đáp án đúng: ${escapeHtml(keyText(key))}</strong>`,
      picks.length && `Học sinh ${type === 'tn' ? 'chọn' : 'ghi'}: ${escapeHtml(writePicks(picks, 4))}`,
      blank && `Bỏ trống: ${blank}`,
    ]
    return (
      `<h3>${i + 1}. ${escapeHtml(label)} – ${percent(of - right, of)}% học sinh làm sai</h3>` +
      `${cleanHtml(content.get(id) ?? '')}<p>${told.filter(Boolean).join(' · ')}</p>` +
      `<p><em>Ghi chú chữa bài:</em> ${LINE.slice(34)}</p><p>${LINE}</p>`
    )
  })
  return (
    '<h2 style="text-align: center">PHIẾU CHỮA BÀI</h2>' +
    centred(`<strong>${escapeHtml(exam.title)}</strong>`) +
    centred(`<em>${escapeHtml(about.filter(Boolean).join(' · '))}</em>`) +
    `<table><tbody><tr>${head}</tr>${rows.join('')}</tbody></table>${parts.join('')}`
  )
}

/**
 * The same for the class: the questions as they were asked, with the solutions that the bank has of them, to go
 * through on the board or as slides.
 */
export async function correctionLesson({
  exam,
  questions,
}: {
  exam: { title: string; questions: readonly { id: string; html: OutsideHtml | EditorHtml }[] }
  questions: readonly QuestionStats[]
}): Promise<EditorHtml> {
  const content = new Map(exam.questions.map(({ id, html }) => [id, html]))
  const asked = questions.map(({ id }, i) => withLabel(cleanHtml(content.get(id) ?? ''), `Câu ${i + 1}.`))
  const solutions = await knownSolutions(asked)
  const parts = questions.map(({ right, of, key, picks }, i) => {
    const wrong = picks.filter(({ answer }) => answer !== key)
    const usual = wrong.length ? `, nhiều nhất: ${escapeHtml(writePicks(wrong, 3))}` : ''
    return (
      `${asked[i]}<p>Đáp án: ${escapeHtml(keyText(key))}</p>` +
      `<p><strong>Lời giải.</strong> ${percent(of - right, of)}% học sinh làm sai${usual}.</p>` +
      (solutions[i] ?? '')
    )
  })
  return `<h1 style="text-align: center">CHỮA BÀI: ${escapeHtml(exam.title)}</h1>${parts.join('')}`
}
