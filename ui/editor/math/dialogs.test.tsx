import { type ComponentProps, StrictMode } from 'react'
import { createRoot, type Root } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import FormulaDialog from './FormulaDialog'
import QuickFormula from './QuickFormula'
import SolutionEditor from './SolutionEditor'

let root: Root

async function show(element: React.ReactNode, ready: string): Promise<void> {
  root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<StrictMode>{element}</StrictMode>)
  await vi.waitFor(() => expect(document.activeElement?.matches(ready)).toBe(true))
}

afterEach(() => root.unmount())

const quick = (props: Partial<ComponentProps<typeof QuickFormula>>) => {
  const calls = { onSubmit: vi.fn(), onCancel: vi.fn(), onExpand: vi.fn() }
  return {
    calls,
    element: <QuickFormula x={50} y={50} initialLatex="" isEdit={false} {...calls} {...props} />,
  }
}

test.each([
  ['x^10+3^2x=1/2{Tab}+sqrt5{Enter}', 'x^{10}+3^{2x}=\\frac{1}{2}+\\sqrt{5}'],
  ['u_n=2x_1x_2+C_10^3+int_0^12 {Enter}', 'u_{n}=2x_1x_2+C_{10}^3+\\int_0^{12}'],
  ['\\vtAB+60\\do $', '\\overrightarrow{AB}+60^{\\circ}'],
  ['x^2{Backspace}^3+a^2{ArrowRight}{Backspace}{Backspace}^4{Enter}', 'x^3+a^4'],
  [
    'y=(x+1)/(x-1)-sqrt(x+1)(x+2)+e^(1/2)-1/(2x)(3x){Enter}',
    'y=\\frac{x+1}{x-1}-\\sqrt{x+1}\\left(x+2\\right)+e^{\\frac{1}{2}}-\\frac{1}{\\left(2x\\right)\\left(3x\\right)}',
  ],
  ['{Control>}fr{/Control}a{Tab}b{Tab}+x{Control>}h{/Control}2n{Enter}', '\\frac{\\sqrt{a}}{b}+x^{2n}'],
  ['sqrt3/2+1/2x<5/x_1{Backspace}{Backspace}2=0{Enter}', '\\frac{\\sqrt{3}}{2}+\\frac{1}{2}x<\\frac{5}{2}=0'],
  ['x>0"neeus ddungs"{Enter}', 'x>0\\text{nếu đúng}'],
])('the small box: %s', async (keys, latex) => {
  const { calls, element } = quick({})
  await show(element, 'math-field')
  await userEvent.keyboard(keys)
  expect(calls.onSubmit).toHaveBeenCalledExactlyOnceWith(latex, undefined)
})

test('a template waits for its first box, a formula only looked at stays as it was', async () => {
  const template = quick({ template: '\\frac{#?}{#?}' })
  await show(template.element, 'math-field')
  await userEvent.keyboard('a{Tab}b{Enter}')
  expect(template.calls.onSubmit).toHaveBeenCalledWith('\\frac{a}{b}', undefined)
  root.unmount()

  const edited = quick({ initialLatex: '\\dfrac12 x ^ 2', isEdit: true })
  await show(edited.element, 'math-field')
  await userEvent.keyboard('{Enter}')
  expect(edited.calls.onSubmit).toHaveBeenCalledWith('\\dfrac12 x ^ 2', undefined)
  await userEvent.keyboard('{Control>}{Shift>}m{/Shift}{/Control}')
  expect(edited.calls.onExpand).toHaveBeenCalledWith('\\dfrac12 x ^ 2')
  await userEvent.keyboard('{Escape}{Tab}{Escape}')
  expect(edited.calls.onCancel).toHaveBeenCalledTimes(2)
  root.unmount()

  const numbered = quick({ initialLatex: 'a\\tag{1.2}', isEdit: true })
  await show(numbered.element, 'math-field')
  await userEvent.keyboard('{Home}b+{Enter}')
  expect(numbered.calls.onSubmit).toHaveBeenCalledWith('b+a\\tag{1.2}', undefined)
})

test('the large window takes clicks, keys and LaTeX source', async () => {
  const onSubmit = vi.fn()
  await show(
    <FormulaDialog
      initialLatex=""
      initialDisplay={false}
      isEdit={false}
      onCancel={vi.fn()}
      onSubmit={onSubmit}
    />,
    'math-field',
  )
  await page.getByTitle('Căn bậc hai').click()
  await userEvent.keyboard('7')
  await page.getByText('Riêng một dòng').click()
  await page.getByText('Chèn công thức').click()
  expect(onSubmit).toHaveBeenLastCalledWith('\\sqrt{7}', true)
  await page.getByPlaceholder('LaTeX').fill('\\ce{H2O}')
  await userEvent.keyboard('{Enter}')
  expect(onSubmit).toHaveBeenLastCalledWith('\\ce{H2O}', true)
})

test('a solution is saved as HTML, or deleted after a question', async () => {
  const onSave = vi.fn()
  const onCancel = vi.fn()
  await show(
    <SolutionEditor html="<p>Chọn A.</p>" en={false} onSave={onSave} onCancel={onCancel} />,
    'textarea',
  )
  await userEvent.keyboard('{Control>}{End}{/Control} $x$')
  await userEvent.keyboard('{Control>}{Enter}{/Control}')
  expect(onSave).toHaveBeenLastCalledWith(
    '<p>Chọn A. <span data-type="mathInline" data-latex="x"></span></p>',
  )
  await userEvent.keyboard('{Escape}')
  expect(onCancel).not.toHaveBeenCalled()
  await page.getByText('Xóa lời giải').click()
  await expect.element(page.getByText('Xóa lời giải của câu này?')).toBeVisible()
  await page.getByRole('button', { name: 'Xóa lời giải' }).click()
  expect(onSave).toHaveBeenLastCalledWith()
})
