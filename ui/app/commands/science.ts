import type { Editor } from '@tiptap/core'
import type { IconName } from '../../common/Icon'
import { openScreen } from '../app'
import type { ScreenArgs } from '../screenArgs'
import type { DocumentCommand } from './command'

const tool = (
  id: string,
  place: ScreenArgs['khtnLib'],
  title: string,
  label: string,
  icon: IconName,
): DocumentCommand => ({
  id,
  title,
  label,
  icon,
  feature: 'khtn',
  run: (app) => openScreen(app, 'khtnLib', place),
})

/** The equation as it is typed: without its commands, and without what stands over its arrow. */
const typedEquation = (latex: string): string =>
  latex
    .replace(/^\\ce\{(.*)\}$/s, '$1')
    .replace(/(?<=[>])\[(?:[^[\]]|\[[^\]]*\])*\]/g, '')
    .replace(/\\text\{([^}]*)\}/g, '$1')

/** What is selected, whatever it is: nobody wants another equation in its place. */
function selectedEquation({ state: { doc, selection } }: Editor): string | undefined {
  const text = doc.textBetween(selection.from, selection.to, ' ', ({ attrs }) =>
    typedEquation(attrs.latex ?? ''),
  )
  return text.trim().slice(0, 500) || undefined
}

export const science = {
  equation: {
    id: 'khtn',
    title: 'Phương trình hóa học: gõ các chất, hoặc bôi đen phương trình trong bài, phần mềm cân bằng',
    label: 'Cân bằng PTHH',
    icon: 'balance',
    feature: 'khtn',
    // What was selected gives way to the balanced equation.
    run: (app) => openScreen(app, 'khtnLib', { tab: 'pthh', equation: selectedEquation(app.editor) }),
  },
  structure: tool(
    'structure',
    { tab: 've' },
    'Công thức cấu tạo: chọn chất hữu cơ, phần mềm vẽ',
    'Công thức cấu\u00a0tạo',
    'molecule',
  ),
  elements: tool(
    'elements',
    { tab: 'bth' },
    'Bảng tuần hoàn: tra nguyên tố, tính khối lượng mol',
    'Bảng tuần\u00a0hoàn',
    'atom',
  ),
  constants: tool(
    'constants',
    { tab: 'hangso' },
    'Hằng số – công thức: bấm để chèn vào bài',
    'Hằng số – công\u00a0thức',
    'sigma',
  ),
  pictures: tool(
    'labPictures',
    { tab: 'hinh' },
    'Hình thí nghiệm: dụng cụ, mạch điện, tế bào để chèn vào bài',
    'Hình thí\u00a0nghiệm',
    'science',
  ),
  cross: tool(
    'cross',
    { tab: 've', tool: 'pn' },
    'Lai – Đồ thị số liệu: khung Punnett, đồ thị từ bảng số đo',
    'Lai – Đồ\u00a0thị',
    'dna',
  ),
} satisfies Record<string, DocumentCommand>
