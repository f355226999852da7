/** Family names and the open fonts that they stand for. */
export const FONT_FILES: Readonly<Record<string, string>> = {
  'QOR Bút Mực': 'dancing-script',
  'QOR Thư Pháp': 'charm',
  'QOR Tròn Vui': 'pacifico',
  'QOR Học Trò': 'patrick-hand',
  'QOR Phấn Trắng': 'itim',
  'QOR Nét Mảnh': 'mali',
  'QOR Vở Ô Ly': 'pangolin',
  'QOR Bút Lông': 'sriracha',
  'QOR Bút Chì': 'playpen-sans',
  'QOR Bút Dạ': 'grandstander',
}

export interface HandwritingFont {
  /** Empty for the ordinary letters. */
  id: string
  label: string
  css: string
}

/** What a letter may be written in. */
export const HANDWRITING_FONTS: readonly HandwritingFont[] = [
  { id: '', label: 'Chữ thường', css: '' },
  ...Object.keys(FONT_FILES).map((id) => ({ id, label: id, css: `'${id}', cursive` })),
]

export const handwritingFontCss = (id: string): string =>
  HANDWRITING_FONTS.find((font) => font.id === id)?.css ?? ''
