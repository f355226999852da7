import type { PickedDocx } from './files'
import { event, request } from './request'

/** A Word file that a scan has found. */
export interface RadarHit extends PickedDocx {
  name: string
}

/** What a quick look at a file tells. */
export interface RadarClass {
  /** Another subject, or none that was recognised, is "khac". */
  subject: 'toan' | 'ly' | 'hoa' | 'sinh' | 'khtn' | 'khac'
  /** Lines that begin a question. */
  questions: number
  /** How many words of its subject it has. */
  score: number
  isExam: boolean
  grade?: string
}

export type RadarResult = RadarHit & (RadarClass | { error: string })

export type RadarProgress =
  /** While folders are walked: the last one, and how many files and folders so far. */
  | { dir: string; found: number; scanned: number }
  /** While files are looked at. */
  | { i: number; n: number }

/** Looks for exams on whole drives. */
export const radar = {
  radarDrives: request<[], string[]>('radar:drives'),
  /** The chosen folder; empty when cancelled. */
  radarPick: request<[], string[]>('radar:pick'),
  /** `since` leaves out files that are older, in milliseconds since 1970. */
  radarScan: request<[wanted: { roots: string[]; since?: number }], RadarHit[]>('radar:scan'),
  /** In the same order; what wasn't reached before a stop is missing. */
  radarClassify: request<[files: RadarHit[]], RadarResult[]>('radar:classify'),
  radarStop: request<[], boolean>('radar:stop'),
  onRadar: event<RadarProgress>('radar:progress'),
}
