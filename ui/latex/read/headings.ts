import { type Command, type Commands, each } from './command'
import { block, lineHtml, text } from './flow'
import type { PreviewHtml } from './preview'
import { count, type RenderState } from './state'

const LEVELS = ['part', 'chapter', 'section', 'subsection', 'subsubsection'] as const
type Name = (typeof LEVELS)[number]

const ROMAN = ['', 'I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X']

/** "Chương 2." or "2.1": sections of a document with chapters count within them. */
function numberOf(state: RenderState, name: Name): string {
  const own = count(state, name)
  if (name !== 'part')
    for (const deeper of LEVELS.slice(LEVELS.indexOf(name) + 1)) state.counters.set(deeper, 0)
  if (name === 'part') return `Phần ${ROMAN[own] ?? own}.`
  if (name === 'chapter') {
    state.lastNumber = String(own)
    return `Chương ${own}.`
  }
  const chapter = state.counters.get('chapter') ? ['chapter'] : []
  const path = [...chapter, ...LEVELS.slice(2, LEVELS.indexOf(name) + 1)]
  state.lastNumber = path.map((level) => state.counters.get(level) ?? 0).join('.')
  return path.length === 1 ? `${state.lastNumber}.` : state.lastNumber
}

const heading: Command = (reader, state, command) => {
  reader.option()
  const title = reader.group()
  if (title === null) return []
  const name = command.replace('*', '') as Name
  const number = command.endsWith('*') ? '' : numberOf(state, name)
  const html = lineHtml(state.render(title))
  const level = Math.max(0, LEVELS.indexOf(name) - 1)
  const id = `h${state.heads.length}`
  state.heads.push({ level, text: [number, html].filter(Boolean).join(' ') })
  const written = number ? `<span class="tx-num">${number}</span> ` : ''
  return block(`<h${level + 1} class="tx-h${level}" id="${id}">${written}${html}</h${level + 1}>`)
}

const paragraph: Command = (reader, state) => {
  reader.option()
  const title = reader.group()
  return title === null ? [] : text(`<b class="tx-para">${lineHtml(state.render(title))}</b> `)
}

export const HEADINGS: Commands = {
  ...each(LEVELS.join(' '), heading),
  ...each('paragraph subparagraph', paragraph),
  // Marks that the end of the reading fills: what comes later is listed too.
  tableofcontents: () => block(CONTENTS),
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
