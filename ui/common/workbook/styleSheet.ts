import { escapeXml } from '../html'
import type { CellLook } from './look'

/** Pieces of XML, each once, since a file may hold only so many; a cell names them by their places. */
class Pieces {
  readonly #places: Map<string, number>
  readonly #name: string

  constructor(name: string, ...first: string[]) {
    this.#name = name
    this.#places = new Map(first.map((piece, i) => [piece, i]))
  }

  placeOf(piece: string): number {
    const known = this.#places.get(piece) ?? this.#places.size
    this.#places.set(piece, known)
    return known
  }

  xml = () =>
    `<${this.#name} count="${this.#places.size}">${[...this.#places.keys()].join('')}</${this.#name}>`
}

/** A workbook's own formats are numbered from here. */
const OWN_FORMATS = 164
const SIDES = ['left', 'right', 'top', 'bottom']
  .map((side) => `<${side} style="thin"><color auto="1"/></${side}>`)
  .join('')

const argb = (color: string) => `rgb="FF${color.slice(1).toUpperCase()}"`

const fontXml = ({ bold, italic, underline, color }: CellLook) =>
  `<font>${bold ? '<b/>' : ''}${italic ? '<i/>' : ''}${underline ? '<u/>' : ''}<sz val="11"/>${color ? `<color ${argb(color)}/>` : ''}<name val="Calibri"/></font>`

/** What a rule changes of a cell's look; there the colour of a fill is that of its ground. */
const changeXml = ({ color, fill }: Pick<CellLook, 'color' | 'fill'>) =>
  `<dxf>${color ? `<font><color ${argb(color)}/></font>` : ''}${fill ? `<fill><patternFill><bgColor ${argb(fill)}/></patternFill></fill>` : ''}</dxf>`

const fillXml = (pattern: string, color = '') =>
  `<fill><patternFill patternType="${pattern}">${color && `<fgColor ${argb(color)}/>`}</patternFill></fill>`

/** The styles of a workbook, gathered while its cells are written. */
export class StyleSheet {
  readonly #formats: string[] = []
  readonly #fonts = new Pieces('fonts', fontXml({}))
  readonly #fills = new Pieces('fills', fillXml('none'), fillXml('gray125'))
  readonly #borders = new Pieces('borders', '<border/>')
  readonly #cells = new Pieces('cellXfs', '<xf numFmtId="0" fontId="0" fillId="0" borderId="0" xfId="0"/>')
  readonly #changes = new Pieces('dxfs')
  readonly #known = new Map<CellLook, number>()

  /** The number by which a cell names its look. */
  numberOf(look: CellLook): number {
    const known = this.#known.get(look)
    if (known !== undefined) return known
    const { fill, border, format, align, wrap } = look
    const horizontal = align ? ` horizontal="${align}"` : ''
    const number = this.#cells.placeOf(
      `<xf numFmtId="${format ? this.#formatNumber(format) : 0}" fontId="${this.#fonts.placeOf(fontXml(look))}"` +
        ` fillId="${fill ? this.#fills.placeOf(fillXml('solid', fill)) : 0}"` +
        ` borderId="${border ? this.#borders.placeOf(`<border>${SIDES}</border>`) : 0}" xfId="0"` +
        ' applyNumberFormat="1" applyFont="1" applyFill="1" applyBorder="1" applyAlignment="1">' +
        `<alignment${horizontal}${wrap ? ' vertical="top" wrapText="1"' : ''}/></xf>`,
    )
    this.#known.set(look, number)
    return number
  }

  /** The number by which a rule names the colours that it gives. */
  numberOfChange = (look: Pick<CellLook, 'color' | 'fill'>): number => this.#changes.placeOf(changeXml(look))

  #formatNumber(format: string): number {
    if (!this.#formats.includes(format)) this.#formats.push(format)
    return OWN_FORMATS + this.#formats.indexOf(format)
  }

  xml(): string {
    const formats = this.#formats.map(
      (code, i) => `<numFmt numFmtId="${OWN_FORMATS + i}" formatCode="${escapeXml(code)}"/>`,
    )
    return (
      `<styleSheet xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main">` +
      `${formats.length ? `<numFmts count="${formats.length}">${formats.join('')}</numFmts>` : ''}` +
      `${this.#fonts.xml()}${this.#fills.xml()}${this.#borders.xml()}` +
      '<cellStyleXfs count="1"><xf numFmtId="0" fontId="0" fillId="0" borderId="0"/></cellStyleXfs>' +
      `${this.#cells.xml()}<cellStyles count="1"><cellStyle name="Normal" xfId="0" builtinId="0"/></cellStyles>${this.#changes.xml()}</styleSheet>`
    )
  }
}
