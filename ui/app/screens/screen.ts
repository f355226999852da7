import { type ComponentType, type LazyExoticComponent, lazy } from 'react'
import type { App } from '../app'
import { chooseAndOpen } from '../files/opening'
import type { ScreenArgs, ScreenId } from '../screenArgs'

export interface Screen<Args> {
  component: LazyExoticComponent<ComponentType<object>>
  props: (app: App, close: () => void, args: Args) => object
}

export type Screens = { [Id in ScreenId]: Screen<ScreenArgs[Id]> }

/** How a screen is loaded, and what it gets. */
export const screen = <Props extends object, Args>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  props: (app: App, close: () => void, args: Args) => Props,
): Screen<Args> => ({ component: lazy(load) as unknown as Screen<Args>['component'], props })

/** From a start screen to a document that exists already. */
export const openInstead = (app: App, close: () => void) => async () => {
  if (await chooseAndOpen(app)) close()
}
