import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { MailEntry } from '../../bridge/mail'
import type { Bench } from '../common/bench'
import { platformApi } from '../shell/platformApi'

const LETTERS: MailEntry[] = Array.from({ length: 5000 }, (_, i) => ({
  id: `r-${i}`,
  box: 'in',
  from: 'BBBB-BBBB-3333',
  fromName: `Trần Văn Bình ${i % 50}`,
  fromAddr: `binh${i % 50}@truong`,
  to: [{ mid: 'AAAA-AAAA-2222', name: 'Nguyễn Thị Mai', addr: 'mai@truong' }],
  at: 1.7e12 - i * 3.6e6,
  subject: `Đề kiểm tra giữa học kì một số ${i}`,
  snippet: 'Gửi cô đề kiểm tra, nhờ cô xem lại câu mười hai và mười ba giúp nhé. '.repeat(2),
  read: i > 9,
  atts: i % 3 ? [] : [{ name: 'Đề.docx', size: 40_000, file: '0-Đề.docx' }],
}))

/** As the shell has it ready. */
const WRITTEN = new TextEncoder().encode(JSON.stringify(LETTERS))

const owner = {
  mid: 'AAAA-AAAA-2222',
  name: 'Mai',
  addr: 'mai@truong',
  error: '',
  offline: false,
  locked: false,
}
const post = {
  list: async () => WRITTEN,
  me: async () => ({ ...owner, ready: false }),
  onProgress: () => () => {},
}

const painted = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** The letters of many years. */
export default (async ({ row, type }) => {
  Object.assign(platformApi, { mail: post })
  const { default: MailBox } = await import('./screen/MailBox')
  const host = document.body.appendChild(document.createElement('div'))
  const root = createRoot(host)
  const begun = performance.now()
  const nothing = () => null as never
  root.render(
    createElement(MailBox, {
      Paper: nothing,
      getDocHtml: nothing,
      getDocFile: nothing,
      onOpenHtml: nothing,
      onOpenDoc: nothing,
      onClose: nothing,
    }),
  )
  while (!host.querySelector('.mail-row')) await new Promise((resolve) => setTimeout(resolve))
  await painted()
  row('a mailbox of 5,000 letters, opened', performance.now() - begun, 300)
  host.querySelector<HTMLElement>('.mail-list input')!.focus()
  const { keys, between } = await type('de kiem tra so 49')
  row('a key in its search, the slowest', Math.max(...keys), 32)
  row('  and the longest work between the keys', between, 32)
  root.unmount()
  host.remove()
}) satisfies Bench
