/** The last part of a path. */
export const fileName = (path: string): string => path.replace(/^.*[\\/]/, '')

/** A name that every file system takes: the characters it refuses become `replacement`. */
export const safeFileName = (name: string, replacement = '-'): string =>
  name
    .replace(/[\\/:*?"<>|\p{Cc}]/gu, replacement)
    .trim()
    // Windows takes these for devices, and can't open a folder whose name ends in a dot.
    .replace(/^(con|prn|aux|nul|com\d|lpt\d)(?=\.|$)/i, '$1-')
    .replace(/(?<![\s.])[\s.]+$/, '')

/** The names, each with " (2)", " (3)" … before its ending while an earlier one is the same to a file system. */
export function distinctFileNames(names: string[]): string[] {
  const taken = new Set<string>()
  return names.map((name) => {
    const [, stem, ending] = /^(.+?)(\.[^.]*)?$/.exec(name) ?? ['', name, '']
    let free = name
    for (let n = 2; taken.has(free.toLowerCase()); n++) free = `${stem} (${n})${ending ?? ''}`
    taken.add(free.toLowerCase())
    return free
  })
}
