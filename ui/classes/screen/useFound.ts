import { useMemo } from 'react'

/**
 * The rows that were found when the search was last changed; all of them without a search. What is typed into a found
 * row doesn't take it away from under the hands.
 */
export function useFound<Row extends { id: string }>(
  rows: readonly Row[],
  search: string,
  isSought: (row: Row) => boolean,
): readonly Row[] {
  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes of the rows don't matter
  const found = useMemo(() => search && new Set(rows.filter(isSought).map(({ id }) => id)), [search])
  return found ? rows.filter(({ id }) => found.has(id)) : rows
}
