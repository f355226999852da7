import { Check, ChoiceButtons, ParamSlider } from '../controls'
import type { SideItem, Values } from './simulation'

/** "*0,5*" is bold, and the N of "R_{N}" stands below the line. */
const Marked = ({ text }: { text: string }) =>
  text.split(/(\*.+?\*|_\{.+?\})/).map((piece, i) => {
    if (piece.startsWith('*')) return <b key={i}>{piece.slice(1, -1)}</b>
    return piece.startsWith('_{') ? <sub key={i}>{piece.slice(2, -1)}</sub> : piece
  })

interface ItemProps {
  item: SideItem<Values>
  values: Values
  onChange: (change: Values) => void
}

function Item({ item, values, onChange }: ItemProps) {
  if ('slider' in item) {
    const { slider, ...range } = item
    return (
      <ParamSlider {...range} v={values[slider] as number} set={(value) => onChange({ [slider]: value })} />
    )
  }
  if ('check' in item)
    return <Check label={item.check} v={item.isOn} set={() => onChange(item.set as Values)} />
  if ('text' in item)
    return (
      <label className="field">
        {item.label}
        <input
          data-noime
          value={values[item.text] as string}
          onChange={({ target }) => onChange({ [item.text]: target.value })}
        />
      </label>
    )
  if ('buttons' in item)
    return (
      <ChoiceButtons
        choices={item.buttons.map(({ label, isOn, set }) => ({
          label,
          isOn,
          choose: () => onChange(set as Values),
        }))}
      />
    )
  if ('crossed' in item)
    return (
      <div className="crossed">
        {item.crossed.map((parent, i) => (
          <label key={parent}>
            {i ? '× ♂' : '♀'}
            <select
              value={values[parent] as string}
              onChange={({ target }) => onChange({ [parent]: target.value })}
            >
              {item.options.map((option) => (
                <option key={option}>{option}</option>
              ))}
            </select>
          </label>
        ))}
      </div>
    )
  if ('colours' in item)
    return (
      <p className="colours">
        {item.colours.map(([colour, name]) => (
          <span key={name}>
            <i style={{ background: colour }} />
            {name}
          </span>
        ))}
      </p>
    )
  if ('title' in item) return <p className="title">{item.title}</p>
  if ('hint' in item) return <p className="hint">{item.hint}</p>
  return (
    <p>
      <Marked text={item.tells} />
    </p>
  )
}

interface SideColumnProps extends Omit<ItemProps, 'item'> {
  items: readonly SideItem<Values>[]
}

export const SideColumn = ({ items, ...props }: SideColumnProps) =>
  items.map((item, i) => <Item key={i} item={item} {...props} />)
