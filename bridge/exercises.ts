import { request } from './request'

/** A generated question, its texts as HTML in the exercise library's own markup. */
export interface PembraItem {
  /** The grade, and the module with its title, chapter ("g6_c1") and lesson ("g6_c1_b1"). */
  g: string
  id: string
  title: string
  ch: string
  le: string
  /** The part of an exam: multiple choice, true/false, short answer, essay. */
  p: 1 | 2 | 3 | 4
  /** 100 for each seed before, and its place among that seed's questions. */
  i: number
  q: string
  opts: string[] | null
  /** The right one of the options; the key in `ans` tells it when this is null. */
  c: number | null
  ans: string
  items: { t: string; v: boolean }[] | null
  sol: string
  svg: string
  lv: string
}

export type PembraSyncReply =
  /** `fail` counts the generators that broke off: their questions are missing. */
  | { ok: true; version: unknown; modules: number; fail: number; items: PembraItem[] }
  | { ok: true; unchanged: true; version: unknown; modules: unknown }
  | { ok: false; offline?: true; error: string }

/** The library of exercise modules, which make questions with new numbers from each seed. */
export const exercises = {
  /** Runs the library, unless the bank already has all that it gives. */
  pembraSync: request<[force: boolean], PembraSyncReply>('pembra:sync'),
  /** The bank has stored the questions of this version. */
  pembraCommit: request<[version: unknown], boolean>('pembra:commit'),
}
