import { request } from './request'

export interface VideoPart {
  /** Drawn anew for each video that is handed over. */
  id: string
  bytes: Uint8Array<ArrayBuffer>
  /** The video's type, with its last part. */
  type?: string
}

/** The videos of lessons lie with the shell; documents on their way through the bridge only name them. */
export const videos = {
  /** The name comes with the last part; a fault, in words for the user, ends the matter. */
  addVideo: request<[part: VideoPart], { name?: string; fault?: string }>('video:add'),
  /** Where a player finds it; null when it is gone. */
  videoAddress: request<[name: string], string | null>('video:address'),
}
