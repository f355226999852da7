interface ClassChoiceProps {
  classes: readonly string[]
  /** Empty for all. */
  value: string
  onChange: (name: string) => void
}

/** Whose results are shown; nothing where there is only one class. */
export const ClassChoice = ({ classes, value, onChange }: ClassChoiceProps) =>
  classes.length > 1 && (
    <select aria-label="Lớp" value={value} onChange={(event) => onChange(event.target.value)}>
      <option value="">Tất cả lớp</option>
      {classes.map((name) => (
        <option key={name}>{name}</option>
      ))}
    </select>
  )
