const MEDALS = ['#facc15', '#cbd5e1', '#fdba74']

/** Where a guess stands, the first three in gold, silver and bronze. */
export const Place = ({ at }: { at: number }) => (
  <b className="sim-place" style={{ background: MEDALS[at - 1] }}>
    {at}
  </b>
)
