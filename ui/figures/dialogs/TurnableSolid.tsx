import { renderSolidSvg, renderSolidView } from '../render'
import type { SolidModel } from '../types'
import { Drawing } from './Drawing'
import { Turnable, type View } from './Turnable'

/** The turned view that lies nearest to the drawing of textbooks. */
const START: View = { azimuth: -20, elevation: 18 }

interface Props {
  solid: SolidModel
  onTurn: (view: View) => void
}

/** The solid as it will be printed, from the side that it was turned to. */
export const TurnableSolid = ({ solid, onTurn }: Props) => (
  <Turnable view={solid.view ?? START} onTurn={onTurn}>
    <Drawing
      svg={
        solid.view ? renderSolidView(solid, solid.view.azimuth, solid.view.elevation) : renderSolidSvg(solid)
      }
      title="Hình không gian"
    />
  </Turnable>
)
