import type { Editor } from '@tiptap/core'
import { NodeSelection } from '@tiptap/pm/state'
import type { IconName } from '../../common/Icon'
import { typedAgain } from '../../science/equation'
import type { KhtnStart } from '../../science/toolbox/KhtnLib'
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

/** What is selected, whatever it is: nobody wants another equation in its place. */
function selectedEquation({ state: { doc, selection } }: Editor): KhtnStart {
  let condition: string | undefined
  const text = doc.textBetween(selection.from, selection.to, ' ', ({ attrs }) => {
    const formula = typedAgain(attrs.latex ?? '')
    condition ||= formula.condition
    return formula.equation
  })
  return { equation: text.trim().slice(0, 500) || undefined, condition }
}

export const science = {
  equation: {
    id: 'khtn',
    title: 'Phương trình hóa học: gõ các chất, hoặc bôi đen phương trình trong bài, phần mềm cân bằng',
    label: 'Cân bằng PTHH',
    icon: 'balance',
    feature: 'khtn',
    // What was selected gives way to the balanced equation.
    run(app) {
      const { selection } = app.editor.state
      const isFormula = selection instanceof NodeSelection && selection.node.type.name === 'mathInline'
      openScreen(app, 'khtnLib', {
        tab: 'pthh',
        ...selectedEquation(app.editor),
        pos: isFormula ? selection.from : undefined,
      })
    },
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
