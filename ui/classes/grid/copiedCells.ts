/** The cells of a text that a spreadsheet has copied, which puts those with lines of their own into quotes. */
export function copiedCells(copied: string): string[][] {
  // The last line ends like the others.
  const text = copied.replace(/\r\n?/g, '\n').replace(/\n$/, '')
  const cell = /(?:"((?:[^"]|"")*)"|([^\t\n]*))(\t|\n|$)/y
  const rows: string[][] = [[]]
  for (let end = '\t'; end; ) {
    const [, quoted, plain, next] = cell.exec(text)!
    rows.at(-1)!.push((quoted?.replaceAll('""', '"') ?? plain).replace(/\s+/g, ' ').trim())
    if (next === '\n') rows.push([])
    end = next
  }
  return rows
}
