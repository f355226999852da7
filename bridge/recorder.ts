import { event, request } from './request'

/** A saved picture of the screen, or a video. */
export interface RecItem {
  kind: 'pic' | 'video'
  path: string
  name: string
  size: number
  at: number
  /** Of a video: milliseconds, without pauses. */
  dur?: number
  w: number
  h: number
}

/** A display, its size in its own pixels. */
export interface RecSource {
  id: string
  name: string
  w: number
  h: number
  /** A small picture of what it shows, as an address; empty when there is none. */
  thumb: string
}

export type RecState =
  | { state: 'rec'; live: boolean; pf: string }
  /** `isUnseen`: the program's window doesn't tell of it, for it was never asked. */
  | { state: 'shot'; item: RecItem; isUnseen: boolean }
  | { state: 'done'; item: RecItem | null; aborted: boolean; live: boolean }
  | { state: 'error'; error: string }

/** How a recording begins; what is left out has its usual value. */
export interface RecConfig {
  displayId?: string
  /** The frame fits into this box; null keeps the size of the screen. */
  res?: { w: number; h: number } | null
  fps?: number
  /** Bits for each pixel of each frame. */
  bpp?: number
  /** Lets the user choose a part of the display first. */
  region?: boolean
  sysAudio?: boolean
  mic?: boolean
  countdown?: boolean
  hideApp?: boolean
  clickFx?: boolean
  halo?: boolean
  keysFx?: boolean
  /** Sends it to pupils at once. */
  live?: {
    /** A platform's id; without one it is any other server. */
    platform?: string
    server?: string
    /** Kept for the next time; left out, the kept one is taken. */
    key?: string
    /** Without a copy on the disk. */
    save?: boolean
  }
}

export const LIVE_PLATFORMS = ['youtube', 'facebook', 'tiktok', 'custom'] as const
export type LivePlatform = (typeof LIVE_PLATFORMS)[number]

/** So that nothing piles up behind a stream. */
export const TOO_SLOW =
  'Máy hoặc mạng không kịp để phát. Thầy/cô phát ở 720p, tắt bớt phần mềm khác hoặc đổi mạng rồi phát lại.'

/** Where the platforms take streams. */
export const LIVE_SERVERS: Record<string, string | undefined> = {
  youtube: 'rtmp://a.rtmp.youtube.com/live2',
  facebook: 'rtmps://live-api-s.facebook.com:443/rtmp',
}

export interface LiveStat {
  /** What is sent now, in kilobits a second. */
  kbps: number
  /** So many seconds after it was recorded a picture is sent. */
  behind: number
  /** Why nothing is sent any more, in words for the user; the copy on the disk goes on. */
  ended?: string
}

/** From so many seconds on the computer or the line doesn't keep up, and the teacher has to know. */
export const LATE = 4

export interface RecShotOptions {
  displayId?: string
  hide?: boolean
  area?: boolean
  clip?: boolean
}

export type RecReply = { ok: true } | { ok: false; error: string } | { ok: false; cancel: true }
export type RecShotReply = { ok: true; item: RecItem } | Exclude<RecReply, { ok: true }>

/** The keys that work in any program. */
export const KEYS = {
  rec: 'Ctrl+Alt+R',
  pause: 'Ctrl+Alt+P',
  shot: 'Ctrl+Alt+1',
  area: 'Ctrl+Alt+2',
  draw: 'Ctrl+Alt+D',
} as const

export const recorder = {
  recSources: request<[], RecSource[]>('rec:sources'),
  recStart: request<[config?: RecConfig], RecReply>('rec:start'),
  /** False when nothing is being recorded. */
  recStop: request<[], boolean>('rec:stop'),
  recShot: request<[options?: RecShotOptions], RecShotReply>('rec:shot'),
  /** The latest pictures and videos that are still there. */
  recRecent: request<[], RecItem[]>('rec:recent'),
  recOpen: request<[path: string], boolean>('rec:open'),
  /** Shows a file in its folder, or the folder of the pictures or videos. */
  recReveal: request<[pathOrKind: string], boolean>('rec:reveal'),
  /** What the key for recording starts with. */
  /** The ends of the stream keys that are kept, by platform. */
  recLiveKeys: request<[], Record<string, string>>('rec:live-keys'),
  /** False for a name that no platform has. */
  recLiveKeySet: request<[pf: string, key: string], boolean>('rec:live-key-set'),
  recLiveKeyDel: request<[pf: string], boolean>('rec:live-key-del'),
  recSaveCfg: request<[config: RecConfig], boolean>('rec:config'),
  onRec: event<RecState>('rec:state'),
}

