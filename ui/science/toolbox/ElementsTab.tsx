import { type FormEvent, useId, useState } from 'react'
import { formatDecimal } from '../../common/numbers'
import { Formula } from '../../editor/math/Formula'
import { atomicMass, ELEMENT_CATEGORIES, type ElementRecord, findElement, PERIODIC_TABLE } from '../elements'
import { molarMass, parseFormula } from '../formula'
import type { Inserting } from './inserting'
import './elementsTab.css'

const periodOf = ({ row }: ElementRecord) => (row > 8 ? row - 3 : row)

/** The formula as it is shown, and its mass; null for half a formula. */
function weigh(formula: string) {
  try {
    return { ce: `\\ce{${parseFormula(formula).ce}}`, mass: formatDecimal(molarMass(formula)) }
  } catch {
    return null
  }
}

export function ElementsTab({ onMath }: Inserting) {
  const [element, setElement] = useState(findElement('Fe')!)
  const [formula, setFormula] = useState('H2SO4')
  const formulaId = useId()
  const weighed = weigh(formula)
  const category = ELEMENT_CATEGORIES[element.cat]
  const insertSymbol = ({ sym }: ElementRecord) => onMath(`\\mathrm{${sym}}`)

  const submit = (event: FormEvent) => {
    event.preventDefault()
    if (weighed) onMath(`M_{${weighed.ce}} = ${weighed.mass.replace(',', '{,}')}\\ \\mathrm{g/mol}`)
  }

  return (
    <div className="elements">
      <div className="table">
        {PERIODIC_TABLE.map((each) => (
          <button
            type="button"
            key={each.sym}
            title={`${each.name} – bấm đúp để chèn`}
            aria-pressed={each === element}
            style={{
              gridRow: each.row,
              gridColumn: each.col,
              background: ELEMENT_CATEGORIES[each.cat].colour,
            }}
            onClick={() => setElement(each)}
            onDoubleClick={() => insertSymbol(each)}
          >
            <small>{each.z}</small>
            {each.sym}
          </button>
        ))}
      </div>
      <aside>
        <section className="card" style={{ background: category.colour }}>
          <small>{element.z}</small>
          <b>{element.sym}</b>
          <span>{element.name}</span>
          <span>M = {formatDecimal(atomicMass(element), 3)} g/mol</span>
          <span>
            {category.name} · Chu kì {periodOf(element)}
            {element.row < 8 && ` · Nhóm ${element.col}`}
          </span>
          <button type="button" onClick={() => insertSymbol(element)}>
            Chèn kí hiệu
          </button>
        </section>
        <form className="field" onSubmit={submit}>
          <label htmlFor={formulaId}>Tính khối lượng mol</label>
          <input
            id={formulaId}
            data-autofocus
            data-noime
            autoComplete="off"
            maxLength={200}
            value={formula}
            onChange={(event) => setFormula(event.target.value)}
          />
          {weighed ? (
            <div className="mass">
              <Formula latex={`M_{${weighed.ce}}`} />
              <span>
                = <b>{weighed.mass}</b> g/mol
              </span>
              <button type="submit" className="primary" title="Enter">
                Chèn
              </button>
            </div>
          ) : (
            <div className="mass">—</div>
          )}
        </form>
        <ul className="legend">
          {Object.values(ELEMENT_CATEGORIES).map(({ name, colour }) => (
            <li key={name} style={{ background: colour }}>
              {name}
            </li>
          ))}
        </ul>
      </aside>
    </div>
  )
}
