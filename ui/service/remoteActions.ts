/** The teacher's phone steers a lesson: program and phone meet in a pairing that the service keeps. */
export interface RemoteActions {
  'live-open': { body: { title: string; who: string }; reply: { s: string; url: string } }
  'live-sync': {
    /** `ack` is the last message that was taken. */
    body: { s: string; state: object; ack: number }
    /** When the phone was heard last, on the service's clock, in seconds; 0 for never. */
    reply: { msgs: RemoteMessage[]; phone: number; now: number }
  }
  'live-close': { body: { s: string }; reply: object }
}

export interface RemoteMessage {
  /** Grows with each message of a pairing. */
  id: number
  kind: string
  text: string
}
