import { expect, test } from 'vitest'
import { newClass } from '../book/pupils'
import { bankAddress, readTuition, tuitionForm } from './tuition'

const classes = ['a', 'b', 'c'].map((id) => newClass(id, id))
const form = { ...tuitionForm(undefined), acc: ' 12 34 ', holder: ' Lê Hà ' }

test('a class that was made free stays free; only one that nobody has looked at takes the amount for all', () => {
  const stored = readTuition({ ...form, fees: { a: 350_000, b: 0 }, everywhere: 400_000 }, classes)
  expect(stored).toMatchObject({ acc: '1234', holder: 'LÊ HÀ', fees: { a: 350_000, b: 0, c: 400_000 } })
  const again = tuitionForm(stored as Exclude<typeof stored, string>)
  expect(readTuition({ ...again, everywhere: 500_000 }, classes)).toEqual(stored)
})

test('what is incomplete is told, and matters only when fees are collected', () => {
  expect(readTuition({ ...form, acc: ' ' }, classes)).toContain('số tài khoản')
  expect(readTuition({ ...form, fees: { a: 0 } }, classes)).toContain('học phí')
  expect(readTuition({ ...form, acc: '', on: false }, classes)).toMatchObject({ on: false, fees: {} })
})

test('the bank’s messages go to the service under the page’s token', () => {
  const service = 'https://x.example'
  expect(bankAddress(service, `${service}/tra-cuu/aB3?x`)).toBe(
    `${service}/corvano-editor/api/hp-sepay?tt=aB3`,
  )
  expect(bankAddress(service, '')).toBe('')
})
