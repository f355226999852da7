import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import type { LiveStat, RecState } from '../../bridge/recorder'
import { Notice } from '../common/notice'
import { platformApi } from '../shell/platformApi'
import { announceRecordings } from './announce'
import { Bar, type BarProps } from './bar/Bar'
import { bitRate, captureSize, clock, cropOf } from './bar/frame'
import { createRecording } from './bar/recording'
import { boxOf, changedParts, common } from './glass/areas'
import { recPanelSettings, toEngine } from './settings'

const FULL_HD = { w: 1920, h: 1080 }

test('a chosen part is cut out of a picture of another size, and ends at its edge', () => {
  const region = { x: 700, y: 10, w: 260, h: 100 }
  expect(cropOf({ region, dispW: 960 }, { w: 1440, h: 810 })).toEqual({ x: 1050, y: 14, w: 390, h: 150 })
  expect(cropOf({ region, dispW: 950 }, { w: 950, h: 100 })).toEqual({ x: 700, y: 10, w: 250, h: 90 })
  expect(cropOf({ region: null, dispW: 960 }, { w: 1367, h: 769 })).toEqual({ x: 0, y: 0, w: 1366, h: 768 })
})

test('a screen is captured no larger than the video needs it', () => {
  const screen = { dispW: 1920, dispH: 1080 }
  const region = { x: 0, y: 0, w: 1600, h: 900 }
  expect(captureSize({ ...screen, region: null, res: { w: 1280, h: 720 } })).toEqual({ w: 1280, h: 720 })
  expect(captureSize({ ...screen, region, res: { w: 800, h: 800 } })).toEqual({ w: 960, h: 540 })
  expect(captureSize({ ...screen, region, res: { w: 3840, h: 2160 } })).toEqual(FULL_HD)
})

test('small videos are never starved, and times are read at a glance', () => {
  expect([bitRate(FULL_HD, 30, 0.08), bitRate({ w: 100, h: 100 }, 24, 0.05)]).toEqual([4_976_640, 1_000_000])
  expect([7_900, 754_000, 3_723_000].map(clock)).toEqual(['00:07', '12:34', '1:02:03'])
})

test('whatever changes when a box is dragged is painted anew', () => {
  const edge = 2
  const isOn = (box: ReturnType<typeof boxOf>, x: number, y: number) =>
    common(box, { x, y, w: 1, h: 1 }) !== null
  /** Outside, on the edge, inside. */
  const look = (box: ReturnType<typeof boxOf>, x: number, y: number) => {
    const inner = { x: box.x + edge, y: box.y + edge, w: box.w - 2 * edge, h: box.h - 2 * edge }
    return Number(isOn(box, x, y)) + Number(isOn(inner, x, y))
  }
  const before = boxOf({ x: 10, y: 8 }, { x: 30, y: 24 })
  for (const corner of [
    { x: 34, y: 20 },
    { x: 4, y: 30 },
    { x: 11, y: 9 },
    { x: 2, y: 2 },
  ]) {
    const after = boxOf({ x: 10, y: 8 }, corner)
    const parts = changedParts(before, after, edge)
    for (let x = 0; x < 40; x++)
      for (let y = 0; y < 40; y++)
        if (look(before, x, y) !== look(after, x, y))
          expect(parts.some((part) => isOn(part, x, y))).toBe(true)
  }
})

test('settings are read whatever was stored, and the shell gets what they mean', () => {
  expect(toEngine(recPanelSettings())).toEqual({
    displayId: '',
    res: FULL_HD,
    fps: 30,
    bpp: 0.08,
    region: false,
    sysAudio: true,
    mic: false,
    countdown: true,
    hideApp: true,
    clickFx: true,
    halo: false,
    keysFx: false,
  })
  localStorage.setItem('qor.vorelohd', '{"resIdx":4,"qIdx":9,"fps":"60","mic":true,"halo":null}')
  expect(toEngine(recPanelSettings())).toMatchObject({
    res: null,
    bpp: 0.08,
    fps: 60,
    mic: true,
    halo: false,
  })
})

test('what has ended a recording can be read beside the name of its file', async () => {
  let tell = (_: RecState) => {}
  platformApi.onRec = (listener) => {
    tell = listener
    return () => {}
  }
  const place = document.body.appendChild(document.createElement('div'))
  createRoot(place).render(createElement(Notice))
  announceRecordings()
  const item = { kind: 'video', path: '', name: 'Live.mp4', size: 5000, at: 0, w: 2, h: 2 } as const
  tell({ state: 'error', error: 'Mất mạng.' })
  tell({ state: 'done', item, aborted: false, live: true })
  await vi.waitFor(() => expect(place.textContent).toMatch(/Mất mạng.*Live\.mp4/))
})

test('whatever else is wrong, the bar tells first that pupils see nothing any more', async () => {
  const place = document.body.appendChild(document.createElement('div'))
  let tellLive = (_: LiveStat) => {}
  const silent = () => () => {}
  const shell = {
    onDraw: silent,
    onLiveStat(listener: typeof tellLive) {
      tellLive = listener
      return () => {}
    },
    size: async () => true,
  } as unknown as BarProps['shell']
  const info = { live: 'youtube', dispW: 2, dispH: 2 } as BarProps['info']
  const recording = createRecording(shell, info)
  recording.state.set({ phase: 'running', lacksVoice: true })
  createRoot(place).render(createElement(Bar, { shell, info, recording }))
  await vi.waitFor(() => expect(place.textContent).toContain('Không nghe thấy micro'))
  tellLive({ kbps: 0, behind: 0, ended: 'Mất kết nối: khóa luồng sai.' })
  await vi.waitFor(() => expect(place.textContent).toMatch(/ĐÃ NGẮT PHÁT.*Mất kết nối\. Máy vẫn ghi video/))
})
