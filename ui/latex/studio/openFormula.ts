/** What counts, and what may hold a dollar that is none: comments, code, columns of tables. */
const PIECES =
  /\\begin\{(verbatim|lstlisting)\}[\s\S]*?\\end\{\1\}|\\verb\*?([^a-z\s]).*?\2|[<>]\{\$\}|\\(?:text\w*|mbox|hbox|intertext)\s*\{|\\[\s\S]|%.*|\$|[{}]|\n\s*\n/g

interface Formula {
  at: number
  /** Between two dollars on each side. */
  isDisplay?: boolean
  /** Its open brackets; true for those of a text, which may hold formulas of its own. */
  brackets: boolean[]
}

/** The line of the first formula that lacks its end or a bracket: what follows it makes no sense. */
export function openFormulaLine(source: string): number | null {
  const open: Formula[] = []
  const lineOf = ({ at }: Formula) => source.slice(0, at).split('\n').length
  let secondDollar = -1
  for (const { 0: piece, index } of source.matchAll(PIECES)) {
    const last = open.at(-1)
    if (piece === '$') {
      if (index === secondDollar) continue
      if (last && index === last.at + 1) last.isDisplay = true
      else if (!last || last.brackets.includes(true)) open.push({ at: index, brackets: [] })
      else if (last.brackets.length) return lineOf(last)
      else if (open.pop()?.isDisplay) secondDollar = index + 1
    } else if (!last) continue
    else if (piece.endsWith('{') && piece !== '\\{') last.brackets.push(piece !== '{')
    else if (piece === '}' ? last.brackets.pop() === undefined : /^\n/.test(piece)) return lineOf(last)
  }
  return open.length ? lineOf(open[0]) : null
}
