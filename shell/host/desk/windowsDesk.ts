import { release } from 'node:os'
import { MessageChannel, Worker } from 'node:worker_threads'
import koffi from 'koffi'
import type { Area, Desk, Glass, GlassOptions } from './desk'
import type { Asked, Told } from './windowsThread'

/** From this version on Windows leaves windows out of recordings that ask for it. */
const KEEPS_OUT = 19041
const PER_MONITOR_AWARE = -4
const WM_APP = 0x8000
const WM_QUIT = 0x12

/** The records of the system that describe a display and its picture: their length, and what of them we read. */
const DEVICE = { length: 840, name: 4, nameEnd: 68, flags: 324, isActive: 1 }
const MODE = { length: 220, ownLength: 68, x: 76, y: 80, isCurrent: 0xffffffff }

/** Windows and their keys belong to a thread that waits for their messages; ours has other things to do. */
export async function openWindowsDesk(): Promise<Desk> {
  const user32 = koffi.load('user32.dll')
  // Otherwise places and sizes would be in pixels of another size than those of the screen.
  user32.func('bool __stdcall SetProcessDpiAwarenessContext(intptr_t context)')(PER_MONITOR_AWARE)
  koffi.struct('DeskPoint', { x: 'int32_t', y: 'int32_t' })
  const getCursorPos = user32.func('bool __stdcall GetCursorPos(_Out_ DeskPoint *point)')
  const postThreadMessage = user32.func(
    'bool __stdcall PostThreadMessageW(uint32_t thread, uint32_t message, uintptr_t w, intptr_t l)',
  )

  const enumDevices = user32.func(
    'bool __stdcall EnumDisplayDevicesW(void *none, uint32_t index, _Inout_ uint8_t *device, uint32_t flags)',
  )
  const readMode = user32.func(
    'bool __stdcall EnumDisplaySettingsExW(uint8_t *name, uint32_t which, _Inout_ uint8_t *mode, uint32_t flags)',
  )

  const { port1: port, port2 } = new MessageChannel()
  const worker = new Worker(new URL('./windowsThread.js', import.meta.url), {
    workerData: port2,
    transferList: [port2],
  })
  const pointers = new Map<number, GlassOptions['onPointer']>()
  const keys = new Map<number, () => void>()
  const painted = new Map<number, () => void>()
  let count = 0

  const thread = await new Promise<number>((resolve, reject) => {
    worker.on('error', (error) => {
      console.error('desk', error)
      reject(error)
    })
    worker.on('message', (told: Told) => {
      if (told.is === 'ready') resolve(told.thread)
      else if (told.is === 'pointer') pointers.get(told.glass)?.(told.act)
      else if (told.is === 'key') keys.get(told.key)?.()
      else {
        painted.get(told.paint)?.()
        painted.delete(told.paint)
      }
    })
  })
  // Neither keeps the program from ending.
  worker.unref()
  port.unref()

  // While the thread waits for a message nothing else ends it, and process.exit waits for it.
  const end = () => void postThreadMessage(thread, WM_QUIT, 0, 0)
  process.once('exit', end)

  const ask = (asked: Asked) => {
    port.postMessage(asked)
    postThreadMessage(thread, WM_APP, 0, 0)
  }

  return {
    canKeepOut: Number(release().split('.')[2]) >= KEEPS_OUT,

    async openGlass(area, { isKeptOutOfPictures = false, takesPointer = false, onPointer }): Promise<Glass> {
      const glass = ++count
      pointers.set(glass, onPointer)
      ask({ is: 'open', glass, area, isKeptOut: isKeptOutOfPictures, takesPointer })
      return {
        paint(part: Area, pixels) {
          const paint = ++count
          ask({ is: 'paint', glass, paint, part, pixels })
          return new Promise<void>((resolve) => painted.set(paint, resolve))
        },
        place: (next) => ask({ is: 'place', glass, area: next }),
        takePointer: (takes) => ask({ is: 'takePointer', glass, takes }),
        show: (isShown) => ask({ is: 'show', glass, isShown }),
        raise: () => ask({ is: 'raise', glass }),
        close() {
          pointers.delete(glass)
          ask({ is: 'close', glass })
        },
      }
    },

    async pointer() {
      const point = { x: 0, y: 0 }
      getCursorPos(point)
      return point
    },

    displayCorners() {
      const corners = []
      for (let index = 0; ; index++) {
        const device = Buffer.alloc(DEVICE.length)
        device.writeUInt32LE(DEVICE.length)
        if (!enumDevices(null, index, device, 0)) return corners
        if (!(device.readUInt32LE(DEVICE.flags) & DEVICE.isActive)) continue
        const mode = Buffer.alloc(MODE.length)
        mode.writeUInt16LE(MODE.length, MODE.ownLength)
        readMode(device.subarray(DEVICE.name, DEVICE.nameEnd), MODE.isCurrent, mode, 0)
        corners.push({ x: mode.readInt32LE(MODE.x), y: mode.readInt32LE(MODE.y) })
      }
    },

    holdKeys(wanted) {
      const held = Object.entries(wanted).map(([name, act]) => {
        const key = ++count
        keys.set(key, act)
        ask({ is: 'hold', key, name })
        return key
      })
      return () => {
        for (const key of held) {
          keys.delete(key)
          ask({ is: 'release', key })
        }
      }
    },

    close: end,
  }
}
