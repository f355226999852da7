import { Formula } from '../../editor/math/Formula'
import { SCIENCE_CONSTANTS } from '../constants'
import type { Inserting } from './inserting'
import './constantsTab.css'

export const ConstantsTab = ({ onMath }: Inserting) => (
  <div className="constants">
    {SCIENCE_CONSTANTS.map(({ group, formulas }) => (
      <section key={group}>
        <h3>{group}</h3>
        <div className="cards">
          {formulas.map(([name, latex]) => (
            <button type="button" key={name} title="Bấm để chèn vào bài" onClick={() => onMath(latex)}>
              <small>{name}</small>
              <Formula latex={latex} />
            </button>
          ))}
        </div>
      </section>
    ))}
  </div>
)
