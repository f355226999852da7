import { readLooseJson } from '../common/aiReply'
import { parseNumber } from '../common/numbers'
import { isRecord } from '../common/stored'

/** What a page tells of itself; its texts may hold formulas between dollars. */
export interface SimMeta {
  tieu_de: string
  kien_thuc: string
  /** Makes the pupils guess one number before the run. */
  cau_hoi_doan: string
  dap_an: string
  dap_an_so: number | null
  loi_giai_ngan: string
  /** The parameter that can take a pupil's number. */
  tham_so_hoc_sinh: string
}

export const UNTITLED = 'Mô phỏng'

const META = /<script\b[^>]*\bid\s*=\s*(["'])sim-meta\1[^>]*>([\s\S]*?)<\/script/i

/** A page without a description, or with one that can't be read, tells nothing. */
export function readSimMeta(html: string): SimMeta {
  const told = readLooseJson(META.exec(html)?.[2] ?? '')?.value
  const meta = isRecord(told) ? told : {}
  const text = (name: string) => String(meta[name] ?? '').trim()
  return {
    tieu_de: text('tieu_de') || UNTITLED,
    kien_thuc: text('kien_thuc'),
    cau_hoi_doan: text('cau_hoi_doan'),
    dap_an: text('dap_an'),
    dap_an_so:
      typeof meta.dap_an_so === 'number' ? meta.dap_an_so : parseNumber(text('dap_an_so').replace('%', '')),
    loi_giai_ngan: text('loi_giai_ngan'),
    tham_so_hoc_sinh: text('tham_so_hoc_sinh'),
  }
}

/** The page in an AI's answer, without the talk and the fence around it. */
export function extractSimHtml(answer: string): string {
  const fenced = /```(?:html)?[ \t]*\r?\n([\s\S]*?)(?:\n\s*```|$)/i.exec(answer)?.[1] ?? ''
  const text = /<html|<!doctype/i.test(fenced) ? fenced : answer
  const start = Math.max(0, text.search(/<!doctype html|<html/i))
  const end = text.toLowerCase().lastIndexOf('</html>')
  return text.slice(start, end > start ? end + '</html>'.length : undefined).trim()
}

/** Why a text can't be a simulation; empty when it can. */
export function checkSimHtml(page: string): string {
  if (!/<(?:html|body|canvas|svg)/i.test(page)) return 'Không phải trang HTML.'
  if (!/window\.SIM\s*=/.test(page)) return 'Thiếu khai báo window.SIM.'
  if (/<script\b[^>]*\ssrc\s*=|<link\b[^>]*\shref\s*=\s*["']?(?:https?:)?\/\//i.test(page))
    return 'Trang dùng thư viện ngoài (không được phép).'
  return ''
}
