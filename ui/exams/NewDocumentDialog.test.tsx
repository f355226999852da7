import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import type { AiText } from '../../bridge/ai'
import { textOf } from '../editor/document/nodes'
import { platformApi } from '../shell/platformApi'
import NewDocumentDialog from './NewDocumentDialog'

const root = createRoot(document.body.appendChild(document.createElement('div')))
afterEach(() => {
  flushSync(() => root.render(null))
  localStorage.clear()
  delete platformApi.aiText
})

const field = (label: string) =>
  [...document.querySelectorAll('.field')].find((each) => each.textContent === label)!.querySelector('input')!

test('the keyboard alone chooses a template, fills it in and makes the document', async () => {
  localStorage.setItem('qor.role', 'toan')
  const onCreate = vi.fn()
  const onCancel = vi.fn()
  root.render(<NewDocumentDialog onCreate={onCreate} onCancel={onCancel} />)
  await vi.waitFor(() => expect(document.activeElement).toHaveProperty('type', 'radio'))

  await userEvent.keyboard('{ArrowRight}')
  await userEvent.fill(field('Phần I – Nhiều lựa chọn'), '50')
  await userEvent.fill(field('Trường'), 'Trường Nguyễn Huệ')
  await userEvent.keyboard('{Enter}')
  expect(onCreate).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ id: 'cuoi-ky' }),
    expect.objectContaining({ school: 'Trường Nguyễn Huệ', n1: 50, n3: 6 }),
  )
  expect(localStorage.getItem('qor.template.school')).toContain('Nguyễn Huệ')

  // A double click takes the chosen template as it is filled in, another one as it comes.
  await userEvent.dblClick(document.querySelectorAll('.cards label')[2])
  expect(onCreate.mock.lastCall?.[1]).toMatchObject({ school: 'Trường Nguyễn Huệ', n1: 50 })
  await userEvent.dblClick(document.querySelectorAll('.cards label')[1])
  expect(onCreate.mock.lastCall?.[1]).toMatchObject({ school: 'Trường THPT …', n1: 12 })

  // Whoever asks for a lesson plan gets one without choosing it again.
  await userEvent.click([...document.querySelectorAll('[role=tab]')][1])
  await userEvent.click(document.querySelector('.primary')!)
  expect(onCreate.mock.lastCall?.[0]).toMatchObject({ id: 'khbd-5512' })

  await userEvent.keyboard('{Escape}')
  expect(onCancel).toHaveBeenCalledOnce()
})

test('a lesson plan says what the programme wants; an AI that answers after the dialog was closed is not heard', async () => {
  localStorage.setItem('qor.role', 'khtn')
  localStorage.setItem('qor.level', 'thcs')
  let answer = (_: AiText) => {}
  platformApi.aiText = () =>
    new Promise((resolve) => {
      answer = resolve
    })
  const onCreate = vi.fn()
  root.render(<NewDocumentDialog onCreate={onCreate} />)
  await vi.waitFor(() => expect(document.querySelectorAll('[role=tab]')).toHaveLength(2))
  await userEvent.click(document.querySelectorAll('[role=tab]')[1])
  await vi.waitFor(() => expect(document.querySelector('datalist option')).not.toBeNull())
  const [topic] = document.querySelectorAll<HTMLOptionElement>('datalist option')
  await userEvent.fill(field('Tên bài dạy'), topic.value)
  await userEvent.keyboard('{Enter}')
  const [template, params] = onCreate.mock.lastCall!
  const text = textOf(template.build(params).content)
  expect(text).toContain('Môn học: Khoa học tự nhiên; lớp 9')
  expect(text).toContain(params.lesson.aims[0])

  onCreate.mockClear()
  const ask = [...document.querySelectorAll('button')].find((each) =>
    each.textContent?.includes('Soạn bằng AI'),
  )!
  await userEvent.click(ask)
  flushSync(() => root.render(null))
  answer({ ok: true, model: '', text: '{"hoatDong": [{"ten": "Mở đầu"}]}' })
  await new Promise((resolve) => setTimeout(resolve))
  expect(onCreate).not.toHaveBeenCalled()
})
