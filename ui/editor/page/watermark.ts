import { readJsonSetting, writeJsonSetting } from '../../shell/settings'

/** The logo that stands faintly in the middle of every page. */
export interface Watermark {
  on: boolean
  /** A data URL; empty until one is chosen. */
  picture: string
  /** Word files are locked against changes. */
  protect: boolean
}

const KEY = 'qor.watermark'
/** Printed over text, a logo must leave it easy to read. */
export const WATERMARK_OPACITY = 0.12

export const readWatermark = (): Watermark =>
  readJsonSetting(KEY, (stored) => {
    const { on, picture, protect } = (stored ?? {}) as Partial<Watermark>
    return {
      on: on === true,
      picture: typeof picture === 'string' && picture.startsWith('data:image/') ? picture : '',
      protect: protect === true,
    }
  })

export const writeWatermark = (watermark: Watermark): boolean => writeJsonSetting(KEY, watermark)
