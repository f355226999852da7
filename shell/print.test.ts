import { mkdtemp, readdir, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import type { Dialogs } from './host/dialogs'
import { printHandlers } from './print'

test('many letters that are given up leave no file, and say nothing of a fault', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'tesselo-print-'))
  const told: number[] = []
  const pdf = async () => Buffer.from('%PDF')
  const print = printHandlers({
    // Any other dialog would fail.
    dialogs: { saveFile: async () => join(folder, 'thu.pdf') } as unknown as Dialogs,
    openOutside() {},
    printWindow: pdf,
    async printHtml(copies, _footer, onCopy) {
      for (let i = 1; i <= copies.length; i++) {
        if (i === 2) print.stopPrinting()
        onCopy?.(i)
      }
      return pdf()
    },
    tellPrinted: (copies) => told.push(copies),
    preview: async () => {},
  })
  const copy = [1, 2, 3].map(() => new Uint8Array())
  expect(await print.exportPDF({ suggestedName: 'thu', copy })).toBeNull()
  expect(await print.print({ copy })).toBe(false)
  expect(told).toEqual([1, 1])
  expect(await readdir(folder)).toEqual([])
  await rm(folder, { recursive: true })
})
