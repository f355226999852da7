/** How well each of some things is known, as bars under each other. */
export const Bars = ({ bars }: { bars: readonly { name: string; rate: number; note?: string }[] }) => (
  <ul className="bars">
    {bars.map(({ name, rate, note }) => (
      <li key={name}>
        <span>{name}</span>
        <span className={`bar ${rateLook(rate)}`}>
          <i style={{ width: `${Math.round(rate * 100)}%` }} />
        </span>
        <b>{note ?? `${Math.round(rate * 100)}%`}</b>
      </li>
    ))}
  </ul>
)

export const rateLook = (rate: number): string => (rate >= 0.8 ? 'good' : rate >= 0.5 ? 'fair' : 'low')
