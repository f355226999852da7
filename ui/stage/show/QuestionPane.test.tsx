import { createRef } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import type { EditorHtml } from '../../editor/document/types'
import { QuestionPane } from './QuestionPane'
import './stage.css'

test('choices that are pictures are as large beside the letters as on paper', async () => {
  const picture = 'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg" width="40" height="20"/%3E'
  const cell = (letter: string) => `<td><p>${letter}.</p><img src='${picture}' width="40"></td>`
  const html = `<p>Chất nào?</p><table class="plain" data-cols="4"><tbody><tr>${[...'ABCD'].map(cell).join('')}</tr></tbody></table>`
  const place = document.body.appendChild(document.createElement('div'))
  place.style.cssText = 'display: flex; width: 1800px; height: 400px'
  const root = createRoot(place)
  root.render(
    <QuestionPane
      number={1}
      title=""
      html={html as EditorHtml}
      isUpright={false}
      figure={null}
      sheet={createRef()}
      marks={null}
    />,
  )
  const width = () => place.querySelector('td img')?.getBoundingClientRect().width
  await expect.poll(width).toBe(120)
  root.unmount()
  place.remove()
})
