/**
 * A way in which teachers write something, and examples of it. Who adds one adds an entry to its table: a test holds the
 * examples of all tables to their patterns.
 */
export type Habit = readonly [pattern: RegExp, ...examples: string[]]

export const matches = (habits: readonly Habit[], text: string): boolean =>
  habits.some(([pattern]) => pattern.test(text))
