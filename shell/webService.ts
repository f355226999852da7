import { join } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import type { ExamApiReply } from '../bridge/webService'
import {
  isServiceAction,
  NO_SERVICE,
  noReply,
  parseServiceReply,
  SERVICE_TIMEOUT_MS,
  servicePath,
  serviceTimeout,
  unreadableReply,
} from '../ui/common/serviceReply'
import { readConfig, readShippedConfig } from './config'
import { receive, receiveAny, WrongFile } from './download'
import { machineId } from './machineId'
import { writeSafely } from './safeWrite'

export type ExamCall = (action: string, body: Record<string, unknown>) => Promise<ExamApiReply>

/**
 * Only the maker's own service is ever called: https, at the shipped address's host or below it.
 * This computer itself is allowed too, for whoever develops the service.
 */
export function serviceUrl(website: unknown, shipped: unknown, path: string): URL | null {
  try {
    const url = new URL(path, String(website))
    if (/^(localhost|127\.0\.0\.1)$/.test(url.hostname)) return url
    const maker = new URL(String(shipped)).hostname
    const theirs = url.hostname === maker || url.hostname.endsWith(`.${maker}`)
    return url.protocol === 'https:' && theirs ? url : null
  } catch {
    return null
  }
}

/** The service's own address, without a path; empty when it can't be asked. */
export async function serviceAddress(userData: string): Promise<string> {
  const { website } = await readConfig(userData)
  return serviceUrl(website, (await readShippedConfig()).website, '/')?.origin ?? ''
}

/** A page of the host's tells what went wrong. Half a reply tells of pupils instead, and is nobody's to keep. */
const withoutReply = (text: string): string => text.split(/[{[]\s*["{[]/, 1)[0]

/** As much as the photographed essays of a whole class take. */
const LARGEST_REPLY = 200 * 2 ** 20

interface CallOptions {
  timeout?: number
  machine?: () => Promise<string>
}

/** The client of the maker's web service; it never throws. */
export const createExamCall =
  (userData: string, { timeout, machine = () => machineId(userData) }: CallOptions = {}): ExamCall =>
  async (action, body) => {
    if (!isServiceAction(action)) return { ok: false, error: 'Sai chức năng.' }
    const { website } = await readConfig(userData)
    const url = serviceUrl(website, (await readShippedConfig()).website, servicePath(action))
    if (!website) return { ok: false, error: NO_SERVICE }
    if (!url) return { ok: false, error: 'Địa chỉ máy chủ không hợp lệ.' }

    try {
      const packed = await promisify(gzip)(JSON.stringify({ ...body, mid: await machine() }))
      const response = await fetch(url, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json', 'Content-Encoding': 'gzip' },
        body: packed,
        // What pupils are asked, and this machine's code, go to nobody else.
        redirect: 'manual',
        signal: AbortSignal.timeout(timeout ?? serviceTimeout(action)),
      })
      const text = (await receiveAny(response, LARGEST_REPLY)).toString()
      const reply = parseServiceReply(text)
      if (reply) return reply
      await writeSafely(join(userData, 'exam-error.txt'), withoutReply(text)).catch(console.error)
      return unreadableReply(response.status, action)
    } catch (error) {
      return error instanceof WrongFile ? unreadableReply(200) : noReply(error)
    }
  }

const LARGEST_PICTURE = 20 * 2 ** 20

/** Fetches a picture from the service's own address alone, whatever a reply names. */
export const createPictureCall = (userData: string) => async (address: string) => {
  const own = await serviceAddress(userData)
  const url = own && URL.canParse(address, own) ? new URL(address, own) : null
  if (url?.origin !== own) return null
  try {
    const response = await fetch(url, {
      redirect: 'error',
      signal: AbortSignal.timeout(SERVICE_TIMEOUT_MS),
    })
    const type = response.headers.get('content-type') ?? ''
    return type.startsWith('image/') ? { type, data: await receive(response, LARGEST_PICTURE) } : null
  } catch {
    return null
  }
}
