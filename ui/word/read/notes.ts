import type { XmlElement } from '../../common/xml'
import { find, findAll } from './names'

export interface Note {
  number: string
  element: XmlElement
}

/** The footnotes or endnotes of a file, by the name and the id that the text refers to them with. */
export function readNotes(kind: 'footnote' | 'endnote', part: XmlElement | undefined): [string, Note][] {
  // The others only draw the line above the notes.
  const notes = part
    ? [...findAll(part, `w:${kind}`)].filter((note) => /^(normal)?$/.test(note.attributes['w:type'] ?? ''))
    : []
  return notes.map((element, i) => {
    const number = String(i + 1)
    const mark = find(element, `w:${kind}Ref`)
    if (mark) Object.assign(mark, { name: 'w:t', text: number })
    return [`w:${kind}Reference ${element.attributes['w:id']}`, { number, element }]
  })
}
