import type { ComponentType } from 'react'
import type { FeatureFlags } from '../../shell/roles'
import { bank } from '../commands/bank'
import type { DocumentCommand } from '../commands/command'
import { exam } from '../commands/exam'
import { figures } from '../commands/figures'
import { file } from '../commands/file'
import { format } from '../commands/format'
import { insert } from '../commands/insert'
import { math } from '../commands/math'
import { science } from '../commands/science'
import { view } from '../commands/view'
import * as controls from './controls'
import { PALETTE_MENUS } from './FormulaPalette'

/**
 * A command is drawn as a button, a component as it draws itself. What has a door stands there alone, but
 * whoever has finished a paper looks for its codes here, too.
 */
export type RibbonItem = DocumentCommand | typeof exam.codes | RibbonControl

/** It may be the button of a command that has to ask something first. */
type RibbonControl = ComponentType & { command?: DocumentCommand }

/** Large buttons side by side, or small controls in two rows. */
export interface RibbonGroup {
  name: string
  large?: RibbonItem[]
  rows?: [RibbonItem[], RibbonItem[]]
  /** Small buttons with their words, in columns. */
  labelled?: boolean
}

export interface RibbonTab {
  id: string
  title: string
  /** What it's for, after the title and a colon. */
  use: string
  feature?: keyof FeatureFlags
  groups: RibbonGroup[]
}

export const TABS: RibbonTab[] = [
  {
    id: 'home',
    title: 'Trang đầu',
    use: 'phông chữ, cỡ chữ, căn lề, tìm chữ',
    groups: [
      {
        name: 'Phông chữ',
        rows: [
          [controls.FontSelect, controls.FontSizeSelect, controls.TextColor, controls.HighlightColor],
          [
            format.bold,
            format.italic,
            format.underline,
            format.strike,
            format.superscript,
            format.subscript,
            format.clearFormat,
            format.painter,
          ],
        ],
      },
      {
        name: 'Đoạn văn',
        rows: [
          [controls.StyleSelect, controls.LineHeightSelect],
          [
            format.alignLeft,
            format.alignCenter,
            format.alignRight,
            format.alignJustify,
            format.bulletList,
            format.orderedList,
            format.quote,
          ],
        ],
      },
      { name: 'Tìm', large: [view.find, view.replace] },
      { name: 'Trang', large: [file.pageSetup] },
    ],
  },
  {
    id: 'exam',
    title: 'Soạn đề',
    use: 'chèn câu hỏi, căn A B C D, đánh số câu, đáp án',
    feature: 'exam',
    groups: [
      { name: 'Chèn câu hỏi', large: [exam.mcq, exam.tf, exam.short, exam.essay, exam.solution] },
      {
        name: 'Căn phương án',
        labelled: true,
        rows: [
          [exam.choicesAuto, exam.choices4],
          [exam.choices2, exam.choices1],
        ],
      },
      {
        name: 'Hoàn tất đề',
        large: [exam.markAnswer, exam.renumber, exam.answerKey, exam.normalize, exam.codes],
      },
      { name: 'Kho đề', large: [bank.pick] },
    ],
  },
  {
    id: 'insert',
    title: 'Chèn',
    use: 'bảng, ảnh, ngắt trang',
    groups: [
      { name: 'Chèn', large: [controls.TableButton, insert.picture, insert.pageBreak, insert.line] },
      {
        name: 'Bảng đang chọn',
        labelled: true,
        rows: [
          [
            insert.rowAbove,
            insert.rowBelow,
            insert.columnLeft,
            insert.columnRight,
            insert.headerRow,
            insert.tableBorders,
          ],
          [insert.mergeCells, insert.splitCell, insert.deleteRow, insert.deleteColumn, insert.deleteTable],
        ],
      },
    ],
  },
  {
    id: 'math',
    title: 'Toán',
    use: 'gõ công thức, ký hiệu',
    groups: [
      { name: 'Công thức', large: [math.quick, math.dialog] },
      { name: 'Mẫu công thức', labelled: true, rows: [PALETTE_MENUS.slice(0, 4), PALETTE_MENUS.slice(4)] },
      { name: 'Gõ nhanh', large: [math.autoMath] },
    ],
  },
  {
    id: 'figures',
    title: 'Mô hình',
    use: 'bảng biến thiên, đồ thị, vẽ hình',
    feature: 'mathModels',
    groups: [
      { name: 'Hàm số', large: [figures.variationTable, figures.sign, figures.graph] },
      { name: 'Hình vẽ', large: [figures.solid, figures.figure] },
      { name: 'Gợi ý hình theo đề', large: [figures.autoModels, figures.library] },
    ],
  },
  {
    id: 'science',
    title: 'KHTN',
    use: 'phương trình hóa học, bảng tuần hoàn, hằng số',
    feature: 'khtn',
    groups: [
      { name: 'Hóa học', large: [science.equation, science.structure, science.elements] },
      { name: 'Lí – Hóa – Sinh', large: [science.pictures, science.constants, science.cross] },
    ],
  },
]
