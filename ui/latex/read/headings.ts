import { roman } from '../../common/numbers'
import { type Command, type Commands, each } from './command'
import { block, lineHtml, PAGE_BREAK, text } from './flow'
import type { PreviewHtml } from './preview'
import { count, placeOf, type RenderState } from './state'

const LEVELS = ['part', 'chapter', 'section', 'subsection', 'subsubsection'] as const
type Name = (typeof LEVELS)[number]

/** "Chương 2.", "3." or "2.1". */
function numberOf(state: RenderState, name: Name): string {
  const own = count(state, name)
  if (name === 'part') return `Phần ${roman(own)}.`
  for (const deeper of LEVELS.slice(LEVELS.indexOf(name) + 1)) state.counters.set(deeper, 0)
  state.lastNumber = placeOf(state, name)
  if (name === 'chapter') return `${state.isAppendix ? 'Phụ lục' : 'Chương'} ${state.lastNumber}.`
  return state.lastNumber.includes('.') ? state.lastNumber : `${state.lastNumber}.`
}

const levelOf = (name: string): number => Math.max(0, LEVELS.indexOf(name as Name) - 1)

/** Whether headings so deep are numbered or listed: in books fewer than in articles, unless the source says it. */
const reaches = ({ counters, isBook }: RenderState, depth: 'secnumdepth' | 'tocdepth', level: number) =>
  level <= (counters.get(depth) ?? (isBook ? 2 : 3))

const heading: Command = (reader, state, command) => {
  reader.option()
  const title = reader.group()
  if (title === null) return []
  const name = command.replace('*', '') as Name
  const isStarred = command.endsWith('*')
  if (name === 'chapter') state.isBook = true
  const level = levelOf(name)
  const number = isStarred || !reaches(state, 'secnumdepth', level) ? '' : numberOf(state, name)
  const html = lineHtml(state.render(title))
  const id = `h${count(state, 'heading') - 1}`
  // In books the source says itself which of the others are listed.
  const isListed = isStarred ? !state.isBook : reaches(state, 'tocdepth', level)
  if (isListed) state.heads.push({ level, text: [number, html].filter(Boolean).join(' ') })
  const written = number ? `<span class="tx-num">${number}</span> ` : ''
  const shown = block(`<h${level + 1} class="tx-h${level}" id="${id}">${written}${html}</h${level + 1}>`)
  return level ? shown : [...PAGE_BREAK, ...shown]
}

const addcontentsline: Command = (reader, state) => {
  const [, name, title] = [reader.group(), reader.group(), reader.group()]
  if (name !== null && title !== null && state.isBook)
    state.heads.push({ level: levelOf(name.trim()), text: lineHtml(state.render(title)) })
  return []
}

const paragraph: Command = (reader, state) => {
  reader.option()
  const title = reader.group()
  return title === null ? [] : text(`<b class="tx-para">${lineHtml(state.render(title))}</b> `)
}

const appendix: Command = (_, state) => {
  state.isAppendix = true
  state.counters.set(state.isBook ? 'chapter' : 'section', 0)
  return []
}

export const HEADINGS: Commands = {
  appendix,
  ...each(LEVELS.join(' '), heading),
  ...each('paragraph subparagraph', paragraph),
  // Marks that the end of the reading fills: what comes later is listed too.
  tableofcontents: (_, { isBook }) => [...(isBook ? PAGE_BREAK : []), ...block(CONTENTS)],
  addcontentsline,
  maketitle: (_, { meta: { title, author, date } }) =>
    title
      ? block(
          `<div class="tx-title"><div class="tx-t">${title}</div>${author && `<div class="tx-a">${author}</div>`}<div class="tx-d">${date}</div></div>`,
        )
      : [],
}

/** Stands where the table of contents will be. */
export const CONTENTS = '\u0004'

/** The table of contents; a document with chapters lists them above their sections. */
export function contentsHtml({ heads }: RenderState): PreviewHtml {
  if (!heads.length) return ''
  const top = Math.min(...heads.map(({ level }) => level))
  const entries = heads.map(({ level, text }) => {
    const step = Math.min(3, level - top + 1)
    return `<div class="l${step}">${text}</div>`
  })
  return `<div class="tx-toc"><div class="tx-toc-h">Mục lục</div>${entries.join('')}</div>`
}
