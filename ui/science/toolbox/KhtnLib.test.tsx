import { createRoot } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import KhtnLib, { type KhtnTab } from './KhtnLib'

let close = () => {}
afterEach(() => close())

async function open(tab: KhtnTab) {
  await page.viewport(1280, 720)
  const given = { onMath: vi.fn(), onImage: vi.fn(), onClose: vi.fn() }
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<KhtnLib tab={tab} {...given} />)
  close = () => root.unmount()
  return given
}

const press = (name: string | RegExp) => page.getByRole('button', { name }).click()

test('an equation is typed and stands in the text, balanced or for the pupils to balance', async () => {
  const { onMath } = await open('pthh')
  await expect.element(page.getByRole('textbox')).toHaveFocus()
  await userEvent.keyboard('{Control>}a{/Control}Fe3+ + Cu ')
  await expect.element(page.getByRole('alert')).toHaveTextContent('Thiếu dấu mũi tên')
  expect(document.querySelector('.khtn-lib .primary')).toBeNull()
  await userEvent.keyboard('= Fe2+ + Cu2+')
  await press('t°, xt')
  await press('⇌ thuận nghịch')
  await press(/^Chèn nguyên văn/)
  await page.getByRole('textbox').click()
  await userEvent.keyboard('{Enter}')
  // What can't be balanced in one way goes in as it was typed.
  await press('Không')
  await page.getByRole('textbox').fill('H2 + O2 <=> H2O + H2O2')
  await expect.element(page.getByRole('alert')).toHaveTextContent('nhiều cách')
  await userEvent.keyboard('{Enter}')
  expect(onMath.mock.calls.flat()).toEqual([
    '\\ce{Fe^3+ + Cu <=>[$t^\\circ$, \\text{xt}] Fe^2+ + Cu^2+}',
    '\\ce{2Fe^3+ + Cu <=>[$t^\\circ$, \\text{xt}] 2Fe^2+ + Cu^2+}',
    '\\ce{H2 + O2 <=> H2O + H2O2}',
  ])
})

test('elements and molar masses are looked up, and a tab keeps what was typed in it', async () => {
  const { onMath } = await open('bth')
  await press(/^17\s*Cl$/)
  await expect.element(page.getByText('M = 35,5 g/mol')).toBeVisible()
  await expect.element(page.getByText('Halogen · Chu kì 3 · Nhóm 17')).toBeVisible()
  await press(/^58\s*Ce$/)
  await expect.element(page.getByText('Họ Lanthanide · Chu kì 6')).toBeVisible()
  await page.getByRole('textbox').fill('2H2O')
  await expect.element(page.getByText('—')).toBeVisible()
  await page.getByRole('textbox').fill('NaCl')
  await page.getByRole('tab', { name: 'Hằng số' }).click()
  await press(/Số Avogadro/)
  await page.getByRole('tab', { name: 'Bảng tuần hoàn' }).click()
  await page.getByRole('textbox').click()
  await userEvent.keyboard('{Enter}')
  expect(onMath.mock.calls.flat()).toEqual([
    'N_A = 6{,}02\\cdot 10^{23}\\ \\mathrm{mol^{-1}}',
    'M_{\\ce{NaCl}} = 58{,}5\\ \\mathrm{g/mol}',
  ])
})

test('a laboratory picture is found without marks, by words in any order, and for a grade', async () => {
  const { onImage } = await open('hinh')
  // However many there are, none is squeezed.
  await expect.element(page.getByRole('button', { name: /^Cân đồng hồ/ })).toBeVisible()
  expect(document.querySelector('.picture-tiles > button')!.clientHeight).toBeGreaterThan(150)
  await page.getByLabelText('Tìm hình').fill('hieu the')
  await page.getByTitle('Lọc theo lớp').selectOptions('Lớp 9')
  await expect.element(page.getByText(/^1 hình$/)).toBeVisible()
  await press(/^Vôn kế/)
  expect(onImage.mock.calls[0][0]).toMatch(/^data:image\/svg\+xml;base64,/)
  await page.getByLabelText('Tìm hình').fill('khủng long')
  await expect.element(page.getByText(/^Không có hình phù hợp/)).toBeVisible()

  // The subject that was looked at last comes first the next time.
  await press('Sinh học')
  close()
  await open('hinh')
  await expect.element(page.getByRole('button', { name: 'Sinh học' })).toHaveAttribute('aria-pressed', 'true')
})

test('drawings come as pictures as wide as they are printed', async () => {
  const { onImage } = await open('ve')
  for (const [typed, smiles] of [
    ['metan', 'C'],
    // Methanol has all these letters too.
    ['ethanol', 'CCO'],
    ['etan', 'CC'],
    ['rượu etylic', 'CCO'],
  ]) {
    await page.getByLabelText('Tìm chất').fill(typed)
    await userEvent.keyboard('{Enter}')
    await expect.element(page.getByLabelText('Hoặc gõ SMILES')).toHaveValue(smiles)
  }
  await press('Chèn công thức cấu tạo')
  await press('Sơ đồ lai – khung Punnett')
  await press('Chèn khung Punnett')
  await press('Đồ thị từ bảng số liệu')
  await page.getByLabelText('Bảng số liệu').fill('1 2')
  await expect.element(page.getByText('Nhập ít nhất 2 dòng “x y”')).toBeVisible()
  await page.getByLabelText('Bảng số liệu').fill('1 2\n3 4')
  await press('Chèn đồ thị')
  expect(onImage).toHaveBeenCalledTimes(3)
  for (const [source, width] of onImage.mock.calls) {
    const picture = new Image()
    picture.src = source
    await picture.decode()
    expect(Math.abs(picture.naturalWidth - width)).toBeLessThan(1)
  }
})
