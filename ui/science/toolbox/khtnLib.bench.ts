import { createElement } from 'react'
import { createRoot } from 'react-dom/client'
import type { Bench } from '../../common/bench'
import KhtnLib from './KhtnLib'

/** The toolbox as it opens for the first time, until its fields take keys. */
export default (async ({ row }) => {
  const host = document.body.appendChild(document.createElement('div'))
  const dialog = createRoot(host)
  const begun = performance.now()
  dialog.render(createElement(KhtnLib, { tab: 'pthh', onMath() {}, onImage() {}, onClose() {} }))
  while (!host.querySelector('.khtn-lib')) await new Promise((resolve) => setTimeout(resolve))
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  row('the toolbox of science teachers, opened and shown', performance.now() - begun, 200)
  dialog.unmount()
  host.remove()
}) satisfies Bench
