import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { completeShortYears } from './shortYears'

function Day() {
  const [date, setDate] = useState('2027-01-02')
  return (
    <label>
      {date}
      <input type="date" value={date} onChange={(event) => setDate(event.target.value)} />
    </label>
  )
}

test.each(['Tab', 'Enter'])('a date with a short year is one of this century (%s)', async (key) => {
  const stop = completeShortYears()
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  root.render(<Day />)
  await expect.poll(() => place.querySelector('input')).not.toBeNull()
  place.querySelector('input')!.focus()
  await userEvent.keyboard('050526')
  expect(place.textContent).toBe('0026-05-05')
  // The calendar's button comes before the next field.
  await userEvent.keyboard(`{${key}}{${key}}`)
  expect(place.textContent).toBe('2026-05-05')
  stop()
  root.unmount()
})
