import { expect, test } from 'vitest'
import { OWN_NOTES } from '../keys/ownNotes'
import { END_MARKS } from './endMarks'
import { INSTRUCTIONS } from './instructions'
import { PARTS } from './parts'
import { OPENINGS, STATED } from './solution'

test.each(Object.entries({ END_MARKS, INSTRUCTIONS, OPENINGS, OWN_NOTES, PARTS, STATED }))(
  'each habit of %s knows its examples',
  (_, habits) => {
    const unknown = habits.flatMap(([pattern, ...examples]) =>
      examples.filter((example) => example.search(pattern) < 0),
    )
    expect(unknown).toEqual([])
  },
)
