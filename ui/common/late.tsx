import { type ComponentType, useLayoutEffect, useState } from 'react'

interface Found<Props> {
  Component?: ComponentType<Props>
  error?: unknown
}

const Nothing = () => null

/**
 * A component that is loaded when it is first shown. React's own `lazy` keeps back what had to be waited for: every
 * dialog would open 0.3 s later than it could (React 19.3, github.com/react/react/issues/31819).
 */
export function late<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  Waiting: ComponentType = Nothing,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined
  return function Late(props: Props) {
    const [{ Component, error }, setFound] = useState<Found<Props>>({ Component: loaded })
    useLayoutEffect(() => {
      if (Component) return
      load().then(
        ({ default: Component }) => {
          loaded = Component
          setFound({ Component })
        },
        (error) => setFound({ error }),
      )
    }, [Component])
    if (error) throw error
    return Component ? <Component {...props} /> : <Waiting />
  }
}
