import type { ReactNode } from 'react'

interface ViewsProps<Id extends string> {
  names: Readonly<Record<Id, string>>
  shown: Id
  onShow: (id: Id) => void
  /** Stands behind them in the same line. */
  children?: ReactNode
}

/** The views of a tab, of which one is shown. */
export const Views = <Id extends string>({ names, shown, onShow, children }: ViewsProps<Id>) => (
  <div className="acct-tools">
    {(Object.entries(names) as [Id, string][]).map(([id, name]) => (
      <button key={id} type="button" aria-pressed={id === shown} onClick={() => onShow(id)}>
        {name}
      </button>
    ))}
    {children}
  </div>
)
