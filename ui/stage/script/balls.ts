/** The balls that a box can hold, by the names that scripts have for them. */
export const BALLS = [
  { id: 'red', name: 'đỏ', color: '#ef4444' },
  { id: 'blue', name: 'xanh', color: '#3b82f6' },
  { id: 'yellow', name: 'vàng', color: '#facc15' },
  { id: 'green', name: 'lục', color: '#22c55e' },
  { id: 'white', name: 'trắng', color: '#f8fafc' },
  { id: 'black', name: 'đen', color: '#1f2937' },
  { id: 'orange', name: 'cam', color: '#f97316' },
  { id: 'purple', name: 'tím', color: '#a855f7' },
  { id: 'pink', name: 'hồng', color: '#f472b6' },
  { id: 'brown', name: 'nâu', color: '#92400e' },
] as const

const KNOWN = new Set<string>([...BALLS.map(({ id }) => id), 'draw'])

/** A box without the balls of one colour would be another problem's. */
export const knowsAllBalls = (p: Readonly<Record<string, unknown>>): boolean =>
  Object.entries(p).every(([name, value]) => KNOWN.has(name) || !/^\s*\d/.test(String(value)))
