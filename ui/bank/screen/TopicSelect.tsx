import { useState } from 'react'
import type { TopicChoices } from './topicChoices'

interface TopicSelectProps {
  value: string
  /** The name of what is chosen. */
  shown: string
  /** What the empty choice says. */
  none: string
  choices: () => TopicChoices[]
  onChange: (topic: string) => void
}

/** Chooses among hundreds of topics; the list is only made for the one that is about to open. */
export function TopicSelect({ value, shown, none, choices, onChange }: TopicSelectProps) {
  const [isNear, setNear] = useState(false)
  const groups = isNear ? choices() : []
  const isListed = groups.some(({ topics }) => topics.some((topic) => topic.value === value))
  return (
    <select
      aria-label="Chủ đề"
      title={shown || none}
      value={value}
      onPointerEnter={() => setNear(true)}
      onFocus={() => setNear(true)}
      onChange={(event) => onChange(event.target.value)}
    >
      <option value="">{none}</option>
      {value && !isListed && <option value={value}>{shown}</option>}
      {groups.map(({ name, topics }) => (
        <optgroup key={name} label={name}>
          {topics.map((topic) => (
            <option key={topic.value} value={topic.value}>
              {topic.name}
            </option>
          ))}
        </optgroup>
      ))}
    </select>
  )
}
