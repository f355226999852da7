import { request } from './request'

export interface ExamApiReply {
  ok: boolean
  /** Vietnamese, for the user. */
  error?: string
  /** There is no network, or the wait ran out. */
  offline?: boolean
  // biome-ignore lint/suspicious/noExplicitAny: each action answers fields of its own, read by its caller
  [field: string]: any
}

export const webService = {
  /** A picture that the service names, such as a pupil's photograph; null when it can't be had. */
  examPicture: request<[address: string], { type: string; data: Uint8Array<ArrayBuffer> } | null>(
    'exam:picture',
  ),
  /** Where the service lives, to be shown and handed on; empty when there is none. */
  examAddress: request<[], string>('exam:address'),
  examApi: request<[action: string, body: Record<string, unknown>], ExamApiReply>('exam:call'),
}
