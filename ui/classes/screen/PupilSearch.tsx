interface PupilSearchProps {
  value: string
  hint: string
  onChange: (text: string) => void
  /** Enter or the arrow down: on to what was found. */
  onLeave: () => void
}

export const PupilSearch = ({ value, hint, onChange, onLeave }: PupilSearchProps) => (
  <input
    type="search"
    placeholder={hint}
    aria-label="Tìm học sinh"
    value={value}
    onChange={(event) => onChange(event.target.value)}
    onKeyDown={(event) => {
      if (event.key === 'Escape' && value) {
        // It clears the search before it closes the class book.
        event.preventDefault()
        onChange('')
      } else if ((event.key === 'Enter' && !event.nativeEvent.isComposing) || event.key === 'ArrowDown') {
        event.preventDefault()
        onLeave()
      }
    }}
  />
)
