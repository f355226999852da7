import { createContext, useContext } from 'react'
import { useStore } from '../common/store'
import { type FeatureFlags, roleFeatures } from '../shell/roles'
import type { App, AppState } from './app'

export const AppContext = createContext<App | null>(null)

export const useApp = (): App => useContext(AppContext)!

export const useAppState = <S>(select: (state: Readonly<AppState>) => S): S =>
  useStore(useApp().state, select)

export const useFeatures = (): FeatureFlags => roleFeatures(useAppState((state) => state.role))
