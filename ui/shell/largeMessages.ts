import { LARGE_MESSAGE, packedLength } from '../../bridge/wire'

/**
 * Large messages go beside the door's socket, each way so that the engine keeps no copy of its own: the new
 * memory for one takes longer than the bytes' whole journey.
 */

function* partsOf(pieces: Uint8Array<ArrayBuffer>[]) {
  for (const piece of pieces) {
    for (let at = 0; at < piece.length; at += LARGE_MESSAGE) yield piece.subarray(at, at + LARGE_MESSAGE)
  }
}

/** In parts over a socket of its own, a few under way at a time; settles when the shell has them all. */
export function sendLarge(pieces: Uint8Array<ArrayBuffer>[], key: string): Promise<void> {
  const parts = partsOf(pieces)
  const socket = new WebSocket(`ws://${location.host}/door/large/${packedLength(pieces)}`, key)
  const sendNext = () => {
    const { value } = parts.next()
    if (value) socket.send(value)
  }
  socket.onopen = () => {
    for (let underWay = 0; underWay < 3; underWay++) sendNext()
  }
  // One has arrived.
  socket.onmessage = sendNext
  return new Promise((resolve, reject) => {
    socket.onclose = ({ wasClean }) => (wasClean ? resolve() : reject(new Error('The shell is gone')))
  })
}

/** Read straight into its place; `arrayBuffer()` would collect the parts elsewhere first. */
export async function fetchLarge(id: string, key: string): Promise<Uint8Array<ArrayBuffer>> {
  const { headers, body } = await fetch(`/door/parked/${id}`, { headers: { 'shell-key': key } })
  const reader = body!.getReader({ mode: 'byob' })
  let packed = new Uint8Array(Number(headers.get('Content-Length')))
  for (let at = 0; at < packed.length; ) {
    // The memory goes to the reader and comes back with the bytes.
    const { value } = await reader.read(packed.subarray(at))
    if (!value?.length) throw new Error('The message broke off')
    at += value.length
    packed = new Uint8Array(value.buffer)
  }
  return packed
}
