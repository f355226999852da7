import { Dropdown } from '../../common/Dropdown'
import { Formula } from '../../editor/math/Formula'
import { FORMULA_PALETTE, type PaletteSet } from '../../editor/math/palette'
import { useApp } from '../context'
import { openQuickFormula } from '../text/formulas'

/** A set of formulas with gaps; the chosen one opens in the small box at the caret. */
function PaletteMenu({ set }: { set: PaletteSet }) {
  const app = useApp()
  return (
    <Dropdown title={`Công thức ${set.name}`} className="small" button={set.name}>
      {(close) => (
        <div className="palette">
          {set.items.map(({ latex, title, insert }) => (
            <button
              key={title}
              type="button"
              title={title}
              onClick={() => {
                close()
                openQuickFormula(app, insert ?? latex)
              }}
            >
              <Formula latex={latex} />
            </button>
          ))}
        </div>
      )}
    </Dropdown>
  )
}

/** One control a set, as the ribbon wants them. */
export const PALETTE_MENUS = FORMULA_PALETTE.map((set) => () => <PaletteMenu set={set} />)
