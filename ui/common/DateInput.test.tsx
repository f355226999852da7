import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { DateInput } from './DateInput'

function Day() {
  const [date, setDate] = useState('2027-01-12')
  return (
    <label>
      {date}
      <DateInput value={date} onChange={setDate} />
    </label>
  )
}

test('a day is typed digit by digit, and one that is left half typed is the one before', async () => {
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(<Day />)
  await expect.poll(() => place.querySelector('input')).not.toBeNull()
  const input = place.querySelector('input')!
  input.focus()
  await userEvent.keyboard('05052026')
  expect(place.textContent).toBe('2026-05-05')
  input.blur()
  input.focus()
  await userEvent.keyboard('{Backspace}')
  expect(input.value).toBe('')
  input.blur()
  await expect.poll(() => input.value).toBe('2026-05-05')
  root.unmount()
})
