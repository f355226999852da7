import type { Node } from '@tiptap/pm/model'
import type { EditorView } from '@tiptap/pm/view'
import { ask, tell } from '../../common/ask'
import { finishBeforeClosing } from '../../common/making'
import { notify } from '../../common/notice'
import { reasonOf } from '../../common/reason'
import { foldVietnamese } from '../../common/vietnamese'
import { nodeText, walk } from '../../editor/document/nodes'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { printCopy } from '../../editor/page/printCopy'
import { answersBehind } from '../../editor/questions/answersBehind'
import { markForPrint, printExamAlone } from '../../editor/questions/keepWithNext'
import { findPageCount } from '../../editor/questions/pageCount'
import { type Question, questionsOf } from '../../editor/reading/paper'
import { readPaper } from '../../editor/reading/readPaper'
import { hideAnswers, uncoverLeft } from '../../live/cards/answerCover'
import { taughtNodes } from '../../live/cards/taughtNodes'
import { platformApi } from '../../shell/platformApi'
import type { App } from '../app'
import { docTitle, fileTitle, suggestedName } from './documents'
import { isExam } from './isExam'
import { withPageCount } from './wordDocument'
import { saveWord } from './wordFiles'

export async function exportWord(app: App): Promise<void> {
  const { page, source } = app.state.get()
  const saving = withPageCount(app).then((content) =>
    saveWord(content, page, docTitle(app), suggestedName(app), undefined, source),
  )
  notify('Đang tạo file Word…', saving)
  const path = await saving
  if (path) notify(`Đã xuất Word: “${fileTitle(path)}”.`)
}

/** TeX and its tools take no marks or spaces in a file's name. */
const texName = (title: string): string =>
  `${
    foldVietnamese(title)
      .replace(/[^a-z0-9]+/g, '-')
      .replace(/^-|-$/g, '')
      .slice(0, 60) || 'de-toan'
  }.tex`

/** Of what could not be written; the rest is only counted. */
const MOST_NAMED = 5

/** The source and its pictures in a folder of their own, as TeX takes them. */
export async function exportLatex(app: App): Promise<void> {
  const title = docTitle(app)
  const saving = finishBeforeClosing(
    import('../../latex/write/documentToLatex').then(async ({ documentToLatex }) => {
      const { tex, files, missing } = await documentToLatex(
        app.editor.getJSON() as EditorDoc,
        app.state.get().page,
        title,
      )
      const source = { name: texName(title), data: new TextEncoder().encode(tex) }
      const saved = await platformApi.saveBundle({
        folderName: `${title} (LaTeX)`,
        files: [source, ...files],
      })
      return saved && { name: source.name, pictures: files.length, missing }
    }),
  )
  notify('Đang chuyển sang LaTeX…', saving)
  try {
    const written = await saving
    if (!written) return
    const { name, pictures, missing } = written
    const named = missing.slice(0, MOST_NAMED).join(', ')
    const others = missing.length > MOST_NAMED ? ` và ${missing.length - MOST_NAMED} chỗ khác` : ''
    const left = named && ` Chưa chuyển được: ${named}${others}.`
    notify(`Đã xuất LaTeX: ${name}${pictures ? ` và ${pictures} hình` : ''}.${left}`)
  } catch (error) {
    await tell('Không xuất được LaTeX', reasonOf(error, 'Tài liệu vẫn còn nguyên. Thầy/cô thử lại lần nữa.'))
  }
}

/** So many pages are printed sooner than another engine starts. */
const FEW_PAGES = 5

/** A long document is printed as a copy, since the window would stand still for seconds. A browser can only print the window. */
async function toPrint(app: App) {
  const { editor, state } = app
  uncoverLeft(editor.view)
  if (findPageCount(editor.state.doc)) await untilPagesKnown(state)
  const { page, pageTops, pagesKnown } = state.get()
  const isLong = !pagesKnown || pageTops.length > FEW_PAGES
  const isDesktop = platformApi.openLink !== undefined
  const copy = isLong && isDesktop ? await copyToPrint(editor.view, suggestedName(app)) : undefined
  // Those on top belong to the page's own style.
  const { left, right } = page.marginMm
  return { pageNumbers: page.pageNumbers && !page.numbersOnTop, textShift: (left - right) / 2, copy }
}

/** They are counted in idle moments; nobody waits for them longer than this. */
const PATIENCE = 10_000

const untilPagesKnown = (state: App['state']): Promise<void> =>
  new Promise((resolve) => {
    const end = () => {
      stop()
      clearTimeout(timer)
      resolve()
    }
    const timer = setTimeout(end, PATIENCE)
    const stop = state.subscribe(() => state.get().pagesKnown && end())
    if (state.get().pagesKnown) end()
  })

async function copyToPrint(view: EditorView, title: string): Promise<string> {
  markForPrint(view, true)
  try {
    return await printCopy(view.dom.parentElement!, title)
  } finally {
    markForPrint(view, false)
  }
}

const isOwnMark = ({ attrs, marks = [] }: EditorNode): boolean =>
  !!attrs?.ans || marks.some(({ type }) => type === 'ansKey')

/** Whether somebody who reads the printed exam learns answers from it. The editor's own marks aren't printed. */
function tellsAnswers(doc: Node): boolean {
  if (answersBehind(doc) !== null) return true
  const exam: EditorDoc = { type: 'doc', content: taughtNodes(doc).written as EditorNode[] }
  if (!isExam(exam)) return false
  const paper = readPaper(exam)
  const textOf = (nodes: readonly EditorNode[]) => nodes.map(nodeText).join('')
  const isTold = ({ source, written, nodes }: Question) =>
    textOf(written) !== textOf(nodes) || (source === 'mark' && ![...walk(written)].some(isOwnMark))
  return paper.answers.size > 0 || questionsOf(paper).some(isTold)
}

/** Answers are asked for: printed with an exam, they would be handed out to the class. */
async function printing<T>(
  { editor }: App,
  verb: 'In' | 'Xuất',
  news: string,
  print: () => Promise<T>,
): Promise<T | null> {
  const parts = tellsAnswers(editor.state.doc)
    ? await ask({
        title: 'Trong bài có đáp án',
        text: `${verb} để phát cho học sinh thì thầy/cô chọn “Chỉ ${verb.toLowerCase()} đề”.`,
        buttons: [`Chỉ ${verb.toLowerCase()} đề`, `${verb} cả đáp án`, 'Hủy'],
      })
    : 1
  if (parts === 2) return null
  printExamAlone(editor.view, parts === 0 ? hideAnswers : null)
  const work = print().finally(() => printExamAlone(editor.view, null))
  notify(news, work)
  return work
}

export async function exportPdf(app: App): Promise<void> {
  const path = await printing(app, 'Xuất', 'Đang tạo file PDF…', async () =>
    platformApi.exportPDF({
      ...(await toPrint(app)),
      suggestedName: suggestedName(app),
      beside: app.state.get().source,
    }),
  )
  if (path) notify(`Đã xuất PDF: “${fileTitle(path)}”.`)
}

let printed: Promise<boolean> | undefined

/** However often it's asked for, it is printed once. */
export function printDocument(app: App): Promise<boolean> {
  printed ??= printing(app, 'In', 'Đang chuẩn bị bản in…', async () => platformApi.print(await toPrint(app)))
    .then(Boolean)
    .finally(() => {
      printed = undefined
    })
  return printed
}
