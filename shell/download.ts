import { createHash } from 'node:crypto'

export const sha256 = (data: Uint8Array): string => createHash('sha256').update(data).digest('hex')

/** What came isn't the file that was promised. */
export class WrongFile extends Error {}

/** A file of known digest; nothing else is accepted, however it got there. */
export async function download(
  url: URL,
  digest: string,
  largest: number,
  tell: (percent: number) => void = () => {},
): Promise<Buffer> {
  const data = await receive(await fetch(url), largest, tell)
  if (sha256(data) !== digest) throw new WrongFile('wrong checksum')
  return data
}

/** What a server sends, as long as it isn't larger than told. */
export async function receive(
  response: Response,
  largest: number,
  tell: (percent: number) => void = () => {},
): Promise<Buffer<ArrayBuffer>> {
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return receiveAny(response, largest, tell)
}

/** The same of whatever a server has to say, a refusal too. */
export async function receiveAny(
  response: Response,
  largest: number,
  tell: (percent: number) => void = () => {},
): Promise<Buffer<ArrayBuffer>> {
  const size = Number(response.headers.get('content-length'))
  if (size > largest) throw new WrongFile('too large')
  const chunks: Uint8Array[] = []
  let received = 0
  for await (const chunk of response.body ?? []) {
    chunks.push(chunk)
    received += chunk.length
    if (received > largest) throw new WrongFile('too large')
    tell(size ? Math.floor((received / size) * 100) : 0)
  }
  return Buffer.concat(chunks)
}
