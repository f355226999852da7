import { readSetting, writeSetting } from '../shell/settings'
import { handwritingFontCss } from './handwriting'

const SETTING = 'qor.mailFont'

/** What the teacher last wrote in. */
export function storedFont(): string {
  const font = readSetting(SETTING) ?? ''
  return handwritingFontCss(font) ? font : ''
}

export const storeFont = (font: string): boolean => writeSetting(SETTING, font)