/** A place on a display, in its pixels. */
export interface RecArea {
  x: number
  y: number
  w: number
  h: number
}

/** What the page that records is to do. */
export interface RecBarInfo extends Omit<RecConfig, 'region' | 'live'> {
  region: RecArea | null
  /** The platform that it goes to. */
  live: string | null
  /** The size of the display, for a capture that doesn't tell its own. */
  dispW: number
  dispH: number
  /** The bar hides while the pointer is elsewhere, for else it would be in the video. */
  isHiding: boolean
}

export interface RecFileRequest {
  ext: 'mp4' | 'webm'
  w: number
  h: number
  mime: string
  audio: boolean
  fps: number
}

export type DrawTool = 'pen' | 'hl' | 'laser' | 'arrow' | 'rect' | 'ellipse'

export interface DrawRequest {
  on?: boolean
  tool?: DrawTool
  color?: string
  undo?: boolean
  clear?: boolean
}

/** What the control bar may ask for: its page records. */
export const recorderBar = {
  barInfo: request<[], RecBarInfo>('rec-bar:info'),
  /** False when there is no place for it. */
  fileOpen: request<[file: RecFileRequest], boolean>('rec-bar:open'),
  /** What went wrong, in words for the user; then nothing more is taken. */
  chunk: request<[bytes: Uint8Array<ArrayBuffer>], string>('rec-bar:chunk'),
  /** The bar's new size; with `top` it goes to the upper edge, else to the middle. */
  size: request<[w: number, h: number, top: boolean], boolean>('rec-bar:size'),
  /** The bar goes with the mouse until its button is let go. */
  drag: request<[], boolean>('rec-bar:drag'),
  started: request<[], boolean>('rec-bar:started'),
  /** Shows the bar for a moment where it hides: it has something to say. */
  attend: request<[], boolean>('rec-bar:attend'),
  /** With what made it end, in words for the user. */
  finish: request<[dur: number, discard: boolean, fault: string], boolean>('rec-bar:finish'),
  error: request<[message: string], boolean>('rec-bar:error'),
  draw: request<[drawing: DrawRequest], boolean>('rec-bar:draw'),
  onCmd: event<'stop' | 'pause'>('rec-bar:command'),
  onDraw: event<{ on: boolean }>('rec-bar:drawing'),
  onLiveStat: event<LiveStat>('rec-bar:live'),
}

/** A piece of a picture, its pixels as a glass takes them. */
export interface PaintedPart extends RecArea {
  pixels: Uint8Array<ArrayBuffer>
}

export interface GlassPointer {
  kind: 'down' | 'move' | 'up'
  button: 'left' | 'right' | 'other'
  x: number
  y: number
}

const glass = {
  /** Answers once the parts are on the screen. */
  paint: request<[parts: PaintedPart[]], boolean>('rec-glass:paint'),
  onPointer: event<GlassPointer>('rec-glass:pointer'),
}

/** What the page over a frozen screen may ask for, on which a part is chosen. */
export const recorderRegion = {
  ...glass,
  regionImg: request<[], { w: number; h: number; scale: number; pixels: Uint8Array<ArrayBuffer> }>(
    'rec-region:image',
  ),
  regionDone: request<[area: RecArea | null], boolean>('rec-region:done'),
}

export interface FxOptions {
  click: boolean
  halo: boolean
  keys: boolean
}

export interface FxMessage {
  /** A press; `b` is 2 for the right button, else 1. */
  click?: { x: number; y: number; b: 1 | 2 }
  /** Null when the pointer is on another display. */
  cursor?: { x: number; y: number } | null
  /** The parts of a combination of keys. */
  keys?: string[]
  draw?: DrawRequest & { on: boolean }
}

/** What the page of effects and drawings may ask for. */
export const recorderFx = {
  ...glass,
  fxInfo: request<[], { w: number; h: number; scale: number; opt: FxOptions }>('rec-fx:info'),
  onFx: event<FxMessage>('rec-fx:message'),
}
