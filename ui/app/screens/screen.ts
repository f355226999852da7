import type { ComponentType } from 'react'
import { late } from '../../common/late'
import type { App } from '../app'
import { chooseAndOpen } from '../files/opening'
import type { ScreenArgs, ScreenId } from '../screenArgs'
import { Loading } from './Loading'

export interface Screen<Args> {
  load: () => Promise<unknown>
  component: ComponentType<object>
  props: (app: App, close: () => void, args: Args) => object
}

export type Screens = { [Id in ScreenId]: Screen<ScreenArgs[Id]> }

/** How a screen is loaded, and what it gets. */
export const screen = <Props extends object, Args>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  props: (app: App, close: () => void, args: Args) => Props,
): Screen<Args> => ({ load, component: late(load, Loading) as ComponentType<object>, props })

/** From a start screen to a document that exists already. */
export const openInstead = (app: App, close: () => void) => async () => {
  if (await chooseAndOpen(app)) close()
}
