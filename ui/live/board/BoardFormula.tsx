import { useState } from 'react'
import { late } from '../../common/late'
import { loadQuickFormula } from '../../editor/math/loadQuickFormula'
import { type LiveItem, type LiveLayer, newItemId, type Place, type Point } from '../ink/boardData'

const QuickFormula = late(loadQuickFormula)
const FormulaDialog = late(() => import('../../editor/math/FormulaDialog'))

/** Where a formula is written: on its surface and on the screen. */
export interface FormulaPlace {
  place: Place
  at: Point
  screen: { x: number; y: number }
  /** The formula that is edited. */
  item?: LiveItem
  /** Of its usual size. */
  letters?: number
}

const SIZE = 26

/** The layer with the written formula; an empty one is taken away. */
export function withFormula(
  layer: LiveLayer,
  { at, item, letters = 1 }: FormulaPlace,
  latex: string,
  color: string,
): LiveLayer {
  if (latex.trim() === (item?.content ?? '')) return layer
  if (!item) {
    const added: LiveItem = {
      id: newItemId(),
      kind: 'math',
      x: at[0],
      y: at[1],
      content: latex,
      color,
      size: SIZE * letters,
    }
    return { ...layer, items: [...layer.items, added] }
  }
  const items = latex.trim()
    ? layer.items.map((other) => (other.id === item.id ? { ...item, content: latex } : other))
    : layer.items.filter(({ id }) => id !== item.id)
  return { ...layer, items }
}

interface BoardFormulaProps {
  formula: FormulaPlace
  onDone: (latex: string) => void
  onCancel: () => void
}

/** The small formula box over the board, or the large one. A press beside the box ends it and draws nothing. */
export function BoardFormula({ formula: { screen, item }, onDone, onCancel }: BoardFormulaProps) {
  const [large, setLarge] = useState<string | null>(null)
  return large === null ? (
    <>
      <div className="formula-shield" />
      <QuickFormula
        x={screen.x}
        y={Math.max(70, screen.y)}
        initialLatex={item?.content ?? ''}
        isEdit={item !== undefined}
        onSubmit={onDone}
        onCancel={onCancel}
        onExpand={setLarge}
      />
    </>
  ) : (
    <FormulaDialog
      initialLatex={large}
      initialDisplay={false}
      isEdit={item !== undefined}
      onSubmit={onDone}
      onCancel={onCancel}
    />
  )
}
